#pragma once
// Plays back the battle that the fight cache holds, on the fight scene.
#include "game/base/announce.hpp"
#include "game/base/features.hpp"
#include "game/things/battle_stage.hpp"

class Battle;

class FightMgr : public Feature {
public:
    FightMgr();

    void enterFight(BattleStage& stage);  // from the beginning
    void jumpFight();                     // the rest at once
    void dispose();                       // takes all figures away
    void setPlayersName(bool visible);
    BattleUnit* getPlayer(std::int32_t slot) const;

private:
    Ref<Battle> battle_;
};

namespace mgr {
FightMgr& Fight();
}
