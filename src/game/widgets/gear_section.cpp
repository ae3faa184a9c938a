/*
 * Builds the sections of a detail screen by copying template nodes and filling the copies. A
 * GearSection is filled first, with add turning properties into lines; addSection then appends it
 * to the screen's list and returns the new node. showSuit takes a section node and adds the
 * members and gifts of a suit to it.
 */
#include "game/widgets/gear_section.hpp"

#include "game/base/colors.hpp"
#include "game/common/attributes.hpp"
#include "game/common/name_color.hpp"
#include "game/conf/item_conf.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"

void GearSection::add(const PropertyMap& values, std::string_view sign) {
    // The limit is for one call; a second call appends its lines after those of the first.
    constexpr std::size_t most = 4;
    for (const AttributeLine& line : attributeLines(values, most))
        lines.emplace_back(line.name, text(sign, line.value));
}

Node& addSection(BaseView& screen, const GearSection& section, bool leadsOn) {
    Node& added = *addCopy(*screen.find("section"), *screen.find<ListView>("ListView"));
    showText(added, "Text_title", section.title);
    showText(added, "Text_note", section.note);
    showText(added, "Text_about", section.about);
    auto* button = added.find<Button>("Button");
    button->setTitle(section.button);
    // A section without a button title shows no button, even where the caller lets it lead on.
    button->setVisible(leadsOn && !section.button.empty());
    button->onTap(section.tap);
    Node& lines = *added.find("Panel_lines");
    for (const auto& [label, value] : section.lines) {
        Node* line = addCopy(*added.find("line"), lines);
        line->find<Label>("label")->setText(label);
        line->find<Label>("value")->setText(value);
    }
    rearrangeAround(lines);
    return added;
}

// Adds copies without clearing earlier ones, so a second call on the same section would list the
// suit twice.
void showSuit(Node& section, const SuitRow& suit, const SuitWorn& worn) {
    Node& members = *section.find("Panel_members");
    members.setVisible(true);
    for (const ItemId member : suit.items) {
        const bool isWorn = worn.isWorn(member);
        ItemLook look = conf::Item().look(member);
        look.grey = !isWorn;
        Node* place = addCopy(*section.find("member"), members);
        showItem(*place->find("Button_frame"), look);
        place->find<Label>("Text_name")->setText(conf::Item().getName(member));
        place->find<Label>("Text_name")->setColor(isWorn ? nameColor(look.quality) : COLOR_TEXT(3));
    }
    // Gift 0 is for two members, hence the 2 below: with three worn, gifts 0 and 1 are lit and
    // gift 2, for four, is not. Empty entries are skipped without shifting the others.
    for (std::size_t gift = 0; gift < suit.items_name.size(); ++gift) {
        if (suit.items_name[gift].empty()) continue;
        Node* line = addCopy(*section.find("gift"), *section.find("Panel_gifts"));
        line->find<Label>("label")->setText(worn.label(gift + 2));
        line->find<Label>("value")->setText(suit.items_name[gift]);
        line->find<Label>("value")->setColor(gift + 2 <= worn.count ? worn.lit : COLOR_TEXT(3));
    }
    rearrangeAround(members);
}
