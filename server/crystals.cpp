// Crystals for recharging, and what they buy. The daily gifts sell the same packs while they are open.
#include "message/crystals.hpp"

#include "message/rules/crystals.hpp"
#include "server/events.hpp"

namespace {

// Hands out crystals by tiers of recharging, and exchanges crystals and diamonds for packs. Tiers
// belong to one event; packs are counted on the page of that event while it runs for the player,
// and otherwise on the page of the daily gifts. Both counts lie in `taken`, tiers by their id and
// packs from 100 up, so the ids of tiers must stay clear of the rows of packs.
constexpr std::int32_t crystals = 1039, dailyGifts = 1041;

// --- for recharging ---

const EventGifts gifts{
    crystals, [](Player&, EventPage& page) {
        std::vector<EventGift> all;
        for (const CrystalTierRow& tier : crystalTiers())
            all.push_back(
                {tier.id, page.recharged() >= tier.recharge_gold, {{CrystalTierRow::item, tier.crsytal_num}}});
        return all;
    }};

std::map<std::int32_t, std::int32_t> tiersOf(Player& player) {
    return giftStates(player, crystals, CrystalTiersReply::waiting, CrystalTiersReply::taken);
}

void tiers(Session& s, const CrystalTiersAsk& ask) {
    Player& player = s.player();
    // Only a claim can be refused here; another type goes straight to the list, which after a
    // claim is built anew.
    if (const int fault = ask.type == CrystalTiersAsk::claim ? claim(player, crystals, ask.cfgId) : 0)
        return s.refuse<CrystalTiersReply>(fault);
    s.reply(CrystalTiersReply{ask.type, tiersOf(player)});
}

const EventMark mark{crystals, property_index::ATT_40797, [](Player& player) {
                         return std::int64_t{std::ranges::any_of(tiersOf(player), [](const auto& tier) {
                             return tier.second == CrystalTiersReply::waiting;
                         })};
                     }};

// --- and what they buy ---

constexpr std::int32_t packRows = 100;  // on the same page as the tiers

int exchange(Player& player, std::int32_t event, const CrystalPackRow& pack) {
    if (player.level() < pack.level) return status::notUsable;
    // Pack 7 is counted in row 107.
    const std::int32_t row = packRows + pack.id, made = pageOf(player, event).taken[row];
    // An endless pack has always earned one more than was made: after 4 exchanges it is 5. A pack
    // with a count of 3 stays at 3 and so runs out.
    const std::int64_t earned = pack.count >= CrystalPackRow::endless ? made + 1 : pack.count;
    return claim(player, {event,
                          row,
                          earned,
                          pack.awardList,
                          {{money::crystals, pack.cost_crsytal}, {money::diamonds, pack.cost_diamond}}});
}

void packs(Session& s, const CrystalPacksAsk& ask) {
    Player& player = s.player();
    // Each page has its own counts, so exchanges made on one do not use up the limits on the
    // other.
    const std::int32_t event = runOf(player, crystals) ? crystals : dailyGifts;
    CrystalPacksReply reply{.type = ask.type};
    if (ask.type == CrystalPacksAsk::exchange) {
        const CrystalPackRow* pack = crystalPacks().find(ask.cfgId);
        if (!pack) return s.refuse<CrystalPacksReply>(status::notHere);
        if (const int fault = exchange(player, event, *pack)) return s.refuse<CrystalPacksReply>(fault);
        reply.itemList = pack->awardList;
    }
    // Packs never exchanged are left out of the map; the one just exchanged is in it, since its
    // claim came first.
    for (const CrystalPackRow& pack : crystalPacks())
        if (const std::int32_t made = pageOf(player, event).taken[packRows + pack.id]) reply.countMap[pack.id] = made;
    s.reply(reply);
}

const Handlers handlers{on<CrystalTiersAsk>(tiers, {property_index::ATT_40797}), on<CrystalPacksAsk>(packs)};

}  // namespace
