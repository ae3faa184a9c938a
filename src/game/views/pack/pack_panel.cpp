/*
 * Draws one finished PackRow on the nodes of a list row. showPackRow goes through the look, texts,
 * stars, attributes, buttons and light, and ends in showPackMessage, which can also be called
 * alone when just the message has moved on. Nothing is decided here: titles, taps and dimming come
 * ready in the PackRow.
 */
#include "game/views/pack/pack_panel.hpp"

#include "game/base/colors.hpp"
#include "game/common/name_color.hpp"
#include "game/manager/app.hpp"
#include "game/widgets/parts.hpp"
#include "message/item_kinds.hpp"
#include "platform/layout.hpp"
#include "platform/widgets.hpp"

namespace {

// Title, state and tap are all written each time, so a reused row keeps nothing of the item it
// showed before.
void offer(Node& row, std::string_view name, const PackRow::Action& action) {
    auto* button = row.find<Button>(name);
    button->setVisible(!action.title.empty());
    button->setTitle(action.title);
    button->setBright(action.possible);
    button->onTap(action.tap);
    button->setTouchable(action.possible);
}

// Runs round the row.
void light(Node& row, bool isNew) {
    // The scale below is the row's size over this one: a row of 1120 by 114 stretches the light by
    // 2 across and 1 in height.
    constexpr Size drawnFor{560, 114};
    // Found again by its name, so a second drawing adds no second light.
    Node* shine = row.child(newItemLight);
    if (!isNew && shine) shine->remove();
    if (!isNew || shine) return;
    const std::shared_ptr<Armature> added = app().armatures.create(newItemLight);
    added->setName(newItemLight);
    added->setPosition({row.size().width / 2, row.size().height / 2});
    added->setScale(row.size().width / drawnFor.width, row.size().height / drawnFor.height);
    added->play(0, true);
    row.addChild(added);
}

}  // namespace

void showPackRow(Node& row, const PackRow& shown) {
    showItem(*row.find("Button_frame"), shown.look, shown.detail);
    showText(row, "Text_name", shown.name);
    row.find<Label>("Text_name")->setColor(nameColor(shown.look.quality));
    showStars(*row.find("Panel_star"), shown.look.quality);
    showText(row, "Text_mark", shown.mark);
    showAttributes(*row.find("Panel_Attribute"), shown.attributes);
    showText(row, "Text_describe", shown.describe);
    offer(row, "Button_Using", shown.use);
    offer(row, "Button_Using10", shown.useTen);
    light(row, shown.isNew);
    showPackMessage(row, shown);
}

void showPackMessage(Node& row, const PackRow& shown) {
    showText(row, "Text_message", shown.message);
    // The note stays while either text in it has something to say.
    row.find("Panel_note")->setVisible(!shown.mark.empty() || !shown.message.empty());
    for (const char* arranged : {"Panel_text", "Panel_buttons"}) placeChildren(*row.find(arranged));
}
