/*
 * Plays the passing of strength as two separate halves on a shared stage. passStrength sends a
 * light from one node to another, and takeStrength plays the sound, the arriving light and the
 * fighter's leap; neither starts the other, so the caller has to time them by arrival. The lights
 * remove themselves.
 */
#include "game/widgets/growth_show.hpp"

#include "game/base/client.hpp"
#include "game/common/show_effect.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/things/standing_figure.hpp"

namespace {

using namespace action;

constexpr const char* strength = "404809";
enum Animation : std::size_t { flying = 1, leaving, arriving };

Node* light(Node& stage, Point where, Animation animation) {
    Node* made = stage.add<Node>();
    made->setPosition(where);
    showEffect(*made, strength, animation);
    return made;
}

}  // namespace

void passStrength(Node& stage, const Node& from, const Node& to, float aside) {
    // The two nodes may have different parents, so their middles are brought into the stage's own
    // coordinates.
    const Point start = stage.toOwn(from.worldBox().centre()), end = stage.toOwn(to.worldBox().centre());
    light(stage, start, leaving)->run(sequence(delay(1), removeSelf()));
    // The first steps take 0.1 + 0.15 + 0.25 = 0.5 seconds and the flight the rest, 0.2 at an
    // arrival of 0.7. The arrival must therefore stay above 0.5.
    light(stage, start, flying)
        ->run(sequence(moveBy(0.1F, {aside, 120}), moveBy(0.15F, {aside, -60}), delay(0.25F),
                       moveTo(arrival - 0.5F, end, sineIn), removeSelf()));
}

// It takes him off his feet.
void takeStrength(Node& stage, Node& fighter) {
    mgr::Sound().playQianghua();
    light(stage, stage.toOwn(fighter.worldBox().centre()), arriving)->run(sequence(delay(1), removeSelf()));
    // The moves up and down by 26 cancel out, so the figure lands where it stood.
    for (const auto& figure : fighter.children())
        figure->run(sequence(scaleTo(0.08F, 1.1F, 0.88F),
                             spawn(scaleTo(0.14F, 0.95F, 1.1F), moveBy(0.14F, {0, 26}, sineOut)),
                             spawn(scaleTo(0.3F, 1, backOut), moveBy(0.16F, {0, -26}, sineIn))));
}

void placeFighter(Node& place, const PackItem& card) {
    place.removeChildren();
    const auto width = static_cast<int>(place.size().width);
    place.add<StandingFigure>(card.mId, card.propertys, width)->setPosition({place.size().width / 2, 0});
}
