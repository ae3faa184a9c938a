#pragma once
// Shows the effects of the effect table, in battle and on every screen.
#include "game/base/features.hpp"
#include "game/things/battle_unit.hpp"
#include "platform/armature.hpp"

struct EffectRequest {
    std::int32_t id{};
    Node* addTo{};              // without a parent, the table's row says where it stands
    BattleUnit* from{};         // whose effect it is
    BattleTargets to{};         // whom it reaches; the first one counts where only one can
    std::optional<Point> at{};  // without a place, the table's row says where
    int depth{40000};
    std::size_t playIndex{};       // the animation
    std::optional<float> scale{};  // in place of the row's
    float rotation{};
    std::string addName{};
    bool retain{};                                               // stays when its animation is over
    std::function<void(const std::string& event)> triggerFun{};  // each event on its way, and the end of a flight
    std::function<void()> endCallFunc{};
};

class EffectMgr : public Feature {
public:
    // Nothing when it cannot be shown: then no event and no end will come. Else both come on time, whatever becomes of
    // the node.
    Ref<Armature> playEffect(const EffectRequest& request);
};

namespace mgr {
EffectMgr& effect();
}
