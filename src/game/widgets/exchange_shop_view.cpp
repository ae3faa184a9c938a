/*
 * Runs a shop window with pages of offers. A tab sets page_, lays out the offers already there and
 * asks for newer ones: through select() for goods and awards, through desk_ for the stall.
 * layOut() puts them into offers_, from which the table fills its rows with showOffer(). News for
 * the stall comes in through takeStall() and takeGoods(), while refresh() lays out what offersOn()
 * gives. open() must run before the rest, since it loads the layout and sets look_ and table_.
 */
#include "game/widgets/exchange_shop_view.hpp"

#include "game/base/colors.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/item_details.hpp"
#include "game/common/name_color.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/debug.hpp"
#include "game/screens/shop.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"

namespace {

std::string moneyPicture(std::int32_t type, int size) { return text("money:", type, "?size=", size); }

}  // namespace

// Empty unless G_isSui() accepts the item and it has a count to collect. Holding 12 of 30 gives "
// (12/30)" with the 12 in tone::bad; at 30 it turns to tone::good.
std::vector<RichText::Run> collectedPieces(const ItemRow& row) {
    if (!G_isSui(row.id) || row.hc_cost_count == 0) return {};
    const std::int64_t held = cache::Pack().getItemAmountByMid(row.type, row.id);
    return {{.text = " (", .size = 19},
            {.text = toText(held), .color = held >= row.hc_cost_count ? tone::good : tone::bad, .size = 19},
            {.text = text("/", row.hc_cost_count, ")"), .size = 19}};
}

// `around` must hold two texts. A `left` below zero is shown as 0.
std::vector<RichText::Run> timesLeft(const Value& around, std::int64_t left) {
    return {{.text = around[0].text(), .size = 19},
            {.text = toText(std::max<std::int64_t>(0, left)), .color = left > 0 ? tone::good : tone::bad, .size = 19},
            {.text = around[1].text(), .size = 19}};
}

void ExchangeShopView::open(Look look) {
    look_ = std::move(look);
    showtype = view_show_type::TOP;
    addSelfView("ExchangeShop");
    find<Label>("Text_title")->setText(look_.title);
    find<Image>("currency")->setPicture(moneyPicture(look_.money, 30));
    find("more")->onTap([this] { G_openItem(look_.moneyItem); });
    find("keeper")->addChild(StandingFigure::ofModel(look_.keeper, 200));
    find("keeper")->children().front()->setPosition({find("keeper")->size().width / 2, 0});
    table_ = find<TableView>("offers");
    table_->setList(offers_, [this](Node& row, const auto& one) { showOffer(row, one); });
    // The tabs must be added in the order of Page, which is goods, awards, stall, because the
    // number of the chosen tab is cast to a Page below.
    for (const auto& [name, title] : {std::pair{"tab_goods", look_.goodsTab}, {"tab_awards", look_.awardsTab}}) {
        auto* tab = find<Button>(name);
        tab->setTitle(title);
        tabs_.addButton(tab);
    }
    tabs_.addButton(find<Button>("tab_stall"));
    tabs_.setBtnCallBack([this](int chosen, bool) {
        page_ = static_cast<Page>(chosen);
        // Emptied at once, so that the caption of the page before doesn't stand over this one.
        writeHeader("", "");
        find("refreshes")->setVisible(page_ == stall);
        // What is already known is shown from the top of the list; the question to the server
        // follows, and its answer lays the page out again.
        layOut(page_ == stall ? stallOffers() : offersOn(page_), false);
        askForPage();
        return true;
    });
    askAgain([this] {
        // Forgetting comes before asking, so that select() doesn't rest on answers from before the
        // loss.
        forget();
        askForPage();
    });
    hear<MoneyChanged>([this](const auto&) { updateMoney(); });
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        if (change.id == look_.redPoint) updateMark();
    });
    updateMoney();
    updateMark();
    // The first page is chosen last, when the table, the tabs and their callback are in place.
    tabs_.initClick(goods);
}

void ExchangeShopView::askForPage() {
    // desk_ holds empty functions until setStall() has run, and calling one of them would throw,
    // so the stall page needs that call first.
    if (page_ == stall) desk_.ask();
    else select(page_);
}

void ExchangeShopView::refresh() { layOut(offersOn(page_)); }

void ExchangeShopView::layOut(std::vector<ShopOffer> offers, bool keepsPlace) {
    // Replaced before the reload, because the table's rows are read from offers_.
    offers_ = std::move(offers);
    table_->reload(keepsPlace);
    const Rect keeper = find("keeper")->box();  // behind a high shelf only his hat would be seen
    // He is shown only while the shelf's lower edge is at his top or above it: standing at 100
    // with a height of 200, he needs a shelf that starts at 300 or higher.
    find("keeper")->setVisible(find("shelf")->box().y >= keeper.y + keeper.height);
}

void ExchangeShopView::writeHeader(const std::string& caption, const std::string& value, const std::string& picture) {
    find("standing")->setVisible(!caption.empty());
    find<Label>("standing_caption")->setText(caption);
    find<Label>("standing_value")->setText(value);
    auto* image = find<Image>("standing_picture");
    // Without a picture the image is hidden and keeps its old one; the line is rearranged either
    // way, to close or open the gap.
    image->setVisible(!picture.empty());
    if (!picture.empty()) image->setPicture(picture);
    rearrangeAround(*image);
}

void ExchangeShopView::updateMoney() {
    const FortuneCache& fortune = cache::Fortune();
    // A balance that hasn't been told yet is written as a dash, not as 0.
    find<Label>("held")->setText(fortune.isKnown(look_.money) ? G_transFormMoney_w(fortune.getMoneyByType(look_.money))
                                                              : "—");
}

void ExchangeShopView::updateMark() {
    // Any value above zero gives the same -1; the value itself is not passed on.
    tabs_.setNumber(awards, cache::Player().getProperty(look_.redPoint) > 0 ? -1 : 0);
}

void ExchangeShopView::markAwards(bool reachable) {
    // This only ever sets the mark: false leaves it as it is, and a mark already set is not
    // written again.
    if (reachable && cache::Player().getProperty(look_.redPoint) <= 0)
        cache::Player().updateProperty(look_.redPoint, 1);
}

bool ExchangeShopView::canPay(std::int64_t price) {
    const FortuneCache& fortune = cache::Fortune();
    // An unknown balance lets the purchase through, as there is nothing here to refuse it by. With
    // a known one that is too small, the player is shown the money's item and the caller must
    // stop.
    if (!fortune.isKnown(look_.money) || fortune.getMoneyByType(look_.money) >= price) return true;
    G_openItem(look_.moneyItem);
    return false;
}

void ExchangeShopView::askAmount(const ShopOffer& offer, std::int64_t price, std::int64_t left,
                                 const std::string& confirm, const std::string& words,
                                 std::function<void(std::int32_t)> buy) {
    // This checks the price of a single purchase; the amount is chosen in the view that follows.
    if (!canPay(price)) return;
    const FortuneCache& fortune = cache::Fortune();
    // With an unknown balance, `myprices` is set to what all purchases left would cost, so that
    // only `maxcount` limits the choice: a price of 50 with 4 left gives 200.
    mgr::ViewMgr().showView(
        view::PLURAL_BUY_TIPSVIEW,
        AmountWanted{.mId = offer.item,
                     .amount = offer.amount,
                     .price = price,
                     .myprices = fortune.isKnown(look_.money) ? fortune.getMoneyByType(look_.money) : price * left,
                     .maxcount = left,
                     .figure_icon = moneyPicture(look_.money, 28),
                     .text = words,
                     .surestr = confirm,
                     .sure = std::move(buy)});
}

// --- what is there by chance ---

void ExchangeShopView::setStall(const Restocking& rules, StallDesk desk) {
    refreshes_.rules = rules;
    desk_ = std::move(desk);
    // The tab shows only where ViewMgr has a DEBUG view, and its neighbours are arranged after
    // that is settled. The layout must be loaded by then.
    find("tab_stall")->setVisible(mgr::ViewMgr().get(view::DEBUG));
    rearrangeAround(*find("tab_stall"));
    find("Button_refresh")->onTap([this] { refreshStall(); });
}

void ExchangeShopView::takeStall(const StallState& state) {
    // Both counts are stored first, because the numbers of refreshes left are worked out from
    // them.
    refreshes_.freeUsed = state.refreshCount;
    refreshes_.paidUsed = state.moneyRefreshCount;
    refreshes_.showFree(*find<Label>("free"), uiText("RES_TEAM_23") + " ", state.remainTime, desk_.ask);
    find<Label>("paid")->setText(text(uiText("RES_TEAM_26"), " ", refreshes_.paidLeft()));
    takeGoods(state.itemList);
}

void ExchangeShopView::takeGoods(const std::vector<StallGoods>& things) {
    // Kept on any page, and laid out at once only if the stall is open; otherwise choosing its tab
    // does that.
    stall_ = things;
    if (page_ == stall) layOut(stallOffers());
}

void ExchangeShopView::refreshStall() {
    if (!refreshes_.anyLeft()) return;
    // Free refreshes are used up first and without a question; only a paid one asks the player to
    // confirm.
    if (refreshes_.freeLeft() > 0) return desk_.refresh(false);
    const std::int64_t price = refreshes_.rules.price;
    showTips(
        {.pieces = {{uiText("RES_TEAM_137")}, {.img = "money:2?size=28"}, {toText(price)}, {uiText("RES_TEAM_27")}},
         .sure =
             [price, refresh = desk_.refresh] {
                 // Price and function are copies, so the answer to the tip doesn't read members of
                 // this view. The refresh is asked for only if the payment check agrees.
                 if (G_BuyAnything(money::diamonds, price)) refresh(true);
             },
         .cancels = true});
}

std::vector<ShopOffer> ExchangeShopView::stallOffers() {
    std::vector<ShopOffer> offers;
    // No thing may be left out here: the index sent when buying is the place in this list and must
    // match the place in stall_. Sold out things therefore stay, with a button that is disabled.
    for (const StallGoods& thing : stall_) {
        // A discount of 0 means there is none. With a price of 100 and a discount price of 80, the
        // costs say 80 and the text behind them names the 100.
        const std::int64_t price = thing.discountPrice ? thing.discountPrice : thing.price;
        const bool left = thing.leftBuyCount > 0;
        offers.push_back({.item = thing.mid,
                          .amount = thing.itemAmount,
                          .costs = {{look_.money, price}},
                          .need = thing.discountPrice ? text(uiText("SHOP_DEC_05"), " ", thing.price) : "",
                          .button = uiText(left ? "RES_TEAM_33" : "RES_TEAM_55"),
                          .possible = left,
                          .buy = [this, price, index = static_cast<std::int32_t>(offers.size())] {
                              // The balance is checked at the tap and not when the list is made,
                              // as it may have changed since.
                              if (canPay(price)) desk_.buy(index);
                          }});
    }
    return offers;
}

void showOffer(Node& row, const ShopOffer& offer) {
    const ItemRow* item = conf::Item().getItemConf(offer.item);
    if (!item) return;
    showItem(*row.find("picture"), conf::Item().look(offer.item, offer.amount));
    std::vector<RichText::Run> name{{.text = item->name, .color = nameColor(item->color), .size = 21, .outline = 1}};
    std::ranges::copy(collectedPieces(*item), std::back_inserter(name));
    row.find<RichText>("name")->setRuns(name);
    row.find<Label>("describe")->setText(item->describe);

    std::vector<RichText::Run> price{{.text = uiText("RES_TEAM_31") + " ", .color = tone::soft, .size = 19}};
    // Each cost adds its picture and then its amount, so an offer may ask for several kinds of
    // money in one line.
    for (const Cost& cost : offer.costs) {
        price.push_back({.picture = moneyPicture(cost.type, 24)});
        price.push_back({.text = text(" ", G_transFormMoney_w(cost.amount), "  "), .color = tone::title, .size = 19});
    }
    if (!offer.need.empty()) {
        price.push_back({.text = offer.need, .color = tone::warm, .size = 19});
        if (!offer.needPicture.empty()) price.push_back({.picture = offer.needPicture});
    }
    row.find<RichText>("price")->setRuns(price);
    // Set even when it is empty, so that a row filled a second time doesn't keep the note of
    // another offer.
    row.find<RichText>("note")->setRuns(offer.note);
    showIf(!offer.note.empty(), *row.find("note"));
    auto* button = row.find<Button>("buy");
    button->setTitle(offer.button);
    button->setEnabled(offer.possible);
    button->onTap(offer.buy);
}
