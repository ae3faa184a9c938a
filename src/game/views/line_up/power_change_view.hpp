#pragma once
// Counts the player's power from what it was to what it is. Touches pass through.
#include "game/manager/view.hpp"
#include "game/screens/line_up.hpp"

class PowerChangeView : public BaseView {
public:
    void init() override;

private:
    void setData(const PowerChange& change);
    void count();
    void showChange();

    std::int64_t shown_{}, after_{}, step_{}, change_{};
    Timer counting_;
};
