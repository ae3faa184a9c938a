// For those who were away: the experience that they have missed, gifts, a shop, and thanks for recharging.
#include "game/cache/fortune_cache.hpp"
#include "game/common/in_town.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/role_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/homecoming.hpp"
#include "game/screens/shop.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/exchange_shop_view.hpp"
#include "game/widgets/page_button.hpp"
#include "message/homecoming.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/skills.hpp"
#include "platform/calendar.hpp"

namespace {

using namespace property_index;

// The last argument ties the entry to OLDMAN_OPEN being 1, the same property whose change makes
// the open page leave.
ACTIVITY(3019, {view::COME_BACK_GIFT, countOf<OLDMAN_TASK, OLDMAN_WELFARE, OLDMAN_CZ>,
                [] { return countOf<OLDMAN_OPEN>() == 1; }})

class ComeBackGiftView : public ActivityPage {
public:
    void init() override {
        open("ComeBackGiftView");
        showEffect(*find("fire"), "404839");
        // Bound once to offers_; setShop refills that member and reloads the list.
        find<TableView>("goods")->setList(offers_, showOffer);
        tabs_.addTabs(*this, uiTexts("ACTIVE_OLD_BACK_1"));
        tabs_.setBtnCallBack([this](int page, bool) { return choose(page); });
        hear(&ComeBackGiftView::setTask);
        hear(&ComeBackGiftView::setWelfare);
        hear(&ComeBackGiftView::setShop);
        hear(&ComeBackGiftView::setCZ);
        // Any changed property refreshes the numbers on the tabs. Only OLDMAN_OPEN turning to
        // something other than 1 closes the page, and then nothing more is updated on it.
        hear<PropertyChanged>([this](const PropertyChanged& change) {
            if (change.id == OLDMAN_OPEN && change.now != 1) return leave();
            UpdateRP();
        });
        askAgain([this] { askForPage(); });
        onRecharge([this] { askForPage(); });
        UpdateRP();
        // Comes last, because choosing a page fills nodes and sends a request, and the handlers
        // above have to be there to hear the answer.
        tabs_.initClick(tasks);
    }

private:
    // The numbers are those of the tabs and start at 1. The order matters too: showPoster counts
    // from gifts to find its picture and words.
    enum Page { tasks = 1, gifts, shop, recharge };

    // Goes back to the main view first and shows the tip after that, so the tip appears over the
    // view that stays.
    static void leave() {
        withNews(G_mainView);
        G_TipsOfstr(uiText("ACTIVE_OLD_BACK_16"));
    }
    void UpdateRP() const {
        // The shop has no number, as no property counts anything for it.
        tabs_.setNumber(tasks, countOf<OLDMAN_TASK>());
        tabs_.setNumber(gifts, countOf<OLDMAN_WELFARE>());
        tabs_.setNumber(recharge, countOf<OLDMAN_CZ>());
    }

    bool choose(int page) {
        // Has to be set before the calls below, since showPoster and askForPage read it instead of
        // taking the page as an argument.
        page_ = page;
        find("experience")->setVisible(page == tasks);
        find("poster")->setVisible(page != tasks);
        find("frame")->setVisible(page != shop);
        find("shelf")->setVisible(page == shop);
        showPoster();
        toFirstRow();
        askForPage();
        return true;
    }
    // Asks only for the page that is open. The others are asked for when they are chosen, so
    // nothing here keeps them up to date in the background.
    void askForPage() const {
        switch (page_) {
            case tasks: return request(HomecomingTasks::Ask{});
            case gifts: return request(HomecomingGifts::Ask{});
            case shop: return request(HomecomingShop::Ask{});
            default: return request(HomecomingRecharge::Ask{});
        }
    }
    void showPoster() {
        // The tasks page shows the experience in place of the poster, and its index below would be
        // -1.
        if (page_ == tasks) return;
        static constexpr const char* pictures[] = {"present", "swap-bag", "gold-stack"};
        const int poster = page_ - gifts;
        const std::int64_t all = eventValue("oldman_count_day").integer();
        // The gifts poster tells how many days are still to come: 7 in all and 3 already counted
        // give 4, never less than 0. The other two tell the whole number.
        const std::int64_t days = page_ == gifts ? std::max<std::int64_t>(0, all - loginDay_) : all;
        find<Image>("picture")->setPicture(text("sign:", pictures[poster], "?size=88"));
        find<Label>("words")->setText(formatText(uiTexts("ACTIVE_OLD_BACK_5")[poster].text(), {days}));
    }

    // Each answer says on how many days he has come. It lasts until he has come on all of them, or longer: the server
    // says when it is over.
    void keepDay(std::int32_t loginDay) {
        loginDay_ = loginDay;
        // Today counts in full and its past seconds come off in the next line. With 7 days in all,
        // on day 3 at ten in the morning, that is 5 days less 36000 seconds. When it runs out the
        // page asks again rather than closing.
        const std::int64_t daysLeft = eventValue("oldman_count_day").integer() + 1 - loginDay;
        lasts(daysLeft * aDay - secondOfDay(cache::Player().getSeverTime()), [this] { askForPage(); });
    }

    // --- lists of rewards ---

    template <class Page>
    void list(const typename Page::Reply& reply, const auto& isReached) {
        // Page supplies the table, the sign for a taken reward and the types of its messages;
        // isReached supplies the one rule that differs between the three lists.
        std::vector<RewardRow> rows;
        for (const HomecomingRow& row : Table<HomecomingRow>(Page::table)) {
            if (!reply.signMap.contains(row.id)) continue;  // it isn't offered
            // Taken is tested before isReached, because a reward that was claimed usually still
            // meets its condition and would otherwise be offered again.
            const bool isTaken = reply.signMap.at(row.id) == Page::taken;
            rows.push_back({.caption = row.title,
                            .items = row.awards,
                            .state = isTaken          ? RewardRow::taken
                                     : isReached(row) ? RewardRow::ready
                                                      : RewardRow::waits,
                            .take = [id = row.id] {
                                request(typename Page::Ask{Page::Ask::claim, id, 1});
                            }});
        }
        showRows(std::move(rows));
    }
    void setTask(const HomecomingTasks::Reply& reply) {
        keepDay(reply.loginDay);
        const auto signOf = [&](const HomecomingRow& row) { return valueOf(reply.signMap, row.id); };
        // The experience is brought up to date even when another tab is open, as it has nodes of
        // its own. The list of rows is shared, so a late answer must not fill it under a different
        // tab; the other setters keep the same rule.
        showExperience(reply, signOf);
        if (page_ == tasks)
            list<HomecomingTasks>(reply, [&](const auto& row) { return signOf(row) == HomecomingTasks::waiting; });
    }
    void setWelfare(const HomecomingGifts::Reply& reply) {
        keepDay(reply.loginDay);
        // A gift is reached when he has come on at least as many days as the row's count asks; no
        // sign from the server is needed for that.
        if (page_ == gifts) list<HomecomingGifts>(reply, [&](const auto& row) { return reply.loginDay >= row.count; });
    }
    void setCZ(const HomecomingRecharge::Reply& reply) {
        keepDay(reply.loginDay);
        // Compares the total in the reply with the row's threshold, so one sum can reach several
        // rows at once.
        if (page_ == recharge) list<HomecomingRecharge>(reply, [&](const auto& row) { return reply.czZs >= row.gold; });
    }

    // --- the experience that he has missed ---

    void showExperience(const HomecomingTasks::Reply& reply, const auto& signOf) {
        // The pool is the days away times the experience for a day: 10 days at 5000 make 50000.
        const std::int64_t pool = reply.offLineDay * eventValue("oldman_day_exp").integer();
        std::int64_t percent = 0;
        // Only tasks whose reward is taken add their share; one that is done but not claimed
        // doesn't count yet.
        for (const HomecomingRow& row : Table<HomecomingRow>(HomecomingTasks::table))
            if (signOf(row) == HomecomingTasks::taken) percent += row.percent;
        // Multiplies before dividing, so whole numbers lose less than one point: 25 percent of
        // 50000 is 12500, while 25 / 100 alone would be 0.
        const std::int64_t paid = pool * percent / 100;
        find<Label>("pool")->setText(uiText("ACTIVE_OLD_BACK_2", {pool}));
        find<Label>("day")->setText(uiText("ACTIVE_OLD_BACK_4", {reply.loginDay}));
        // Without a pool there is nothing to earn, and the bar stays empty whatever the
        // percentages say.
        find<ProgressBar>("bar")->setPercent(pool > 0 ? static_cast<float>(percent) : 0);
        find<Label>("paid")->setText(text(paid, "/", pool));
        find<Label>("level")->setText(levelWith(pool - paid));
    }
    // Where he would be with so much more.
    static std::string levelWith(std::int64_t experience) {
        std::int32_t level = cache::Player().getLevel();
        // Starts from what he already has towards the next level, so the two amounts are spent
        // together.
        std::int64_t total = experience + cache::Player().getProperty(EXP);
        for (; level < Maxlevel; ++level) {
            // A level without an entry is taken to need exactly the total, which ends the loop in
            // the next line.
            const std::int64_t needed = conf::Role().getExp(level).value_or(total);
            // Exactly enough doesn't raise the level. At level 10 with 250, and needs of 100 and
            // 120, the total falls to 150 and then 30, and he stands at level 12 with 30 over.
            if (total <= needed) break;
            total -= needed;
        }
        const std::string words = uiText("ACTIVE_OLD_BACK_8", {level});
        // The remainder is left out when it is 0 or when the last level is reached, where it could
        // lead nowhere.
        return total > 0 && level < Maxlevel ? text(words, " · ", total) : words;
    }

    // --- the shop: four batches of the same goods ---

    void setShop(const HomecomingShop::Reply& reply) {
        // The thousands of a row's id are its batch: 2003 / 1000 gives batch 2.
        constexpr std::int32_t batch = 1000;
        keepDay(reply.loginDay);
        // Sold out goods are gathered apart and added after the rest, so what can still be bought
        // comes first and each group keeps the order of the table.
        std::vector<ShopOffer> soldOut;
        offers_.clear();
        for (const HomecomingRow& row : Table<HomecomingRow>(HomecomingShop::table)) {
            // What the sign map holds for a row is the number already bought. The max keeps the
            // rest from going below 0 if it exceeds the row's count.
            const std::int32_t left = std::max(0, row.count - valueOf(reply.signMap, row.id));
            // Each row sells just its first award, so a row in this table must have at least one.
            const ItemEntry& goods = row.awards.front();
            (left > 0 ? offers_ : soldOut)
                .push_back({.item = goods.mId,
                            .amount = goods.amount,
                            .costs = {{money::diamonds, row.gold}},
                            .note = timesLeft(uiTexts("ACTIVE_OLD_BACK_10"), left),
                            .need = uiText("OLD_BACK_BATCH", {row.id / batch}) + "  ",
                            .button = uiText("ACTIVE_OLD_BACK_13"),
                            .possible = left > 0,
                            .buy = [&row, left] { buy(row, left); }});
        }
        std::ranges::move(soldOut, std::back_inserter(offers_));
        // Needed after every refill, since the list doesn't learn by itself that offers_ has
        // changed.
        find<TableView>("goods")->reload(true);
    }
    static void buy(const HomecomingRow& row, std::int32_t left) {
        // Asks about the price of a single purchase; if the answer is no, the window for the
        // amount isn't opened.
        if (!G_BuyAnything(money::diamonds, row.gold)) return;
        const ItemEntry& goods = row.awards.front();
        // The window gets the price of one, the diamonds at hand and the number left as its limit.
        // It hands the chosen number to sure, which sends the claim; the id is copied there
        // because the window outlives this call.
        mgr::ViewMgr().showView(view::PLURAL_BUY_TIPSVIEW,
                                AmountWanted{.mId = goods.mId,
                                             .amount = goods.amount,
                                             .price = row.gold,
                                             .myprices = cache::Fortune().getMoneyByType(money::diamonds),
                                             .maxcount = left,
                                             .figure_icon = "money:2?size=28",
                                             .text = uiText("ACTIVE_OLD_BACK_14"),
                                             .surestr = uiText("ACTIVE_OLD_BACK_13"),
                                             .sure = [id = row.id](std::int32_t times) {
                                                 request(HomecomingShop::Ask{HomecomingShop::Ask::claim, id, times});
                                             }});
    }

    // The page that requests and answers are measured against. It starts as tasks, the same page
    // that init opens.
    int page_{tasks};
    // Taken from the latest answer of whichever page; 0 until the first one arrives.
    std::int32_t loginDay_{};
    PageButton tabs_;
    std::vector<ShopOffer> offers_;
};

}  // namespace

VIEW(COME_BACK_GIFT, ComeBackGiftView)
