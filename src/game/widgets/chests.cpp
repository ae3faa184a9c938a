/*
 * Places chests along a progress bar and lets the player look into them. showChests() fills the
 * bar, puts each visible chest where its need falls and sets its tap, which opens the popup
 * through lookIntoChest(). Picture and popup both judge a chest by stateOf(), and bar and chests
 * share the scale of partOf(), so they cannot disagree.
 */
#include "game/widgets/chests.hpp"

#include "game/common/show_effect.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/shared.hpp"
#include "platform/tones.hpp"

namespace {

ChestSeen::State stateOf(const Chest& chest, const ChestBar& all) {
    if (chest.opened) return ChestSeen::opened;
    // The server's word wins, even when it is false; without it, having reached exactly what is
    // needed is enough.
    return chest.waits.value_or(chest.needed <= all.reached) ? ChestSeen::waiting : ChestSeen::closed;
}

void showChest(Node& place, const Chest& chest, ChestSeen::State state, int number) {
    // Numbers 1 and 2 share figure 1, number 3 gets 2, and from 4 on it is 3.
    const int figure = std::clamp(number - 1, 1, 3);
    place.find<Image>("chest")->setPicture(
        text("road/", state == ChestSeen::opened ? "opened" : "chest", figure, ".png"));
    place.find<Label>("needed")->setText(toText(chest.needed));
    place.find<Label>("needed")->setColor(state == ChestSeen::closed ? tone::soft : tone::title);
    shineBehind(*place.find("glow"), state == ChestSeen::waiting);
}

// How far along the bar that is.
float partOf(const ChestBar& all, std::int64_t value) {
    const auto share = [](std::int64_t part, std::int64_t whole) {
        return static_cast<float>(part) / static_cast<float>(std::max<std::int64_t>(1, whole));
    };
    if (!all.evenly) return share(value, all.full);
    float behind = 0;
    std::int64_t from = 0;
    // Needs must rise from chest to chest. With needs of 10, 30 and 60, a value of 20 is past one
    // chest and halfway to the next: (1 + 10/20) / 3 = 0.5.
    for (const Chest& chest : all.chests) {
        if (value < chest.needed)
            return (behind + share(value - from, chest.needed - from)) / static_cast<float>(all.chests.size());
        from = chest.needed;
        ++behind;
    }
    return 1;
}

}  // namespace

void shineBehind(Node& glow, bool waits, float scale) {
    // Emptied first, so that repeated calls don't pile up effects; the node must hold nothing
    // else.
    glow.removeChildren();
    if (waits) showEffect(glow, "404831", 2)->setScale(scale);
}

void showChests(Node& bar, const ChestBar& all) {
    bar.find<ProgressBar>("progress")->setPercent(100 * partOf(all, all.reached));
    const Size along = bar.find("places")->size();
    int number = 0;
    for (const auto& place : bar.find("places")->children()) {
        const auto at = static_cast<std::size_t>(number++);
        place->setVisible(at < all.chests.size() && all.chests[at].needed <= all.full);
        if (!place->visible()) continue;
        const Chest& chest = all.chests[at];
        place->setPosition({along.width * partOf(all, chest.needed), along.height / 2});
        showChest(*place, chest, stateOf(chest, all), number);
        // The tap keeps its own copy of the bar, so it knows the chests as they were at this call;
        // after a change showChests() must run again. `number` has already been raised and counts
        // from 1 here.
        place->onTap([place = place.get(), all, number] {
            place->find("hint")->removeChildren();
            lookIntoChest(all, number);
            mgr::Guide().completeGuide("onbtnget");
        });
    }
}

void lookIntoChest(const ChestBar& all, int number) {
    const Chest& chest = all.chests.at(static_cast<std::size_t>(number - 1));
    mgr::ViewMgr().showView(all.popup, ChestSeen{stateOf(chest, all), chest.items, uiText(all.needs, {chest.needed}),
                                                 [claim = all.claim, number] { claim(number); }});
}
