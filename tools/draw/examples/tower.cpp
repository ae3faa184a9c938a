/*
 * Opens the tower screens either by asking the server or on a state written straight into the
 * cache. asked sends a request of the given type and returns an empty value for the screen. climb
 * fills the cache and announces the change; the entries that use it call it first and then add
 * their own data.
 */
#include "game/screens/tower.hpp"
#include "game/cache/tower_cache.hpp"
#include "game/proxy/tower_proxy.hpp"
#include "tools/draw/draw.hpp"

namespace {

// The screen hears of it when the server answers.
template <class Ask>
std::any asked() {
    request(Ask{});
    return {};
}

// Somebody who has passed thirty floors.
void climb() {
    cache::Tower().state = {.passFbId = 410303,
                            .guts = 70,
                            .star = 90,
                            .maxBuyResetCount = 3,
                            .buffList = {"102_350", "105_720", "127_410"},
                            .bossMaxLevel = 30};
    // Comes after the state is complete, since listeners may read it from the cache.
    announce(TowerChanged{});
}

const Example examples[] = {
    {view::CLIMB_TOWER,
     [] {
         // The flag lives in the cache and outlasts any one entry, so it is cleared before the
         // request goes out.
         cache::Tower().isTreasures = false;
         return asked<TowerAsk>();
     }},
    {view::TOWER_ADDITION,
     [] {
         climb();
         announce(TowerOffersReply{{"10102_150_0", "20105_400_1", "30127_600_2"}});
         return std::any();
     }},
    {view::TOWER_AWARD, asked<TowerRankAsk>, Example::seasoned},
    {view::TOWER_BOX, [] { return StarBoxes{12}; }},
    {view::TOWER_BUFFINFO,
     [] {
         climb();
         return std::any(BlessingsOfSweep{});
     }},
    {view::TOWER_CURRENT,
     [] {
         climb();
         return TowerQuestion{.type = TowerQuestion::paidReset, .price = 50};
     }},
    {view::TOWER_ELITE,
     [] {
         climb();
         return EliteChosen{};
     }},
    {view::TOWER_REWARDS, asked<TowerStarsAsk>},
    {view::TOWER_TOWERTREASURES, asked<TowerTreasuresAsk>},
    {view::TOWER_WIPE,
     [] {
         // Does without climb: the result of the sweep carries its own star count and items.
         return TowerSwept{1, {.star = 75, .maxSweepFbId = 410253, .items = {{221051009, 8765}}}};
     }},
};

}  // namespace
