// Crystals for recharging, and what they buy. The daily gifts sell the same packs while they are open.
#include "message/crystals.hpp"

#include "message/rules/crystals.hpp"
#include "server/events.hpp"

namespace {

constexpr std::int32_t crystals = 1039, dailyGifts = 1041;

// --- for recharging ---

std::map<std::int32_t, std::int32_t> tiersOf(Player& player) {
    std::map<std::int32_t, std::int32_t> states;
    EventPage& page = pageOf(player, crystals);
    for (const CrystalTierRow& tier : crystalTiers())
        if (page.recharged() >= tier.recharge_gold)
            states[tier.id] = page.taken[tier.id] > 0 ? CrystalTiersReply::taken : CrystalTiersReply::waiting;
    return states;
}

void tiers(Session& s, const CrystalTiersAsk& ask) {
    Player& player = s.player();
    if (ask.type == CrystalTiersAsk::claim) {
        const CrystalTierRow* tier = crystalTiers().find(ask.cfgId);
        if (!tier) return s.refuse<CrystalTiersReply>(status::notHere);
        const std::int64_t earned = pageOf(player, crystals).recharged() >= tier->recharge_gold;
        if (const int fault = claim(player, {crystals, tier->id, earned, {{CrystalTierRow::item, tier->crsytal_num}}}))
            return s.refuse<CrystalTiersReply>(fault);
    }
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
    const std::int32_t row = packRows + pack.id, made = pageOf(player, event).taken[row];
    const std::int64_t earned = pack.count >= CrystalPackRow::endless ? made + 1 : pack.count;
    return claim(player, {event,
                          row,
                          earned,
                          pack.awardList,
                          {{money::crystals, pack.cost_crsytal}, {money::diamonds, pack.cost_diamond}}});
}

void packs(Session& s, const CrystalPacksAsk& ask) {
    Player& player = s.player();
    const std::int32_t event = runOf(player, crystals) ? crystals : dailyGifts;
    CrystalPacksReply reply{.type = ask.type};
    if (ask.type == CrystalPacksAsk::exchange) {
        const CrystalPackRow* pack = crystalPacks().find(ask.cfgId);
        if (!pack) return s.refuse<CrystalPacksReply>(status::notHere);
        if (const int fault = exchange(player, event, *pack)) return s.refuse<CrystalPacksReply>(fault);
        reply.itemList = pack->awardList;
    }
    for (const CrystalPackRow& pack : crystalPacks())
        if (const std::int32_t made = pageOf(player, event).taken[packRows + pack.id]) reply.countMap[pack.id] = made;
    s.reply(reply);
}

const Handlers handlers{on<CrystalTiersAsk>(tiers), on<CrystalPacksAsk>(packs)};

}  // namespace
