// The festival: four steps of three days, and four kinds of rewards in each.
#include "game/common/dialogs.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/screens/festival.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/page_button.hpp"
#include "message/festival.hpp"
#include "platform/calendar.hpp"

namespace {

using namespace property_index;

// Shows the rewards of a festival in steps, with one tab each for recharges, tasks, shop and days.
// Choosing a tab or leafing to another step sends a request, and the matching reply handler calls
// takeStep and then list, which turns table rows into reward rows. step_ is the step now running
// and seen_ the one on view. They differ when the player leafs back, and then the rows are shown
// as ended and the marks on the tabs are cleared.
ACTIVITY(3018, {view::YEAR_CELEBRATE, countOf<YEAR_CHARGE, YEAR_SHOP, YEAR_TASK, YEAR_LOGIN>})

class YearCelebrateView : public ActivityPage {
public:
    void init() override {
        constexpr std::int32_t rules = 41;
        open("YearCelebrateView");
        showEffect(*find("sky"), "fireworks");
        tabs_.addTabs(*this, uiTexts("ACTIVE_CELEBRATE_2"));
        tabs_.setBtnCallBack([this](int page, bool) { return choose(page); });
        find("before")->onTap([this] { leaf(-1); });
        find("next")->onTap([this] { leaf(1); });
        find("rules")->onTap([] { showRules(rules); });
        hear(&YearCelebrateView::listRecharges);
        hear(&YearCelebrateView::listTasks);
        hear(&YearCelebrateView::listGoods);
        hear(&YearCelebrateView::listDays);
        hear<PropertyChanged>([this](const auto&) { updateRP(); });
        askAgain([this] {
            request(FestivalDays::Ask{FestivalDays::state});  // not every page tells that the next step has begun
            askForPage();
        });
        onRecharge([this] { askForPage(); });
        // Before the first reply seen_ is 0, so this hides both arrows and leaves the dates empty.
        showStep();
        tabs_.initClick(days);
    }

private:
    // The values are the numbers of the tabs from 1 on, as used by the tab callback and by
    // setNumber, so their order must match the titles.
    enum Page { recharges = 1, tasks, shop, days };

    // --- pages and steps ---

    bool choose(int page) {
        // The page must be stored before the request: askForPage picks by it, and the handlers
        // drop replies that do not fit it.
        page_ = page;
        toFirstRow();
        askForPage();
        return true;
    }
    void askForPage() const {
        switch (page_) {
            case recharges: return request(FestivalRecharges::Ask{FestivalRecharges::state});
            case tasks: return request(FestivalTasks::Ask{FestivalTasks::state});
            case shop: return request(FestivalShop::Ask{FestivalShop::state});
            default: return request(FestivalDays::Ask{FestivalDays::state});
        }
    }
    void leaf(std::int32_t by) {
        // No range is checked here. showStep keeps seen_ within bounds by hiding the arrow back at
        // step 1 and the arrow forward at the running step.
        seen_ += by;
        showStep();
        // The rows are built while a reply is handled and the replies are not kept, so another
        // step needs a new request.
        askForPage();
    }
    bool isNow() const { return seen_ == step_; }

    // At first, and when a new one has begun, that is the one to see.
    void takeStep(std::int32_t step, std::int64_t remainTime) {
        step = std::clamp(step, 0, festival::steps);
        // Step 0 means that the reply tells none, and both values stay. Otherwise exchange stores
        // the new step and compares it with the old one, so seen_ moves only on a change. With
        // step_ 2 and seen_ 1, another reply with 2 leaves the player at 1, while a 3 takes him to
        // 3.
        if (step != 0 && step != std::exchange(step_, step)) seen_ = step;
        // The end is kept as a point in server time, because dateOf counts the dates of all steps
        // back from it. It has to be set before showStep, which writes them.
        endsAt_ = cache::Player().getSeverTime() + remainTime;
        if (page_ == days) lasts(remainTime, [this] { askForPage(); });  // some can still be fetched
        else lasts(remainTime);
        showStep();
    }
    void showStep() {
        find("before")->setVisible(seen_ > 1);
        find("next")->setVisible(seen_ < step_);
        // Days are numbered through the whole festival: with three days to a step, step 2 begins
        // at (2 - 1) * 3 + 1 = 4 and covers days 4 to 6.
        const std::int32_t first = (seen_ - 1) * festival::daysOfStep + 1;
        find<Label>("dates")->setText(seen_ > 0 ? text(dateOf(first), " - ", dateOf(first + festival::daysOfStep - 1))
                                                : "");
        updateRP();
    }
    std::string dateOf(std::int32_t day) const {
        constexpr std::int32_t all = festival::steps * festival::daysOfStep;
        // Counts back from the end to the middle of the day: of twelve days, the last lies half a
        // day before the end and the first eleven and a half. Aiming at the middle keeps a small
        // shift in the remaining time from giving the neighbouring date.
        const std::tm noon = calendarTime(endsAt_ - (all - day) * aDay - aDay / 2);
        // tm_mon counts months from 0, hence the 1 added.
        return uiText("ACTIVE_CELEBRATE_DAY", {noon.tm_mon + 1, noon.tm_mday});
    }
    void updateRP() const {
        const std::pair<int, std::int64_t> marks[] = {{recharges, countOf<YEAR_CHARGE>()},
                                                      {tasks, countOf<YEAR_TASK>()},
                                                      {shop, countOf<YEAR_SHOP>()},
                                                      {days, countOf<YEAR_LOGIN>()}};
        // The counts belong to the running step, so they are shown as 0 while an older one is on
        // view.
        for (const auto& [page, count] : marks) tabs_.setNumber(page, isNow() ? count : 0);
    }

    // --- rows ---

    template <class Page>
    void list(const std::function<RewardRow(const FestivalRow&)>& rowOf) {
        // Takes the rows of one kind from the table, keeps those of the step seen and lets rowOf
        // fill in what the reply says about each.
        std::vector<RewardRow> rows;
        for (const FestivalRow& row : Table<FestivalRow>(Page::table)) {
            if (row.step() != seen_) continue;
            RewardRow shown = rowOf(row);
            // The reply describes the running step, so for an older one the state, button, note
            // and price that rowOf derived from it are replaced. Caption and items come from the
            // table and stay.
            if (!isNow()) {
                shown.state = RewardRow::waits;
                shown.button = uiText("ACTIVE_CELEBRATE_ENDED");
                shown.note.clear();
                shown.price = 0;
            }
            rows.push_back(std::move(shown));
        }
        // Rows without a price go first, and both groups keep the order of the table. On the page
        // of days, missed ones that cost diamonds thus sink below the others.
        std::ranges::stable_partition(rows, [](const RewardRow& row) { return row.price == 0; });
        showRows(std::move(rows));
    }

    void listRecharges(const FestivalRecharges::Reply& reply) {
        // A late reply for a tab already left must not put its rows on the current page.
        if (page_ != recharges) return;
        takeStep(reply.step, reply.remainTime);
        list<FestivalRecharges>([&](const FestivalRow& row) -> RewardRow {
            // The map holds how often the reward can still be taken. A row without an entry has
            // its full count: of 3, no entry leaves 3, and an entry of 0 makes it taken.
            const std::int32_t left = std::max(0, valueOf(reply.awards, row.id, row.count));
            return {.caption = row.title,
                    .note = uiText("ACTIVE_CELEBRATE_3", {left, row.count}),
                    .items = row.awardList,
                    .state = left == 0                              ? RewardRow::taken
                             : valueOf(reply.canAwards, row.id) > 0 ? RewardRow::ready
                                                                    : RewardRow::waits,
                    .take = [id = row.id] {
                        request(FestivalRecharges::Ask{FestivalRecharges::claim, id});
                    }};
        });
    }
    void listTasks(const FestivalTasks::Reply& reply) {
        if (page_ != tasks) return;
        // This reply has no step to pass on, so 0 keeps the known one and just the end is renewed.
        takeStep(0, reply.remainTime);
        list<FestivalTasks>([&](const FestivalRow& row) -> RewardRow {
            const std::int32_t done = valueOf(reply.countMap, row.id);
            // Taken is tested before the count below, since a finished task still has its full
            // count and would look ready again.
            const bool isTaken = valueOf(reply.stateList, row.id) == FestivalTasks::taken;
            return {.caption = text(row.title, "  ( ", done, "/", row.count, " )"),
                    .items = row.awardList,
                    .state = isTaken             ? RewardRow::taken
                             : done >= row.count ? RewardRow::ready
                                                 : RewardRow::waits,
                    .take = [id = row.id] {
                        request(FestivalTasks::Ask{FestivalTasks::claim, id});
                    }};
        });
    }
    void listGoods(const FestivalShop::Reply& reply) {
        if (page_ != shop) return;
        takeStep(0, reply.remainTime);
        list<FestivalShop>([&](const FestivalRow& row) -> RewardRow {
            // Two limits apply, the stock for everyone and the share of one player, and the
            // smaller one counts. With 20 - 18 = 2 in stock and 5 - 1 = 4 of his own, he can buy 2
            // more.
            const std::int32_t stock = std::max(0, row.count - valueOf(reply.countMap, row.id));
            const std::int32_t own = std::max(0, row.person_count - valueOf(reply.perCountMap, row.id));
            const bool isThere = std::min(stock, own) > 0;
            // If both limits are used up, the button says that he has bought his share. Sold out
            // appears only if he could have had more.
            return {.caption = row.title + uiText("ACTIVE_CELEBRATE_4", {stock}),
                    .note = uiText("ACTIVE_CELEBRATE_5", {std::min(stock, own)}),
                    .items = row.awardList,
                    .state = isThere ? RewardRow::ready : RewardRow::taken,
                    .price = row.gold,
                    .button = uiText(isThere    ? "BUY"
                                     : own == 0 ? "JUST_BUY"
                                                : "SOLD_OUT"),
                    .take = [id = row.id, price = row.gold] {
                        if (G_BuyAnything(money::diamonds, price)) request(FestivalShop::Ask{FestivalShop::buy, id});
                    }};
        });
    }
    void listDays(const FestivalDays::Reply& reply) {
        // The step is taken before the page is checked, because this state is also requested while
        // another tab is open, to notice there that a new step has begun.
        takeStep(reply.step, reply.remainTime);
        if (page_ != days) return;
        list<FestivalDays>([&](const FestivalRow& row) -> RewardRow {
            const std::int32_t sign = valueOf(reply.signMap, row.id);
            // A missed day can still be had: it counts as ready but carries a price and its own
            // button text, and a tap sends buyBack in place of claim.
            const bool isMissed = sign == FestivalDays::missed;
            // The row knows its number within the step, and dateOf wants the day of the festival:
            // the second day of step 3 is 2 * 3 + 2 = 8.
            return {.caption = dateOf((row.step() - 1) * festival::daysOfStep + row.number()),
                    .items = row.awardList,
                    .state = sign == FestivalDays::taken   ? RewardRow::taken
                             : sign == FestivalDays::later ? RewardRow::waits
                                                           : RewardRow::ready,
                    .price = isMissed ? row.gold : 0,
                    .button = isMissed ? uiText("ACTIVE_CELEBRATE_10") : "",
                    .take = [id = row.id, isMissed] {
                        request(FestivalDays::Ask{isMissed ? FestivalDays::buyBack : FestivalDays::claim, id});
                    }};
        });
    }

    int page_{days};
    std::int32_t step_{}, seen_{};  // from 1; 0, until the server has told which one it is
    std::int64_t endsAt_{};
    PageButton tabs_;
};

}  // namespace

VIEW(YEAR_CELEBRATE, YearCelebrateView)
