// The shop where honour is money.
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/gear_checks.hpp"
#include "game/common/shop_doors.hpp"
#include "game/conf/item_conf.hpp"
#include "game/proxy/world_boss_proxy.hpp"
#include "game/screens/world_boss.hpp"
#include "game/widgets/exchange_shop_view.hpp"
#include "message/item_kinds.hpp"
#include "message/player.hpp"
#include "message/rules/world_boss.hpp"
#include "message/steps.hpp"

namespace {

// Fills the general exchange shop with goods priced in honour. Both the opening reply and the
// reply to a purchase end in show(), which replaces bought_ and refreshes; offersOn() then builds
// the offers anew, so the remaining counts follow from the latest reply.
class BossShopView : public ExchangeShopView {
public:
    void init() override {
        open({.title = uiText("HONOUR_SHOP"),
              .money = money::honour,
              .moneyItem = item_id::HONOUR,
              .goodsTab = uiText("RES_TEAM_120")});
        find("tab_awards")->setVisible(false);
        takes(&BossShopView::show<HonourShopReply>);
        hear(&BossShopView::show<HonourBuyReply>);
        askAgain([] { request(HonourShopAsk{}); });
    }

private:
    // There is one page of goods, and offersOn() ignores its argument too, so nothing has to
    // change here.
    void select(Page) override {}
    template <class Reply>
    void show(const Reply& reply) {
        bought_ = reply.bought;
        refresh();
    }
    std::vector<ShopOffer> offersOn(Page) override {
        std::vector<ShopOffer> offers;
        for (const HonourGoods& thing : honourGoods()) offers.push_back(offerOf(thing));
        // false sorts before true, so offers with a filled `need` come first. The sort is stable:
        // within both groups the order of honourGoods() remains.
        std::ranges::stable_sort(offers, {}, [](const ShopOffer& offer) { return offer.need.empty(); });
        return offers;
    }
    // Somebody who plays would be stronger with what it makes.
    static bool isWanted(ItemId thing) {
        const ItemRow* row = conf::Item().getItemConf(thing);
        // Things without a row or with an hc_id of 0 make nothing and are never marked as wanted.
        return row && row->hc_id && G_CanInvoke(row->hc_id);
    }
    ShopOffer offerOf(const HonourGoods& thing) {
        const auto bought = bought_.find(thing.id);
        // A thing missing from bought_ has not been bought yet and counts as 0.
        const std::int32_t left = leftOf(thing.limit, bought == bought_.end() ? 0 : bought->second);
        const bool grown = cache::Player().getLevel() >= thing.level;
        // Below the required level the note names that level instead of the times left, and the
        // offer is not possible however many are left.
        ShopOffer offer{
            .item = thing.item,
            .amount = thing.amount,
            .costs = {{money::honour, thing.price}},
            .note = grown ? timesLeft(uiTexts("RES_TEAM_143"), left) : timesLeft(uiTexts("RES_TEAM_142"), thing.level),
            .need = isWanted(thing.item) ? uiText("HONOUR_WANTED") + "  " : "",
            .button = uiText("RES_TEAM_33"),
            .possible = grown && left > 0};
        // The lambda takes its copy of `offer` before `buy` is assigned, so the copy holds an
        // empty `buy` and does not contain itself. `thing` is held by reference and read at the
        // tap, so the goods must outlive the offers. The inner lambda copies the id and needs
        // neither.
        offer.buy = [this, offer, &thing, left] {
            askAmount(offer, thing.price, left, uiText("ATHLET_DESC20"), uiText("HONOUR_COST"),
                      [id = thing.id](std::int32_t times) { request(HonourBuyAsk{.index = id, .amount = times}); });
        };
        return offer;
    }

    std::map<std::int32_t, std::int32_t> bought_;
};

}  // namespace

VIEW(BOSS_SHOP, BossShopView)
ENTRANCE(BOSS_SHOP, {.admits = isAdmitted<ShopDoor::honour>, .ask = [](int) { request(HonourShopAsk{.opens = true}); }})
