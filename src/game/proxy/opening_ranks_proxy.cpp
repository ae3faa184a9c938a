// The rankings of a server's first days, and that of the guilds.
#include "game/common/activities.hpp"
#include "game/manager/proxy.hpp"
#include "message/guild_race.hpp"
#include "message/opening_ranks.hpp"

namespace {

class OpeningRanksProxy : public BaseProxy {
public:
    OpeningRanksProxy() {
        add(&OpeningRanksProxy::onRanks, &OpeningRanksProxy::onNoRanks);
        add(&OpeningRanksProxy::onTarget);
        add<GuildRaceReply>();
    }

private:
    // Nothing to keep here; the handler is registered together with the refusal, which does
    // matter.
    void onRanks(const OpeningRanksReply&) {}
    void onNoRanks(int status) {
        // Only the end of the event leads away; other refusals pass silently.
        if (status == OpeningRanksReply::isOver) leaveEnded();
    }
    void onTarget(const OpeningTargetReply& reply) {
        // One target has been claimed, so the count drops by one without a new request.
        cache::Player().addToProperty(property_index::KAIFURANK_RED, -1);
        received(reply.items);
    }
};

LISTENER(OpeningRanksProxy)

}  // namespace
