/*
 * Fills the parts of a screen that shows a fighter: name, values, bonds, the figure and the
 * landscape behind it. showFighter() writes the labels through showValues() and showBonds(), while
 * addFighter() adds a page with the figure and showPlace() changes the ground. Labels are found by
 * numbered names such as value_1 and bond_1, so the layout must have them.
 */
#include "game/widgets/fighter.hpp"

#include "game/base/colors.hpp"
#include "game/base/ui_text.hpp"
#include "game/conf/card_growth_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"

namespace {

void showValues(Node& screen, const Fighter& fighter) {
    using namespace property_index;
    const auto write = [&](int place, const std::string& value) {
        Node* row = screen.find(text("value_", place));
        // Places count from 1 in the layout and from 0 in the texts: value_3 takes its caption
        // from entry 2.
        row->find<Label>("caption")->setText(uiTexts("RES_TEAM_1")[place - 1].text());
        row->find<Label>("value")->setText(value);
    };
    const auto value = [&](std::int32_t property) { return toText(valueIn(fighter.propertys, property)); };
    write(1, value(INITIATIVE));
    write(2, text(levelOf({.propertys = fighter.propertys}), "/", fighter.highestLevel));
    write(3, value(ATK));
    write(5, value(MAX_HP));
    write(6, value(DEF));
}

void showBonds(Node& screen, ItemId card, const std::function<bool(std::int32_t bond)>& isActive) {
    constexpr std::size_t places = 6;
    const std::vector<std::int32_t> bonds = conf::Item().getIntimacyID(card);
    for (std::size_t place = 0; place < places; ++place) {
        auto* label = screen.find<Label>(text("bond_", place + 1));
        // A place beyond the card's bonds, or a bond without a row, gives null and so an empty
        // text; nothing stays from the fighter before.
        const BondRow* bond = place < bonds.size() ? conf::CardIntimacy().getIntimacy(bonds[place]) : nullptr;
        label->setText(bond ? bond->name : "");
        label->setColor(bond && isActive(bond->id) ? COLOR(2) : COLOR_TEXT(3));
    }
    screen.find<Label>("bond_7")->setText(bonds.empty() ? uiText("DEC_NEW_45") : "");
}

}  // namespace

void showFighter(Node& screen, const Fighter& fighter, const std::function<bool(std::int32_t bond)>& isActive) {
    showItemName(*screen.find<Label>("Text_name"), fighter.mId, fighter.propertys);
    showValues(screen, fighter);
    showBonds(screen, fighter.mId, isActive);
}

Node* addFighter(PageView& pages, ItemId card, const PropertyMap& propertys) {
    constexpr int width = 290;
    constexpr float floor = 66;
    auto page = std::make_shared<Node>();
    // The size comes first, as the figure is placed by the page's width.
    page->setSize(pages.size());
    page->add<StandingFigure>(card, propertys, width)->setPosition({page->size().width / 2, floor});
    return pages.addPage(page);
}

void showPlace(Node& ground, std::int32_t quality) {
    // The name also marks what is shown. Qualities 8 and 9 both give the name for 8, so going from
    // one to the other changes nothing.
    const std::string place = text("background:card-", std::clamp(quality, 1, 8), "?size=640x560");
    // Taken before the new picture is added, so that the end of the fade removes only the older
    // ones.
    const auto before = ground.children();
    if (!before.empty() && before.back()->name() == place) return;
    auto* landscape = ground.add<Image>(place);
    landscape->setName(place);
    // Enlarged where needed to fill the height, but not shrunk: a ground of 700 and a picture of
    // 560 give 1.25.
    landscape->setScale(std::max(1.0F, ground.size().height / landscape->size().height));
    landscape->setPosition({ground.size().width / 2, ground.size().height / 2});
    if (before.empty()) return;
    // The old picture stays beneath until the new one has faded in, so no bare ground shows
    // between them.
    landscape->setOpacity(0);
    landscape->run(action::sequence(action::fadeIn(0.35F), action::call([before] {
                                        for (const auto& old : before) old->remove();
                                    })));
}
