// The shop where war jade is money: its awards are for those who have had a great day.
#include "game/common/got_items.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/screens/city_war.hpp"
#include "game/views/city_war/cities.hpp"
#include "game/widgets/exchange_shop_view.hpp"
#include "message/player.hpp"

namespace {

// Choosing a page asks the server, and a purchase is answered with the same kind of reply. Each
// one replaces state_, from which offersOn() builds the offers together with the rules.
class KingShop : public ExchangeShopView {
public:
    void init() override {
        constexpr std::int32_t keeper = 631400501;
        open({.title = uiText("CITY_SHOP_TITLE"),
              .money = money::warJade,
              .moneyItem = item_id::WAR_JADE,
              .goodsTab = uiText("CITY_SHOP_GOODS"),
              .awardsTab = uiText("CITY_SHOP_AWARDS"),
              .keeper = keeper});
        hear(&KingShop::setData);
    }
    void onCloseHandler() override { refreshCities(); }

private:
    void select(Page page) override { request(CityShopAsk{page == awards ? CityShopAsk::awards : CityShopAsk::goods}); }
    void setData(const CityShopReply& reply) {
        // Must come before refresh(), as offersOn() gives nothing while state_ is empty.
        state_ = reply;
        refresh();
        // The best day decides which awards can be bought, so it is shown on that page alone.
        if (page() == awards) writeHeader(uiText("CITY_BEST_DAY"), toText(reply.historyMaxScore));
        // Items in the reply are what the player has just got; a reply without them opens no
        // window.
        if (!reply.items.empty()) showGotItems({.items = reply.items});
    }

    std::vector<ShopOffer> offersOn(Page page) override {
        std::vector<ShopOffer> offers;
        if (!state_) return offers;
        for (const CityGoodsRow& row : page == awards ? cityWarTables().awards : cityWarTables().goods)
            if (!row.items.empty()) offers.push_back(offerOf(row, page));
        return offers;
    }
    ShopOffer offerOf(const CityGoodsRow& row, Page page) {
        // Goods and awards are counted in separate maps, so the page decides which one is asked.
        const auto& bought = page == awards ? state_->awardStateMap : state_->shopStateMap;
        const auto times = bought.find(row.id);
        // A row that is missing from the map has not been bought yet. With day_count 5 and 2
        // bought, 3 are left.
        const std::int64_t left = std::int64_t{row.day_count} - (times == bought.end() ? 0 : times->second);
        // Reaching max_score exactly is enough. Until then the need is shown and the offer cannot
        // be bought, even with purchases left.
        const bool isReached = state_->historyMaxScore >= row.max_score;
        ShopOffer offer{.item = row.items.front().mId,
                        .amount = row.items.front().amount,
                        .costs = {{money::warJade, row.cost_ly}},
                        .note = timesLeft(uiTexts("RES_TEAM_143"), left),
                        .need = isReached ? "" : uiText("CITY_SHOP_NEED", {row.max_score}) + "  ",
                        .button = uiText("RES_TEAM_33"),
                        .possible = isReached && left > 0};
        const std::int32_t type = page == awards ? CityShopAsk::buyAward : CityShopAsk::buyGoods;
        // The id is copied out of the row, and the amount is supplied by whichever way of buying
        // is taken below.
        const auto buy = [type, id = row.id](std::int32_t amount) { request(CityShopAsk{type, id, amount}); };
        // Copies the offer while its buy is still empty, so the handler does not contain itself.
        offer.buy = [this, offer, buy, left, price = row.cost_ly, isSingle = row.day_count == 1] {
            // More than one a day leads to a question for the amount, bounded by what is left. A
            // single one is bought at once if the price can be paid.
            if (!isSingle) askAmount(offer, price, left, uiText("RES_TEAM_33"), uiText("CITY_SHOP_COST"), buy);
            else if (canPay(price)) buy(1);
        };
        return offer;
    }

    // Empty until the first reply, which is how offersOn() tells that nothing is known yet.
    std::optional<CityShopReply> state_;
};

VIEW(KING_SHOP, KingShop)

}  // namespace
