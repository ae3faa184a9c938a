// What the guild's shop has sold.
#include "game/cache/fortune_cache.hpp"
#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/guild_shop.hpp"
#include "message/rules/guild.hpp"

namespace {

// Keeps the guild points in the fortune cache at the totals that the stall's replies bring, and
// tells the player what he got.
class GuildShopProxy : public BaseProxy {
public:
    GuildShopProxy() {
        add(&GuildShopProxy::onStall);
        add(&GuildShopProxy::onBought);
        add(&GuildShopProxy::onExchange);
    }

private:
    void onStall(const GuildStallReply& reply) {
        cache::Fortune().updateFortuneInfo(money::guildPoints, reply.money_gx);
    }
    void onBought(const GuildStallBuyReply& reply, const GuildStallBuyAsk& asked) {
        // The balance is stored before the goods are looked up, so an index missing from the table
        // costs only the window and not the new balance.
        cache::Fortune().updateFortuneInfo(money::guildPoints, reply.guildPoint);
        // The item and its amount come from the goods table by the index that was asked for, not
        // from the reply.
        if (const GuildGoodsRow* goods = guildTables().goods.find(asked.index))
            showGotItems({.items = {{goods->item_id, goods->amount}}, .onlyOne = true});
    }
    void onExchange(const GuildExchangeReply&, const GuildExchangeAsk& asked) {
        // Other types of this ask pass in silence.
        if (asked.type == GuildExchangeAsk::exchange) G_TipsOfstr(uiText("RES_TEAM_139"));
    }
};

LISTENER(GuildShopProxy)

}  // namespace
