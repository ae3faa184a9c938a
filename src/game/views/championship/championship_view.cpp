// The championship of all towns: who is left among the stars, and what can be done about it.
#include "game/cache/championship_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/gates.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/trials.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/championship.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/championship/bracket.hpp"
#include "game/widgets/countdown.hpp"
#include "platform/layout.hpp"

namespace {

using namespace championship;

ENTRANCE(CROSS_2_MIAN, {.admits = [] { return !isClosed("cross_war"); }, .below = main_page::trials, .isOver = true})
TRIAL(championship, {view::CROSS_2_MIAN})

std::string stageOf(const ChampionshipReply& state) {
    // States count from 1 and the texts from 0, so state 1 takes the first text. A state below 1
    // must not come here.
    const std::string words = uiTexts("STAR_STATES")[static_cast<std::size_t>(state.state - 1)].text();
    // The round is filled into the texts for betting and fighting; the others are shown as they
    // stand.
    return state.state == bets || state.state == fights ? formatText(words, {roundName(state.left())}) : words;
}

// Each ChampionshipReply redraws the whole screen from the cached state: the stage, the countdown,
// the bracket and the middle. Taps on a pair end in choose(), whether they come from the bracket
// or from the middle.
class Cross2MainView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        // The bracket needs nodes that exist once addSelfView() has run, which is why it is an
        // optional filled here.
        bracket_.emplace(*find("upper"), *find("lower"), *find("seat"));
        find("groups")->onTap([] { mgr::ViewMgr().showView(view::CROSS_2_GROUP); });
        find("videos")->onTap([] { mgr::ViewMgr().showView(view::CROSS_2_VIEDO); });
        find("rewards")->onTap([] { mgr::ViewMgr().showView(view::CROSS_2_REWARD); });
        find("champion_door")->onTap([] { mgr::ViewMgr().showView(view::CROSS_2_WINNER); });
        find("rules")->onTap([] { showRules(23); });
        hear<ChampionshipReply>([this](const auto&) { setData(); });
        ask(ChampionshipAsk{});
    }
    void onCloseSelfView() override { backToTrials(*this); }

private:
    void setData() {
        const ChampionshipReply& state = cache::Championship().state;
        find<Label>("stage")->setText(stageOf(state));
        // At zero the state is asked for again. The reply comes back to setData() and starts the
        // countdown to the next change.
        countDown(*find<Label>("time"), {.seconds = state.nextTime, .over = [] { request(ChampionshipAsk{}); }});
        placeChildren(*find("head"));
        bracket_->show(state, choose);
        showMiddle(state);
    }

    // Before a round one bets, after it one watches.
    static void choose(const FinalistPair& pair, std::int32_t left) {
        const ChampionshipReply& state = cache::Championship().state;
        // A player's win falls below left once he has gone on from this round. With left at 8, a
        // win of 4 on either side means the match is over; two wins of 8 mean it is still to come.
        const bool isOver = pair.one.win < left || pair.other.win < left;
        if (isOver) mgr::ViewMgr().showView(view::CROSS_VIDEO_TRUE, MatchVideosAsk{pair.one.index, pair.other.index});
        else if (state.state != decided) mgr::ViewMgr().showView(view::CROSS_2_GUESS, pair);
    }

    // There the last two meet, and one of them stays.
    void showMiddle(const ChampionshipReply& state) {
        constexpr int width = 104;
        // Holds up to two finalists as used here; it may also be empty or have one, while the
        // matches before the final are running.
        const std::vector<Finalist> last = playersOf(state, 2, 1);
        // A win of 1 marks the one who is left at the very end.
        const auto champion = std::ranges::find(last, 1, &Finalist::win);
        const bool isThere = champion != last.end();
        Node* place = find("figure");
        // This runs on every reply, so the former figure has to go before the new one is added.
        place->removeChildren();
        place->addChild(isThere ? StandingFigure::ofPlayer(champion->roleIcon, width)
                                : StandingFigure::ofNobody(width));
        // The champion's name comes first, then the note on the final if both finalists are known,
        // and otherwise the note that they are awaited.
        find<Label>("champion")
            ->setText(isThere           ? champion->roleName
                      : last.size() > 1 ? uiText("STAR_FINAL")
                                        : uiText("STAR_WAITS"));
        placeChildren(*find("middle"));
        // The handler keeps a copy, since last ends with this method. With left at 2, a champion's
        // win of 1 leads to the videos, while two finalists at 2 lead to the bets.
        find("middle")->onTap([last] {
            if (last.size() > 1) choose({last[0], last[1]}, 2);
        });
    }

    std::optional<Bracket> bracket_;
};

VIEW(CROSS_2_MIAN, Cross2MainView)

}  // namespace
