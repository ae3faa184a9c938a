#pragma once
// Spirit gear is broken through: with stones, gold and, later on, with other pieces of its part and quality.
#include "game/views/gear/growth_page.hpp"
#include "message/gear.hpp"

class BreakthroughPage : public GrowthPage {
public:
    explicit BreakthroughPage(StrengthenView& screen);
    void show(const PackItem& piece) override;
    void leave() override { spares_.clear(); }

private:
    void press();
    void celebrate(const PackItem& piece) const;

    SparePieces spares_;
    Hearing result_;
};
