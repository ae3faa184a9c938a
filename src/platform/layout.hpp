#pragma once
// Layouts: XML files in res/views whose elements become nodes. "MailView" is res/views/MailView.xml.
//
//   <Panel picture="theme:panel">
//     <Text top="16" text="@MAIL_TITLE" font="28" color="ffe6a0"/>
//     <List name="list" top="64" bottom="90" left="12" right="12" gap="8">
//       <Row name="letter" template="true" height="84" pad="10" gap="12" picture="theme:row">
//         <Image name="icon" size="64x64"/> <Text name="title" grow="1"/> <Button name="open" picture="theme:button"/>
//
// ELEMENTS
//   Panel   an area, perhaps with a `picture` (Image)      Node   a point, or an area of a given size
//   Row, Column, Grid   panels that arrange their children: `gap`, `pad`, Grid: `columns`
//   Image   `picture` `tint` `filter` ("grey", "bright") `mirrored`           Color  `color`
//   Text    `text` `font` (size) `color` `outline` `outlineColor` `bold` `align` `shrinks` (instead of wrapping)  (Label)
//   Digits  `text` `strip` `glyph` (size) `first` (character)   (DigitLabel)
//   Rich    as Text, for runs that are set by code; `lineGap`   (RichText)
//   Button  `picture` `pressed` `disabled` `text`, its look as in Text, `zoom` `bright` `highlighted` `grey`
//   CheckBox `picture` `tick` `checked`                    Bar    `picture` `fill` `percent`   (ProgressBar)
//   Input   `text` `placeholder` `placeholderColor` `max` (characters) `secret`, its look as in Text   (TextField)
//   Scroll  `direction` ("horizontal", "both") `content` (size, as 100%x1860) `bounces`   (ScrollArea)
//   List    `direction` `gap` `pad`; its children are rows                    (ListView)
//   Table   `direction` `gap` `columns`; its child is the template of a cell  (TableView)
//   Page    its children are pages                                            (PageView)
//
// EVERY ELEMENT
//   name tag visible opacity scale ("-1,1" mirrors) rotation depth anchor ("0.5,0") touchable swallows clips
//   template="true": hidden, for `addCopy`
//   repeat="4", "0-28" or "one,two": made so many times; {n} is the number and {it} the word, in it and all it contains
//
// PLACE AND SIZE, in points or parts of the parent: "12" "50%" "100%-80". Applied again when the parent changes its size.
//   left right top bottom   distance from the parent's edge; two opposite ones stretch. margin: all four
//   x y                     where the anchor stands, from the lower left
//   width height, or size="120x40"; "fit": as large as the children need
//   Without a place it is centred. Without a size a panel or list fills what is free, all else has its own size.
//   Any element can say arrange="row", "column" or "grid", with gap, pad ("8", "8,4" or left,top,right,bottom), columns
//   and align ("left", "centre", "right", "top", "bottom", "spread"). Along a row or column, `grow` gives a child a share
//   of what is left. Hidden children take no room.
//
// TEXTS   "@KEY" is the text of that key, "\n" a new line.
//
// OWN ELEMENTS stand in res/views/styles/*.xml, or in a <Styles> at the start of a layout: an element, with attributes that
// each use can replace, and children in which {name} is the attribute of the use.
//   <TitleBar is="Panel" picture="theme:title" height="60" title=""> <Text text="{title}" font="28"/> </TitleBar>
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "platform/node.hpp"

class LayoutStyles;
struct LayoutDocument;

// A broken or missing file is reported and gives what can be read of it, so the screen opens all the same.
// The root takes the size.
std::shared_ptr<Node> loadLayout(const std::string& name, Size size);
std::shared_ptr<Node> buildLayout(std::string_view xml, std::string_view name, Size size);

// A copy of a template, shown and in its place: in a list the last row, in a row behind the others.
Node* addCopy(const Node& of, Node& to);

// Puts all children where the layout wants them, for example after one was hidden or removed.
void placeChildren(Node& parent);

// What the engine keeps for them.
class Layouts {
public:
    std::function<std::string(std::string_view key)> texts;
    void forgetAll();  // after an update

private:
    friend class LayoutReader;
    std::map<std::string, std::shared_ptr<const LayoutDocument>> documents_;
    std::shared_ptr<const LayoutStyles> styles_;
};
