// Runes for points, dearer each time.
#include "game/cache/fortune_cache.hpp"
#include "game/common/format.hpp"
#include "game/conf/shop_conf.hpp"
#include "game/screens/shop.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/exchange_shop_view.hpp"
#include "message/steps.hpp"

namespace {

// Sells goods for points at a price that depends on how many were bought before. The counts live
// in bought_: setData fills it from the server's list and buySuccess corrects one entry. After
// either, showGoods rebuilds offers_, the vector the list is bound to, and reloads. The points
// held are drawn separately, whenever money changes.
ACTIVITY(1021, {view::ACTIVE_INTEGRAL})

class JiFenShop : public ActivityPage {
public:
    void init() override {
        open("JiFenShop");
        tell(uiText("RES_ACTIVE_01", {diamondsPerPoint}));
        find<TableView>("goods")->setList(offers_, showOffer);
        hear(&JiFenShop::setData);
        hear(&JiFenShop::buySuccess);
        hear<MoneyChanged>([this](const auto&) { updateMoney(); });
        ask(PointGoodsAsk{});
        updateMoney();
    }

private:
    void updateMoney() {
        find<Label>("held")->setText(G_transFormMoney_w(cache::Fortune().getMoneyByType(money::points)));
    }
    void setData(const PointGoodsReply& reply) {
        bought_.clear();
        for (const PointGoodsRow& goods : conf::Shop().getIntegralItem()) {
            // The reply carries bare counts in table order, so the size before inserting is the
            // row's position: the third row finds 2 entries and reads itemCountList[2]. This needs
            // distinct ids. Rows beyond the end of the reply count as not bought.
            const std::size_t at = bought_.size();
            bought_[goods.id] = at < reply.itemCountList.size() ? reply.itemCountList[at] : 0;
        }
        showGoods();
    }
    void buySuccess(const PointPurchaseReply& reply) {
        const PointGoodsRow* goods = conf::Shop().getIntegralItem().find(reply.indexId);
        // A purchase of unknown goods, or one answered before the list has come, changes nothing.
        if (!goods || !bought_.contains(goods->id)) return;
        // The reply holds the new total, so it replaces the count instead of being added.
        bought_[goods->id] = reply.count;
        received({{.mId = goods->itemId, .amount = 1}});
        showGoods();
    }
    void showGoods() {
        offers_.clear();
        for (const auto& [id, bought] : bought_) {
            // No test for null is needed: the keys of bought_ come from this same table.
            const PointGoodsRow& goods = *conf::Shop().getIntegralItem().find(id);
            const std::int32_t left = leftOf(std::ssize(goods.price), bought);
            const std::string note = goods.isNoLimit ? uiText("RICH_RANK_DESC29") : toText(left);
            // The price is that of the next purchase: with 2 bought, stepAt is asked for step 3.
            offers_.push_back({.item = goods.itemId,
                               .amount = 1,
                               .costs = {{money::points, stepAt(goods.price, std::min(bought, 1000) + 1)}},
                               .need = uiText("RICH_RANK_DESC19") + note,
                               .button = uiText("BUY"),
                               .possible = true,
                               .buy = [id] { request(PointPurchaseAsk{id}); }});
        }
        find<TableView>("goods")->reload(true);
    }

    std::map<std::int32_t, std::int32_t> bought_;  // by goods
    std::vector<ShopOffer> offers_;
};

}  // namespace

VIEW(ACTIVE_INTEGRAL, JiFenShop)
