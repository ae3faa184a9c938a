// The soul shop: a few cards and pieces of cards for souls, and others for whoever asks. Its second page is for VIP
// levels.
#include "game/base/colors.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/item_details.hpp"
#include "game/common/name_color.hpp"
#include "game/common/navigation.hpp"
#include "game/common/shop_doors.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/shop_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/shop_proxy.hpp"
#include "game/screens/shop.hpp"
#include "game/widgets/exchange_shop_view.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/refreshes.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/constants.hpp"
#include "platform/tones.hpp"

namespace {

// Sells goods on two tabs and trades with the server through proxy::shop(). Choosing a tab records
// it in page_ and asks for its goods; the reply for that page then fills the refresh counts, the
// goods and the refresh panel. Buying and refreshing send asks of the same page and leave the
// goods alone, so these change when a reply comes. page_ has to be set before send() is used,
// since it picks the message.
class ShenhunShopView : public BaseView {
public:
    void init() override;

private:
    bool choose(int page);
    void send(std::int32_t type, std::int32_t goods = 0) const;
    template <int page>
    void serveDispatchMsg(const SoulShopReply<page>& reply);

    void showMoney();
    void showGoods(const Joined& goods);
    void fill(Node& cell, const SoulGoodsRow& goods, bool bought);
    void buy(const SoulGoodsRow& goods);
    void showRefreshPanel(std::int64_t untilFree);
    void refresh();

    int page_{};
    Refreshes refreshes_;
    PageButton tabs_;
};

// The values double as tab numbers, given to initClick() and compared in choose(), and as the
// template argument that tells the messages of the two pages apart.
enum Page { everybody = 1, vip };
using Ask = SoulShopAsk<everybody>;

}  // namespace

VIEW(SHOP_SHENHUN, ShenhunShopView)
ENTRANCE(SHOP_SHENHUN, {.admits = isAdmitted<ShopDoor::souls>, .isOver = true})

void ShenhunShopView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    for (const auto& [name, title] : {std::pair("tab_1", "SHEN_HUN_SHOP"), {"tab_2", "COPY_70"}}) {
        auto* tab = find<Button>(name);
        tab->setTitle(uiText(title));
        tabs_.addButton(tab);
    }
    // Only hidden, not left out of tabs_, so the page numbers stay the same.
    find("tab_2")->setVisible(!inReview());
    find("more")->onTap([] { G_openItem(item_id::SOULS); });
    find("change")->onTap([this] { refresh(); });
    hear<MoneyChanged>([this](const auto&) { showMoney(); });
    // The replies of the two pages are different types, so each needs a listener of its own.
    hear(&ShenhunShopView::serveDispatchMsg<everybody>);
    hear(&ShenhunShopView::serveDispatchMsg<vip>);
    showMoney();
    // Set before initClick(), so that the first choice can reach choose() and give page_ its
    // value, which is 0 until then.
    tabs_.setBtnCallBack([this](int page, bool) { return choose(page); });
    tabs_.initClick(everybody);
    // page_ is read when this runs, so the page asked for is the one open at that time.
    askAgain([this] { send(Ask::show); });
}

// Answers whether the tab may open. page_ changes only on success, so a refused VIP tab leaves
// asks and replies on the page that was open. If level 5 is needed, VIP 4 gets the tip and VIP 5
// passes.
bool ShenhunShopView::choose(int page) {
    if (const std::int64_t needed = soulShopVip(); page == vip && cache::Player().getVip() < needed) {
        showTips({.richtext = uiText("COPY_72", {needed}),
                  .sure = [] { G_GoReCharge(); },
                  .cancels = true,
                  .surestr = uiText("ACHIEVEME_GOTO")});
        return false;
    }
    page_ = page;
    send(Ask::show);
    return true;
}

// The page is part of the message type, so the value of page_ is turned into one of two types
// here. Anything but vip goes out as the ask for everybody. Note that the message takes the goods
// before the type, the reverse of the parameters.
void ShenhunShopView::send(std::int32_t type, std::int32_t goods) const {
    if (page_ == vip) proxy::shop().send_msg(SoulShopAsk<vip>{goods, type});
    else proxy::shop().send_msg(SoulShopAsk<everybody>{goods, type});
}

template <int page>
void ShenhunShopView::serveDispatchMsg(const SoulShopReply<page>& reply) {
    // A reply may come after the player has turned to the other tab; without this check its goods
    // would be drawn on the wrong page.
    if (page != page_) return;
    // Goes before showRefreshPanel(), which reads the price and the paid refreshes left from here.
    refreshes_ = {soulRestocking(), reply.freeRefreshCount, reply.manualRefreshCount};
    showGoods(reply.itemStateList);
    showRefreshPanel(reply.remainTime);
}

void ShenhunShopView::showMoney() {
    const FortuneCache& money = cache::Fortune();
    find<Label>("diamonds")->setText(G_transFormMoney_w(money.getMoneyByType(money::diamonds)));
    find<Label>("souls")->setText(G_transFormMoney_w(money.getMoneyByType(money::souls)));
    rearrangeAround(*find("souls"));
}

// --- goods, four in a row ---

void ShenhunShopView::showGoods(const Joined& goods) {
    constexpr std::size_t inRow = 4;
    // The ids are looked up in the table of the open page, which is the page of the reply thanks
    // to the check in serveDispatchMsg().
    const Table<SoulGoodsRow>& table = page_ == vip ? conf::Shop().getvipShShop() : conf::Shop().getShShop();
    auto* list = find<ListView>("goods");
    list->clear();
    std::size_t shown = 0;
    Node* row = nullptr;
    for (const std::string& entry : goods) {
        const std::vector<std::int32_t> numbers = numbersIn(entry);
        // An entry needs two numbers, the goods and whether they are bought (1). Shorter entries
        // and ids that the table lacks are passed over.
        const SoulGoodsRow* one = numbers.size() > 1 ? table.find(numbers[0]) : nullptr;
        if (!one) continue;
        // Counts only goods that are kept, so passed-over entries leave no gap. A row begins at 0,
        // 4, 8: six goods make a row of four and one of two. The first good always makes a row, so
        // row is not null below.
        if (shown++ % inRow == 0) row = addCopy(*find("row"), *list);
        fill(*addCopy(*find("cell"), *row), *one, numbers[1] == 1);
    }
}

void ShenhunShopView::fill(Node& cell, const SoulGoodsRow& goods, bool bought) {
    const ItemRow* item = conf::Item().getItemConf(goods.mid);
    if (!item) return;
    auto* name = cell.find<Label>("name");
    name->setText(item->name);
    name->setColor(nameColor(item->color));
    showItem(*cell.find("picture"), conf::Item().look(goods.mid, goods.amount));
    cell.find<RichText>("collected")->setRuns(collectedPieces(*item));
    cell.find<Image>("money")->setPicture(text("money:", goods.money_type, "?size=24"));
    auto* price = cell.find<Label>("price");
    price->setText(G_transFormMoney_w(goods.price()));
    // Needs no way back to the usual colour, because showGoods() clears the list and fills new
    // copies.
    if (bought) price->setColor(COLOR_TEXT(3));
    rearrangeAround(*price);
    auto* button = cell.find<Button>("buy");
    button->setEnabled(!bought);
    // The reference leads into the configuration table, not into the reply, so it does not end
    // with the reply.
    button->onTap([this, &goods] { buy(goods); });
}

// Goods for diamonds are sent once the player agrees in the tip. For other money the balance
// decides at once, and an equal one is enough: 300 held buys at 300, while 299 opens the souls
// item.
void ShenhunShopView::buy(const SoulGoodsRow& goods) {
    // The tip may be answered later, so the id is copied and the call, which reaches into this
    // view, is wrapped in whileOpen().
    const auto send = whileOpen([this, id = goods.id] { this->send(Ask::purchase, id); });
    if (goods.money_type == money::diamonds) {
        showTips({.pieces = {{uiText("RES_TEAM_137"), tone::white},
                             {.img = "money:2?size=30"},
                             {text(goods.price(), " ", uiText("RES_TEAM_138"), "\n"), tone::white},
                             {text(conf::Item().getName(goods.mid), "x", goods.amount),
                              nameColor(conf::Item().getItemQuality(goods.mid))}},
                  .sure = send,
                  .cancels = true});
    } else if (cache::Fortune().getMoneyByType(goods.money_type) < goods.price()) {
        G_openItem(item_id::SOULS);
    } else {
        send();
    }
}

// --- other goods ---

void ShenhunShopView::showRefreshPanel(std::int64_t untilFree) {
    const auto write = [this](std::string_view name, const std::string& words) {
        auto* label = find<Label>(name);
        label->setText(words);
        rearrangeAround(*label);
    };
    const auto ticket = static_cast<ItemId>(shopValue("item_id_refresh").integer());
    // The callback asks for the page again, so a new free refresh is counted by the server and not
    // here.
    refreshes_.showFree(*find<Label>("free"), "", untilFree, [this] { send(Ask::show); });
    rearrangeAround(*find("free"));
    write("cost", toText(refreshes_.rules.price));
    write("paid", toText(refreshes_.paidLeft()));
    write("tickets", toText(cache::Pack().getItemAmountByMid(pack_type::PRO, ticket)));
    find<Button>("change")->setEnabled(true);
}

void ShenhunShopView::refresh() {
    if (!refreshes_.anyLeft()) return;
    const auto ticket = static_cast<ItemId>(shopValue("item_id_refresh").integer());
    // Souls pay only when no free refresh and no ticket is left. With neither, a price of 20 and
    // 15 souls, the souls item opens and nothing is sent; with one ticket the 15 souls do not
    // matter.
    const bool paysSouls = refreshes_.freeLeft() == 0 && cache::Pack().getItemAmountByMid(pack_type::PRO, ticket) == 0;
    if (paysSouls && cache::Fortune().getMoneyByType(money::souls) < refreshes_.rules.price)
        return G_openItem(item_id::SOULS);
    send(Ask::refresh);
}
