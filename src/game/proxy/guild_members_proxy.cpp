// Members, applicants, and the ranking of all guilds.
#include "game/cache/guild_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "message/guild.hpp"

namespace {

// Keeps the member count, the guild's power and the player's own job in the guild cache in step
// with the member list and with decisions about applicants.
class GuildMembersProxy : public BaseProxy {
public:
    GuildMembersProxy() {
        add(&GuildMembersProxy::onMembers);
        add(&GuildMembersProxy::onApplicants);
        add<AppointReply>();
        add(&GuildMembersProxy::onRanked);
        add(&GuildMembersProxy::onReviewed, &GuildMembersProxy::onNotReviewed);
    }

private:
    // His own job may have changed hands meanwhile.
    void onMembers(const GuildMembersReply& reply) {
        // Searches by role id. If the player is not in the list, the count is still taken over but
        // his cached job stays.
        const auto own = std::ranges::find(reply.userList, cache::Player().getRoleId(), &GuildMemberEntry::roleId);
        cache::Guild().change([&](GuildInfo& info) {
            info.guildCount = static_cast<std::int32_t>(reply.userList.size());
            if (own != reply.userList.end()) info.job = own->job;
        });
    }
    // The list is asked for again after each decision.
    void onApplicants(const ApplicantsReply& reply) {
        // Only an empty list clears the mark. Since the list comes again after each decision, the
        // one that follows the last applicant does it.
        if (reply.userList.empty()) cache::Player().updateProperty(property_index::REAND_SHENHE, 0);
    }
    void onRanked(const GuildRankReply& reply, const GuildRankAsk& asked) {
        mgr::ViewMgr().showAnswer(view::GUILD_TWO_RABK, false, GuildsRanked{reply, asked});
    }
    void onReviewed(const ReviewReply& reply, const ReviewAsk& asked) {
        cache::Guild().change([&](GuildInfo& info) {
            // If the reply brings no count, it is worked out from the ask: approval adds 1,
            // because true counts as 1, and refusal adds 0. So 20 members become 21 or stay 20.
            // Power cannot be guessed and keeps its old value.
            info.guildCount = reply.guildCount.value_or(info.guildCount + (asked.isOk == ReviewAsk::approve));
            info.guildPower = reply.guildPower.value_or(info.guildPower);
        });
    }
    // Whoever sits in another guild by now is struck off the list.
    void onNotReviewed(int status, const ReviewReply&, const ReviewAsk& asked) {
        if (status == guild::leftLately) G_TipsOfstr(uiText("DEC_ERR_16"));
        else G_TipsError(status);
        // Turns the failed approval into a refusal of the same applicant. The test for approve
        // matters: without it, a refusal that failed with the same status would send itself again
        // and again.
        if (status == guild::joinedAnother && asked.isOk == ReviewAsk::approve)
            send(ReviewAsk{ReviewAsk::refuse, asked.roleId});
    }
};

LISTENER(GuildMembersProxy)

}  // namespace
