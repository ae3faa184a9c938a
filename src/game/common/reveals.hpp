#pragma once
// A boss steps in front of the player, over whatever is on the screen.
#include <functional>
#include <string>

struct Reveal {
    std::string picture;          // of the boss
    std::string speak;            // what it says
    std::function<void()> fight;  // the yellow button
    bool canLeave{true};          // the blue button, which only closes. Either button does, if there is this one
};
void revealBoss(Reveal boss);

// The battle's screens are closed: the moment to reveal a rebel boss that was found meanwhile. The rebel army hears
// `BossMoment`, and reveals each find once.
void G_FindEl();
struct BossMoment {};

// The boss that guards the artifact. Its battle leaves the screen.
void G_FindEl_200203(std::function<void()> fight);
