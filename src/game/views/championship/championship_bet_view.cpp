// Two of the last sixteen before they meet: what they have to say, and what is bet on them.
#include "game/cache/championship_cache.hpp"
#include "game/common/tips.hpp"
#include "game/common/writing.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/championship.hpp"
#include "game/views/championship/bracket.hpp"
#include "game/widgets/bet_view.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/compare.hpp"
#include "message/rules/championship.hpp"

namespace {

// The pair comes from the opener, while words, pools and the bet come in a PairReply. Later
// replies to a bet or a declaration carry less, so they are worked into known_ instead of asking
// for the pair again.
class Cross2CompareView : public BetView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        addSelfView();
        addBetting();
        find("compare")->onTap([this] { compare(); });
        find("say")->onTap([this] { declare(); });
        takes(&Cross2CompareView::setData);
        hear(&Cross2CompareView::setServerData);
        hear(&Cross2CompareView::updateSelfab);
        hear<DeclareReply>([this](const auto&) { updateWold(); });
    }

private:
    void setData(const FinalistPair& pair) {
        pair_ = pair;
        showSide(1, nameOf(pair.one), pair.one.roleIcon);
        showSide(2, nameOf(pair.other), pair.other.roleIcon);
        ask(PairAsk{pair.one.index, pair.other.index});
    }
    static std::string nameOf(const Finalist& one) { return text(one.namePre, ".", one.roleName); }

    void setServerData(const PairReply& reply) {
        known_ = reply;
        say(1, reply.tarAstr);
        say(2, reply.tarBstr);
        // selfAb is 0 for an onlooker, who may bet. One of the two fighters gets the part for
        // speaking instead.
        find("betting")->setVisible(reply.selfAb == 0);
        find("speaking")->setVisible(reply.selfAb != 0);
        constexpr double odds = ChampionshipStakesRow::odds;
        BetOffer offer{.odds = {odds, odds}, .pools = {reply.tarAsj, reply.tarBsj}};
        // Without a row for the present round the offer keeps its stakes empty.
        if (const ChampionshipStakesRow* row = Table<ChampionshipStakesRow>().find(cache::Championship().state.left()))
            offer.stakes = row->moneys;
        if (reply.jcAb) {
            offer.picked = reply.jcAb == pair_.one.index ? 1 : 2;
            // The offer wants the place of the stake, counted from 1, while the reply holds the
            // amount. With stakes of 100, 500 and 1000, a bet of 500 becomes 2.
            offer.stake = static_cast<int>(std::ranges::find(offer.stakes, reply.moneyJb) - offer.stakes.begin()) + 1;
        }
        showOffer(offer);
        // Comes after showOffer, so that a fighter's pick buttons end up hidden whatever the offer
        // has done to them.
        if (reply.selfAb)
            for (const char* side : {"left", "right"}) find(side)->find("pick")->setVisible(false);
    }

    // --- bets ---

    bool canBet() override {
        const bool isOpen = cache::Championship().state.state == championship::bets;
        if (!isOpen) G_TipsOfstr(uiText("CONTEST_DEC16"));
        return isOpen;
    }
    void bet(int side, int stake) override {
        // The request names the finalist by index, not by side, but the stake by its place.
        request(ChampionshipBetAsk{side == 1 ? pair_.one.index : pair_.other.index, stake});
    }
    void updateSelfab(const ChampionshipBetReply& reply) {
        G_TipsOfstr(uiText("RES_RES_73"));
        known_.jcAb = reply.aorb;
        // jbIndex is used as an amount here: it is kept as the stake and added to the pool of the
        // chosen side, so 5000 becomes 5500 after a bet of 500.
        known_.moneyJb = reply.jbIndex;
        (reply.aorb == pair_.one.index ? known_.tarAsj : known_.tarBsj) += reply.jbIndex;
        // A copy is passed because setServerData takes a reference and assigns it to known_.
        setServerData(PairReply(known_));
    }

    // --- words ---

    void say(int side, const std::string& words) {
        Ref<SpeechBubble>& bubble = bubbles_[static_cast<std::size_t>(side - 1)];
        // The bubble is made once, at the first call for its side, and afterwards just shown or
        // hidden.
        if (!bubble) {
            constexpr float widest = 270;
            bubble = find("words")->add<SpeechBubble>(widest, side == 2);
            bubble->setPosition({side == 1 ? 30.0F : 610.0F, 0});
        }
        bubble->setVisible(!words.empty());
        if (!words.empty()) bubble->say(words);
    }
    void declare() {
        const std::string words = find<TextField>("declaration")->text();
        if (!isFitToSend(words, championship::declaration)) return;
        // Kept until the reply comes, since updateWold takes the words from here and not from the
        // reply.
        said_ = words;
        request(DeclareAsk{words});
    }
    void updateWold() {
        // selfAb tells which of the two the player is: 1 for the first, any other value for the
        // second.
        const bool isFirst = known_.selfAb == 1;
        (isFirst ? known_.tarAstr : known_.tarBstr) = said_;
        say(isFirst ? 1 : 2, said_);
    }

    void compare() const {
        // The fighters are named by their index in the championship, wrapped in an Id64 because
        // the request takes that type.
        const auto seat = [](const Finalist& one) { return Id64(0, static_cast<std::uint32_t>(one.index)); };
        request(CompareAcrossAsk{CompareAcrossAsk::championship, seat(pair_.one), seat(pair_.other)});
    }

    FinalistPair pair_;
    PairReply known_;
    std::string said_;
    Ref<SpeechBubble> bubbles_[2];
};

VIEW(CROSS_2_GUESS, Cross2CompareView)

}  // namespace
