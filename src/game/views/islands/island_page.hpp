#pragma once
// The base of the screens that show one island: its sight, its name, and the way to its neighbours.
#include "game/manager/view.hpp"

class IslandPage : public BaseView {
protected:
    void openPage();  // the layout has an `IslandPage`
    void show(std::int32_t number);
    std::int32_t number() const { return number_; }

private:
    std::int32_t number_{};
};

// As a touch on the island does: to its guard, to whoever practises there, or a word about why not.
void visitIsland(std::int32_t number);
