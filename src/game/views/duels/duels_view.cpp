// The deck beyond the sea: four from other towns who can be challenged, and who leads the groups.
#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/abroad.hpp"
#include "game/common/battles.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "game/common/head_code.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/common/trials.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/duels.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/page_button.hpp"
#include "message/duels.hpp"
#include "message/rules/duels.hpp"
#include "platform/calendar.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"

namespace {

using namespace duels;

// Shows up to four opponents to challenge, the player's own standing, his remaining challenges and
// the leaders of a chosen group. All of it is drawn from season_: setData replaces it whole, while
// the replies about opponents, purchases and ranks each overwrite their own part and redraw only
// that. Challenges and purchases are checked against the same copy before anything is sent. When a
// countdown runs out, the season is asked for again, so the view moves on without being reopened.
std::int64_t claimable() { return property(property_index::CROSS_AWARDS); }

ENTRANCE(CROSS_WAR, {.admits = [] { return !isClosed("cross_war"); }, .below = main_page::trials, .isOver = true})
TRIAL(duel, {view::CROSS_WAR,
             []() -> std::int64_t { return claimable() + property(property_index::CROSS_WAR) > 0 ? -1 : 0; }})

std::string groupName(std::int32_t group) {
    // Groups count from 1 and the texts from 0, so group 2 takes the second text at index 1. Zero
    // or a number too high falls to the nearest name instead of reading outside the list.
    return uiTexts("DUEL_GROUPS")[static_cast<std::size_t>(std::clamp(group, 1, groups) - 1)].text();
}

class CrossWarView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        groups_.addTabs(*this, uiTexts("DUEL_GROUPS"));
        // A tap only asks for the group's leaders. The tab is marked in showLeaders when the reply
        // is there, so tab and list change together.
        groups_.setBtnCallBack([](int group, bool) { return request(DuelRankAsk{group}), false; });
        // Count and rows are read from season_ at each call, because replies replace the list
        // under the table.
        find<TableView>("leaders")->setSource({.count = [this] { return season_.groupTopList.size(); },
                                               .fill = [this](Node& row, std::size_t at) { fillLeader(row, at); }});
        find("refresh")->onTap([] { request(DuelOpponentsAsk{}); });
        find("buy")->onTap([this] { buyChallenge(); });
        find("ranks")->onTap([] { mgr::ViewMgr().showView(view::CROSS_RANK); });
        find("awards")->onTap([] { mgr::ViewMgr().showView(view::CROSS_AWARDS); });
        find("records")->onTap([] { mgr::ViewMgr().showView(view::CROSS_RECORD); });
        find("rules")->onTap([] { showRules(18); });
        hear(&CrossWarView::setData);
        hear(&CrossWarView::setGroupList);
        hear(&CrossWarView::setRankData);
        hear(&CrossWarView::refreshChallenge);
        // Whichever property has changed, the badge is simply worked out anew.
        hear<PropertyChanged>([this](const auto&) { addRedPoint(claimable()); });
        addRedPoint(claimable());
        // Given as a function, so that the group is read from season_ when the ask goes out and
        // not fixed now.
        ask([this] { askSeason(); });
    }
    void onCloseSelfView() override { backToTrials(*this); }

private:
    void askSeason() const { request(DuelSeasonAsk{season_.group}); }
    // Tells how it stood at the last reply; nothing here counts calcLeftTime down. The countdown
    // in setData asks again at its end, and that renews it.
    bool isOn() const { return season_.calcLeftTime > 0; }

    void setData(const DuelSeasonReply& season) {
        season_ = season;
        // Without a group in the reply, the tabs and leaders start with the player's own.
        if (!season_.group) season_.group = season.myInfo.group;
        find<Label>("until")->setText(uiText(isOn() ? "DUEL_ENDS" : "DUEL_BEGINS"));
        const std::int64_t now = cache::Player().getSeverTime();
        // Between seasons the clock runs to the next midnight instead: at 22:00 it starts with
        // 7200 seconds.
        countDown(*find<Label>("time"), {.seconds = isOn() ? season.calcLeftTime : nextMidnight(now) - now,
                                         .over = [] { request(DuelSeasonAsk{}); },  // he may be in another group then
                                         .write = G_getLeftTimeStr});
        find("own")->setVisible(true);
        find<Label>("group")->setText(groupName(season.myInfo.group));
        // Rank 0 stands for no rank.
        find<Label>("rank")->setText(season.myInfo.rank ? uiText("DUEL_RANK", {season.myInfo.rank})
                                                        : uiText("NOT_RANKED"));
        find<Label>("score")->setText(uiText("DUEL_SCORE", {toText(season.myInfo.duelScore)}));
        placeChildren(*find("own"));
        showOpponents();
        showLeaders();
        showChallenges();
        if (season.tip == 1) G_TipsOfstr(uiText("DUEL_WELCOME", {groupName(season.myInfo.group)}));
    }

    // --- who stands on the deck ---

    void setGroupList(const DuelOpponentsReply& others) {
        // What changes is the opponents and the time of their refresh, not the groups; the rest of
        // season_ stays.
        season_.vsList = others.vsList;
        season_.lastRefreshTime = others.lastRefreshTime;
        showOpponents();
    }
    void showOpponents() {
        // Highest vsLev first, while equals keep the server's order. The sort changes season_
        // itself, and the check of the front opponent below relies on it.
        std::ranges::stable_sort(season_.vsList, std::greater(), &DuelOpponent::vsLev);
        find("deck")->setVisible(true);
        constexpr std::size_t places = 4;
        // Spots without an opponent are hidden: with three in the list, opponent_4 disappears.
        // More than four would not be shown.
        for (std::size_t place = 0; place < places; ++place) {
            Node* spot = find(text("opponent_", place + 1));
            spot->setVisible(place < season_.vsList.size());
            if (spot->visible()) showOpponent(*spot, season_.vsList[place], place);
        }
        // Thanks to the sort, the first opponent alone decides this; an empty list is ruled out
        // before front() is read.
        find("threefold")->setVisible(!season_.vsList.empty() && season_.vsList.front().vsLev == far);
        waitForOthers();
    }
    void showOpponent(Node& spot, const DuelOpponent& one, std::size_t place) {
        constexpr int width = 136;
        constexpr std::size_t atTheRight = 3;
        const NameAbroad who = nameOf(one);
        spot.find<Label>("town")->setText(text(who.town, "  Lv.", one.lev));
        spot.find<Label>("name")->setText(who.name);
        placeChildren(spot);
        Node* figure = spot.find("figure");
        // The same spot is filled again at every refresh, so the former figure has to go first.
        figure->removeChildren();
        auto standing = StandingFigure::ofPlayer(one.roleIcon, width);
        // The last of the four spots gets its figure mirrored.
        if (place == atTheRight) standing->setScale(-1, 1);
        figure->addChild(standing);
        // Plate, button and figure all start the challenge. Each handler keeps its own copy of the
        // opponent, because later replies replace and sort vsList.
        for (Node* touched : {spot.find("plate"), spot.find("fight"), static_cast<Node*>(standing.get())})
            touched->onTap([this, one] { challenge(one); });
    }
    NameAbroad nameOf(const DuelOpponent& one) const {
        constexpr Id64 firstPlayer(0, 10000);
        NameAbroad who = partsOf(one.crossRoleName);
        // Below this id, the opponent is given the player's own town, whatever town his name
        // carries. Both the deck and the battle's title go through here, so they agree.
        if (one.crossRoleId < firstPlayer) who.town = partsOf(season_.myInfo.crossRoleName).town;
        return who;
    }

    void waitForOthers() {
        auto* button = find<Button>("refresh");
        // With a refresh_cd of 60 and the last refresh 20 seconds ago, 40 are left and the button
        // stays disabled.
        const std::int64_t left = leftUntil(season_.lastRefreshTime + duelRule("refresh_cd").integer(),
                                            duelRule("refresh_cd").integer(), cache::Player().getSeverTime());
        button->setEnabled(left <= 0);
        button->setTitle(left > 0 ? uiText("DUEL_WAIT", {left}) : uiText("DUEL_REFRESH"));
        // Calls itself once a second while time is left; the call that finds none enables the
        // button and sets no further timer.
        if (left > 0) wait_ = after(1, [this] { waitForOthers(); });
    }

    // --- challenges ---

    void challenge(const DuelOpponent& one) {
        // The season is checked before the count, so nobody is offered a purchase while no duels
        // can be fought.
        if (!isOn()) return G_TipsOfstr(uiText("DEC_ERR_73"));
        if (season_.chalengeCount < 1) return offerChallenge();
        FightCache& fight = cache::Fight();
        // The opponent's name and sex are put in the cache before the battle starts, since the
        // battle request itself carries only an index.
        fight.curFightName = text(nameOf(one).town, ".", nameOf(one).name);
        fight.curFightSex = G_GetPlayerSex(one.roleIcon);
        // The index is the opponent's own, not his spot on the deck, which the sort may have
        // changed.
        startBattle(DuelFightAsk{one.vsIndex});
    }
    void buyChallenge() {
        if (!isOn()) return G_TipsOfstr(uiText("DEC_ERR_73"));
        // With the count at its maximum or above, no purchase is offered. challenge gets to
        // offerChallenge without this check, as it has found the count below 1.
        if (season_.chalengeCount >= duelRule("chalenge_count_max").integer())
            return G_TipsOfstr(uiText("DUEL_RESTED"));
        offerChallenge();
    }
    void offerChallenge() const {
        if (inReview()) return G_TipsOfstr(uiText("NO_ENOUGH_COUT"));
        offerAttempt(
            Extra::duel, season_.chalengeBuyCount, [] { request(BuyChallengeAsk{}); }, 1, "COPY_5_0");
    }
    void refreshChallenge(const BuyChallengeReply& bought) {
        // The reply brings all that the challenges need, so the season isn't asked for again.
        season_.chalengeCount = bought.chalengeCount;
        season_.chalengeBuyCount = bought.chalengeBuyCount;
        season_.nextRecTime = bought.nextRecTime;
        showChallenges();
    }
    void showChallenges() {
        auto* count = find<Label>("challenges");
        count->setText(text(season_.chalengeCount, "/", duelRule("chalenge_count_max").integer()));
        count->setColor(season_.chalengeCount > 0 ? tone::good : tone::bad);
        auto* next = find<Label>("next");
        // Once no further challenge is on its way the line is hidden, and its countdown is stopped
        // too, or it would still run out and ask for the season.
        next->setVisible(season_.nextRecTime > 0);
        if (next->visible())
            countDown(
                *next,
                {.seconds = season_.nextRecTime,
                 .over = [this] { askSeason(); },
                 .write = [](std::int64_t left) { return uiText("DUEL_NEXT", {formatNumberToTimeString(left)}); }});
        else stopCountDown(*next);
    }

    // --- the groups ---

    void setRankData(const DuelRankReply& rank, const DuelRankAsk& asked) {
        // An ask without a group comes from the view of the ranks. Taking its reply would change
        // the tab and the leaders here, though nobody has tapped a tab.
        if (!asked.group) return;  // the ranks have opened
        season_.group = rank.group;
        season_.groupTopList = rank.groupTopList;
        showLeaders();
    }
    void showLeaders() {
        groups_.setSelectButton(season_.group);
        find<TableView>("leaders")->reload();
    }
    void fillLeader(Node& row, std::size_t at) const {
        const DuelLeader& one = season_.groupTopList[at];
        row.find<Label>("place")->setText(text(at + 1));
        auto* name = row.find<Label>("name");
        name->setText(one.crossRoleName);
        // The player's own row is gold. The whole name is compared, town included, so a namesake
        // from another town stays plain.
        name->setColor(one.crossRoleName == season_.myInfo.crossRoleName ? tone::gold : tone::plain);
        row.find<Label>("level")->setText(text("Lv.", one.lev));
        row.find<Label>("score")->setText(toText(one.duelScore));
    }

    void addRedPoint(std::int64_t count) { setBadge(*find("awards"), count); }

    // The last known state, which the handlers patch and the show methods read; askSeason also
    // sends its group back, so the chosen tab is kept.
    DuelSeasonReply season_;
    PageButton groups_;
    Timer wait_;
};

VIEW(CROSS_WAR, CrossWarView)

}  // namespace
