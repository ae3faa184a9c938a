// What the guild's shop has sold.
#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/guild_shop.hpp"
#include "message/rules/guild.hpp"

namespace {

class GuildShopProxy : public BaseProxy {
public:
    GuildShopProxy() {
        add<GuildStallReply>();
        add(&GuildShopProxy::onBought);
        add(&GuildShopProxy::onExchange);
    }

private:
    void onBought(const GuildStallBuyReply&, const GuildStallBuyAsk& asked) {
        if (const GuildGoodsRow* goods = guildTables().goods.find(asked.index))
            showGotItems({.items = {{goods->item_id, goods->amount}}, .onlyOne = true});
    }
    void onExchange(const GuildExchangeReply&, const GuildExchangeAsk& asked) {
        if (asked.type == GuildExchangeAsk::exchange) G_TipsOfstr(uiText("RES_TEAM_139"));
    }
};

LISTENER(guild, GuildShopProxy)

}  // namespace
