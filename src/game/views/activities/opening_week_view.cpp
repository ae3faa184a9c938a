// The seven days after the server has opened: a lantern for each, with its tasks and what is sold on it.
#include "game/cache/player_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/screens/opening_week.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "message/opening_week.hpp"
#include "platform/tones.hpp"

namespace {

using namespace property_index;

// Lists the opening week while the count under NEWBIE_OPEN is 1, and draws its page. The server's
// replies land in state_ (tasks and dots) and bought_ (purchases by day), and updateUi redraws
// lanterns, tabs, list and offer from these and day_. A tap on a lit lantern changes day_ and
// sends a request; the redraw waits for the reply. day_ is 0 until the first WeekReply, so the tab
// callback and the sales reply test it before they draw.
ACTIVITY(1031, {view::STARTSERVERVIEW, dotOrCountOf<NEWBIE_RED>, [] { return countOf<NEWBIE_OPEN>() == 1; }})

class StartServerView : public ActivityPage {
public:
    void init() override {
        open("StartServerView");
        for (int page = 1; page <= sale; ++page) tabs_.addButton(find<Button>(text("tab_", page)));
        tabs_.setBtnCallBack([this](int page, bool) { return choose(page); });
        for (std::int32_t day = 1; day <= days; ++day) lantern(day).onTap([this, day] { chooseDay(day); });
        find("buy")->onTap([this] { buy(); });
        hear(&StartServerView::setData);
        hear(&StartServerView::setAwardData);
        hear(&StartServerView::setSpicalBuyData);
        hear(&StartServerView::setSpicalBuy);
        // On the first ask day_ is still 0, and setData then takes the day from the reply. The
        // sales may arrive before that: setSpicalBuyData keeps its counts and leaves the drawing
        // to setData.
        ask([this] {
            request(WeekSalesAsk{});
            request(WeekAsk{day_});
        });
        tabs_.initClick(WeekTaskRow::grow);
    }

private:
    static constexpr std::int32_t days = 7;
    static constexpr int sale = 3;  // the last tab, behind the lists

    Node& lantern(std::int32_t day) { return *find(text("day_", day)); }

    // --- what the server tells ---

    void setData(const WeekReply& reply) {
        lasts(reply.leftTime);
        state_ = reply;
        // Only the first reply sets the day. Later ones leave it alone, so a lantern picked in
        // chooseDay stays picked when its WeekReply arrives.
        if (day_ == 0) day_ = reply.curDay;
        updateUi();
    }
    // Tasks that the reply does not name keep their state. The dots are replaced whole, so a day
    // left out of redMap loses its count.
    void setAwardData(const WeekTaskReply& reply) {
        for (const auto& [task, state] : reply.taskMap) state_.taskMap[task] = state;
        state_.redMap = reply.redMap;
        updateUi();
    }
    void setSpicalBuyData(const WeekSalesReply& reply) {
        bought_.clear();
        for (const WeekSales& one : reply.itemStateList)
            if (!one.countList.empty()) bought_[one.day] = one.countList.front();
        if (day_ > 0) updateUi();
    }
    void setSpicalBuy(const WeekBuyReply& reply) {
        bought_[day_] = reply.limitCount;
        std::int32_t& waits = state_.redMap[day_];
        // Takes the purchase off the day's count at once, without waiting for a new redMap, and
        // stops at 0.
        waits = std::max(0, waits - 1);
        updateUi();
    }

    // --- days ---

    void chooseDay(std::int32_t day) {
        // Days still to come answer with a tip and leave day_ as it was: with curDay 3, a tap on
        // the fourth lantern ends here.
        if (day > state_.curDay) return G_TipsOfstr(uiText("START_SERVER_DESC10"));
        day_ = day;
        request(WeekAsk{day});
    }
    void showLantern(std::int32_t day) {
        Node& node = lantern(day);
        const bool isChosen = day == day_, isLit = day <= state_.curDay;
        node.find("halo")->setVisible(isChosen);
        node.find<Image>("lantern")->setPicture(text("sign:asian-lantern?size=", isChosen ? 82 : 68, "&color=",
                                                     isChosen ? "ff6a3c"
                                                     : isLit  ? "e8a23c"
                                                              : "5c5470"));
        // The chosen lantern takes no taps, so its day is not asked for again.
        node.setTouchable(!isChosen);
        const auto waits = state_.redMap.find(day);
        // A lantern that is still dark shows no count, even if redMap has one for it.
        setBadge(node, isLit && waits != state_.redMap.end() ? waits->second : 0);
    }

    // --- lists ---

    bool choose(int page) {
        find("frame")->setVisible(page != sale);
        find("sale")->setVisible(page == sale);
        page_ = page;
        toFirstRow();
        // A tab can be chosen before the server has told the day. There is nothing to list then,
        // and setData draws later.
        if (day_ > 0) showTasks();
        return true;
    }

    void updateUi() override {
        for (std::int32_t day = 1; day <= days; ++day) showLantern(day);
        if (const WeekTabsRow* names = names_.find(day_)) {
            tabs_.button(WeekTaskRow::grow)->setTitle(names->name1);
            tabs_.button(WeekTaskRow::fight)->setTitle(names->name2);
            tabs_.button(sale)->setTitle(names->name4);
        }
        // redMap holds one number for the whole day, and what the two lists do not account for
        // goes to the sale tab: with 5 for the day, 2 waiting in grow and 1 in fight, it shows 2.
        // The floor of 0 covers the case that the lists hold more than redMap says.
        std::int32_t others = state_.redMap[day_];
        for (const int list : {WeekTaskRow::grow, WeekTaskRow::fight}) {
            const std::int32_t waits = waitingIn(list);
            tabs_.setNumber(list, waits);
            others -= waits;
        }
        tabs_.setNumber(sale, std::max(0, others));
        showTasks();
        showSale();
    }
    std::int32_t waitingIn(int list) const {
        std::int32_t waits = 0;
        for (const auto& [id, state] : state_.taskMap) {
            const WeekTaskRow* task = tasks_.find(id);
            waits += task && task->stype == list && state == WeekReply::waiting;
        }
        return waits;
    }

    // Sorts the tasks of the open tab into three groups and joins them: rewards to take, then
    // unfinished tasks, then taken ones. A state that is neither waiting nor taken counts as
    // unfinished.
    void showTasks() {
        if (page_ == sale) return;
        std::vector<RewardRow> waits, goesOn, taken;
        for (const auto& [id, state] : state_.taskMap) {
            const WeekTaskRow* task = tasks_.find(id);
            if (!task || task->stype != page_) continue;
            auto& part = state == WeekReply::waiting ? waits : state == WeekReply::taken ? taken : goesOn;
            part.push_back(rowOf(*task, state));
        }
        std::ranges::move(goesOn, std::back_inserter(waits));
        std::ranges::move(taken, std::back_inserter(waits));
        showRows(std::move(waits), RewardRows::asGiven);
    }
    static RewardRow rowOf(const WeekTaskRow& task, std::int32_t state) {
        const bool isCounted = task.ctype == WeekTaskRow::counted;
        // A negative state shows the task as full. Otherwise a counted task shows its state as
        // progress, and one that is not counted shows 0 of 1: with cons 10, a state of 4 reads
        // 4/10.
        const std::int64_t total = isCounted ? task.cons : 1, done = state < 0 ? total : isCounted ? state : 0;
        RewardRow row{.caption = text(task.desc, "  ( ", done, "/", total, " )"), .items = task.awards};
        if (state == WeekReply::taken) row.state = RewardRow::taken;
        else if (state == WeekReply::waiting) row.take = [id = task.id] { request(WeekTaskAsk{id}); };
        else {
            row.leads = true;
            row.button = uiText("START_SERVER_DESC6");
            row.take = [way = ViewWay::from(task.url)] { G_GoToView(way); };
        }
        return row;
    }

    // --- what is sold ---

    void showSale() {
        const WeekDayRow* day = sold_.find(day_);
        if (!day) return;
        const WeekDayRow::Sale offer = day->sale();
        const std::int32_t left = leftOf(offer);
        const auto run = [](std::string words, Color color) {
            return RichText::Run{.text = std::move(words), .color = color, .size = 24, .outline = 1};
        };
        find<RichText>("words")->setRuns({run(day->act_name + uiText("START_SERVER_DESC15"), tone::title),
                                          run(toText(left), left > 0 ? tone::good : tone::bad),
                                          run(text("/", offer.limit, "）"), tone::title)});
        showReward(*find("item"), offer.item);
        find<Label>("before")->setText(toText(offer.before));
        find<Label>("price")->setText(toText(offer.price));
        auto* button = find<Button>("buy");
        button->setTitle(uiText(left > 0 ? "BUY" : "JUST_BUY"));
        button->setEnabled(left > 0);
    }
    // 0, until the server has told what was bought.
    std::int32_t leftOf(const WeekDayRow::Sale& offer) const {
        const auto bought = bought_.find(day_);
        // With a limit of 3 and 1 bought, 2 are left; a count above the limit gives 0.
        return bought == bought_.end() ? 0 : std::max(0, offer.limit - bought->second);
    }
    void buy() {
        const WeekDayRow* day = sold_.find(day_);
        if (day && G_BuyAnything(money::diamonds, day->sale().price)) request(WeekBuyAsk{.regDay = day_});
    }

    Table<WeekTaskRow> tasks_;
    Table<WeekDayRow> sold_;
    Table<WeekTabsRow> names_;
    WeekReply state_;
    std::map<std::int32_t, std::int32_t> bought_;  // by day
    std::int32_t day_{};                           // 0, until the server has told which one it is
    int page_{WeekTaskRow::grow};
    PageButton tabs_;
};

}  // namespace

VIEW(STARTSERVERVIEW, StartServerView)
