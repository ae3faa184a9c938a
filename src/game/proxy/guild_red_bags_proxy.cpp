// The guild's red bags, and what many of them open.
#include "game/cache/guild_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/guild_red_bags.hpp"

namespace {

// Brings the guild's growth from bought bags into the cache and words the refusals; the other
// replies pass without any effect here.
class GuildRedBagsProxy : public BaseProxy {
public:
    GuildRedBagsProxy() {
        add(&GuildRedBagsProxy::onSent);
        add<GuildBagsReply>(ignored);
        add(&GuildRedBagsProxy::onGrabbed, &GuildRedBagsProxy::onNothingLeft);
        add(&GuildRedBagsProxy::onShares, &GuildRedBagsProxy::onNoShares);
        add<GuildBagRecordsReply>(ignored);
        add<WelfareReply>(ignored);
        add<WelfareChestReply>();
    }

private:
    // Whoever only looks need not hear how the guild has grown.
    void onSent(const SendGuildBagReply& reply, const SendGuildBagAsk& asked) {
        // One ask serves several types, and only buying updates level and experience and brings
        // the tip.
        if (asked.type != SendGuildBagAsk::buy) return;
        cache::Guild().change([&](GuildInfo& info) {
            // Level and experience are the new totals from the reply and replace the cached ones;
            // nothing is added up here.
            info.guildLevel = reply.guildLevel;
            info.guildExp = reply.guildExp;
        });
        G_TipsOfstr(uiText("GUILD_RED_DEC_19"));
    }
    // Empty, but paired with onNothingLeft, so that a refused grab gets its own text.
    void onGrabbed(const GrabGuildBagReply&) {}
    // The status is not looked at: whatever the reason, the player reads the same text.
    void onNothingLeft(int) { G_TipsOfstr(uiText("GUILD_RED_DEC_16")); }
    void onShares(const GuildBagSharesReply&) {}
    void onNoShares(int) { G_TipsOfstr(uiText("GUILD_RED_DEC_20")); }
};

LISTENER(GuildRedBagsProxy)

}  // namespace
