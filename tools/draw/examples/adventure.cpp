/*
 * Opens the list of encounters by asking the server, for a seasoned player, and the two quiz
 * screens with an encounter made here, which needs no request.
 */
#include "game/screens/adventure.hpp"
#include "game/cache/adventure_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::ENCOUNTER,
     [] {
         request(EncounterListAsk{.opens = true});
         return std::any();
     },
     Example::seasoned},
    {view::ENCOUNTERENTER, [] { return Encounter{.advenId = 1, .advenType = encounter::quiz}; }},
    {view::ENCOUNTERANSWERVIEW, [] { return Encounter{.advenId = 1, .advenType = encounter::quiz, .subjectId = 9}; }},
};

}  // namespace
