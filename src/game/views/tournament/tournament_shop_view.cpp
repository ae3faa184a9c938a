// Five shops with the same goods: the better one's place in the last tournament, the less they cost.
#include "game/cache/fortune_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/tips.hpp"
#include "game/conf/tournament_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/tournament.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/exchange_shop_view.hpp"
#include "game/widgets/page_button.hpp"
#include "message/item_kinds.hpp"
#include "message/tournament.hpp"
#include "platform/tones.hpp"

namespace {

// A tab asks for its shop, setData keeps the reply in state_, and layOut makes the offers from it.
// What is shown depends on both shop_, the shop looked at, and the rank in state_, which tells the
// player's own shop.
class Contest_shopView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        addSelfView();
        for (const TournamentShopRow& shop : conf::Contest().getShoplist()) {
            auto* tab = find<Button>(text("shop_", shop.id));
            tab->setTitle(shop.dec);
            tabs_.addButton(tab);
        }
        // The table is tied to offers_ once; layOut later refills that same vector and reloads.
        find<TableView>("offers")->setList(offers_, [](Node& row, const ShopOffer& offer) { showOffer(row, offer); });
        tabs_.setBtnCallBack([this](int shop, bool) {
            // Kept before the request goes out, because setData reads shop_ to choose the sign and
            // the owners for the reply.
            shop_ = shop;
            request(TournamentShopAsk{shop});
            return true;
        });
        hear(&Contest_shopView::setData);
        hear<TournamentBuyReply>([this](const TournamentBuyReply& reply) { buySuccess(reply.shop_index); });
        hear<MoneyChanged>([this](const auto&) { showBadges(); });
        showBadges();
        // shop_ is 0 until a tab is chosen, so the first time shop 1 opens; if this runs again,
        // the chosen shop is kept.
        ask([this] { tabs_.initClick(std::max(1, shop_)); });
    }

private:
    void showBadges() {
        find<Label>("badges")->setText(G_transFormMoney_w(cache::Fortune().getMoneyByType(money::badges)));
    }
    void setData(const TournamentShopReply& reply) {
        state_ = reply;
        // When the time is over the same shop is asked for again, and its reply comes back through
        // here with a new countdown.
        countDown(*find<Label>("time"),
                  {.seconds = reply.refreshTime, .over = [this] { request(TournamentShopAsk{shop_}); }});
        const TournamentShopRow* shop = conf::Contest().getShoplist().find(shop_);
        find<Image>("sign")->setPicture(shop ? text("sign:", shop->src, "?size=54&color=gold") : "");
        // The shops are numbered like the leagues, so the player's own is the one equal to the
        // league of his rank.
        const bool isOwn = shop_ == leagueOf(reply.vqntRank);
        find<Label>("whose")->setText(isOwn ? uiText("CONTEST_OWN_SHOP") : ownersOf(shop_));
        layOut();
    }
    void buySuccess(std::int32_t id) {
        // The purchase is marked in the kept reply and the goods laid out again, without asking
        // for the shop once more.
        state_.shopList[id] = 1;
        layOut();
    }
    void layOut() {
        offers_.clear();
        // Goods that the configuration doesn't know are left out. A count of 0 leaves the button
        // usable; any other shows the goods as bought.
        for (const auto& [id, bought] : state_.shopList)
            if (const TournamentGoodsRow* goods = conf::Contest().getShopItemById(id))
                offers_.push_back({.item = goods->itemid,
                                   .amount = 1,
                                   .costs = {{goods->type, goods->buyprice}},
                                   .need = uiText("CONTEST_TEXT2", {G_transFormMoney_w(goods->oldprice)}),
                                   .button = uiText(bought ? "CONTEST_BOUGHT" : "ATHLET_DESC20"),
                                   .possible = bought == 0,
                                   .buy = [this, id = id] { buy(id); }});
        find<TableView>("offers")->reload(true);
    }
    // Goods of all the shops can be looked at, but only those of the player's own league are asked
    // for; elsewhere a tip names the owners.
    void buy(std::int32_t id) {
        if (shop_ == leagueOf(state_.vqntRank)) request(TournamentBuyAsk{id});
        else G_TipsOfstr(ownersOf(shop_));
    }

    int shop_{};
    TournamentShopReply state_;
    std::vector<ShopOffer> offers_;
    PageButton tabs_;
};

}  // namespace

VIEW(CONTEST_SHOP, Contest_shopView)
