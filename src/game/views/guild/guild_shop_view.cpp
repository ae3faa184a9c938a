// The guild's shop, where contribution is money.
#include "game/cache/guild_cache.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/views/guild/guild_card.hpp"
#include "game/widgets/exchange_shop_view.hpp"
#include "message/guild_shop.hpp"
#include "message/player.hpp"
#include "message/rules/guild.hpp"
#include "message/steps.hpp"

namespace {

// Sells goods for guild points in two ways: a fixed list of exchanges and a stall whose content
// the server sends. Selecting a page asks for the exchange counts; the reply is kept in
// exchanged_, and offersOn builds the offers from it, the guild's level and the table rows. The
// stall runs through the callbacks given to setStall and comes back through showStall. That method
// keeps stallRows_ in step with the items shown, because a purchase names only a place on the
// stall.
class GuildShopView : public ExchangeShopView {
public:
    void init() override {
        constexpr std::int32_t keeper = 631300101;
        mgr::Sound().playViewGonghuiShangdian();
        open({.title = uiText("GUILD_SHOP_PLACE"),
              .money = money::guildPoints,
              .moneyItem = guild::contribution,
              .goodsTab = uiText("GUILD_TEXT41"),
              .keeper = keeper});
        find("tab_awards")->setVisible(false);
        setStall(guildRestocking(), {[] { request(GuildStallAsk{}); },
                                     [this](std::int32_t place) {
                                         // The place is an index into stallRows_, and the server
                                         // is sent the row id found there. at() throws if the
                                         // place is outside the list.
                                         request(GuildStallBuyAsk{stallRows_.at(static_cast<std::size_t>(place))});
                                     },
                                     [](bool) { request(GuildStallAsk{GuildStallAsk::others}); }});
        hear(&GuildShopView::showStall);
        // A purchase is not counted here; the stall is asked for again and redrawn from the reply.
        hear<GuildStallBuyReply>([](const auto&) { request(GuildStallAsk{}); });
        hear(&GuildShopView::showExchange);
        // The guild's level decides which offers are open, so a change of it redraws the goods.
        hear<GuildChanged>([this](const auto&) {
            if (page() == goods) refresh();
        });
    }

private:
    void select(Page) override {
        meetGuild();
        request(GuildExchangeAsk{});
    }

    void showExchange(const GuildExchangeReply& reply) {
        exchanged_ = reply.itemStateList;
        if (page() == goods) refresh();
    }

    std::vector<ShopOffer> offersOn(Page) override {
        std::vector<const GuildExchangeRow*> rows;
        // The sort moves pointers, which leaves the shared table in its own order.
        for (const GuildExchangeRow& row : guildTables().exchanges) rows.push_back(&row);
        std::ranges::sort(rows, {}, &GuildExchangeRow::sort_id);
        std::vector<ShopOffer> offers;
        // An unset exchanged_ means no reply yet, while an empty map means nothing exchanged.
        // offerOf reads both values without a check, so it may be called only behind this one.
        if (exchanged_ && cache::Guild().info())
            for (const GuildExchangeRow* row : rows) offers.push_back(offerOf(*row));
        return offers;
    }

    ShopOffer offerOf(const GuildExchangeRow& row) {
        const auto done = exchanged_->find(row.id);
        const std::int64_t left = leftOf(row.count, done == exchanged_->end() ? 0 : done->second);
        const bool grown = cache::Guild().info()->guildLevel >= row.guild_level;
        ShopOffer offer{.item = row.itemId,
                        .amount = row.amount,
                        .costs = {{money::guildPoints, row.price}},
                        .need = grown ? "" : uiText("GUILD_TEXT48", {row.guild_level}) + " ",
                        .button = uiText("GUILD_TEXT45"),
                        .possible = grown && left > 0};
        if (row.count < endless) offer.note = timesLeft(uiTexts("GUILD_TEXT44"), left);
        // The offer is copied before its buy is set, so the copy inside has none. The row is held
        // by reference and must outlive the offer.
        offer.buy = [this, offer, &row, left] {
            const auto exchange = [id = row.id](std::int32_t times) {
                request(GuildExchangeAsk{GuildExchangeAsk::exchange, id, times});
            };
            // The row's limit decides, not what is left of it: with a limit of 5 and 1 left the
            // amount is still asked. A limit of 1 goes straight to the exchange if the price can
            // be paid.
            if (row.count > 1)
                askAmount(offer, row.price, left, uiText("GUILD_TEXT45"), uiText("GUILD_TEXT46"), exchange);
            else if (canPay(row.price)) exchange(1);
        };
        return offer;
    }

    void showStall(const GuildStallReply& reply) {
        StallState state{.refreshCount = reply.freeRefreshCount,
                         .moneyRefreshCount = reply.manualRefreshCount,
                         .remainTime = reply.remainTime};
        stallRows_.clear();
        for (const std::string& entry : reply.itemStateList) {
            const auto numbers = numbersIn(entry);
            const GuildGoodsRow* row = numbers.size() > 1 ? guildTables().goods.find(numbers[0]) : nullptr;
            // An entry with fewer than two numbers or an unknown row is left out of both lists, so
            // their places still match.
            if (!row) continue;
            stallRows_.push_back(row->id);
            state.itemList.push_back({.mid = row->item_id,
                                      .itemAmount = row->amount,
                                      .price = row->money_gx,
                                      .leftBuyCount = numbers[1] == 0});
        }
        takeStall(state);
    }

    std::optional<std::map<std::int32_t, std::int32_t>> exchanged_;  // today, by row
    std::vector<std::int32_t> stallRows_;
};

VIEW(GUILD_SHOP, GuildShopView)

}  // namespace
