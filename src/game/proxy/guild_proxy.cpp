// The ways into the guild and out of it. Whoever is in none sees which ones he can join.
#include "game/cache/chat_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/red_bags_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/entrances.hpp"
#include "game/common/in_town.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/shared.hpp"

namespace {

// Follows the player's membership. A push with a guild id stores the id and asks for the guild's
// info, whose reply fills the caches; a lost guild leads through forget and, where it is news,
// showOut.
class GuildProxy : public BaseProxy {
public:
    GuildProxy() {
        add(&GuildProxy::onInfo, &GuildProxy::onNoInfo);
        add(&GuildProxy::onRenamed);
        add(&GuildProxy::onDismissed);
        add(&GuildProxy::onMembership);
        hear<RoleInfoReply>([](const RoleInfoReply& reply) {
            // Role info without a guild id means that the player is in none; hearLate finds out
            // whether that is news.
            if (!reply.roleInfo.guildId) hearLate();
        });
    }

private:
    void onInfo(const GuildInfo& info, const GuildInfoAsk& asked) {
        // The info supplies the name only, so the id is read back from the player cache, where
        // onMembership puts it for a new guild.
        cache::Player().setGuild(cache::Player().getGuildId(), info.guildName);
        cache::Guild().setInfo(info);
        cache::Fortune().updateFortuneInfo(money::guildPoints, info.guildPoint);
        // An empty opens is a quiet refresh. The test asks whether there is a value, so 0 still
        // opens the guild.
        if (!asked.opens) return;
        mgr::Sound().playViewGonghui();
        G_MainGuild(*asked.opens);
        if (info.adminFirstIn && info.job == guild::leader) mgr::ViewMgr().showView(view::GUILD_JOB);
    }

    void onNoInfo(int status, const GuildInfo&, const GuildInfoAsk& asked) {
        // Having no guild is an answer here, not an error. After a quiet ask hearLate decides
        // whether to say anything; a player who wanted to open his guild is led to the list of
        // guilds instead.
        if (status != guild::noGuild) return G_TipsError(status);
        if (!asked.opens) return hearLate();
        forget();
        goTo(view::GUILD_LIST);
    }

    // He was sent away while the line was lost.
    static void hearLate() {
        // Has to be read before forget resets the guild cache. It keeps a player who had no guild
        // cached from being told that he is out.
        const bool isNews = cache::Guild().info() != nullptr;
        forget();
        if (isNews) showOut();
    }

    void onRenamed(const GuildRenameReply& reply) {
        cache::Player().setGuild(cache::Player().getGuildId(), reply.name);
        cache::Guild().change([&](GuildInfo& info) {
            info.guildName = reply.name;
            info.changeNameSign = reply.changeNameSign;
        });
        mgr::ViewMgr().closeOpen({view::CAHNGENAME});
    }

    void onDismissed(const DismissReply& reply, const DismissAsk& asked) {
        // The same reply serves for leaving and for sending somebody else away; the player's own
        // role id means that he himself is out.
        if (asked.roleId == cache::Player().getRoleId()) {
            forget();
            return G_mainView();
        }
        cache::Guild().change([&](GuildInfo& info) {
            // Without a count in the reply one member is taken off, so 20 become 19. Power is not
            // estimated and stays as it was.
            info.guildCount = reply.guildCount.value_or(info.guildCount - 1);
            info.guildPower = reply.guildPower.value_or(info.guildPower);
        });
    }

    void onMembership(const GuildPush& push) {
        if (push.guildId) {
            // The push is used for its id alone, so the old name stays until the info asked for
            // below arrives.
            cache::Player().setGuild(push.guildId, cache::Player().getguildName());
            // With the list of guilds open the player is taken to be waiting for admission, so the
            // info opens his guild at 0. Otherwise it only refreshes the caches.
            const bool waits = mgr::ViewMgr().isOpen(view::GUILD_LIST);
            return send(GuildInfoAsk{.opens = waits ? std::optional(0) : std::nullopt});
        }
        forget();
        showOut();
    }

    // In a battle he hears of it later: its way back leads elsewhere then.
    static void showOut() {
        // Outside the main scene nothing is shown, but the callers have already run forget, so the
        // caches are cleared all the same.
        if (mgr::SceneMgr().checkCurScene() != scene::MAIN) return;
        withNews(G_mainView);
        G_TipsOfstr(uiText("GUILD_DEC31"));
        mgr::ViewMgr().closeOpen({view::GUIILD_REWARAD, view::GUILD_RENMING, view::GUILD_FB_REWARD});
    }

    // Drops all that hangs on membership here: guild id and name, guild info, guild chat and guild
    // red bags. The announcement comes last, so that badges are worked out from the cleared
    // caches.
    static void forget() {
        cache::Player().setGuild({}, "");
        cache::Guild().setInfo({});
        cache::Chat().forget(chat::guild);
        cache::Redbag().forget(chat::guild);
        announce(BadgesChanged{});
    }
};

LISTENER(GuildProxy)

}  // namespace
