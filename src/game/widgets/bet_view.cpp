/*
 * Runs the betting between two sides: a side is picked, then a stake, then confirm() passes both
 * to bet() of the derived class. The offer comes in through showOffer() and may already contain
 * the player's bet, which then replaces the local choice and locks it. picked_ and the selection
 * in stakes_ hold the choice until then, and showBet() redraws all that depends on them.
 * addBetting() has to run before the first offer, since it registers the stake buttons that
 * showBet() uses.
 */
#include "game/widgets/bet_view.hpp"

#include "game/common/format.hpp"
#include "game/common/tips.hpp"
#include "game/things/standing_figure.hpp"

void BetView::addBetting() {
    for (const char* stake : {"stake_1", "stake_2", "stake_3"}) stakes_.addButton(find<Button>(stake));
    stakes_.setBtnCallBack([this](int stake, bool) {
        stakes_.setSelectButton(stake);
        showBet();
        return true;
    });
    find("bet")->onTap([this] { confirm(); });
    for (const int side : {1, 2}) find(nameOf(side))->find("pick")->onTap([this, side] { pick(side); });
}

void BetView::showSide(int side, const std::string& name, std::int64_t head) {
    constexpr int width = 190;
    Node* panel = find(nameOf(side));
    panel->find<Label>("name")->setText(name);
    auto figure = StandingFigure::ofPlayer(head, width);
    Node* place = panel->find("figure");
    // Can be called again for the same side: the former figure makes way for the new one.
    place->removeChildren();
    figure->setPosition({place->size().width / 2, 0});
    // Mirrored, so that the right figure is turned the opposite way to the left one.
    if (side == 2) figure->setScale(-1, 1);
    place->addChild(figure);
}

void BetView::showOffer(const BetOffer& offer) {
    offer_ = offer;
    for (const int side : {1, 2}) {
        const auto at = static_cast<std::size_t>(side - 1);
        find(nameOf(side))->find<Label>("odds")->setText(text(offer.odds[at]));
        find<Label>(text("money_", nameOf(side)))->setText(G_transFormMoney_w(offer.pools[at]));
    }
    const auto all = static_cast<double>(offer.pools[0]) + static_cast<double>(offer.pools[1]);
    // Pools of 300 and 100 put the bar at 75. Equal pools are handled apart because two empty ones
    // would divide 0 by 0.
    find<ProgressBar>("share")->setPercent(
        offer.pools[0] == offer.pools[1] ? 50 : static_cast<float>(100 * static_cast<double>(offer.pools[0]) / all));
    for (std::size_t stake = 0; stake < offer.stakes.size(); ++stake)
        if (Button* button = stakes_.button(static_cast<int>(stake) + 1))
            button->setTitle(G_transFormMoney_w(offer.stakes[stake]));
    showBet();
}

void BetView::showBet() {
    // A bet already placed wins over whatever was picked on the screen meanwhile.
    if (hasBet()) {
        picked_ = offer_->picked;
        stakes_.setSelectButton(offer_->stake);
    }
    // The selected index may be below 1 when nothing is selected; 0 then stands for no stake.
    const int stake = std::max(0, stakes_.getSelectedIndex());
    for (const int side : {1, 2}) {
        Node* panel = find(nameOf(side));
        panel->find("chosen")->setVisible(hasBet() && picked_ == side);
        auto* button = panel->find<Button>("pick");
        // Before a pick both buttons show, afterwards just that of the picked side, where a second
        // tap takes it back. Once the bet is placed both are gone and "chosen" marks the side.
        button->setVisible(offer_ && !hasBet() && (!picked_ || picked_ == side));
        button->setHighlighted(picked_ == side);
        button->setTitle(uiText(picked_ == side ? "CONTEST_PICKED" : "CONTEST_PICK"));
    }
    find("stakes")->setVisible(offer_ && picked_);
    // After the bet only the button of the placed stake stays enabled.
    for (int number = 1; number <= 3; ++number) stakes_.button(number)->setEnabled(!hasBet() || number == stake);
    find("hint")->setVisible(offer_ && !picked_);
    std::string win;
    // The possible win is stake times odds: 1000 at 1.5 gives 1500, and fractions are cut off.
    // Stake and side count from 1, the arrays from 0, hence the range check first.
    if (offer_ && picked_ && stake > 0 && stake <= std::ssize(offer_->stakes))
        win = uiText("CONTEST_WIN", {G_transFormMoney_w(static_cast<std::int64_t>(
                                        static_cast<double>(offer_->stakes[static_cast<std::size_t>(stake - 1)]) *
                                        offer_->odds[picked_ - 1]))});
    find<Label>("win")->setText(win);
    auto* button = find<Button>("bet");
    button->setEnabled(offer_.has_value());
    button->setTitle(uiText(hasBet() ? "CONTEST_BET_ALREADY" : "CONTEST_BET"));
}

// The same once more: he thinks again.
void BetView::pick(int side) {
    picked_ = picked_ == side ? 0 : side;
    // A stake belongs to the side it was chosen for, so a change of side clears it.
    stakes_.setSelectButton(0);
    showBet();
}

void BetView::confirm() {
    if (!offer_) return;
    // With a bet placed the same button merely closes the screen. The remaining checks go from
    // whether betting is possible at all to the side and then the stake, so the player gets one
    // hint at a time.
    if (hasBet()) return closeSelfView();
    if (!canBet()) return;
    if (!picked_) return G_TipsOfstr(uiText("CONTEST_DEC4"));
    if (stakes_.getSelectedIndex() < 1) return G_TipsOfstr(uiText("CONTEST_DEC5"));
    // Nothing is locked here: the bet counts as placed on this screen once showOffer() brings an
    // offer that contains it.
    bet(picked_, stakes_.getSelectedIndex());
}
