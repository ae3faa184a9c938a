/*
 * Lists the bar's goods in order of their seq and turns a tap into a purchase view or the offer of
 * a higher limit. The rows are gathered once by the constructor; each accepted shop answer is then
 * kept in shop_, and fill reads the day's purchases from it while it draws. buy notes the goods in
 * wanted_ before it decides, so a refusal that arrives later is still answered for the same goods.
 */
#include "game/views/tavern/bar_page.hpp"

#include "game/base/colors.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/bar_limit.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/tavern_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/tavern.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "platform/tones.hpp"

namespace {

// Of fragments and runes: how many there are, and how many make one.
void showCollected(Node& row, const ItemRow& item) {
    constexpr std::int32_t fragment = 1;
    auto* label = row.find<Label>("Text_cur");
    // Other items have nothing to collect: held stays 0 and the label is emptied, whatever colour
    // it then gets.
    const bool counts = (item.type == pack_type::PRO && item.sp_type == fragment) || item.type == pack_type::RUNE;
    const std::int64_t held = counts ? cache::Pack().getItemAmountByMid(item.type, item.id) : 0;
    showText(row, "Text_cur", counts ? text(held, "/", item.hc_cost_count) : "");
    label->setColor(COLOR_TEXT(held >= item.hc_cost_count ? 9 : 8));
}

}  // namespace

// Only pointers are kept, so the table behind them must stay in place as long as the page lives.
BarPage::BarPage(TableView& list) : list_(list) {
    for (const LuckyShopRow& goods : conf::Lucky().getAllShopItem()) rows_.push_back(&goods);
    std::ranges::sort(rows_, {}, &LuckyShopRow::seq);
}

// Goods the answer doesn't mention count as not bought. With a limit of 5, a reported 7 becomes 5,
// so what is left never drops below 0. The limit must not be negative, since std::clamp needs its
// bounds in order.
std::int32_t BarPage::boughtOf(const LuckyShopRow& goods) const {
    const auto bought = shop_.itemStateList.find(goods.id);
    const std::int32_t most = goods.limitAt(cache::Player().getVip());
    return bought == shop_.itemStateList.end() ? 0 : std::clamp(bought->second, 0, most);
}

void BarPage::setShopData(const LuckyShopReply& shop) {
    const bool answersPurchase = shop.type == LuckyShopAsk::purchase;
    // Leaves before shop_ is overwritten, so the counts of the last good answer stay.
    if (answersPurchase && shop.index <= 0) return offerMore();
    shop_ = shop;
    // The goods are the same after a purchase and just their counts differ, so the list isn't set
    // anew.
    if (answersPurchase) return list_.refreshVisible();
    list_.setList(rows_, [this](Node& row, const auto& one) { fill(row, *one); });
}

void BarPage::fill(Node& row, const LuckyShopRow& goods) {
    const ItemRow* item = conf::Item().getItemConf(goods.itemId);
    if (!item) return;
    // Price and discount belong to the purchase that would come next: after 2 bought, the third.
    const std::int32_t next = boughtOf(goods) + 1, discount = goods.discountOf(next);
    showItem(*row.find("Button_img"), conf::Item().look(goods.itemId, goods.amount));
    row.find("Image_zekou")->setVisible(discount > 0);
    showText(row, "discount", discount ? uiText("LUCKY_DISCOUNT", {discount}) : "");
    showItemName(*row.find<Label>("Text_name"), goods.itemId);
    row.find<Label>("Text_desc")->setText(item->describe);
    row.find<Label>("Text_dec2")->setText(toText(goods.priceOf(next)));
    showCollected(row, *item);
    showLeft(row, goods, goods.limitAt(cache::Player().getVip()) - boughtOf(goods));
    auto* button = row.find<Button>("Button_buy");
    button->setEnabled(cache::Player().getLevel() >= goods.level);
    button->onTap([this, &goods] { buy(goods); });
}

void BarPage::showLeft(Node& row, const LuckyShopRow& goods, std::int32_t left) {
    constexpr float size = 18;
    const bool open = cache::Player().getLevel() >= goods.level;
    row.find<RichText>("left")->setRuns(
        {{.text = uiText(open ? "COLLECT_28" : "COLLECT_29") + " ", .size = size},
         {.text = toText(open ? left : goods.level), .color = open && left > 0 ? tone::good : tone::bad, .size = size},
         {.text = " " + uiText(open ? "COLLECT_26" : "COLLECT_30"), .size = size}});
}

void BarPage::buy(const LuckyShopRow& goods) {
    wanted_ = &goods;
    const std::int32_t bought = boughtOf(goods);
    if (bought >= goods.limitAt(cache::Player().getVip())) return offerMore();
    mgr::ViewMgr().showView(view::BUY_ITEM_TIPS_VIEW, GoodsWanted{&goods, bought});
}

void BarPage::offerMore() {
    // Nothing was tapped yet while wanted_ is null, so there is nothing to offer.
    if (wanted_) offerHigherLimit(*wanted_, uiText("LUCKYVIP_BUY_DECBUY2"));
}
