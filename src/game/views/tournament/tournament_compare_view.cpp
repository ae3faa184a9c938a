// Two who are about to meet: what is bet on them, and the player's own bet.
#include "game/common/compare.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/tournament.hpp"
#include "game/views/tournament/tournament_view.hpp"
#include "game/widgets/bet_view.hpp"

namespace {

// Data goes through in two steps: setData puts the pair in order and asks for the odds, and
// updateinfo turns the answer into the offer shown. The bet itself is built from the same one_ and
// other_, so the three must agree on who is side 1.
class ContestCompareView : public BetView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        addSelfView();
        addBetting();
        find("compare")->onTap([this] { compareLineUps(one_.roleId, other_.roleId); });
        takes(&ContestCompareView::setData);
        hear(&ContestCompareView::updateinfo);
        hear<TournamentBetReply>([this](const auto&) { closeSelfView(); });
    }

private:
    void setData(const TournamentPair& pair) {
        // The lower index becomes side 1 whichever way round the pair came: indexes 5 and 2 give 2
        // on side 1.
        one_ = pair.one.index < pair.other.index ? pair.one : pair.other;
        other_ = pair.one.index < pair.other.index ? pair.other : pair.one;
        showSide(1, one_.roleName, one_.roleIcon);
        showSide(2, other_.roleName, other_.roleIcon);
        ask(TournamentOddsAsk{one_.index, other_.index});
    }
    void updateinfo(const TournamentOddsReply& odds) {
        // The odds come as tenths, so an aPl of 15 is shown as 1.5.
        BetOffer offer{.odds = {odds.aPl / 10.0, odds.bPl / 10.0}, .pools = {odds.aMoney, odds.bMoney}};
        for (const auto& [stake, gold] : odds.awards) offer.stakes.push_back(gold);
        // A winIndex of zero means that no bet is placed yet, and nothing is marked as picked.
        if (odds.winIndex) {
            offer.picked = odds.winIndex == one_.index ? 1 : 2;
            offer.stake = odds.atype;
        }
        showOffer(offer);
    }

    bool canBet() override { return isQuiet(); }
    // The odds are asked by index, but the bet names its fighter by roleId.
    void bet(int side, int stake) override {
        request(TournamentBetAsk{stake, side == 1 ? one_.roleId : other_.roleId});
    }

    Contestant one_, other_;
};

}  // namespace

VIEW(CONTEST_COMPARE, ContestCompareView)
