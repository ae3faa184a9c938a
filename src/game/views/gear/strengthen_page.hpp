#pragma once
// Gear is strengthened for gold: one blow, or as many as the purse allows.
#include "game/views/gear/growth_page.hpp"
#include "message/gear.hpp"

class StrengthenPage : public GrowthPage {
public:
    explicit StrengthenPage(StrengthenView& screen);
    void show(const PackItem& piece) override;
    void leave() override;
    bool plays() const override { return playing_ > 0; }

private:
    void press(StrengthenAsk::Extent extent);
    void play(const StrengthenReply& reply);
    void reach(const PackItem& piece, std::int64_t level) const;
    void sumUp(const PackItem& before, const PackItem& after);
    void end();

    int playing_{};  // results, each with its own steps
    bool isBusy_{};  // with many of them: no other press is taken meanwhile
    Hearing result_;
};
