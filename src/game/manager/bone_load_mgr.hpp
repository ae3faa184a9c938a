#pragma once
// The one who loads and unloads the art of effects and figures.
#include <set>

#include "game/base/announce.hpp"
#include "game/base/features.hpp"
#include "message/fight.hpp"
#include "platform/armature.hpp"
#include "platform/picture.hpp"

class BoneLoadMgr : public Feature {
public:
    BoneLoadMgr();

    // Loads what the report's skills show, behind the loading overlay; then its battle begins on the fight scene.
    void loadCache(const FightReport& report);

    // The art of an effect, without a parent yet: playing, as most screens want it, or still.
    std::shared_ptr<Armature> loadArmature(std::int32_t effectId, std::size_t animation = 0);
    std::shared_ptr<Armature> createArmature(std::int32_t effectId);
    // A figure that comes running to the middle of the parent, and stays there.
    std::shared_ptr<Armature> createSpine(const std::string& name, Node& parent);

    void addLoad(std::int32_t effectId);  // ahead of its first use, so that nothing falters then
    void removeAllArmature();

private:
    using Ids = std::set<std::int32_t>;
    static Ids effectsOf(const FightReport& report);
    static void addWithFollowers(std::int32_t effectId, Ids& effects);

    void paintFighters(const FightReport& report);

    std::vector<std::shared_ptr<const Node>> cards_;
    std::vector<PictureRef> portraits_;  // of those whose skills fill the screen
    Hearing unneeded_;
};

namespace mgr {
BoneLoadMgr& BoneLoad();
}
