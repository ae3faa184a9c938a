// The arena's shop.
#include <numeric>

#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/shop_doors.hpp"
#include "game/common/tips.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/proxy/arena_proxy.hpp"
#include "game/screens/arena.hpp"
#include "game/widgets/exchange_shop_view.hpp"
#include "message/arena.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/arena.hpp"

namespace {

// Something that is missing from the map has not been bought yet.
std::int32_t boughtOf(const TimesBought& bought, std::int32_t which) {
    const auto found = bought.find(which);
    return found == bought.end() ? 0 : found->second;
}

// Sells goods for badges on one page and awards for a reached rank on the other. The replies bring
// how often each thing has been bought; takeGoods() and takeAwards() store these counts and redraw
// their page if it is in front, and offersOn() joins them with the tables of the rules. Buying
// only sends a request: the counts change when its reply arrives.
class AthleticsShop : public ExchangeShopView {
public:
    void init() override {
        open({uiText("ATHLET_DESC5"), money::badges, item_id::BADGES, uiText("RES_TEAM_120"), uiText("RES_TEAM_125"),
              property_index::ATHLETICS_SHOP_RP, 631500801});
        openStall<ArenaStall>(arenaRestocking());
        hear<ArenaGoodsReply>([this](const ArenaGoodsReply& reply) {
            ranking_ = reply.ranking;
            takeGoods(reply.shopStateMap);
        });
        hear<ArenaExchangeReply>([this](const ArenaExchangeReply& reply) {
            G_TipsOfstr(uiText("RES_TEAM_58"));
            takeGoods(reply.shopStateMap);
        });
        hear<ArenaAwardsReply>([this](const ArenaAwardsReply& reply) {
            // Set before takeAwards(), which needs the ranking for the mark and for the header.
            ranking_ = reply.ranking;
            takeAwards(reply.itemStateMap);
        });
        hear<ArenaAwardReply>([this](const ArenaAwardReply& reply) {
            G_TipsOfstr(uiText("RES_TEAM_58"));
            takeAwards(reply.itemStateMap);
        });
    }

private:
    // Each page asks until it has been answered; then the purchases keep it up to date.
    void select(Page page) override {
        if (page == awards) mgr::Guide().completeGuide("athleticsshop_pagebtn_2");
        if (page == goods && !goods_) proxy::Arena().send_114006();
        // Asked for on the goods page as well, since the answer also decides through markAwards()
        // whether the awards are marked.
        if (!awards_) proxy::Arena().send_105011();
        writeStanding();
    }
    void forget() override {
        // An empty optional means that no answer has come, so the next select() asks again.
        goods_.reset();
        awards_.reset();
    }
    void writeStanding() {
        if (page() == awards && ranking_) writeHeader(uiText("RES_TEAM_53"), toText(*ranking_));
    }
    void takeGoods(const TimesBought& bought) {
        goods_ = bought;
        if (page() == goods) refresh();
    }
    void takeAwards(const TimesBought& bought) {
        awards_ = bought;
        // One award that is both within reach and not yet used up is enough for the mark. It is
        // updated whichever page is in front.
        markAwards(std::ranges::any_of(
            arenaAwards(), [&](const ArenaAward& award) { return isReachable(award) && leftOf(award) > 0; }));
        writeStanding();
        if (page() == awards) refresh();
    }

    std::vector<ShopOffer> offersOn(Page page) override { return page == goods ? goodsOffers() : awardOffers(); }

    // --- goods ---

    std::vector<ShopOffer> goodsOffers() {
        std::vector<ShopOffer> offers;
        // The place in the table is also the key of the purchase counts and the index sent when
        // buying, so reordering the offers must not change it.
        for (std::size_t place = 0; place < arenaGoods().size(); ++place)
            offers.push_back(offerOf(arenaGoods()[place], static_cast<std::int32_t>(place)));
        return offers;
    }
    ShopOffer offerOf(const ArenaGoods& row, std::int32_t index) {
        // Until the first answer nothing counts as bought. With a limit of 5 and 2 bought, 3 are
        // left.
        const std::int32_t left = row.limit - boughtOf(goods_.value_or(TimesBought()), index);
        const bool grown = cache::Player().getLevel() >= row.level;
        ShopOffer offer{.item = row.item,
                        .amount = row.amount,
                        .costs = {{money::badges, row.price}},
                        .button = uiText("RES_TEAM_33"),
                        .possible = grown && left > 0};
        // The level that is missing takes precedence over the number left; goods without a real
        // limit get no note at all.
        if (!grown) offer.note = timesLeft(uiTexts("RES_TEAM_142"), row.level);
        else if (row.limit < endless) offer.note = timesLeft(uiTexts("RES_TEAM_143"), left);
        // The offer is copied while its own buy is still empty, so the stored function does not
        // contain itself. Price, limit and number left are fixed at this moment, and a reply
        // replaces them by building new offers.
        offer.buy = [this, offer, price = row.price, limit = row.limit, left, index] {
            const auto buy = [index](std::int32_t times) {
                proxy::Arena().send_114007({.index = index, .amount = times});
            };
            // Where just one can be bought there is no amount to ask for.
            if (limit > 1) askAmount(offer, price, left, uiText("ATHLET_DESC20"), uiText("ATHLET_DESC21"), buy);
            else buy(1);
        };
        return offer;
    }

    // --- awards ---

    bool isReachable(const ArenaAward& award) const { return ranking_ && *ranking_ <= award.rank; }
    // Awards are counted under their rank, unlike the goods, which are counted under their place
    // in the table.
    std::int32_t leftOf(const ArenaAward& award) const {
        return award.limit - boughtOf(awards_.value_or(TimesBought()), award.rank);
    }
    // What can still be bought comes first, and of that what the player has reached, the easiest first.
    std::vector<ShopOffer> awardOffers() {
        std::vector<std::int32_t> order(arenaAwards().size());
        std::iota(order.begin(), order.end(), 0);
        // The smaller tuple comes first: more purchases left, then reached before unreached, as
        // false sorts before true, then the larger rank number. With ranking 40 and one purchase
        // left of each, the awards for the ranks 100, 50 and 10 stand in just this order.
        // Unreached ones with equally many left keep the order of the table, because the sort is
        // stable.
        std::ranges::stable_sort(order, {}, [this](std::int32_t index) {
            const ArenaAward& award = arenaAwards()[static_cast<std::size_t>(index)];
            return std::tuple(-leftOf(award), !isReachable(award), isReachable(award) ? -award.rank : 0);
        });
        std::vector<ShopOffer> offers;
        // The index is still that of the table, not the sorted place, since it is what the
        // purchase sends.
        for (const std::int32_t index : order)
            offers.push_back(offerOf(arenaAwards()[static_cast<std::size_t>(index)], index));
        return offers;
    }
    ShopOffer offerOf(const ArenaAward& award, std::int32_t index) {
        const std::int32_t left = leftOf(award);
        return {.item = award.item,
                .amount = award.amount,
                .costs = award.costs,
                .note = timesLeft(uiTexts("RES_TEAM_32"), left),
                .need = text(uiText("RES_TEAM_52"), award.rank, "  "),
                .button = uiText(left > 0 ? "RES_TEAM_33" : "RES_TEAM_55"),
                .possible = left > 0 && isReachable(award),
                .buy = [this, &award, index] {
                    // Whether the player can pay is tested at the tap and not when the offer is
                    // built, so the current balance counts; the button can be enabled although the
                    // money is short.
                    if (canPayAll(award.costs)) proxy::Arena().send_105012(index);
                }};
    }
    bool canPayAll(const std::vector<Cost>& costs) {
        // Stops at the first cost that cannot be met, so at most one shortage of diamonds leads to
        // the question about recharging.
        for (const Cost& cost : costs) {
            if (cost.type == money::badges && !canPay(cost.amount)) return false;
            if (cost.type == money::diamonds && cache::Fortune().getMoneyByType(cost.type) < cost.amount)
                return askRecharge(uiText("CLIMB_DESC63")), false;
        }
        return true;
    }

    std::optional<std::int32_t> ranking_;
    std::optional<TimesBought> goods_, awards_;
};

}  // namespace

VIEW(ALTHLETICS_SHOP, AthleticsShop)
ENTRANCE(ALTHLETICS_SHOP, {.admits = isAdmitted<ShopDoor::arena>, .isOver = true})
