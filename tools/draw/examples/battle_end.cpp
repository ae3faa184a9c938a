/*
 * Shows the two ends of a battle without fighting one: a small report with three cards of the
 * player's own is joined with a made-up reply.
 */
#include "game/cache/fight_cache.hpp"
#include "game/screens/campaign.hpp"
#include "message/adventure.hpp"
#include "message/duels.hpp"
#include "tools/draw/draw.hpp"

namespace {

template <class Reply>
FightData battle(fight_vs_type type, std::int32_t start, Reply reply) {
    // The screens get the whole FightData, so the report is shared and stays alive with it. Start
    // is 3 for the win and -1 for the other end.
    const auto report = std::make_shared<FightReport>(
        FightReport{.start = start, .selfArmy = {{.index = 11, .mid = 631700101}, {12, 631500201}, {13, 631400301}}});
    return {.type = type, .report = report, .reply = std::move(reply)};
}

const Example examples[] = {
    {view::FIGHT_WIN,
     [] {
         return battle(
             fight_vs_type::encounter, 3,
             EncounterFightReply{.itemList = {{221051001, 5000}, {221051012, 12}, {231005003, 1}, {221015001, 2}}});
     }},
    {view::FIGHT_OVER, [] { return battle(fight_vs_type::cross, -1, DuelFightReply{.gotRy = 10}); }},
};

}  // namespace
