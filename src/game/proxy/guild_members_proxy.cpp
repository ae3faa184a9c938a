// Members, applicants, and the ranking of all guilds.
#include "game/cache/guild_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"

namespace {

class GuildMembersProxy : public BaseProxy {
public:
    GuildMembersProxy() {
        add<GuildMembersReply>();
        add<ApplicantsReply>();
        add<AppointReply>();
        add<GuildRankReply>();
        add(&GuildMembersProxy::onReviewed, &GuildMembersProxy::onNotReviewed);
    }

private:
    void onReviewed(const ReviewReply& reply, const ReviewAsk&) {
        cache::Guild().change([&](GuildInfo& info) {
            info.guildCount = reply.guildCount;
            info.guildPower = reply.guildPower;
        });
    }
    // Whoever sits in another guild by now is struck off the list.
    void onNotReviewed(int status, const ReviewReply&, const ReviewAsk& asked) {
        if (status == guild::leftLately) G_TipsOfstr(uiText("DEC_ERR_16"));
        else G_TipsError(status);
        if (status == guild::joinedAnother && asked.isOk == ReviewAsk::approve)
            send(ReviewAsk{ReviewAsk::refuse, asked.roleId});
    }
};

LISTENER(guild, GuildMembersProxy)

}  // namespace
