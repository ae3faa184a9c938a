#pragma once
// The battle that is under way, and what waits for its end.
#include "game/base/cache.hpp"
#include "game/common/player_events.hpp"

class FightCache : public BaseCache {
public:
    FightCache();
    void init() override;

    bool isClickFight{};          // a battle was asked for: further taps ask for no other
    std::int32_t fightState{};    // of a battle or sweep: 1 in the campaign, 2 in the arena
    std::int32_t fightLevelUp{};  // the state in which a new level came; 0: none did
    LevelUp fightLevelParams;     // which is shown when the battle is over

private:
    void onLevelUp(const LevelUp& change);

    std::vector<Hearing> hearings_;
};

namespace cache {
FightCache& Fight();
}
