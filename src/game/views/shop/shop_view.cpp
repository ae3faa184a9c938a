// Gifts for VIP levels: one of each, one a week, one a day.
#include "game/base/player_events.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/shop_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/gates.hpp"
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/shop_proxy.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/vip.hpp"
#include "game/views/shop/gift_list.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "message/shop.hpp"
#include "platform/tones.hpp"

namespace {

// Three pages of gifts share one flow. Choosing a page asks the server the first time; the reply
// goes to take, which builds the page's list or updates its states and reloads its table, whose
// rows are drawn by fill. A tap on a row sends a purchase or a claim, and the answer to that runs
// through take as well before the items are shown. A new VIP level empties the lists and asks
// again for the pages already seen.
class ShopView : public BaseView {
public:
    void init() override;

private:
    static constexpr int pages = 3;

    TableView& tableOn(int page) { return *find(text("page_", page))->find<TableView>("gifts"); }
    bool choose(int page);
    void lookAgain();
    void setServerData(const VipGiftsReply& reply);
    void setServerAward(const VipGiftReply& reply);
    template <class Reply>
    void take(const Reply& reply);
    void countWeekDown(std::int64_t seconds);

    void fill(Node& row, int page, const ListedGift& gift);
    void showButton(Node& row, int page, const ListedGift& gift);
    void buy(int page, const VipGiftRow& gift);
    void claim(const VipGiftRow& gift);
    void updateMark();
    void refreshMystery();

    PageButton tabs_;
    // Pages are numbered from once to daily and used directly as the index, here and in asked_, so
    // place 0 stays empty.
    std::array<ListedGifts, pages + 1> gifts_;  // by page, from 1
    std::array<bool, pages + 1> asked_{};
    bool mysteryAsked_{};
};

}  // namespace

VIEW(SHOP, ShopView)
ENTRANCE(SHOP,
         {.admits = [] { return !isUnderRepair(); }, .isOver = true, .entered = [] { mgr::Sound().playViewVip(); }})

using namespace vip_gifts;

void ShopView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    tabs_.addTabs(*this, uiTexts("SHOP_DEC_TITLE"));
    for (int page = once; page <= daily; ++page)
        tableOn(page).setList(gifts_[static_cast<std::size_t>(page)],
                              [this, page](Node& row, const ListedGift& gift) { fill(row, page, gift); });
    find("vip")->onTap([] { goTo(view::VIP); });
    hear(&ShopView::setServerData);
    hear(&ShopView::setServerAward);
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        if (change.id == property_index::VIPLV) lookAgain();
        if (change.id == property_index::DAY_AWARD) updateMark();
    });
    // The time for the mystery goods is looked at every second here, so they are renewed even
    // while only this view is open.
    hear<SecondPassed>([this](const auto&) { refreshMystery(); });
    askAgain([this] { lookAgain(); });
    // No page has been asked for yet, so this call just sets the mark on the tab; the daily list
    // is fetched when its page is chosen.
    updateMark();
    tabs_.setBtnCallBack([this](int page, bool) { return choose(page); });
    // The callback must be set before this, so that the first page is shown and asked for like the
    // later ones.
    tabs_.initClick(once);
}

// Each page asks once; then what is bought there keeps it up to date.
bool ShopView::choose(int page) {
    for (int other = once; other <= daily; ++other) find(text("page_", other))->setVisible(other == page);
    // exchange sets the flag and returns the old value in one step, so coming back to a page sends
    // nothing.
    if (!std::exchange(asked_[static_cast<std::size_t>(page)], true)) proxy::shop().send105013(page);
    return true;
}

// With a new VIP level, as from the recharge screen above this one, more can be had, and more is in sight.
void ShopView::lookAgain() {
    for (int page = once; page <= daily; ++page) {
        // Emptying matters: take builds a list anew, with the further reach and a fresh order,
        // when it finds none. Were the old one kept, its states would be updated but the newly
        // visible levels would be missing.
        gifts_[static_cast<std::size_t>(page)].clear();
        tableOn(page).reload();
        // Pages not yet opened are skipped; choose asks for them when their turn comes, by then
        // with the new level.
        if (asked_[static_cast<std::size_t>(page)]) proxy::shop().send105013(page);
    }
}

// --- what the server says ---

void ShopView::setServerData(const VipGiftsReply& reply) {
    take(reply);
    // Just the weekly list carries a countdown, and it starts afresh with every such reply.
    if (reply.showType == weekly) countWeekDown(reply.leftWeekRestTime);
}

void ShopView::setServerAward(const VipGiftReply& reply) {
    take(reply);
    if (!reply.gotItems.empty()) showGotItems({.items = reply.gotItems, .onlyOne = true});
}

// What was bought stays in its place while somebody looks at the list.
template <class Reply>
void ShopView::take(const Reply& reply) {
    // The page number comes from the server and becomes an index, so one outside the three pages
    // is dropped before it is used.
    if (reply.showType < once || reply.showType > daily) return;
    const RechargeConf& conf = conf::Recharge();
    const std::int32_t vip = cache::Player().getVip();
    ListedGifts& list = gifts_[static_cast<std::size_t>(reply.showType)];
    // For the daily page this choice has no effect, because its list is made from dayAwardSigns
    // alone.
    const auto& bought = reply.showType == once ? reply.vipGiftSigns : reply.vipWeekSigns;
    // The daily list is rebuilt with each reply, so a claimed gift moves to the end at once and
    // the next level may come into sight. The paid lists are sorted when first built; after that,
    // update changes states without moving rows.
    if (reply.showType == daily) list = dailyGifts(conf.getDayAward(), reply.dayAwardSigns);
    else if (!list.empty()) update(list, vip, bought);
    else list = paidGifts(reply.showType == once ? conf.getSuperAward() : conf.getWeekAward(), vip, bought);
    tableOn(reply.showType).reload(true);
}

void ShopView::countWeekDown(std::int64_t seconds) {
    // When the week is over the list is asked for again, and the reply starts the next countdown
    // through setServerData.
    countDown(*find("page_2")->find<Label>("hint"),
              {.seconds = seconds,
               .over = [] { proxy::shop().send105013(weekly); },
               .write = [](std::int64_t left) { return uiText("SHOP_DEC_26") + G_getTimeStr(left); }});
}

// It can come at midnight, while somebody looks at those of the day before.
void ShopView::updateMark() {
    const bool waits = cache::Player().getProperty(property_index::DAY_AWARD) != 0;
    tabs_.setNumber(daily, waits ? -1 : 0);
    // If the daily page was opened before, its list is out of date by now and is asked for again.
    // If not, choose will do it.
    if (waits && asked_[daily]) proxy::shop().send105013(daily);
}

void ShopView::refreshMystery() {
    // An unknown time is not equal to 0, so nothing is asked before the cache has one. Just a
    // known time that has run down to 0 gets further.
    if (mysteryAsked_ || cache::Shop().getlastTime() != 0) return;
    // Set before sending, since this runs each second and would otherwise repeat the request until
    // the answer came. It is not reset, so one view asks once.
    mysteryAsked_ = true;
    proxy::shop().send105003(OtherGoodsAsk::timeIsUp);
}

// --- rows ---

namespace {

using Note = std::vector<RichText::Run>;

Note pricesOf(const VipGiftRow& offer) {
    return {{.text = uiText("SHOP_DEC_05"), .color = tone::faint, .size = 19},
            {.text = text(offer.old_price, "   "), .color = tone::faint, .size = 19},
            {.text = uiText("SHOP_DEC_06"), .size = 19},
            {.picture = "money:2?size=24"},
            {.text = toText(offer.money_price), .color = tone::title, .size = 21, .outline = 1}};
}

Note wayTo(const VipGiftRow& next) {
    // With 500 needed and 420 reached, 80 are shown as missing. Where the table has no entry the
    // need counts as 0, which leads to the plain text below, as does having enough already.
    const std::int64_t needed = conf::Recharge().getNextExp(next.vip).value_or(0);
    const std::int64_t missing = needed - cache::Player().getProperty(property_index::VIPEXP);
    if (missing <= 0) return {{.text = uiText("SHOP_FIRST_LEVEL"), .size = 19}};
    return {{.text = uiText("SHOP_DEC_28_1"), .size = 19},
            {.picture = "money:2?size=24"},
            {.text = toText(missing), .color = tone::title, .size = 20, .outline = 1},
            {.text = uiText("SHOP_DEC_28_2"), .size = 19}};
}

}  // namespace

void ShopView::fill(Node& row, int page, const ListedGift& gift) {
    const VipGiftRow& offer = *gift.row;
    row.find<Label>("level")->setText(text("VIP", offer.vip));
    row.find<Label>("kind")->setText(uiText(page == daily ? "SHOP_DEC_24" : "SHOP_DEC_23"));
    showRewards(*row.find("items"), offer.items);
    // Paid gifts show their prices, and of the daily ones just the next shows what is missing. The
    // others get an empty note, which clears what the row may have held before.
    row.find<RichText>("note")->setRuns(page != daily ? pricesOf(offer) : gift.next ? wayTo(offer) : Note());
    showButton(row, page, gift);
}

void ShopView::showButton(Node& row, int page, const ListedGift& gift) {
    const VipGiftRow& offer = *gift.row;
    const bool reached = cache::Player().getVip() >= offer.vip, taken = gift.state == ListedGift::taken;
    auto* button = row.find<Button>("take");
    // A claimed daily gift has its button replaced by the claimed sign. A bought one keeps the
    // button, but disabled and with another title.
    button->setVisible(page != daily || !taken);
    // Daily gifts are never locked, so the next one stays enabled below its level too; its tap
    // then leads to the recharge screen by way of claim.
    button->setEnabled(gift.state == ListedGift::waits);
    row.find("claimed")->setVisible(page == daily && taken);
    if (page == daily) button->setTitle(uiText(reached ? "SHOP_DEC_22" : "SHOP_DEC_27"));
    else button->setTitle(taken ? uiText("SHOP_DEC_29") : text("V", offer.vip, uiText("SHOP_DEC_08")));
    // offer is a row of the gift table, not an entry of gifts_, which a new reply may replace, so
    // the reference still holds at the tap.
    button->onTap([this, page, &offer] {
        if (page == daily) claim(offer);
        else buy(page, offer);
    });
}

void ShopView::buy(int page, const VipGiftRow& gift) {
    // The money is checked before the question is put, so nobody confirms what would be refused.
    // The request is sent on confirmation, with id and page copied into the callback.
    if (!G_BuyAnything(gift.money_type, gift.money_price)) return;
    showTips({.pieces = {{uiText("RES_BIG_35"), tone::white},
                         {.img = "money:2?size=30"},
                         {text(gift.money_price, " ", uiText("SHOP_DEC_33"), " "), tone::white},
                         {text("VIP", gift.vip), tone::gold},
                         {uiText("CARD_90"), tone::white}},
              .sure = [page, id = gift.id] { proxy::shop().send105014(id, page); },
              .cancels = true,
              .zs = true});
}

void ShopView::claim(const VipGiftRow& gift) {
    // The level is read at the tap, not taken from when the row was drawn, so a level gained in
    // between counts. Below it nothing is sent, and the player is taken to where the level can be
    // raised.
    if (cache::Player().getVip() >= gift.vip) proxy::shop().send105014(gift.id, daily);
    else goTo(view::RECHARGEVIEW);
}
