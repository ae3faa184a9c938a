#include "game/manager/effect_mgr.hpp"

FEATURE(mgr, effect, EffectMgr)

Ref<Armature> EffectMgr::playEffect(const EffectRequest&) { return {}; }
