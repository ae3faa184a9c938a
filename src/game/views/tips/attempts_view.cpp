// Refills attempts. The tavern sells what does it, some of it each day.
#include "game/cache/player_cache.hpp"
#include "game/common/bar_limit.hpp"
#include "game/common/tips.hpp"
#include "game/conf/tavern_conf.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/proxy/tavern_proxy.hpp"
#include "game/screens/tips.hpp"
#include "game/views/tips/refill_view.hpp"
#include "message/tavern.hpp"

namespace {

// Shows nothing until the server has told how often the thing was bought. sendByIndex notes the
// kind and asks, and setData draws from the answer. A purchase or a used item asks again, so the
// numbers on the screen come from a new answer rather than from counting here.
class BuyComView_Fuck : public RefillView {
public:
    void init() override;

private:
    void sendByIndex(const Attempts& kind);
    void askCount();
    void setData(const LuckyCountReply& reply);
    void buy();

    Attempts kind_{};
    std::int32_t buyCount_{};
};

// The same number asks for the count and finds the goods, so both speak of one row. Kinds without
// a case share row 3.
std::int32_t rowOf(Attempts kind) {
    switch (kind) {
        case Attempts::arena: return 4;
        case Attempts::adventure: return 5;
        case Attempts::rebels: return 17;
        default: return 3;
    }
}

}  // namespace

VIEW(BUY_FUNCK_VIEW, BuyComView_Fuck)

void BuyComView_Fuck::init() {
    showtype = view_show_type::TOP;
    takes(&BuyComView_Fuck::sendByIndex);
    hear(&BuyComView_Fuck::setData);
    hear<LuckyShopReply>([this](const LuckyShopReply& shop) {
        // Answers that merely list the goods change no count.
        if (shop.type == LuckyShopAsk::purchase) askCount();
    });
    // Without an answer there is nothing to show, and an unseen screen would cover the page.
    const auto giveUp = [this] {
        // Once the screen is up, a refusal or a lost connection leaves it open.
        if (!widget()) closeSelfView();
    };
    hear<Refused<LuckyCountReply>>([giveUp](const auto&) { giveUp(); });
    hear<ConnectionTrouble>([giveUp](const auto&) { giveUp(); });
    hear<ItemUsed>([this](const ItemUsed&) { askCount(); });
    askAgain([this] { askCount(); });
}

void BuyComView_Fuck::sendByIndex(const Attempts& kind) {
    kind_ = kind;
    askCount();
}

void BuyComView_Fuck::askCount() { proxy::lucky().send_msg(LuckyCountAsk{rowOf(kind_)}); }

void BuyComView_Fuck::setData(const LuckyCountReply& reply) {
    const LuckyShopRow* goods = conf::Lucky().getItemByIndex(rowOf(kind_));
    if (!goods) return closeSelfView();
    constexpr std::int32_t mostADay = 1'000'000;
    // Also keeps the + 1 for the next price from overflowing.
    buyCount_ = std::clamp(reply.buyCount, 0, mostADay);
    const ItemId inBag = heldThing(kind_);
    const bool forSale = !inReview();
    // Nothing to use and nothing to buy: a tip takes the place of the screen.
    if (!inBag && !forSale) {
        closeSelfView();
        return G_TipsOfstr(uiText("NO_ENOUGH_COUT"));
    }
    // What is in the bag goes first, the goods for sale only without it. A limit of 5 with 2
    // bought leaves 3.
    show(kind_, inBag ? inBag : goods->itemId, goods->limitAt(cache::Player().getVip()) - buyCount_);
    find("use")->onTap([this] { use(); });
    find("buy")->onTap([this] { buy(); });
    find("buy")->setVisible(forSale);
    if (inBag) sayUse();
    else sayBuy(goods->priceOf(buyCount_ + 1));
}

void BuyComView_Fuck::buy() {
    // Not checked for null, because the button gets its handler only after setData has found this
    // row.
    const LuckyShopRow& goods = *conf::Lucky().getItemByIndex(rowOf(kind_));
    if (buyCount_ >= goods.limitAt(cache::Player().getVip())) return offerHigherLimit(goods, uiText("CARD_103"));
    proxy::lucky().send_msg(LuckyShopAsk{.type = LuckyShopAsk::purchase, .index = goods.id});
}
