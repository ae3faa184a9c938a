#pragma once
// The one who loads and unloads the art of effects and figures.
#include "game/base/features.hpp"
#include "message/fight.hpp"
#include "platform/armature.hpp"

class BoneLoadMgr : public Feature {
public:
    // Loads what the report's skills show, behind the loading overlay; then its battle begins on the fight scene.
    void loadCache(const FightReport& report);
};

namespace mgr {
BoneLoadMgr& BoneLoad();
}
