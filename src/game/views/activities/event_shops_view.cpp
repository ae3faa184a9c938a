// Market stalls: packs of which there are few, and others that are gone soon.
#include "game/common/spending.hpp"
#include "game/screens/event_shops.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/event_shops.hpp"
#include "message/steps.hpp"

namespace {

// Sells packs with a limited number of purchases, in four activities that share one view. The page
// asks for the packs of its own activity, keeps them in packs_ and builds the rows from there. A
// purchase reply updates the counts in packs_ and redraws, without asking for the list again.
ACTIVITY(1024, {view::ACTIVEXIANGOU})
ACTIVITY(1025, {view::ACTIVEXIANGOU})
ACTIVITY(1026, {view::ACTIVEXIANGOU})
ACTIVITY(1027, {view::ACTIVEXIANGOU})

class ActiveXiangou : public ActivityPage {
public:
    void init() override {
        open("ActiveXiangou");
        hear(&ActiveXiangou::setType);
        hear(&ActiveXiangou::buyGoodsResult);
        // A refused purchase can mean that the list shown is out of date, so it is fetched again.
        hear<Refused<LimitedPurchaseReply>>([this](const auto&) { askForPacks(); });
        ask([this] { askForPacks(); });
    }

private:
    void askForPacks() const { request(LimitedShopAsk{activity()}); }

    void setType(const LimitedShopReply& reply) {
        // The reply names its activity, and one meant for another of the four must not replace
        // these packs.
        if (reply.type != activity()) return;
        packs_ = reply.itemStateList;
        showPacks(reply.remainTime);
    }
    void buyGoodsResult(const LimitedPurchaseReply& reply, const LimitedPurchaseAsk& asked) {
        for (LimitedPack& pack : packs_) {
            const auto sold = std::ranges::find(reply.itemStateList, pack.itemGroupId, &LimitedPack::itemGroupId);
            // Packs that the reply does not mention keep their old count. The request that was
            // answered tells which pack to show as received.
            if (sold != reply.itemStateList.end()) pack.buyCount = sold->buyCount;
            if (pack.itemGroupId == asked.itemGroupId) received(pack.itemList);
        }
        showPacks(reply.remainTime);
    }

    void showPacks(std::int64_t remainTime) {
        lasts(remainTime, [this] { askForPacks(); });
        std::vector<RewardRow> rows;
        for (const LimitedPack& pack : packs_) {
            const std::int32_t left = leftOf(pack.maxBuyCount, pack.buyCount);
            // The former price is worked out from the discount in tenths: a price of 80 at
            // discount 8 gives 80 * 10 / 8 = 100. A discount of 0 gives 0 and avoids the division,
            // and the wider type keeps the product from overflowing.
            rows.push_back({.caption = pack.title,
                            .note = text(uiText("RICH_RANK_DESC19"), left, "/", pack.maxBuyCount),
                            .items = pack.itemList,
                            .state = left > 0 ? RewardRow::ready : RewardRow::taken,
                            .price = pack.price,
                            .before = pack.discount > 0 ? std::int64_t{pack.price} * 10 / pack.discount : 0,
                            .button = uiText(left > 0 ? "BUY" : "JUST_BUY"),
                            .take = [this, id = pack.itemGroupId, price = pack.price] {
                                if (G_BuyAnything(money::diamonds, price)) request(LimitedPurchaseAsk{activity(), id});
                            }});
        }
        showRows(std::move(rows));
    }

    std::vector<LimitedPack> packs_;
};

}  // namespace

VIEW(ACTIVEXIANGOU, ActiveXiangou)
