#pragma once
// Layouts: XML files in res/views whose elements become nodes. "MailView" is res/views/MailView.xml.
// `build/play/draw MailView out.png` shows one. tests/platform/fixtures/BagSample.xml is a whole screen.
//
//   <Panel picture="background:hub">
//     <Frame margin="8" top="100">                                    fills the rest of the screen
//       <Title top="16" text="@MAIL_TITLE"/>                          centred below the upper edge
//       <Table name="letters" margin="12" top="64" gap="8">
//         <ListRow name="letter">                                     the template of its cells
//           <ItemPicture name="icon"/> <Name name="title" grow="1"/> <MainButton name="open" text="@OPEN"/>
//
// ELEMENTS             class         attributes (yes and no are "true" and "false", colours "ffe6a0")
//   Panel              Image         picture: an area that holds others
//   Row Column Grid    Image         picture gap pad align columns: panels that arrange their children
//   Node               Node          a mere place, for code
//   Color              ColorLayer    color
//   Image              Image         picture tint filter ("grey", "bright") mirrored
//   Text               Label         text font (its size) color outline outlineColor bold align
//                                    shrinks: one line that gets smaller instead of wrapping
//   Rich               RichText      like Text, and lineGap; its runs are set by code
//   Digits             DigitLabel    text strip glyph ("30x41") first (the strip's first character)
//   Button             Button        picture pressed disabled zoom enabled bright highlighted grey; text and its look
//                                    as Text
//   CheckBox           CheckBox      picture tick checked enabled
//   Bar                ProgressBar   picture fill percent
//   Input              TextField     text placeholder placeholderColor max (characters) secret wraps; its look as
//                                    Text
//   Scroll             ScrollArea    direction ("horizontal", "both") bounces content (its size: "100%x1860")
//   List               ListView      direction bounces gap pad; its children are rows
//   Table              TableView     direction bounces gap columns; its child is the template of a cell
//   Page               PageView      its children are pages
//
// ALL OF THEM
//   name tag visible opacity scale ("-1,1" mirrors) rotation depth anchor ("0.5,0") touchable swallows clips
//   template="true"    hidden, for `addCopy`
//   repeat="4"         made so many times. "0-28" and "one,two" work too. In it, {n} is the number, {it} the word
//   text="@KEY"        the text of that key; "\n" begins a new line
//
// PLACE AND SIZE in points or parts of the parent: "12", "50%", "100%-80". They hold when the parent changes its size.
//   left right top bottom     from the parent's edges; two opposite ones stretch. margin="8" sets those not given
//   x y                       where the anchor stands, from the lower left
//   width height              or size="120x40"; "fit": as large as the children need, all rows of a list included
//   most                      how high it gets when it fits: the list in it scrolls from there on
//   Without a place it stands in the middle. Without a size, panels and lists fill the room, all else has its own.
//
// ARRANGING   Row, Column and Grid, or any element with arrange="row", "column" or "grid".
//   gap columns pad           pad="8", "8,4" (left and right, top and bottom) or all four: left, top, right, bottom
//   align                     where a row or column stands: "left" "top" "centre" "right" "bottom", or "spread"
//   Along a row, panels and children with `grow` share what the others leave. Hidden ones take no room.
//
// OWN ELEMENTS   stand in res/views/styles/*.xml, or in a <Styles> at the start of a layout. A use can replace each
// attribute; {name} is the attribute of the use.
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
// At a point of `to`, where it stays: from its layout it has only its size.
Node* addCopy(const Node& of, Node& to, Point at);

// Puts all children where the layout wants them, for example after one was hidden or removed.
void placeChildren(Node& parent);
// It was hidden or shown, or has another size: what is arranged around it moves, and what holds it fits again.
void rearrangeAround(Node& node);
// The same for a dialog that is as high as a list, or another part, further down in it.
void refitAround(Node& node);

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
