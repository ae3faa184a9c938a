// The tower's shop.
#include <numeric>

#include "game/cache/tower_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/shop_doors.hpp"
#include "game/common/tips.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/proxy/tower_proxy.hpp"
#include "game/screens/tower.hpp"
#include "game/widgets/exchange_shop_view.hpp"
#include "message/item_kinds.hpp"
#include "message/player.hpp"
#include "message/tower.hpp"
#include "platform/tones.hpp"

namespace {

using TimesBought = std::map<std::int32_t, std::int32_t>;

constexpr const char* star = "theme:star?size=22";

class TowerShopView : public ExchangeShopView {
public:
    void init() override {
        open({uiText("CLIMB_SHOP"), money::blackStones, item_id::BLACK_STONES, uiText("RES_TEAM_123"),
              uiText("RES_TEAM_125"), property_index::TOWER_SHOP_RP, 631100201});
        openStall<TowerStall>(towerRestocking());
        hear<TowerGoodsReply>([this](const TowerGoodsReply& reply) {
            mostStars_ = reply.historyMaxStar.value_or(mostStars_);
            takeGoods(reply.shopStateMap);
        });
        hear<TowerExchangeReply>([this](const TowerExchangeReply& reply) {
            G_TipsOfstr(uiText("RES_TEAM_58"));
            takeGoods(reply.shopStateMap);
        });
        hear<TowerAwardsReply>([this](const TowerAwardsReply& reply) {
            mostStars_ = reply.historyMaxStar.value_or(mostStars_);
            takeAwards(reply.itemStateList);
        });
        hear<TowerAwardReply>([this](const TowerAwardReply& reply) { takeAwards(reply.itemStateList); });
    }

private:
    void select(Page page) override {
        if (page == awards) mgr::Guide().completeGuide("tower_award6");
        else request(TowerGoodsAsk{});
        request(TowerAwardsAsk{});
        writeStanding();
    }
    void writeStanding() { writeHeader(uiText("RES_TEAM_28"), toText(mostStars_), star); }
    void takeGoods(const TimesBought& bought) {
        goods_ = bought;
        writeStanding();
        if (page() == goods) refresh();
    }
    void takeAwards(const Joined& bought) {
        awards_.clear();
        for (const std::string& entry : bought)
            if (const auto numbers = numbersIn(entry); numbers.size() > 1) awards_[numbers[0]] = numbers[1];
        bool reachable = false;
        for (std::int32_t index = 0; index < std::ssize(towerAwards()); ++index)
            reachable |= towerAwards()[static_cast<std::size_t>(index)].star <= mostStars_ && awardsLeft(index) > 0;
        markAwards(reachable);
        writeStanding();
        if (page() == awards) refresh();
    }

    std::vector<ShopOffer> offersOn(Page page) override { return page == goods ? goodsOffers() : awardOffers(); }

    // One star is no condition worth reading.
    static std::string needOf(std::int32_t stars) { return stars > 1 ? text(uiText("RES_TEAM_34"), stars, " ") : ""; }

    std::vector<ShopOffer> goodsOffers() {
        std::vector<ShopOffer> offers;
        for (const TowerGoodsRow& row : getTowerEquipConf()) {
            const std::int32_t left = row.count - goods_[row.id];
            ShopOffer offer{.item = row.itemId,
                            .amount = row.amount,
                            .costs = {{money::blackStones, row.price}},
                            .need = needOf(row.star_limit),
                            .needPicture = star,
                            .button = uiText(left > 0 ? "RES_TEAM_33" : "RES_TEAM_55"),
                            .possible = left > 0 && mostStars_ >= row.star_limit};
            if (!offer.possible && row.count < endless)
                offer.note = {
                    {.text = uiText("RES_TEAM_122", {left}), .color = left > 0 ? tone::white : tone::bad, .size = 19}};
            offer.buy = [this, offer, &row, left] {
                const auto buy = [id = row.id](std::int32_t times) { request(TowerExchangeAsk{id, times}); };
                if (row.count > 1) askAmount(offer, row.price, left, uiText("SHOP_DEC_35"), uiText("SHOP_DEC_36"), buy);
                else buy(1);
            };
            offers.push_back(offer);
        }
        return offers;
    }

    std::int32_t awardsLeft(std::int32_t index) {
        return static_cast<std::int32_t>(getMsgById(tower_setting::awardLimit).integer()) - awards_[index];
    }
    std::vector<ShopOffer> awardOffers() {
        std::vector<std::int32_t> order(towerAwards().size());
        std::iota(order.begin(), order.end(), 0);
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
                                  if (canPay(award.price)) request(TowerAwardAsk{index});
                              }});
        }
        return offers;
    }

    std::int32_t mostStars_{};
    TimesBought goods_, awards_;
};

}  // namespace

VIEW(TOWER_SHOP, TowerShopView)
ENTRANCE(TOWER_SHOP, {.admits = isAdmitted<ShopDoor::tower>, .isOver = true})
