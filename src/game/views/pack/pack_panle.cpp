/*
 * Fills the nodes of one bag row from a PackRow. showPackRow sets the item's parts one after
 * another and leaves the message to showPackMessage, which also lays the row out again, so the
 * second is enough when the message alone has changed.
 */
#include "game/views/pack/pack_panle.hpp"

#include "game/base/app.hpp"
#include "game/common/item_kinds.hpp"
#include "game/views/pack/stars.hpp"
#include "platform/widgets.hpp"

namespace {

// An empty text hides its label as well, so no text of the row's former item is left standing.
void write(Node& row, std::string_view name, const std::string& text) {
    auto* label = row.find<Label>(name);
    label->setText(text);
    label->setVisible(!text.empty());
}

// Walks over the places of the layout, not over the attributes: two attributes in three places
// fill the first two and hide the third. Attributes beyond the last place are not shown.
void showAttributes(Node& row, const std::vector<PackRow::Attribute>& attributes) {
    Node* panel = row.find("Panel_Attribute");
    panel->setVisible(!attributes.empty());
    std::size_t next = 0;
    for (const auto& place : panel->children()) {
        place->setVisible(next < attributes.size());
        // Leaving here keeps the index below inside the list.
        if (!place->visible()) continue;
        const PackRow::Attribute& one = attributes[next++];
        place->find<Image>("icon")->setPicture(text("sign:", one.icon, "?list=attributes&size=22"));
        place->find<Label>("value")->setText(toText(one.value));
    }
}

void offer(Node& row, std::string_view name, const PackRow::Action& action) {
    auto* button = row.find<Button>(name);
    button->setVisible(!action.title.empty());
    button->setTitle(action.title);
    button->setBright(action.possible);
    button->setTouchable(action.possible);
    button->onTap(action.tap);
}

void light(Node& row, bool isNew) {
    // The light is looked up by name, so a row already lit is left alone and its animation does
    // not start over.
    Node* glow = row.child(newItemLight);
    if (!isNew) {
        if (glow) glow->remove();
    } else if (!glow) {
        const auto shine = app().armatures.create(newItemLight);
        shine->setName(newItemLight);
        shine->setPosition({row.size().width / 2, row.size().height / 2});
        shine->play(0, true);
        row.addChild(shine);
    }
}

}  // namespace

void showPackRow(Node& row, const PackRow& shown) {
    showItem(*row.find("Button_frame"), shown.look, shown.detail);
    write(row, "Text_name", shown.name);
    row.find<Label>("Text_name")->setColor(COLOR(shown.look.quality));
    showStars(*row.find("Panel_star"), shown.look.quality);
    write(row, "Text_mark", shown.mark);
    showAttributes(row, shown.attributes);
    write(row, "Text_describe", shown.describe);
    offer(row, "Button_Using", shown.use);
    offer(row, "Button_Using10", shown.useTen);
    light(row, shown.isNew);
    showPackMessage(row, shown);
}

void showPackMessage(Node& row, const PackRow& shown) {
    write(row, "Text_message", shown.message);
    placeChildren(row);
}
