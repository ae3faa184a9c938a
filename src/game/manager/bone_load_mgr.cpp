#include "game/manager/bone_load_mgr.hpp"

#include "game/manager/scene_mgr.hpp"

FEATURE(mgr, BoneLoad, BoneLoadMgr)

void BoneLoadMgr::loadCache(const FightReport&) { mgr::SceneMgr().LoadingScene(scene::FIGHT); }
