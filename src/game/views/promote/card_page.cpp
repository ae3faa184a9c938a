/*
 * Plays the lights of the growth pages as throwaway nodes under "shows", each of which removes
 * itself when its actions end.
 */
#include "game/views/promote/card_page.hpp"

#include "game/common/show_effect.hpp"
#include "game/manager/sound_mgr.hpp"

namespace {

using namespace action;

constexpr const char* growth = "404809";
enum Animation : std::size_t { flying = 1, leaving, arriving };

}  // namespace

void CardPage::flash(Point where, std::size_t animation) const {
    Node* light = at("shows").add<Node>();
    light->setPosition(where);
    showEffect(*light, growth, animation);
    light->run(sequence(delay(1), removeSelf()));
}

void CardPage::fly(Point from, Point to, float aside) const {
    flash(from, leaving);
    Node* light = at("shows").add<Node>();
    light->setPosition(from);
    showEffect(*light, growth, flying);
    // Both hops sway by aside, yet moveTo ends exactly at the target. The steps take 0.1 + 0.15 +
    // 0.25 + 0.18 = 0.68 seconds, just within arrival.
    light->run(sequence(moveBy(0.1F, {aside, 120}), moveBy(0.15F, {aside, -60}), delay(0.25F),
                        moveTo(0.18F, to, sineIn), removeSelf()));
}

void CardPage::burst(Point where) const {
    mgr::Sound().playQianghua();
    flash(where, arriving);
}
