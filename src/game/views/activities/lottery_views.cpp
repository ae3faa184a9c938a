// The lottery: its drum, the tickets, and who has won.
#include "game/common/dialogs.hpp"
#include "game/common/show_effect.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/lottery.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/rolling_digits.hpp"
#include "message/lottery.hpp"
#include "message/tables.hpp"

namespace {

// Runs the three lottery views: the drum page, the paged list of tickets and the list of winners.
// The drum page asks for the state on opening and again whenever its countdown ends. A reply with
// another winning number than the one shown plays the drum and the rolling digits before the
// winner appears; other replies are shown at once. Its buttons open the other two views, which
// send requests of their own.
ACTIVITY(3011, {view::AWARDRANK})

enum Tickets : std::int32_t { own, won };  // AWARD_PAGE is opened with them

class AwardRankView : public ActivityPage {
public:
    void init() override {
        open("AwardRankView");
        tell(uiText("ACT2_AWARD_RANK_DESC5"));
        digits_.showIn(*find("digits"));
        const auto opens = [this](const char* button, Tickets which) {
            find(button)->onTap(
                [which] { mgr::ViewMgr().showView(view::AWARD_PAGE, {}, {.argument = std::int32_t{which}}); });
        };
        opens("own", own);
        opens("before", won);
        find("winners")->onTap([] { mgr::ViewMgr().showView(view::MAINLOTTERY); });
        find("rules")->onTap([] { showRules(22); });
        hear(&AwardRankView::setData);
        ask(LotteryAsk{});
    }

private:
    void setData(const LotteryReply& reply) {
        lasts(reply.actLeftTime);
        const bool goesOn = reply.peiod > 0;
        find<Label>("period")->setText(goesOn ? uiText("ACT2_AWARD_RANK_DESC9", {reply.peiod}) : "");
        find<Label>("pool")->setText(toText(reply.zsPool));
        find<Label>("held")->setText(uiText("ACT2_AWARD_RANK_DESC8", {reply.tickyNum}));
        auto* next = find<Label>("drawn_in");
        // With no period running, the countdown of an earlier reply is stopped first, so that it
        // cannot write over the text. Otherwise reaching zero asks again, and the reply to that
        // starts the next countdown.
        if (!goesOn) {
            stopCountDown(*next);
            next->setText(uiText("ACT2_AWARD_RANK_DESC40"));
        } else
            countDown(
                *next,
                {.seconds = reply.awardDownTime,
                 .over = [] { request(LotteryAsk{}); },
                 .write = [](auto left) { return uiText("ACT2_AWARD_RANK_DESC2", {formatNumberToTimeString(left)}); }});
        // Has to be read before shown_ is replaced. On the first reply shown_ is empty, so opening
        // the page plays nothing; a later change from 123 to 456 does, while the same number again
        // does not.
        const bool isNew = shown_ && *shown_ != reply.lastSpecialTickey;
        shown_ = reply.lastSpecialTickey;
        if (!isNew) return showWinner(reply);
        turnDrum();
        showNumber(true);
        digits_.roll();
        // The reply is copied because the callback runs only after the digits have stopped. Until
        // then the name and the amount of the earlier winner stay.
        watch(digits_.stopAt(reply.lastSpecialTickey), [this, reply] {
            showWinner(reply);
            showEffect(*find("drum"), burst)->setPosition({200, 190});
        });
    }
    void showNumber(bool isThere) {
        find("digits")->setVisible(isThere);
        find("unknown")->setVisible(!isThere);
    }
    void showWinner(const LotteryReply& reply) {
        // Zero or less means that no number has been drawn: the digits give way to the unknown
        // sign, and the text for no winner takes the place of the name.
        const bool isThere = reply.lastSpecialTickey > 0;
        showNumber(isThere);
        digits_.show(reply.lastSpecialTickey);
        find<Label>("winner")->setText(isThere ? reply.lastSpecialName : uiText("ACT2_AWARD_RANK_NONE"));
        showIf(isThere, *find("won"));
        find<Label>("amount")->setText(toText(reply.specGotZs));
    }
    // He was here when it was drawn.
    void turnDrum() {
        mgr::Sound().playChoujiang();
        std::vector<Action> swings;
        // Seven swings of 0.45 seconds, 3.15 in all, grow smaller and end at 0, so the drum stands
        // straight again for the next draw.
        for (const float degrees : {-5.0F, 5.0F, -4.0F, 4.0F, -3.0F, 3.0F, 0.0F})
            swings.push_back(action::rotateTo(0.45F, degrees, action::sineOut));
        find("drum")->run(action::inOrder(std::move(swings)));
    }

    static constexpr const char* burst = "404818";
    RollingDigits digits_;
    std::optional<std::int32_t> shown_;  // the number that stands there
};

// Pages through the player's own tickets or the winning ones, depending on the argument. Both
// kinds of reply end in the same show(), which alone sets the page and the number of pages, so a
// tap on a button changes nothing until the reply is there.
class Award_pageView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        which_ = static_cast<Tickets>(argument.integer());
        find<Label>("Text_title")->setText(uiText(which_ == own ? "ACT2_AWARD_RANK_DESC6" : "ACT2_AWARD_RANK_DESC20"));
        find("back")->onTap([this] { turn(-1); });
        find("on")->onTap([this] { turn(1); });
        hear<OwnTicketsReply>([this](const auto& reply) { show(reply); });
        hear<WonTicketsReply>([this](const auto& reply) { show(reply); });
        // Turning by 0 asks for page 1, as page_ and pages_ both start at 1 and so pass the range
        // test.
        ask([this] { turn(0); });
    }

private:
    void turn(std::int32_t by) {
        // Keeps requests within the known pages: on page 1 of 3 a step back would be page 0, and
        // nothing is sent.
        if (page_ + by < 1 || page_ + by > pages_) return;
        if (which_ == own) request(OwnTicketsAsk{page_ + by});
        else request(WonTicketsAsk{page_ + by});
    }
    void show(const auto& reply) {
        // Rounds up, and never below one page: if ten fitted on a page, 0 and 10 tickets would
        // give 1 and 11 would give 2. The clamp below relies on that, as its upper bound must not
        // be less than 1.
        pages_ = std::max(0, reply.tickeyNum - 1) / ticketsOnAPage + 1;
        page_ = std::clamp(reply.pageNum, 1, pages_);
        find<Label>("page")->setText(text(page_, "/", pages_));
        find<Button>("back")->setBright(page_ > 1);
        find<Button>("on")->setBright(page_ < pages_);
        find<Label>("count")->setText(
            uiText(which_ == own ? "ACT2_AWARD_RANK_DESC18" : "ACT2_AWARD_RANK_DESC19", {reply.tickeyNum}));
        for (std::size_t at = 0; at < ticketsOnAPage; ++at) {
            Node* ticket = find(text("ticket_", at + 1));
            // Places beyond the end of the list are hidden, and the test on visible() keeps the
            // index below within it.
            ticket->setVisible(at < reply.tickeyList.size());
            if (ticket->visible()) ticket->find<Label>("number")->setText(toText(reply.tickeyList[at]));
        }
        rearrangeAround(*find("ticket_1"));
    }

    Tickets which_{};
    std::int32_t page_{1}, pages_{1};
};

// Shows each prize tier with as many rows as it has places. Places without a winner get a text
// that depends on whether a period is running.
class MainLotteryView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        hear(&MainLotteryView::setData);
        ask(WinnersAsk{});
    }

private:
    void setData(const WinnersReply& reply) {
        static constexpr const char* titles[] = {"ACT2_AWARD_RANK_DESC10", "ACT2_AWARD_RANK_DESC14",
                                                 "ACT2_AWARD_RANK_DESC15", "ACT2_AWARD_RANK_DESC16",
                                                 "ACT2_AWARD_RANK_DESC17"};
        find<Label>("Text_title")
            ->setText(reply.peiod > 0 ? uiText("ACT2_AWARD_RANK_PERIOD", {reply.peiod})
                                      : uiText("ACT2_AWARD_RANK_DESC7"));
        std::vector<LotteryWinner> winners = reply.awardUsers;
        // Winners are handed to the tiers by position, so they must be in order of rank first; the
        // copy is there because the reply is const.
        std::ranges::sort(winners, {}, &LotteryWinner::rank);
        auto& list = *find<ListView>("winners");
        // Each reply builds the whole list anew, so the old rows have to go first.
        list.clear();
        // Runs on across the tiers: with 1 and 2 places, the first tier takes winner 0 and the
        // second takes winners 1 and 2.
        std::size_t place = 0;
        for (const LotteryPrizeRow& prize : prizes_) {
            // The tier shows what its first winner got or, without one, the amount from the table;
            // zero or less becomes a question mark.
            const std::int64_t won = place < winners.size() ? winners[place].gotZs : prize.diamonds;
            Node* tier = addCopy(*find("tier"), list);
            // Prize ids must lie between 1 and 5, one for each title.
            tier->find<Label>("title")->setText(uiText(titles[prize.id - 1]));
            tier->find<Label>("amount")->setText(won > 0 ? toText(won) : "?");
            for (std::int32_t i = 0; i < prize.places; ++i, ++place) {
                const LotteryWinner* winner = place < winners.size() ? &winners[place] : nullptr;
                Node* row = addCopy(*find("winner"), list);
                row->find<Label>("number")->setText(winner ? toText(winner->tickey) : "");
                row->find<Label>("name")->setText(winner            ? winner->roleName
                                                  : reply.peiod > 0 ? uiText("ACT2_AWARD_RANK_DESC21")
                                                                    : uiText("ACT2_AWARD_RANK_NOBODY"));
            }
        }
    }

    Table<LotteryPrizeRow> prizes_;
};

}  // namespace

VIEW(AWARDRANK, AwardRankView)
VIEW(AWARD_PAGE, Award_pageView)
VIEW(MAINLOTTERY, MainLotteryView)
