#pragma once
// Gear is refined with another piece of its part and quality.
#include "game/views/gear/growth_page.hpp"
#include "message/gear.hpp"

class RefinePage : public GrowthPage {
public:
    explicit RefinePage(StrengthenView& screen);
    void show(const PackItem& piece) override;
    void leave() override;
    bool plays() const override { return playing_; }

private:
    void press();
    void play();

    SparePieces spares_;
    bool playing_{};
    Hearing result_;
};
