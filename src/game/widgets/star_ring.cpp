/*
 * Moves a light around the ring by a list of timed steps that is built beforehand. `showIn` has to
 * come first, since the rest works on the ring it keeps. `runTo` starts at the remembered place
 * but does not change it; only `stopAt` does, so the caller ends a run with it once the seconds
 * are over.
 */
#include "game/widgets/star_ring.hpp"

#include "game/manager/sound_mgr.hpp"
#include "platform/text.hpp"

namespace {

int around(std::int64_t place) {
    constexpr std::int64_t places = StarRing::places;
    // A remainder keeps the sign in C++, hence the second one: 17 gives 1, and 0 gives 16 instead
    // of a negative place.
    return static_cast<int>(((place - 1) % places + places) % places) + 1;
}

}  // namespace

Node& StarRing::cell(int place) const { return *ring_->find(text("cell_", place)); }

void StarRing::showIn(Node& ring) {
    constexpr int side = 4;  // steps from corner to corner
    ring_ = &ring;
    const Size around = ring.size(), cellSize = cell(1).size();
    const float across = (around.width - cellSize.width) / side, down = (around.height - cellSize.height) / side;
    int column = 0, row = 0;
    for (int place = 1; place <= places; ++place) {
        cell(place).setPosition({cellSize.width / 2 + across * static_cast<float>(column),
                                 around.height - cellSize.height / 2 - down * static_cast<float>(row)});
        // The corners are 1, 5, 9 and 13; from each the next four steps go along one side.
        if (place <= side) ++column;
        else if (place <= 2 * side) ++row;
        else if (place <= 3 * side) --column;
        else --row;
    }
}

void StarRing::light(int place) {
    Node* light = ring_->find("light");
    light->setVisible(true);
    light->setPosition(cell(around(place)).position());
}

float StarRing::runTo(std::int64_t place) {
    constexpr int laps = 2, tired = 4;  // steps before the end
    constexpr float quick = 0.05F;
    const auto restAfter = [](int left) { return left > tired ? quick : left == tired ? 0.3F : 0.25F; };
    int end = around(place);
    if (end <= lit_) end += places;
    // The slow steps need room. From 1 to 3 are only 2 steps, so the end becomes 19 and the light
    // passes 3 once more.
    if (end - lit_ <= tired + 1) end += places;
    float seconds = 0;
    std::vector<Action> way;
    const auto step = [&](int at, float rest) {
        const bool rings = rest > quick;
        way.push_back(action::call([this, at, rings] {
            light(at);
            if (rings) mgr::Sound().playXingXing();
        }));
        way.push_back(action::delay(rest));
        seconds += rest;
    };
    for (int lap = 0; lap < laps; ++lap)
        for (int at = lit_; at < lit_ + places; ++at) step(at, quick);
    // From 1 to 19 these are 14 quick steps, one of 0.3 and four of 0.25: 2 seconds, after 1.6 for
    // the two laps.
    for (int at = lit_; at <= end; ++at) step(at, restAfter(end - at));
    ring_->stopActions();
    ring_->run(action::inOrder(std::move(way)));
    mgr::Sound().playChoujiang();
    return seconds;
}

void StarRing::stopAt(std::int64_t place) {
    ring_->stopActions();
    light(lit_ = around(place));
}
