/*
 * Creates an effect, starts it in the middle of a node and leaves it there as a child.
 */
#include "game/common/show_effect.hpp"

#include "game/manager/app.hpp"

Armature* showEffect(Node& in, const std::string& id, std::size_t animation, int depth) {
    const std::shared_ptr<Armature> effect = app().armatures.create(id);
    effect->setPosition({in.size().width / 2, in.size().height / 2});
    effect->playAsMade(animation);
    in.addChild(effect, depth);
    return effect.get();
}
