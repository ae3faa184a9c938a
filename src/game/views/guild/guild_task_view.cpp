// Where the guild keeps count: what there is to do, what the week brings, what merit buys, and who has earned how much.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/format.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/shop.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/guild/guild_card.hpp"
#include "game/views/guild/member_row.hpp"
#include "game/widgets/chests.hpp"
#include "game/widgets/exchange_shop_view.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "game/widgets/task_row.hpp"
#include "message/guild_tasks.hpp"
#include "message/rules/guild.hpp"

namespace {

// What can be claimed comes first, what was claimed last.
int order(const GuildTaskEntry& entry) {
    constexpr int places[] = {0, 1, 0, 2};
    // A state of 1 sorts behind 0 and 2, and 3 comes last. The clamp keeps the lookup inside the
    // array: -1 counts as 0 and 5 as 3.
    return places[std::clamp(entry.is_get, 0, 3)];
}

// Reads the guild's info without a check, so it has to be there already; layOutShop makes sure of
// that before it builds offers.
bool isGrown(const MeritGoodsRow& goods) { return cache::Guild().info()->guildLevel >= goods.guild_lvl; }

// Four pages share one view, and each has its own question and reply. A tab leads to turnTo, which
// shows the page and calls askFor; the reply goes to setData, FenhongData, ShopData or CheckData,
// which store what they need and redraw. Changes of guild, money and properties arrive apart from
// that and touch only the parts that depend on them.
class GuildTaskView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        takes(&GuildTaskView::comeForTheShop);
        find("rules")->onTap([] { showRules(47); });
        // The three lists are tied to their tables once; whoever changes tasks_, offers_ or
        // people_ afterwards has to call reload on the table.
        find<TableView>("tasks")->setList(tasks_, fillTask);
        find<TableView>("offers")->setList(offers_, showOffer);
        find<TableView>("people")->setList(people_, fillPerson);
        placeClerk();
        tabs_.addTabs(*this, uiTexts("GUILD_TASK_PAGES"));
        tabs_.setBtnCallBack([this](int page, bool) {
            turnTo(page);
            return true;
        });
        hear(&GuildTaskView::setData);
        hear(&GuildTaskView::FenhongData);
        hear(&GuildTaskView::ShopData);
        hear(&GuildTaskView::CheckData);
        // The list is not edited here after a dismissal but asked for again.
        hear<DismissReply>([](const auto&) { request(MeritListAsk{}); });
        hear<PropertyChanged>([this](const PropertyChanged& changed) {
            if (changed.id == property_index::GUILD_TASK_RP) showMark();
        });
        // The level decides what an offer needs, and the guild's info may come after the shop's
        // reply, when the list was still left empty.
        hear<GuildChanged>([this](const auto&) { layOutShop(); });
        // Only the number is redrawn. The offers do not depend on it, as onbtnExchange compares
        // cards_ with the price at the tap.
        hear<MoneyChanged>([this](const MoneyChanged& changed) {
            if (changed.type == money::merit) showCards(changed.now);
        });
        showMark();
        // Has to follow setBtnCallBack: turnTo, which shows a page and asks for its data, is
        // called from that callback alone.
        tabs_.initClick(tasks);
        askAgain([this] { askFor(page_); });
    }
    void onCloseSelfView() override {
        // fromTheStreet_ is set when the view was opened with a step to the shop; then closing
        // leads to the main view instead of just taking this one away.
        if (fromTheStreet_) G_mainView();
        else closeSelfView();
    }

private:
    // The values are also the tab numbers and the endings of the node names page_1 to page_4, so
    // the order cannot change by itself.
    enum Page { tasks = 1, dividend, shop, merit };

    void comeForTheShop(const NextStep& step) {
        fromTheStreet_ = step.page == shop;
        tabs_.initClick(step.page);
    }
    // The property says only whether something waits: 1 and 3 both give -1, and 0 takes the mark
    // away.
    void showMark() { tabs_.setNumber(tasks, cache::Player().getProperty(property_index::GUILD_TASK_RP) > 0 ? -1 : 0); }
    void turnTo(int page) {
        // Kept so that askAgain repeats the question of the page now open.
        page_ = page;
        for (int other = tasks; other <= merit; ++other) find(text("page_", other))->setVisible(other == page);
        askFor(page);
    }
    static void askFor(int page) {
        switch (page) {
            case dividend: return request(DividendAsk{});
            // The shop needs the guild's info besides its own reply, since layOutShop lists
            // nothing without it.
            case shop: meetGuild(); return request(MeritShopAsk{});
            case merit: return request(MeritListAsk{});
            default: return request(GuildTasksAsk{});
        }
    }

    // --- what there is to do ---

    // After a chest the server may tell of the chests alone.
    void setData(const GuildTasksReply& reply) {
        // A level of 0 or an empty task list means the reply leaves that part out, so the earlier
        // value stays.
        if (reply.level > 0) level_ = reply.level;
        if (!reply.taskInfos.empty()) tasks_ = reply.taskInfos;
        // Hidden tasks go before the test for an empty list, so a list of nothing but hidden ones
        // shows the "none" node.
        std::erase_if(tasks_, [](const GuildTaskEntry& one) { return one.is_get == GuildTaskEntry::hidden; });
        // Tasks of the same rank keep the order the server sent them in.
        std::ranges::stable_sort(tasks_, {}, order);
        find("none")->setVisible(tasks_.empty());
        find<TableView>("tasks")->reload(true);
        find<Label>("merit")->setText(toText(reply.achieveValue));
        // Comes after level_ is updated, because the chests are chosen by it.
        initBoxPanel(reply);
    }

    void initBoxPanel(const GuildTasksReply& reply) {
        const MeritDayRow* band = getLimitAcieve(level_);
        find("chests")->setVisible(band != nullptr);
        // No band fits the level, so the chests stay hidden and nothing is built.
        if (!band) return;
        std::vector<Chest> chests;
        for (std::int32_t place = 0; const std::int32_t needed : band->achieve_value) {
            const auto told = reply.leftItemList.find(place);
            // A chest the reply does not mention counts as out of reach: neither opened nor
            // waiting.
            const std::int32_t state = told == reply.leftItemList.end() ? guild::chestFar : told->second;
            chests.push_back({.needed = needed,
                              .items = {band->awards.at(static_cast<std::size_t>(place++))},
                              .opened = state == guild::chestOpened,
                              .waits = state == guild::chestWaits});
        }
        showChests(*find("chests"), {.chests = std::move(chests),
                                     .reached = reply.achieveValue,
                                     .full = band->achieve_limit,
                                     .needs = "RES_GG_83_",
                                     .popup = view::GUILD_TASK_GET,
                                     .claim = [](int number) {
                                         // The chests on screen count from 1, the server from 0:
                                         // chest 1 is sent as 0.
                                         request(GuildTasksAsk{GuildTasksAsk::openChest, 0, number - 1});
                                     }});
    }

    static void fillTask(Node& row, const GuildTaskEntry& entry) {
        const GuildTaskRow* task = guildTables().tasks.find(entry.taskId);
        // Set both ways, because a row hidden for an unknown task may be filled later with a known
        // one.
        row.setVisible(task != nullptr);
        if (!task) return;
        row.find<Label>("worth")->setText(text("功绩+ ", task->achieve_awards));
        // Works only as long as TaskShown::State follows the same order as the is_get values,
        // beginning at underWay.
        showTask(row, {.state = static_cast<TaskShown::State>(entry.is_get - GuildTaskEntry::underWay),
                       .picture = text("item:", task->src, "?list=duties&quality=", task->color, "&size=80"),
                       .words = task->task_name,
                       .pass = entry.pass,
                       .total = task->finish_value,
                       .claim =
                           [id = task->id] {
                               request(GuildTasksAsk{GuildTasksAsk::claim, id});
                           },
                       .go =
                           [way = task->viewid] {
                               // A task without a way to go has a button that does nothing.
                               if (way) G_GoToView(ViewWay::from(way));
                           }});
    }

    // --- what the week brings ---

    void placeClerk() {
        constexpr std::int32_t librarian = 631400601;
        constexpr int width = 170;
        Node* place = find("clerk");
        place->addChild(StandingFigure::ofModel(librarian, width));
        auto* words = place->add<SpeechBubble>(300.0F);
        // With a width of 170 this is the point 75, 190: a little left of the figure's middle and
        // 20 above its width.
        words->setPosition({width / 2 - 10, width + 20});
        words->sayInTurn(uiTexts("GUILD_DEC77"), 5);
    }
    void FenhongData(const DividendReply& reply) {
        find<Label>("ownName")->setText(cache::Player().getName());
        find<Label>("ofGuild")->setText(toText(reply.guildAchieve));
        find<Label>("own")->setText(toText(reply.myAchieve));
        find<Label>("share")->setText(text("钻石X", reply.awardZs));
    }

    // --- what merit buys ---

    void ShopData(const MeritShopReply& reply) {
        left_ = reply.leftItemList;
        // The reply brings its own count of cards, so the number is right even before a
        // MoneyChanged comes.
        showCards(reply.achieveCardCount);
        layOutShop();
    }
    void showCards(std::int64_t held) {
        cards_ = held;
        find<Label>("cards")->setText(toText(held));
    }
    void layOutShop() {
        offers_.clear();
        // An unset left_ means that the shop has not answered yet. Until then, or without the
        // guild's info, the list is emptied and stays so.
        if (left_ && cache::Guild().info())
            for (const MeritGoodsRow& goods : guildTables().meritGoods) offers_.push_back(offerOf(goods));
        find<TableView>("offers")->reload(true);
    }

    ShopOffer offerOf(const MeritGoodsRow& goods) {
        const auto told = left_->find(goods.id);
        // The map holds what is left, not what was bought: an entry of 2 leaves 2, and a row
        // without an entry still has its full limit.
        const std::int64_t left = told == left_->end() ? goods.limit_count : told->second;
        ShopOffer offer{.item = goods.mid,
                        .amount = goods.amount,
                        .costs = {{money::merit, goods.cost_count}},
                        .need = isGrown(goods) ? "" : uiText("GUILD_TEXT48", {goods.guild_lvl}) + " ",
                        .button = uiText("GUILD_TEXT45"),
                        .possible = left > 0,
                        .buy = [this, &goods, left] { onbtnExchange(goods, left); }};
        if (goods.limit_count < endless) offer.note = timesLeft(uiTexts("GUILD_TEXT44"), left);
        return offer;
    }

    void onbtnExchange(const MeritGoodsRow& goods, std::int64_t left) {
        // Too few cards are told of before too low a level, so a player who lacks both sees the
        // first tip alone.
        if (cards_ < goods.cost_count) return G_TipsOfstr(uiText("GUILD_TEXT50"));
        if (!isGrown(goods)) return G_TipsOfstr(uiText("GUILD_TEXT49", {goods.guild_lvl}));
        mgr::ViewMgr().showView(view::PLURAL_BUY_TIPSVIEW,
                                AmountWanted{.mId = goods.mid,
                                             .amount = goods.amount,
                                             .price = goods.cost_count,
                                             .myprices = cards_,
                                             .maxcount = left,
                                             .figure_icon = text("money:", +money::merit, "?size=28"),
                                             .text = uiText("GUILD_MERIT_COSTS"),
                                             .surestr = uiText("GUILD_TEXT45"),
                                             .sure = [id = goods.id](std::int32_t times) {
                                                 request(MeritShopAsk{MeritShopAsk::buy, id, times});
                                             }});
    }

    // --- who has earned how much ---

    void CheckData(const MeritListReply& reply) {
        people_ = reply.guildAchieveList;
        // The highest total comes first; members with equal totals stay in the order of the reply.
        std::ranges::stable_sort(people_, std::greater(), &GuildMemberEntry::totalPoint);
        find<TableView>("people")->reload(true);
    }
    static void fillPerson(Node& row, const GuildMemberEntry& one) {
        showMember(row, one);
        // The right to dismiss is not enough: the button is shown for plain members only, not for
        // those who hold another post.
        showIf(canDismiss(one) && one.job == guild::member, *row.find("dismiss"));
        // Set at each filling, with a copy of the member, so a reused row does not dismiss the one
        // it showed before.
        row.find("dismiss")->onTap([one] { dismiss(one); });
    }

    PageButton tabs_;
    int page_{tasks};
    bool fromTheStreet_{};
    std::vector<GuildTaskEntry> tasks_;
    std::int32_t level_{};  // the player's, as it decides about the chests
    std::vector<ShopOffer> offers_;
    std::vector<GuildMemberEntry> people_;
    std::int64_t cards_{};
    std::optional<std::map<std::int32_t, std::int32_t>> left_;  // purchases of today, by row
};

VIEW(GUILD_TASK, GuildTaskView)

}  // namespace
