/*
 * Gives the rune screens their shared pieces: attribute lines, a cell with the rune's level on it,
 * and the reason why a rune takes no more food. The reason rests on experience, where the chosen
 * runes and the rune's own are added up and held against the cap for its id.
 */
#include "game/views/runes/rune_parts.hpp"

#include "game/common/entrances.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/arena.hpp"
#include "game/widgets/item_cell.hpp"

std::vector<AttributeLine> runeLines(const PackItem& rune, std::size_t most) {
    return attributeLines(worthToCard(rune.propertys), most);
}

std::int64_t experienceIn(const PackItems& runes) {
    std::int64_t sum = 0;
    for (const auto& rune : runes) sum += G_ExpofRune(*rune);
    return sum;
}

// The one that leads beyond the last level is still taken.
std::string_view whyNoMore(const PackItem& rune, const PackItems& chosen, bool countMatters) {
    // The order decides which reason is given: a missing next level comes before the count, and
    // the count before the experience.
    if (!runeLevel(rune.mId, rune.property(item_property::RUNE_LEVEL) + 1)) return "DEC_NEW_22";
    if (countMatters && chosen.size() >= FeedRuneAsk::most) return tooMany;
    // Reaching the cap is enough: with a cap of 1000, a rune worth 400 and chosen ones worth 600
    // give the text, while 599 give none.
    return experienceIn(chosen) + G_ExpofRune(rune) >= runeCap(rune.mId) ? "DEC_NEW_38" : "";
}

namespace {

ItemLook lookOf(const PackItem& rune) {
    ItemLook look = conf::Item().look(rune);
    look.badge = text("Lv.", rune.property(item_property::RUNE_LEVEL));
    return look;
}

}  // namespace

void showRune(Node& place, const PackItem& rune, bool still) {
    ItemLook look = lookOf(rune);
    look.still = still;
    showItem(place, look, [] {});
}

void showNamedRune(Node& place, const PackItem& rune) {
    ItemLook look = lookOf(rune);
    look.caption = conf::Item().getName(rune.mId);
    look.still = true;
    showItem(place, look);
}

void leadToShop(BaseView& list) {
    list.find("shop")->onTap([&list] {
        // The list stays open when goTo returns false.
        if (goTo(view::ALTHLETICS_SHOP)) list.closeSelfView();
    });
}
