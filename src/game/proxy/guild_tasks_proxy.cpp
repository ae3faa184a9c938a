// What members do for their guild, and what it is worth.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/guild_tasks.hpp"

namespace {

// Keeps the task counter and the merit balance current; dividends and the merit list are
// registered without a handler of this class.
class GuildTasksProxy : public BaseProxy {
public:
    GuildTasksProxy() {
        add(&GuildTasksProxy::onTasks);
        add<DividendReply>();
        add<MeritListReply>();
        add(&GuildTasksProxy::onTraded);
    }

private:
    void onTasks(const GuildTasksReply&, const GuildTasksAsk& asked) {
        // Looking leaves the counter alone; any other type takes one off, so 3 becomes 2.
        if (asked.type != GuildTasksAsk::look) cache::Player().addToProperty(property_index::GUILD_TASK_RP, -1);
    }
    void onTraded(const MeritShopReply& reply, const MeritShopAsk& asked) {
        // The balance is a total and is stored for every type of ask, while only buying brings the
        // tip.
        cache::Fortune().updateFortuneInfo(money::merit, reply.achieveCardCount);
        if (asked.type == MeritShopAsk::buy) G_TipsOfstr(uiText("RES_TEAM_139"));
    }
};

LISTENER(GuildTasksProxy)

}  // namespace
