// Matches of the tournament, to be watched again: those of one of the fighters, and the whole knockout.
#include <ranges>

#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/tournament_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/battles.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/tournament.hpp"
#include "game/views/tournament/tournament_view.hpp"
#include "game/widgets/match_row.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"

namespace {

using namespace tournament;

// The main view is opened first and the videos on top of it, for the same fighter as before. That
// works because showOf left him in the cache, where he outlives the closed view.
void backToTheVideos(const FightData&, bool) {
    backTo(view::CONTEST_MAIN,
           [](BaseView&) { mgr::ViewMgr().showView(view::CONTEST_VIDEO, cache::Contest().videosOf); });
}
BattleResult introduction(const FightData&, bool) { return {.words = {{.text = uiText("RES_RES_95"), .size = 22}}}; }

BATTLE(contestVideo, {.land = "hall",
                      .opening = BattleMode::versus,
                      .names = BattleMode::both,
                      .won = true,
                      .result = justOver,
                      .leave = backToTheVideos})
BATTLE(contest, {.land = "hall", .skips = false, .result = introduction, .leave = leadTo<view::CONTEST_MAIN>})

std::string stageOf(std::int32_t number) {
    // leftIn tells how many are still in at that match. Whatever is not 16, 8 or 4 takes the last
    // name, the final with its 2 among them.
    switch (leftIn(number)) {
        case 16: return uiText("CONTEST_DEC6");
        case 8: return uiText("CONTEST_DEC7");
        case 4: return uiText("CONTEST_DEC8");
        default: return uiText("CONTEST_DEC9");
    }
}

// As far as he is still in the tournament; of the others nobody tells.
std::int32_t sexOf(const std::string& name) {
    // Searched by name in the current tournament first, then compared with the player himself; a
    // name found in neither place counts as sex 1.
    const auto& fighters = cache::Contest().getContest().users;
    const auto found = std::ranges::find(fighters, name, &Contestant::roleName);
    if (found != fighters.end()) return found->sex;
    return name == cache::Player().getName() ? cache::Player().getRoleSex() : 1;
}

// Side A takes the place of "self" in the battle even if the player isn't one of the two. Names,
// sexes and page are stored before the battle starts, since they are handed over through the
// caches.
void play(const TournamentMatch& match, int page) {
    FightCache& fight = cache::Fight();
    fight.curFightName = match.roleBName;
    fight.curFightSex = sexOf(match.roleBName);
    fight.self_name = match.roleAName;
    fight.self_sex = sexOf(match.roleAName);
    cache::Contest().videoPage = page;
    startBattle(TournamentReplayAsk{match.videoId});
}

class ContestVideoView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        addSelfView();
        tabs_.addTabs(*this, uiTexts("CONTEST_VIDEO_PAGES"));
        tabs_.setBtnCallBack([this](int page, bool) { return show(page), true; });
        takes(&ContestVideoView::showOf);
        hear(&ContestVideoView::setData);
    }

private:
    enum Page { ofOne = 1, ofAll };

    void showOf(const VideosOf& wanted) {
        // Stored before asking, because setData looks there to see whose matches have come, and
        // backToTheVideos reopens the view with it.
        cache::Contest().videosOf = wanted;
        ask(TournamentVideosAsk{wanted.who});
    }
    // The final comes first among those of one; the knockout goes from its first match to its last.
    void setData(const TournamentVideosReply& videos) {
        find("frame")->setVisible(true);
        own_ = videos.selfVideo;
        all_ = videos.videoArrays;
        // Fewer left sorts first, so the order of rounds is 2, 4, 8, 16. Within a round the minus
        // sign puts the higher match number in front.
        std::ranges::sort(
            own_, {}, [](const TournamentMatch& one) { return std::pair(leftIn(one.frIndex), -matchOf(one.frIndex)); });
        std::ranges::sort(all_, {}, &TournamentMatch::frIndex);

        const VideosOf& fighter = cache::Contest().videosOf;
        const bool isOwn = fighter.who == cache::Player().getRoleId();
        // Tabs are only for the player's own videos, and the second needs a knockout with matches
        // in it. For someone else his name is written instead.
        find("tab_1")->setVisible(isOwn);
        find("tab_2")->setVisible(isOwn && !all_.empty());
        find<Label>("other")->setText(isOwn ? "" : uiText("CONTEST_DEC31", {fighter.name}));
        // The page is used once: after a replay started on page 2 the view opens on page 2, and
        // the exchange sets it back to 1 for the next time. Where the second tab is hidden, page 1
        // is opened whatever was stored.
        const int page = std::exchange(cache::Contest().videoPage, ofOne);
        tabs_.initClick(isOwn && !all_.empty() ? page : ofOne);
    }

    void show(int page) {
        // A member and not a local, so that the list is still there when rows are filled after
        // this call.
        shown_ = page == ofAll ? all_ : own_;
        showIf(shown_.empty(), *find("nothing"));
        find<TableView>("matches")->setList(shown_, [page](Node& row, const TournamentMatch& match) {
            const bool won = match.hasWonA();
            // Fewer than 4 left is the final, whose winner gets a wording of his own.
            row.find<Label>("title")->setText(text(stageOf(match.frIndex), "  ",
                                                   uiText(leftIn(match.frIndex) < 4 ? "CONTEST_DEC28" : "CONTEST_DEC14",
                                                          {won ? match.roleAName : match.roleBName})));
            // A match marked unseen gets an empty function instead of the replay. The others copy
            // the match and the page, as the lists may be replaced before the tap.
            showMatch(
                row, match.roleAName, match.roleBName, won,
                match.win == TournamentMatch::unseen ? std::function<void()>() : [match, page] { play(match, page); });
        });
    }

    std::vector<TournamentMatch> own_, all_, shown_;
    PageButton tabs_;
};

}  // namespace

VIEW(CONTEST_VIDEO, ContestVideoView)
