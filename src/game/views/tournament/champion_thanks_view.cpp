// The champion chooses, day by day, how those are thanked who praise him.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/tournament_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/got_items.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/tournament_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/tournament.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/item_kinds.hpp"

namespace {

// Lets the champion choose a kind of thanks for the next day, in two views. Contest_WinnerSet
// lists the kinds and opens Contest_WinnerSetSecond with the one tapped, which names day and cost
// and sends the choice. ChooseThanksReply reaches both: the second view closes, and the first
// updates the day and shows the items received. Both get the day from nextDay, which reads the
// contest cache.
constexpr std::int32_t kinds = 3;

// The first day that has no choice yet; behind the last one there is nothing left to choose.
std::int32_t nextDay() {
    // Starting at 0 makes day 1 the answer when nothing is chosen. Entries of kind 0 do not count:
    // with days 1 and 2 chosen and day 3 at 0, the result is 3.
    std::int32_t last = 0;
    for (const auto& [day, kind] : cache::Contest().getSetMsg().awards)
        if (kind != 0) last = std::max(last, day);
    return last + 1;
}

class Contest_WinnerSet : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        for (std::int32_t kind = 1; kind <= kinds; ++kind) showKind(kind);
        find("rules")->onTap([] { showRules(5); });
        hear<ChampionDaysReply>([this](const auto&) { showDay(); });
        hear(&Contest_WinnerSet::setData);
        ask(ChampionDaysAsk{});
        // Shows at once what the cache already holds; the reply to the request runs it again.
        showDay();
    }

private:
    void showKind(std::int32_t kind) {
        const ThanksRow* thanks = conf::Contest().getItemByIndex(kind);
        // A kind without a table row is skipped, so its button gets no action.
        if (!thanks) return;
        Node& row = *find(text("kind_", kind));
        row.find<Label>("name")->setText(uiText(text("CONTEST_DEC_", kind)));
        row.find<Label>("gold")->setText(uiText("CONTEST_EACH_PRAISE", {thanks->zan_jb}));
        row.find<Label>("cost")->setText(thanks->cost ? toText(thanks->cost) : uiText("CONTEST_FREE"));
        showRewards(*row.find("items"), thanks->reward);
        row.find("choose")->onTap([kind] { mgr::ViewMgr().showView(view::CONTEST_WIN_SET_SECOND, kind); });
    }
    void showDay() {
        const std::int32_t day = nextDay();
        // The day equal to reign can still be chosen; only the one after it ends the choosing and
        // disables the buttons.
        const bool isOver = day > tournament::reign;
        find<Label>("day")->setText(isOver ? uiText("CONTEST_ALL_CHOSEN") : uiText("CONTEST_DEC41", {day}));
        for (std::int32_t kind = 1; kind <= kinds; ++kind)
            find(text("kind_", kind))->find<Button>("choose")->setEnabled(!isOver);
    }
    void setData(const ChooseThanksReply& chosen) {
        showDay();
        const ThanksRow* thanks = conf::Contest().getItemByIndex(chosen.zanType);
        if (thanks) showGotItems({.items = thanks->reward, .onlyOne = true});
    }
};

class Contest_WinnerSetSecond : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        takes(&Contest_WinnerSetSecond::setData);
        // The question closes on the reply, not on the tap, so it stays open until the choice has
        // been answered.
        hear<ChooseThanksReply>([this](const auto&) { onCloseSelfView(); });
        find("sure")->onTap([this] { choose(); });
    }

private:
    void setData(const std::int32_t& kind) {
        kind_ = kind;
        const ThanksRow* thanks = conf::Contest().getItemByIndex(kind);
        if (!thanks) return closeSelfView();
        cost_ = thanks->cost;
        // Fixed while the question is written, so choose sends the very day that the player read,
        // even if the cache has moved on.
        day_ = nextDay();
        find<Label>("words")->setText(uiText("CONTEST_SURE", {day_, uiText(text("CONTEST_DEC_", kind)), thanks->cost}));
    }
    void choose() {
        if (!cache::Contest().getIsWinner()) return G_TipsOfstr(uiText("CONTEST_DEC38"));
        // Checked at the tap against the current balance. Having exactly the cost is enough: 100
        // diamonds pay for 100.
        if (cache::Fortune().getMoneyByType(money::diamonds) < cost_) return G_TipsForNoEnough(money::diamonds);
        request(ChooseThanksAsk{kind_, day_});
    }

    std::int32_t kind_{}, day_{};  // as the question names them
    std::int64_t cost_{};
};

}  // namespace

VIEW(CONTEST_WIN_SET, Contest_WinnerSet)
VIEW(CONTEST_WIN_SET_SECOND, Contest_WinnerSetSecond)
