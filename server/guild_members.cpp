// Who is in a guild, who wants to be, and who decides about it.
#include "message/guild.hpp"
#include "server/guild.hpp"
#include "server/people.hpp"

namespace {

void listMembers(Session& s, const GuildMembersAsk&) {
    Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<GuildMembersReply>(guild::noGuild);
    GuildMembersReply reply;
    for (const GuildMember& member : guild->members) {
        // `entryOf` fills in what holds for anybody; the job and the points come from the guild's
        // own record.
        GuildMemberEntry& entry = reply.userList.emplace_back(entryOf(s.server, member.who));
        entry.job = member.job;
        entry.todayPoint = member.givenToday();
        entry.totalPoint = member.total;
    }
    s.reply(reply);
}

void listApplicants(Session& s, const ApplicantsAsk&) {
    Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<ApplicantsReply>(guild::noGuild);
    ApplicantsReply reply;
    for (const Applicant& one : guild->applicants) reply.userList.push_back(entryOf(s.server, one.who));
    s.reply(reply);
}

// --- jobs ---

int appointFault(GameServer& server, Guild& guild, const GuildMember& own, const AppointAsk& ask) {
    const GuildMember* other = guild.memberOf(ask.roleId);
    if (!other) return guild::noMember;
    if (ask.career == AppointAsk::impeach) {
        // Any member may do this, hence it is settled before the leader's rights are tested below.
        // What counts is that the one named is the leader, has been away for at least `patience`,
        // and is not the one who asks.
        const bool isGone = other->job == guild::leader && seen(server, ask.roleId)->listTime >= guild::patience;
        return isGone && own.who != other->who ? 0 : guild::noRight;
    }
    if (own.job != guild::leader || own.who == other->who) return guild::noRight;
    // Leans on the numbers of the jobs: `leader` is the lowest and `member` the highest. A new job
    // must fall inside that range to be given.
    if (ask.career < guild::leader || ask.career > guild::member) return status::notUsable;
    // One vice at a time: with one in office, even naming the same member again is refused, and he
    // must get another job first.
    const bool hasVice = std::ranges::count(guild.members, guild::vice, &GuildMember::job) > 0;
    return ask.career == guild::vice && hasVice ? guild::noRight : 0;
}

// A leader who has not come for a long time makes room for whoever says so first.
void appointOne(Session& s, const AppointAsk& ask) {
    Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<AppointReply>(guild::noGuild);
    GuildMember& own = *guild->memberOf(s.player().role().roleId);
    if (const int fault = appointFault(s.server, *guild, own, ask)) return s.refuse<AppointReply>(fault);
    const bool impeached = ask.career == AppointAsk::impeach;
    // In an impeachment the one who asks gets the job, not the one named in the request.
    appoint(*guild, impeached ? own : *guild->memberOf(ask.roleId), impeached ? +guild::leader : ask.career);
    countApplicants(s.server, *guild);
    s.reply(AppointReply{});
}

// --- applicants ---

// Whom another leader has just let in is where he should be.
int letIn(GameServer& server, Guild& guild, Id64 who) {
    // Comes first so that a member of this guild is not taken for one who joined another.
    if (guild.memberOf(who)) return 0;
    if (guildNames(server).contains(who)) return guild::joinedAnother;
    // Somebody who withdrew in the meantime is not let in on the strength of an old list.
    const bool waits = std::ranges::count(guild.applicants, who, &Applicant::who) > 0;
    return waits ? approve(server, guild, who) : static_cast<int>(status::notHere);
}

void review(Session& s, const ReviewAsk& ask) {
    Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<ReviewReply>(guild::noGuild);
    if (!isLeading(s.player())) return s.refuse<ReviewReply>(guild::noRight);
    // With `refuseAll` the role id does not matter and the whole list goes. Every other answer but
    // an approval removes just the one named.
    const auto isMeant = [&](const Applicant& one) {
        return ask.isOk == ReviewAsk::refuseAll || one.who == ask.roleId;
    };
    if (ask.isOk == ReviewAsk::approve) {
        if (const int fault = letIn(s.server, *guild, ask.roleId)) return s.refuse<ReviewReply>(fault);
    } else {
        std::erase_if(guild->applicants, isMeant);
        countApplicants(s.server, *guild);
    }
    s.reply(ReviewReply{ask.roleId, static_cast<std::int32_t>(guild->members.size()), powerOf(s.server, *guild)});
}

const Handlers members{on<GuildMembersAsk>(listMembers), on<ApplicantsAsk>(listApplicants), on<AppointAsk>(appointOne),
                       on<ReviewAsk>(review, {property_index::REAND_SHENHE})};

}  // namespace

GuildMemberEntry entryOf(GameServer& server, Id64 who) {
    const auto one = seen(server, who);
    // Somebody unknown still gets a row, with his id alone, so that the lists keep one row for
    // each member or applicant.
    if (!one) return {{.roleId = who}};
    GuildMemberEntry entry{{.roleId = who,
                            .roleIcon = one->roleIcon,
                            .roleName = one->roleName,
                            .roleLevel = one->roleLevel,
                            .power = one->power,
                            .vipLevel = one->vipLevel}};
    entry.lastTime = one->listTime;
    return entry;
}
