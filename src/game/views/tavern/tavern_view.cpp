// The tavern. Strangers wait for somebody to buy them a drink, for tickets or for diamonds; the other page is its bar.
#include "game/base/colors.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/tavern_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/tavern_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/tavern_proxy.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/tavern.hpp"
#include "game/screens/vip.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/tavern/bar_page.hpp"
#include "game/views/tavern/card_reveal.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/tavern.hpp"
#include "platform/engine.hpp"

namespace {

// Two pages under one pair of tabs: the guests, with a side for tickets and one for diamonds, and
// the bar, which BarPage runs. draw only sends a request. The prices are redrawn from the cached
// state by updateUi, and the drawn guests arrive as CardsDrawn.
class LuckyView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;

private:
    // The node names and the pool of one side, so that buildSide and turn serve both sides with
    // the same code.
    struct Side {
        const char *cover, *panel, *back, *list;
        GuestChanceRow::Pool pool;
        std::int32_t group;  // one of it sits on the cover
    };
    // Static, so the tap handlers may hold a reference to a side long after init has returned.
    static const Side sides[2];

    void nextStep(const NextStep& step);
    void buildSide(const Side& side);
    void turn(const Side& side, bool open);
    bool updateIndex(int page);
    void showTickets(const DrawReply& state);
    void showDiamonds(const DrawReply& state);
    void write(Node& in, std::string_view label, const std::string& text, bool payable);
    void draw(DrawAsk::Way way);

    PageButton tabs_;
    // Empty until init, because a BarPage needs its list, and that is looked up in the view.
    std::optional<BarPage> bar_;
    std::int64_t pressed_{};  // the second of the last press
};

enum Page { guests = 1, bar };

std::int64_t ticketsHeld() { return cache::Pack().getItemAmountByMid(pack_type::PRO, tavernRules().ticket); }

// How many tickets the larger draw takes: 3 held give 3, and 25 give 10. With none held it still
// says 10, so the button has a number to show.
std::int64_t ticketsAtOnce() {
    const std::int64_t held = ticketsHeld();
    return held > 0 && held < 10 ? held : 10;
}

// Called when the cards arrive, so the number of tickets fits what the pack holds at that moment.
// The default covers the single ticket.
std::string priceAgain(std::int32_t way) {
    switch (way) {
        case DrawAsk::diamonds: return uiText("LUCKY_AGAIN_DIAMONDS", {tavernRules().price});
        case DrawAsk::tenDiamonds: return uiText("LUCKY_AGAIN_DIAMONDS", {tavernRules().priceOfTen});
        case DrawAsk::tickets: return uiText("LUCKY_AGAIN_TICKETS", {ticketsAtOnce()});
        default: return uiText("LUCKY_AGAIN_TICKETS", {1});
    }
}

// Another one each time the player looks in.
ItemId someGuest(std::int32_t group) {
    std::vector<ItemId> seats;
    for (const GuestRow& guest : conf::Lucky().getAllItem())
        if (guest.type == group) seats.push_back(guest.mid);
    // The second of the clock picks the seat: with 3 seats, second 100 gives seat 1. An empty
    // group gives 0, which also avoids dividing by zero.
    const auto now = static_cast<std::size_t>(engine().wallTime());
    return seats.empty() ? 0 : seats[now % seats.size()];
}

}  // namespace

VIEW(LUCKYDRAW, LuckyView)
ENTRANCE(LUCKYDRAW, {.entered = [] { mgr::Guide().continueGuide__("mainview"); }})

const LuckyView::Side LuckyView::sides[] = {
    {"btn_chou_1", "Panel_2", "Panel_button_2", "Button_3", GuestChanceRow::byTicket, 2},
    {"btn_chou_2", "Panel_3", "Panel_button_3", "Button_1", GuestChanceRow::byDiamonds, 3}};

void LuckyView::init() {
    showtype = view_show_type::UI;
    addSelfView();
    takes(&LuckyView::nextStep);
    find("btn_recharge")->onTap(G_GoReCharge);
    for (const Side& side : sides) buildSide(side);
    for (const auto& [button, way] : {std::pair("Button_5", DrawAsk::ticket),
                                      {"Button_6", DrawAsk::tickets},
                                      {"Button_7", DrawAsk::diamonds},
                                      {"Button_8", DrawAsk::tenDiamonds}})
        find(button)->onTap([this, way = way] { draw(way); });

    // Comes before the handlers below, since they use bar_ without checking it.
    bar_.emplace(*find<TableView>("ListView_shop"));
    hear<LuckyShopReply>([this](const LuckyShopReply& shop) { bar_->setShopData(shop); });
    hear<Refused<LuckyShopReply>>([this](const Refused<LuckyShopReply>& refused) {
        // Only a sold-out answer leads to the offer; other refusals are not handled here.
        if (refused.status == LuckyShopReply::soldOut) bar_->offerMore();
    });
    // The passing second is among them because showTickets writes a countdown to the next free
    // draw.
    redrawOn<DrawsChanged, ItemsPushed, MoneyChanged, SecondPassed>();
    hear<ViewGone>([this](const ViewGone& gone) {
        if (*gone.name == view::VIP_TIPS) tabs_.initClick(bar);  // it has more for a higher level
    });
    hear<CardsDrawn>([](const CardsDrawn& drawn) { revealCards(drawn.items, priceAgain(drawn.way)); });

    tabs_.addTabs(*this, uiTexts("CARD_96"), "Button");
    // Set before the first page is chosen, so that updateIndex is already in place for that
    // choice.
    tabs_.setBtnCallBack([this](int page, bool) { return updateIndex(page); });
    tabs_.initClick(guests);
    find("fireflies")->setVisible(!mgr::Guide().isGuide());
    // The state of the draws is asked for whatever page is open, the goods only while the bar is.
    ask([this] {
        proxy::lucky().sendMessage(DrawAsk::state);
        if (tabs_.getSelectedIndex() == bar) proxy::lucky().send_msg(LuckyShopAsk{.type = LuckyShopAsk::list});
    });
}

void LuckyView::nextStep(const NextStep& step) { tabs_.initClick(step.page); }

void LuckyView::onCloseSelfView() { G_mainView(); }

// --- pages ---

bool LuckyView::updateIndex(int page) {
    find("Panel_1")->setVisible(page == guests);
    find("Panel_shop")->setVisible(page == bar);
    if (page == bar) {
        // Both sides go back to their covers, so the guests' page doesn't return with a panel
        // still open.
        for (const Side& side : sides) turn(side, false);
        proxy::lucky().send_msg(LuckyShopAsk{.type = LuckyShopAsk::list});
        return true;
    }
    updateUi();
    // The covers come in from left and right, but stand still while the guide is running.
    if (!mgr::Guide().isGuide()) {
        find(sides[0].cover)->slideIn({-200, 0}, 0.5F);
        find(sides[1].cover)->slideIn({200, 0}, 0.5F);
    }
    return true;
}

void LuckyView::buildSide(const Side& side) {
    Node* cover = find(side.cover);
    // Chosen once for each side when the view is built, so redrawing the prices doesn't change the
    // guest.
    auto guest = std::make_shared<StandingFigure>(someGuest(side.group), PropertyMap(), 250);
    cover->find("guest")->addChild(guest);
    cover->onTap([this, &side] {
        turn(side, true);
        if (side.pool == GuestChanceRow::byDiamonds) mgr::Guide().continueGuide__("luckview");
    });
    find(side.back)->onTap([this, &side] { turn(side, false); });
    find(side.list)->onTap([&side] { mgr::ViewMgr().showView(view::LUCKYLISTDRAW, GuestList{side.pool}); });
}

void LuckyView::turn(const Side& side, bool open) {
    Node &cover = *find(side.cover), &panel = *find(side.panel);
    // Nothing turns if the side is already as asked, so updateIndex can close both without knowing
    // which is open.
    if (panel.visible() != open) turnOver(open ? cover : panel, open ? panel : cover);
}

// --- what a drink costs now ---

void LuckyView::updateUi() {
    const DrawReply* state = cache::Lucky().getDataInfo();
    // Until the state has arrived nobody can draw. draw relies on this: it reads the state without
    // a check.
    for (const char* button : {"Button_5", "Button_6", "Button_7", "Button_8"})
        find<Button>(button)->setEnabled(state != nullptr);
    if (!state) return;
    showTickets(*state);
    showDiamonds(*state);
}

// The colour tells whether the player can pay: 7 if so, 8 if not.
void LuckyView::write(Node& in, std::string_view label, const std::string& text, bool payable) {
    auto* written = in.find<Label>(label);
    written->setText(text);
    written->setColor(COLOR_TEXT(payable ? 7 : 8));
}

void LuckyView::showTickets(const DrawReply& state) {
    const TavernRules& rules = tavernRules();
    const std::int64_t held = ticketsHeld(), now = cache::Player().getSeverTime(), several = ticketsAtOnce();
    const std::int32_t left = freeTicketDraws(state);
    // A free draw counts as payable even with no ticket in the pack.
    const bool free = isTicketDrawFree(state, now), payable = free || held > 0;
    const Value::List ofToday{left, rules.freeTicketDraws};

    // Without a free draw it reads as held against needed: 3 tickets give "3/1".
    write(*find("btn_chou_1"), "price", free ? uiText("LUCKY_DEC_01", ofToday) : text(held, "/1"), payable);
    showText(*find("btn_chou_1"), "held", free ? text("×", held) : "");
    write(*this, "Text_2_0", free ? uiText("LUCKY_DEC_03") : "×1", payable);
    write(*this, "Text_2_1", text("×", held), true);
    write(*this, "Text_2_2", text("×", several), held > 0);
    find<Button>("Button_6")->setTitle(uiText("LUCKY_DEC_05", {several}));
    // Three cases: free now, free later today, or none left today. The middle one counts down: if
    // the next free draw is at 1000 and the server's time is 940, it shows 60 seconds as a time.
    find<Label>("Text_2")->setText(
        free       ? uiText("LUCKY_DEC_02", ofToday)
        : left > 0 ? uiText("LUCKY_SOON", {formatNumberToTimeString(nextFreeTicketDraw(state) - now)})
                   : uiText("LUCKY_DEC_11"));
}

void LuckyView::showDiamonds(const DrawReply& state) {
    const TavernRules& rules = tavernRules();
    const std::int64_t held = cache::Fortune().getMoneyByType(money::diamonds);
    // A number here, not a yes or no: any value above 0 replaces the price with the free draws and
    // their total.
    const std::int32_t free = freeDiamondDraws(state);
    const bool payable = free > 0 || held >= rules.price;

    write(*find("btn_chou_2"), "price", free ? uiText("LUCKY_DEC_01", {free, rules.freeDraws}) : toText(rules.price),
          payable);
    write(*this, "Text_8", free ? uiText("LUCKY_DEC_03") : toText(rules.price), payable);
    // Free draws don't help with ten at once, so only the diamonds held decide.
    write(*this, "Text_9", toText(rules.priceOfTen), held >= rules.priceOfTen);
    find<Label>("Text_6")->setText(state.bdCount == 1 ? uiText("LUCKY_DEC_10")
                                                      : uiText("LUCKY_DEC_06", {state.bdCount}));
}

// --- cheers ---

void LuckyView::draw(DrawAsk::Way way) {
    const auto now = static_cast<std::int64_t>(engine().wallTime());
    // One press for each second of the clock: 100.2 and 100.9 both fall in second 100, so the
    // later one just gets a tip, while 100.9 and 101.1 both pass.
    if (std::exchange(pressed_, now) == now) return G_TipsOfstr(uiText("COM_DEC"));
    const DrawReply& state = *cache::Lucky().getDataInfo();
    // Only the single draws can be free, the ticket by the server's time and the diamonds by the
    // number left. Several tickets or ten for diamonds are sent as paid.
    const bool free = way == DrawAsk::ticket ? isTicketDrawFree(state, cache::Player().getSeverTime())
                                             : way == DrawAsk::diamonds && freeDiamondDraws(state) > 0;
    proxy::lucky().sendMessage(way, free);
}
