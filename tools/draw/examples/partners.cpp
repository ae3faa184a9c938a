/*
 * Opens the partner screens and the two guessing views, mostly on the first equipped card, so at
 * least one card must be equipped when those entries run.
 */
#include "game/screens/partners.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/screens/islands.hpp"
#include "message/partners.hpp"
#include "tools/draw/draw.hpp"

namespace {

ItemId partner(std::size_t place) {
    const PackItems cards = cache::Pack().getEquipCards();
    // A place beyond the end falls back to the last card: with three cards, place 5 gives min(5,
    // 2), the third.
    return cards.at(std::min(place, cards.size() - 1))->mId;
}

const Example examples[] = {
    {view::CARD_FRIEND_TOP, [] { return PartnerPage{}; }},
    {view::CARD_FRIEND_FEEL, [] { return PartnerSeen{}; }},
    {view::CARD_FRIEND_CHANGE, [] { return PartnerSeen{partner(0)}; }},
    {view::CARD_FEIEND_CHOOSE, [] { return PartnerWanted{partner(0)}; }},
    {view::CARD_FEIEND_TIPS,
     [] {
         return PartnerFeeling{partner(0), 12};
     }},
    {view::CARD_FRIEND_ASK,
     [] {
         return PartnerQuestion{4, partner(0)};
     }},
    {view::CARD_FRIEND_ONEKEY,
     [] {
         // The five answers, three won and two lost, go through soon because the screen gets its
         // data only when this lambda returns; announced here, they would come before it.
         soon([] {
             for (const int win : {1, 0, 1, 1, 0}) announce(PartnerRoundReply{.win = win});
         });
         return PartnerRounds{PartnerRoundAsk::guess};
     }},
    {view::DIG_HELPVIEW,
     [] {
         return GuessingGame{{.mId = partner(0)}, true};
     }},
    {view::DIG_HELPOVER,
     [] {
         return PartnerResult{PartnerRoundAsk::quiz, true};
     }},
};

}  // namespace
