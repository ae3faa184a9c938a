/*
 * Joins each partner with its line-up item, sorts the result for lists, and adds up or tests what
 * the partners' feeling levels give.
 */
#include "game/common/partners.hpp"

#include <tuple>

#include "game/cache/fortune_cache.hpp"
#include "game/common/gear_checks.hpp"
#include "message/item_kinds.hpp"
#include "message/property_index.hpp"

std::int64_t PartnerCard::pos() const {
    constexpr std::int64_t behindAll = 999;
    return card ? card->property(item_property::TEAM_SLOT) : behindAll;
}

std::vector<PartnerCard> partnerCards() {
    std::vector<PartnerCard> cards;
    for (const Partner& partner : cache::CardFriend().getData()) cards.push_back({partner, G_isBatton(partner.mId)});
    const auto rank = [](const PartnerCard& one) {
        const std::int64_t power = one.card ? one.card->property(property_index::POWER) : 0;
        // The sort ascends, so what should lead is negated or inverted. Partners outside the
        // line-up share place 999 and power 0: among them those with isget come first, then colour
        // decides, then the higher id.
        return std::tuple(one.pos(), !one.isget, -one.colorlv, -power, -one.mId);
    };
    std::ranges::sort(cards, {}, rank);
    return cards;
}

std::int64_t G_team_111() {
    std::int64_t sum = 0;
    for (const Partner& partner : cache::CardFriend().getData())
        if (partner.isget)
            sum += valueIn(worthOfFeeling(partner.mId, partner.feeling.level), property_index::FIRST_STRIKE);
    return sum;
}

bool G_IsQmRedPoint() {
    // The cheaper of the two rounds is enough to pay for.
    const std::int64_t cheapest =
        std::min(partnerGame(PartnerRoundAsk::guess).price, partnerGame(PartnerRoundAsk::quiz).price);
    return cache::Fortune().getMoneyByType(money::activity) >= cheapest &&
           std::ranges::any_of(cache::CardFriend().getData(),
                               [](const Partner& partner) { return partner.feeling.level < topFeeling(partner.mId); });
}
