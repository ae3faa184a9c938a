#pragma once
// The one who loads and unloads the art of effects and figures.
#include <deque>

#include "game/base/announce.hpp"
#include "game/base/features.hpp"
#include "message/fight.hpp"
#include "platform/armature.hpp"

class BoneLoadMgr : public Feature {
public:
    BoneLoadMgr();

    // Loads what the report's skills show, behind the loading overlay; then its battle begins on the fight scene.
    void loadCache(const FightReport& report);
    bool isLoading() const { return begins_.running(); }  // a battle that is about to begin

    // The art of an effect, without a parent yet: playing, as most screens want it, or still.
    std::shared_ptr<Armature> loadArmature(std::int32_t effectId, std::size_t animation = 0);
    std::shared_ptr<Armature> createArmature(std::int32_t effectId);
    // A figure that comes running to the middle of the parent, and stays there.
    std::shared_ptr<Armature> createSpine(const std::string& name, Node& parent);

    void addLoad(std::int32_t effectId);  // ahead of its first use, so that nothing falters then
    void removeAllArmature();

private:
    // What is seen later is painted bit by bit between the frames, and kept until the art is unneeded.
    using Art = std::shared_ptr<const void>;
    void paintAhead(const FightReport& report);
    void paintCutIn(const ArmyEntry& fighter, const std::string& skillName);
    void paintLater(std::function<Art()> paint) { wanted_.push_back(std::move(paint)); }
    void paintNext();

    std::deque<std::function<Art()>> wanted_;
    std::vector<Art> painted_;
    Timer painting_, begins_;
};

namespace mgr {
BoneLoadMgr& BoneLoad();
}
