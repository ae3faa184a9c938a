/*
 * Turns the table of crystal packs into shop offers and shows them in a table that belongs to the
 * page using it. The page calls showIn once to bind its table to the offers, and then show for
 * each reply; offers that come before a table is bound are kept but not drawn. A purchase sends a
 * request and changes nothing here: the counts move when the page passes on the next reply.
 */
#include "game/views/activities/crystal_packs.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/rules/crystals.hpp"

namespace {

// A level that is too low goes before the other cases, so a locked pack names the level needed and
// not the number left. Packs without a limit get no note.
std::vector<RichText::Run> limitOf(const CrystalPackRow& pack, std::int64_t left, bool isOpen) {
    if (!isOpen) return timesLeft(uiTexts("ACTIVE_CRYSTALS_7"), pack.level);
    if (pack.count >= CrystalPackRow::endless) return {};
    return timesLeft(uiTexts("ACTIVE_CRYSTALS_6"), left);
}

void exchange(const CrystalPackRow& pack) {
    if (cache::Fortune().getMoneyByType(money::diamonds) < pack.cost_diamond)
        return G_TipsOfstr(uiText("ACTIVE_CRYSTALS_10"));
    request(CrystalPacksAsk{CrystalPacksAsk::exchange, pack.id});
}

// With a count of 5 and 2 made, 3 are left and the pack can be bought; with 5 made it cannot,
// unless it is endless. The button keeps a reference to the pack, so the row must outlive the
// offer, and its awardList must not be empty.
ShopOffer offerOf(const CrystalPackRow& pack, std::int32_t made) {
    const bool isOpen = cache::Player().getLevel() >= pack.level, isEndless = pack.count >= CrystalPackRow::endless;
    const ItemEntry& thing = pack.awardList.front();
    return {.item = thing.mId,
            .amount = thing.amount,
            .costs = {{money::crystals, pack.cost_crsytal}, {money::diamonds, pack.cost_diamond}},
            .note = limitOf(pack, pack.count - made, isOpen),
            .need = pack.title_name + "  ",
            .button = uiText("ACTIVE_CRYSTALS_11"),
            .possible = isOpen && (isEndless || made < pack.count),
            .buy = [&pack] { exchange(pack); }};
}

}  // namespace

void CrystalPacks::showIn(TableView& table) {
    table_ = &table;
    table.setList(offers_, showOffer);
}

void CrystalPacks::show(const CrystalPacksReply& reply) {
    // Offers are rebuilt from the whole table, so the old ones have to go first or each reply
    // would add them again. The vector itself stays the same one the table was given in showIn.
    offers_.clear();
    for (const CrystalPackRow& pack : crystalPacks())
        offers_.push_back(offerOf(pack, valueOf(reply.countMap, pack.id)));
    if (table_) table_->reload(true);
}
