// The tower's shop.
#include <numeric>

#include "game/cache/player_cache.hpp"
#include "game/cache/tower_cache.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/tower_proxy.hpp"
#include "game/views/shop/exchange_shop_view.hpp"
#include "game/widgets/countdown.hpp"
#include "message/item_kinds.hpp"
#include "message/player.hpp"
#include "message/property_index.hpp"

namespace {

using TimesBought = std::map<std::int32_t, std::int32_t>;

constexpr std::int32_t endless = 99999;  // a limit that nobody needs to read
constexpr const char* star = "theme:star?size=22";

// Fills the shared exchange shop with three pages: goods, star awards and a stall. Choosing a page
// sends its requests; each reply is stored in a member, and the page is redrawn only if it is the
// one being looked at. The base then gets its offers from offersOn, which builds them afresh from
// the configuration and the stored replies. A purchase changes nothing here by itself: its reply
// brings the new counts and takes the same path. Goods and awards share mostStars_, which decides
// what the player has earned.
class TowerShopView : public ExchangeShopView {
public:
    void init() override {
        const bool developing = mgr::ViewMgr().get(view::DEBUG);  // nobody else has seen the stall yet
        open({uiText("CLIMB_SHOP"), money::blackStones, item_id::BLACK_STONES, uiText("RES_TEAM_123"),
              uiText("RES_TEAM_125"), property_index::TOWER_SHOP_RP, developing ? uiText("CLIMB_STALL_TAB") : ""});
        hear<TowerGoodsReply>([this](const TowerGoodsReply& reply) {
            // The record has to be stored before takeGoods, whose redraw compares it with the star
            // limits.
            mostStars_ = reply.historyMaxStar;
            takeGoods(reply.shopStateMap);
        });
        hear<TowerExchangeReply>([this](const TowerExchangeReply& reply) {
            G_TipsOfstr(uiText("RES_TEAM_58"));
            takeGoods(reply.shopStateMap);
        });
        hear<TowerAwardsReply>([this](const TowerAwardsReply& reply) {
            mostStars_ = reply.historyMaxStar;
            takeAwards(reply.itemStateList);
        });
        hear<TowerAwardReply>([this](const TowerAwardReply& reply) { takeAwards(reply.itemStateList); });
        hear<TowerStallReply>([this](const TowerStallReply& reply) { takeStall(reply.stall); });
        hear<TowerStallRefreshReply>([this](const TowerStallRefreshReply& reply) { takeStall(reply.stall); });
        hear<TowerStallBuyReply>([this](const TowerStallBuyReply& reply) {
            G_TipsOfstr(uiText("RES_TEAM_58"));
            // Only the goods are replaced. The refresh counts stay valid and a running countdown
            // goes on undisturbed.
            stall_.itemList = reply.itemList;
            if (page() == stall) refresh();
        });
        find("Button_refresh")->onTap([this] { refreshStall(); });
    }

private:
    void select(Page page) override {
        if (page == stall) return proxy::Tower().request(TowerStallAsk{});
        if (page == awards) mgr::Guide().completeGuide("tower_award6");
        else proxy::Tower().request(TowerGoodsAsk{});
        // Reached from the goods page too, because the mark on the awards depends on this reply
        // even while that page is not open.
        proxy::Tower().request(TowerAwardsAsk{});
        // Writes the record known so far; the replies write it again when they arrive.
        writeStanding();
    }
    void writeStanding() {
        if (page() != stall) writeHeader(uiText("RES_TEAM_28"), toText(mostStars_), star);
    }
    void takeGoods(const TimesBought& bought) {
        goods_ = bought;
        writeStanding();
        if (page() == goods) refresh();
    }
    void takeAwards(const Joined& bought) {
        // Awards that the reply does not mention count as not yet taken, so old entries must go
        // first.
        awards_.clear();
        for (const std::string& entry : bought)
            if (const auto numbers = numbersIn(entry); numbers.size() > 1) awards_[numbers[0]] = numbers[1];
        bool reachable = false;
        for (std::int32_t index = 0; index < std::ssize(towerAwards()); ++index)
            reachable |= towerAwards()[static_cast<std::size_t>(index)].star <= mostStars_ && awardsLeft(index) > 0;
        // The mark is set when at least one award has its stars reached and is not used up.
        markAwards(reachable);
        writeStanding();
        if (page() == awards) refresh();
    }

    std::vector<ShopOffer> offersOn(Page page) override {
        return page == goods ? goodsOffers() : page == awards ? awardOffers() : stallOffers();
    }

    // One star is no condition worth reading.
    static std::string needOf(std::int32_t stars) { return stars > 1 ? text(uiText("RES_TEAM_34"), stars, " ") : ""; }

    std::vector<ShopOffer> goodsOffers() {
        std::vector<ShopOffer> offers;
        for (const TowerGoodsRow& row : getTowerEquipConf()) {
            // An id that was never bought is entered with 0 by the map. A limit of 5 with 2 bought
            // leaves 3.
            const std::int32_t left = row.count - goods_[row.id];
            ShopOffer offer{.item = row.itemId,
                            .amount = row.amount,
                            .costs = {{money::blackStones, row.price}},
                            .need = needOf(row.star_limit),
                            .needPicture = star,
                            .button = uiText(left > 0 ? "RES_TEAM_33" : "RES_TEAM_55"),
                            .possible = left > 0 && mostStars_ >= row.star_limit};
            // The number left is shown only where the purchase is barred and the limit is a real
            // one. White means that some are left but stars are lacking, red that they are used
            // up.
            if (!offer.possible && row.count < endless)
                offer.note = {{.text = uiText("RES_TEAM_122", {left}),
                               .color = left > 0 ? Color{255, 255, 255} : Color{255, 0, 0},
                               .size = 18}};
            // The offer is copied before its buy handler is assigned, so the copy handed to
            // askAmount has none. The row is held by reference and must outlive the offer.
            offer.buy = [this, offer, &row, left] {
                const auto buy = [id = row.id](std::int32_t times) {
                    proxy::Tower().request(TowerExchangeAsk{id, times});
                };
                // Where the limit is one there is no amount to ask for, and the single piece is
                // requested at once.
                if (row.count > 1) askAmount(offer, row.price, left, uiText("SHOP_DEC_35"), uiText("SHOP_DEC_36"), buy);
                else buy(1);
            };
            offers.push_back(offer);
        }
        return offers;
    }

    // The limit is the same for all awards. The lookup may insert a 0 into awards_, which is why
    // the method is not const.
    std::int32_t awardsLeft(std::int32_t index) {
        return static_cast<std::int32_t>(getMsgById(tower_setting::awardLimit).integer()) - awards_[index];
    }
    std::vector<ShopOffer> awardOffers() {
        std::vector<std::int32_t> order(towerAwards().size());
        std::iota(order.begin(), order.end(), 0);
        // Indexes are sorted and not the awards, since the request has to name the place in the
        // table. With 0, 1 and 1 left the order becomes 1, 2, 0: used up awards sink, and equal
        // ones keep their order.
        std::ranges::stable_sort(order, std::greater(), [this](std::int32_t index) { return awardsLeft(index); });
        std::vector<ShopOffer> offers;
        for (const std::int32_t index : order) {
            const TowerAward& award = towerAwards()[static_cast<std::size_t>(index)];
            const std::int32_t left = awardsLeft(index);
            offers.push_back({.item = award.item,
                              .amount = award.amount,
                              .costs = {{money::blackStones, award.price}},
                              .note = timesLeft(uiTexts("RES_TEAM_32"), left),
                              .need = needOf(award.star),
                              .needPicture = star,
                              .button = uiText(left > 0 ? "RES_TEAM_33" : "RES_TEAM_55"),
                              .possible = left > 0 && mostStars_ >= award.star,
                              .buy = [this, &award, index] {
                                  if (canPay(award.price)) proxy::Tower().request(TowerAwardAsk{index});
                              }});
        }
        return offers;
    }

    // --- the stall ---

    std::int64_t freeRefreshes() const {
        return getMsgById(tower_setting::stallFreeRefreshes).integer() - stall_.refreshCount;
    }
    std::int64_t paidRefreshes() const {
        return towerStallRefreshes(cache::Player().getVip()) - stall_.moneyRefreshCount;
    }
    void takeStall(const StallState& state) {
        stall_ = state;
        find<Label>("paid")->setText(uiText("CLIMB_STALL_PAID", {paidRefreshes()}));
        auto* free = find<Label>("free");
        const std::string left = uiText("CLIMB_STALL_FREE", {freeRefreshes()});
        // A countdown still running would write its old text over the new one, so it is stopped
        // before the label is set.
        stopCountDown(*free);
        free->setText(left);
        if (state.remainTime > 0)
            countDown(
                *free,
                {.seconds = state.remainTime,
                 .over = [] { proxy::Tower().request(TowerStallAsk{}); },
                 .write = [left](std::int64_t seconds) { return text(left, " ", formatNumberToTimeString(seconds)); }});
        if (page() == stall) refresh();
    }
    // Free refreshes are used up before paid ones are offered. The price is read once, so the sum
    // in the question is also the sum that is charged.
    void refreshStall() {
        if (freeRefreshes() > 0) return proxy::Tower().request(TowerStallRefreshAsk{TowerStallRefreshAsk::free});
        if (paidRefreshes() <= 0) return G_TipsOfstr(uiText("CLIMB_STALL_NONE"));
        const std::int64_t price = getMsgById(tower_setting::stallRefreshPrice).integer();
        showTips({.richtext = uiText("CLIMB_STALL_ASK", {price}),
                  .sure =
                      [price] {
                          if (G_BuyAnything(money::diamonds, price))
                              proxy::Tower().request(TowerStallRefreshAsk{TowerStallRefreshAsk::diamonds});
                      },
                  .cancels = true});
    }
    std::vector<ShopOffer> stallOffers() {
        std::vector<ShopOffer> offers;
        for (const StallGoods& one : stall_.itemList) {
            // A discount price of 0 means that there is no discount. With a price of 100 and a
            // discount price of 80 the offer costs 80 and names the 100 as the former price.
            const std::int64_t price = one.discountPrice ? one.discountPrice : one.price;
            const bool left = one.leftBuyCount > 0;
            offers.push_back({.item = one.mid,
                              .amount = one.itemAmount,
                              .costs = {{money::blackStones, price}},
                              .need = one.discountPrice ? text(uiText("CLIMB_BEFORE"), " ", one.price) : "",
                              .button = uiText(left ? "RES_TEAM_33" : "RES_TEAM_55"),
                              .possible = left,
                              .buy = [this, price, index = static_cast<std::int32_t>(offers.size())] {
                                  if (canPay(price)) proxy::Tower().request(TowerStallBuyAsk{index});
                              }});
        }
        return offers;
    }

    StallState stall_;
    std::int32_t mostStars_{};
    // goods_ is keyed by the id of the row, awards_ by the position in towerAwards().
    TimesBought goods_, awards_;
};

}  // namespace

VIEW(TOWER_SHOP, TowerShopView)
