// The general goods: what changes every two hours, what is always there, and bargains for VIP levels. Only the debug
// view leads here.
#include "game/cache/player_cache.hpp"
#include "game/cache/shop_cache.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/shop_proxy.hpp"
#include "game/screens/shop.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/exchange_shop_view.hpp"
#include "platform/tones.hpp"

namespace view {
constexpr ViewName GOODS = viewName("GOODS", "shop.GoodsView");
}

namespace {

using namespace goods_property;

UNOPENED(GOODS)

Cost priceOf(const ShopGoods& goods) {
    return {static_cast<std::int32_t>(goods.property(MONEY)), goods.property(PRICE)};
}

std::vector<RichText::Run> note(const std::string& words) { return {{.text = words, .color = tone::soft, .size = 19}}; }

// The chosen tab sets shop_ and asks the server for that shop's goods. When GoodsChanged is heard,
// updateUi turns the cached goods into offers and reloads the table. The same shop_ decides which
// note an offer carries and how a purchase goes on: at once, after a question, or through the
// dialog for amounts.
class GoodsView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        table_ = find<TableView>("offers");
        table_->setList(offers_, [this](Node& row, const auto& one) { showOffer(row, one); });
        tabs_.addTabs(*this, uiTexts("SHOP_GENERAL"));
        tabs_.setBtnCallBack([this](int shop, bool) {
            // The number of the tab is taken as the shop itself, so the order of the tab titles
            // must match the values of GoodsAsk::Shop.
            shop_ = static_cast<GoodsAsk::Shop>(shop);
            find("mystery")->setVisible(shop_ == GoodsAsk::mystery);
            proxy::shop().sendMessage(shop_);
            return true;
        });
        // Reads shop_ when it runs, so it asks for the tab that is open by then and not for the
        // first one.
        askAgain([this] { proxy::shop().sendMessage(shop_); });
        find("change")->onTap([] { proxy::shop().send105003(OtherGoodsAsk::wished); });
        redrawOn<GoodsChanged>();
        // Comes last, so that table, callback and listener are in place before the first tab is
        // chosen.
        tabs_.initClick(GoodsAsk::mystery);
    }

    void updateUi() override {
        offers_.clear();
        for (const ShopGoods& goods : cache::Shop().getTypeShopInfo(shop_)) offers_.push_back(offerOf(goods));
        table_->reload(true);
        // Without a known time no countdown is started. When one runs out, new goods are asked
        // for, and their arrival leads back here.
        if (const auto seconds = cache::Shop().getlastTime())
            countDown(*find<Label>("time"),
                      {.seconds = *seconds, .over = [] { proxy::shop().send105003(OtherGoodsAsk::timeIsUp); }});
    }

private:
    ShopOffer offerOf(const ShopGoods& goods) const {
        // Two things must hold for an offer to be possible: its state is onSale and its amount is
        // not zero. A negative amount passes, as it stands for goods without a count, for which
        // the general shop shows a text instead of a number.
        const std::int64_t state = goods.property(STATE);
        ShopOffer offer{.item = goods.mId,
                        .amount = 1,
                        .costs = {priceOf(goods)},
                        .button = uiText(state == ShopGoods::bought ? "JUST_BUY" : "BUY"),
                        .possible = state == ShopGoods::onSale && goods.amount != 0,
                        .buy = [this, goods] { buy(goods); }};
        // The percentage is what remains of the old price, so the old price is worked out
        // backwards and rounded up: 50 at 30 percent gives (5000 + 29) / 30 = 167. Zero, which
        // would divide by zero, and 100 or more get no note.
        const std::int64_t percent = goods.property(DISCOUNT);
        if (shop_ == GoodsAsk::general)
            offer.note = note(uiText("SHOP_DEC_07") + (goods.amount < 0 ? uiText("SHOP_DEC1") : toText(goods.amount)));
        else if (shop_ == GoodsAsk::vip)
            offer.note = note(text(uiText("SHOP_DEC_05"), conf::Recharge().getOldPrice(goods.index)));
        else if (percent > 0 && percent < 100)
            offer.note = note(text(uiText("SHOP_DEC_05"), (goods.property(PRICE) * 100 + percent - 1) / percent));
        return offer;
    }

    void buy(const ShopGoods& goods) const {
        // Shop, index and item are captured by value, so a purchase confirmed later still names
        // what was tapped, whatever shop_ has become.
        const auto send = [shop = shop_, index = goods.index, mId = goods.mId](std::int32_t count) {
            proxy::shop().buySend({shop, index, mId, count});
        };
        const Cost price = priceOf(goods);
        // Asked for the price of a single one, before any dialog opens; the amount dialog asks
        // again for the whole count.
        if (!G_BuyAnything(price.type, price.amount)) return;
        if (shop_ == GoodsAsk::mystery) return send(1);
        if (shop_ == GoodsAsk::vip)
            return showTips({.richtext = uiText("BUY_LIBAO_VIP", {price.amount}),
                             .sure = [send] { send(1); },
                             .cancels = true,
                             .surestr = uiText("BUY")});
        // A negative amount becomes 0, which the dialog reads as no limit of stock, so that its
        // own ceiling of 99 applies.
        mgr::ViewMgr().showView(
            view::SHOP_BUY,
            GoodsChosen{
                .mId = goods.mId, .prices = {price}, .left = std::max<std::int64_t>(0, goods.amount), .buy = send});
    }

    GoodsAsk::Shop shop_{GoodsAsk::mystery};
    PageButton tabs_;
    TableView* table_{};
    std::vector<ShopOffer> offers_;
};

}  // namespace

VIEW(GOODS, GoodsView)
