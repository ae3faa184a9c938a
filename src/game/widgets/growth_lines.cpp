/*
 * Shows what a growth step changes and what it costs. levelLine and addWorth build the lines that
 * showGrowth writes into four fixed rows; an empty next value means that the line goes no further.
 * showMaterial and showPrice show the costs and colour them by whether the player has enough.
 */
#include "game/widgets/growth_lines.hpp"

#include "game/base/client.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/common/attributes.hpp"
#include "game/common/format.hpp"
#include "game/common/name_color.hpp"
#include "game/conf/item_conf.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr std::int32_t shownValues[] = {property_index::MAX_HP, property_index::ATK, property_index::DEF};

void write(Node& in, std::string_view label, const std::string& text, Color color) {
    in.find<Label>(label)->setText(text);
    in.find<Label>(label)->setColor(color);
}

}  // namespace

// With level 5, next 6 and most 10 this gives "5/10" and "6/10"; with next 5 the second stays
// empty.
GrowthLine levelLine(const char* name, std::int64_t level, std::int64_t next, std::int64_t most) {
    const auto written = [most](std::int64_t at) { return text(at, "/", most); };
    return {"sign:upgrade?size=22", uiText(name), written(level), next > level ? written(next) : ""};
}

void addWorth(std::vector<GrowthLine>& lines, const PackItem& now, const PackItem& next) {
    const PropertyMap before = worthOf(now), after = worthOf(next);
    for (const std::int32_t property : shownValues) {
        // Judged by the value after the step, so one that rises from 0 is listed, while one that
        // is still 0 is not.
        if (valueIn(after, property) <= 0) continue;
        const AttributeLine written = attributeLine(property, valueIn(before, property));
        lines.push_back({text("sign:", written.icon, "?list=attributes&size=22"), written.name, written.value,
                         valueIn(after, property) > valueIn(before, property) ? text(valueIn(after, property)) : ""});
    }
}

void showGrowth(Node& lines, const std::vector<GrowthLine>& shown) {
    // If no line has a next value, arrows and next values are hidden in all rows.
    const bool goesOn = std::ranges::any_of(shown, [](const GrowthLine& line) { return !line.next.empty(); });
    // The layout must have line_1 to line_4; lines beyond the fourth are not shown.
    for (std::size_t place = 0; place < 4; ++place) {
        Node& row = *lines.find(text("line_", place + 1));
        row.setVisible(place < shown.size());
        if (!row.visible()) continue;
        const GrowthLine& line = shown[place];
        row.find<Image>("icon")->setPicture(line.icon);
        row.find<Label>("name")->setText(line.name);
        row.find<Label>("now")->setText(line.now);
        row.find<Label>("next")->setText(line.next);
        // Made transparent, not hidden, so that the arrow keeps its room and the row stays in line
        // with those that do go on.
        row.find("arrow")->setOpacity(line.next.empty() ? 0 : 255);
        for (const char* part : {"arrow", "next"}) row.find(part)->setVisible(goesOn);
        placeChildren(row);
    }
    placeChildren(lines);
}

void showMaterial(Node& slot, const Material& material) {
    const bool known = material.mId != 0;
    const ItemConf& items = conf::Item();
    slot.setVisible(true);
    rearrangeAround(slot);
    // An id of 0 would make the item cell draw an empty slot that takes no touch; -1 lets it show
    // the icon and answer the tap that chooses a material.
    ItemLook look =
        known ? items.look(material.mId) : ItemLook{.id = -1, .quality = material.quality, .icon = "health-normal"};
    look.grey = material.grey;
    showItem(*slot.find("Button_frame"), look, material.tap);
    // A name given with the material wins; otherwise it is the item's own, or a general text while
    // nothing is chosen.
    const std::string own = known ? items.getName(material.mId) : uiText("EQUIPMENT_DEC36");
    write(slot, "Text_name", material.name.empty() ? own : material.name,
          nameColor(known ? items.getItemQuality(material.mId) : material.quality));
    write(slot, "Text_count", text(G_transFormMoney_w(material.held), "/", material.needed),
          material.held < material.needed ? tone::bad : tone::white);
}

void showPrice(Node& panel, std::int64_t gold) {
    // Read once, so the colour is right only until the gold changes; the price must then be shown
    // again.
    const bool enough = cache::Fortune().getMoneyByType(money::gold) >= gold;
    write(panel, "Text_price", G_transFormMoney_w(gold), enough ? tone::white : tone::bad);
    // Comes after the new text, whose width may differ from the old one.
    rearrangeAround(*panel.find("Text_price"));
    // A price of 0 hides the whole parent of the text, not just the number.
    showIf(gold > 0, *panel.find("Text_price")->parent());
}
