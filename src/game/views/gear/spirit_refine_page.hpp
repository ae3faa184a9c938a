#pragma once
// Spirit gear is refined with things that give experience: one with each press, or all that there are.
#include "game/views/gear/growth_page.hpp"
#include "message/gear.hpp"

class SpiritRefinePage : public GrowthPage {
public:
    explicit SpiritRefinePage(StrengthenView& screen);
    void show(const PackItem& piece) override;
    void leave() override;

private:
    void showPolish(std::size_t place, const Polish& polish) const;
    void press(std::size_t place);
    void feed(std::size_t place);
    void pressAll();
    void askForAll(std::int32_t piece, std::vector<std::int32_t> things);

    Hearing result_;
};
