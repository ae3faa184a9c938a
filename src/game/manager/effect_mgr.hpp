#pragma once
// Shows the effects of the effect table, in battle and on every screen:
//     mgr::effect().playEffect(
//         {.id = 404806, .addTo = panel, .at = Point{320, 480}, .endCallFunc = [this] { open(); }});
#include "game/base/features.hpp"
#include "game/things/battle_unit.hpp"
#include "platform/armature.hpp"

struct EffectRow;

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
    std::function<void()> endCallFunc{};                         // also of one whose art is missing
};

class EffectMgr : public Feature {
public:
    // Nothing when it cannot be shown: then no event and no end will come. Else both come on time. A fighter's effect
    // reports even if its node is removed before; a screen's effect is silent when the screen has gone.
    Ref<Armature> playEffect(const EffectRequest& request);

private:
    void report(Armature& armature, const EffectRow& row, const EffectRequest& request) const;

    std::shared_ptr<const bool> alive_ = std::make_shared<bool>(true);  // what comes later reports to nobody
};

namespace mgr {
EffectMgr& effect();
}
