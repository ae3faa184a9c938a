#pragma once
// The base of screens where one bets on one of two. Their layouts name the parts as ContestCompareView.xml does.
#include "game/manager/view.hpp"
#include "game/widgets/page_button.hpp"

struct BetOffer {
    double odds[2]{};                    // what a coin on each of them brings
    std::int64_t pools[2]{};             // the gold on each
    std::vector<std::int64_t> stakes{};  // three
    int picked{}, stake{};               // the player's own bet: 1 or 2, and one of the stakes. 0: he has not bet
};

class BetView : public BaseView {
protected:
    void addBetting();
    void showSide(int side, const std::string& name, std::int64_t head);  // 1 or 2
    void showOffer(const BetOffer& offer);

    virtual bool canBet() { return true; }  // else it tells the player why
    virtual void bet(int side, int stake) = 0;

private:
    static const char* nameOf(int side) { return side == 1 ? "left" : "right"; }
    bool hasBet() const { return offer_ && offer_->stake > 0; }
    void showBet();
    void pick(int side);
    void confirm();

    std::optional<BetOffer> offer_;
    int picked_{};
    PageButton stakes_;
};
