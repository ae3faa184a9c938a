// Two who are about to meet: what is bet on them, and the player's own bet.
#include "game/cache/fortune_cache.hpp"
#include "game/common/compare.hpp"
#include "game/common/format.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/tournament/tournament_view.hpp"
#include "game/widgets/page_button.hpp"

namespace {

class ContestCompareView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        addSelfView();
        for (const char* stake : {"stake_1", "stake_2", "stake_3"}) stakes_.addButton(find<Button>(stake));
        stakes_.setBtnCallBack([this](int stake, bool) { return choose(stake), true; });
        find("compare")->onTap([this] { compareLineUps(one_.roleId, other_.roleId); });
        find("bet")->onTap([this] { bet(); });
        for (Side side : {left, right}) find(nameOf(side))->find("pick")->onTap([this, side] { pick(side); });
        takes(&ContestCompareView::setData);
        hear(&ContestCompareView::updateinfo);
        hear<TournamentBetReply>([this](const auto&) { closeSelfView(); });
    }

private:
    enum Side { nobody, left, right };
    static const char* nameOf(Side side) { return side == left ? "left" : "right"; }

    void setData(const TournamentPair& pair) {
        one_ = pair.one.index < pair.other.index ? pair.one : pair.other;
        other_ = pair.one.index < pair.other.index ? pair.other : pair.one;
        for (const auto& [side, who] : {std::pair(left, &one_), std::pair(right, &other_)}) {
            Node* panel = find(nameOf(side));
            panel->find<Label>("name")->setText(who->roleName);
            auto figure = StandingFigure::ofPlayer(who->roleIcon, 190);
            Node* place = panel->find("figure");
            place->removeChildren();
            figure->setPosition({place->size().width / 2, 0});
            if (side == right) figure->setScale(-1, 1);
            place->addChild(figure);
        }
        ask(TournamentOddsAsk{one_.index, other_.index});
    }

    void updateinfo(const TournamentOddsReply& odds) {
        odds_ = odds;
        for (const auto& [side, rate, money] :
             {std::tuple(left, odds.aPl, odds.aMoney), std::tuple(right, odds.bPl, odds.bMoney)}) {
            find(nameOf(side))->find<Label>("odds")->setText(::text(rate / 10.0));
            find<Label>(::text("money_", nameOf(side)))->setText(G_transFormMoney_w(money));
        }
        const double all = static_cast<double>(odds.aMoney + odds.bMoney);
        find<ProgressBar>("share")->setPercent(
            odds.aMoney == odds.bMoney ? 50 : static_cast<float>(100 * static_cast<double>(odds.aMoney) / all));
        for (const auto& [stake, gold] : odds.awards)
            if (Button* button = stakes_.button(stake)) button->setTitle(G_transFormMoney_w(gold));
        showBet();
    }

    // --- the own bet ---

    bool hasBet() const { return odds_ && odds_->winIndex != 0; }

    void showBet() {
        if (hasBet()) {
            picked_ = odds_->winIndex == one_.index ? left : right;
            stakes_.setSelectButton(odds_->atype);
        }
        const std::int32_t stake = std::max(0, stakes_.getSelectedIndex());
        for (Side side : {left, right}) {
            Node* panel = find(nameOf(side));
            panel->find("chosen")->setVisible(hasBet() && picked_ == side);
            auto* button = panel->find<Button>("pick");
            button->setVisible(odds_ && !hasBet() && (picked_ == nobody || picked_ == side));
            button->setHighlighted(picked_ == side);
            button->setTitle(uiText(picked_ == side ? "CONTEST_PICKED" : "CONTEST_PICK"));
        }
        find("stakes")->setVisible(odds_ && picked_ != nobody);
        for (int number = 1; number <= 3; ++number) stakes_.button(number)->setEnabled(!hasBet() || number == stake);
        find("hint")->setVisible(odds_ && picked_ == nobody);
        find<Label>("win")->setText(
            stake && picked_ != nobody ? uiText("CONTEST_WIN", {G_transFormMoney_w(winOf(stake))}) : "");
        auto* button = find<Button>("bet");
        button->setEnabled(odds_.has_value());
        button->setTitle(uiText(hasBet() ? "CONTEST_BET_ALREADY" : "CONTEST_BET"));
    }
    std::int64_t winOf(std::int32_t stake) const {
        const auto gold = odds_->awards.find(stake);
        const std::int32_t rate = picked_ == left ? odds_->aPl : odds_->bPl;
        return gold == odds_->awards.end() ? 0 : gold->second * rate / 10;
    }

    // The same once more: he thinks again.
    void pick(Side side) {
        picked_ = picked_ == side ? nobody : side;
        stakes_.setSelectButton(0);
        showBet();
    }
    void choose(int stake) {
        stakes_.setSelectButton(stake);
        showBet();
    }

    void bet() {
        if (!odds_) return;
        if (hasBet()) return closeSelfView();
        if (!isQuiet()) return;
        if (picked_ == nobody) return G_TipsOfstr(uiText("CONTEST_DEC4"));
        const int stake = stakes_.getSelectedIndex();
        if (stake < 1) return G_TipsOfstr(uiText("CONTEST_DEC5"));
        request(TournamentBetAsk{stake, picked_ == left ? one_.roleId : other_.roleId});
    }

    Contestant one_, other_;
    std::optional<TournamentOddsReply> odds_;
    Side picked_{nobody};
    PageButton stakes_;
};

}  // namespace

VIEW(CONTEST_COMPARE, ContestCompareView)
