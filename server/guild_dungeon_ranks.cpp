// Who has done most in the guilds' dungeons, and which guild was there first.
#include "message/guild_dungeon.hpp"
#include "message/rules/guild.hpp"
#include "platform/text.hpp"
#include "server/guild_dungeon.hpp"
#include "server/inhabitants.hpp"

namespace {

// Limits the rows that are sent, not the places that are counted: whoever comes seventh is missing
// from the list and still learns that he is seventh.
constexpr std::size_t places = 6;

// Null when the guild has no chapter with this id. The pointer goes into the guild's own
// `chapters`, so it holds only until that vector changes.
const Descent::Chapter* findChapter(GameServer& server, const Guild& guild, std::int32_t id) {
    const auto& chapters = descentOf(server, guild).chapters;
    const auto found = std::ranges::find(chapters, id, &Descent::Chapter::id);
    return found == chapters.end() ? nullptr : &*found;
}

void listStrikers(Session& s, const GuildStrikersAsk&) {
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<GuildStrikersReply>(guild::noGuild);
    std::vector<Descent::Striker> all;
    // Goes by the members and not by the strikers, so one who has never struck gets a row of zeros
    // and one who has left the guild gets none.
    for (const GuildMember& member : guild->members) {
        const auto& strikers = descentOf(s.server, *guild).strikers;
        const auto own = std::ranges::find(strikers, member.who, &Descent::Striker::who);
        all.push_back(own == strikers.end() ? Descent::Striker{member.who} : *own);
    }
    // Members with equal bests keep the order they have in the guild.
    std::ranges::stable_sort(all, std::greater(), &Descent::Striker::best);
    GuildStrikersReply reply;
    for (const Descent::Striker& one : all) {
        const TeamSide who = *sideOf(s.server, one.who);
        // The rank is read before the row is added: with no rows yet it is 0 + 1, the first place.
        reply.hitRankList.push_back({.roleId = one.who,
                                     .rank = static_cast<std::int32_t>(reply.hitRankList.size()) + 1,
                                     .todayCount = one.strikesToday(),
                                     .hitStr = toText(one.best),
                                     .roleIcon = who.vipIcon,
                                     .roleName = who.tarName});
    }
    s.reply(reply);
}

void rankBlows(Session& s, const ChapterHurtsAsk& ask) {
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<ChapterHurtsReply>(guild::noGuild);
    ChapterHurtsReply reply{.chapterId = ask.chapterId};
    const Descent::Chapter* chapter = findChapter(s.server, *guild, ask.chapterId);
    if (!chapter) return s.reply(reply);
    // Places follow the order of `blows`, which has the hardest first, so nothing is sorted here.
    // The loop runs on past the sixth row to find the player's own place.
    for (std::int32_t place = 1; const auto& [who, hurt] : chapter->blows) {
        if (reply.rankingList.size() < places) reply.rankingList.push_back({sideOf(s.server, who)->tarName, hurt});
        if (who == s.player().role().roleId) reply.myRank = place, reply.myHurt = hurt;
        ++place;
    }
    s.reply(reply);
}

void rankTimes(Session& s, const ChapterTimesAsk& ask) {
    const Guild* own = guildOf(s.player());
    if (!own) return s.refuse<ChapterTimesReply>(guild::noGuild);
    std::vector<std::pair<std::int64_t, const Guild*>> all;
    // A guild still in the chapter has `done` at 0 and is left out; it would otherwise sort ahead
    // of all that got through.
    for (const Guild& guild : guilds(s.server))
        if (const Descent::Chapter* chapter = findChapter(s.server, guild, ask.chapterId); chapter && chapter->done)
            all.emplace_back(chapter->done, &guild);
    std::ranges::stable_sort(all, {}, [](const auto& one) { return one.first; });
    ChapterTimesReply reply{.chapterId = ask.chapterId};
    for (std::int32_t place = 1; const auto& [done, guild] : all) {
        if (reply.rankInfos.size() < places) reply.rankInfos.push_back({guild->name, done});
        if (guild == own) reply.selfRank = place, reply.useTime = done;
        ++place;
    }
    s.reply(reply);
}

const Handlers ranks{on<GuildStrikersAsk>(listStrikers), on<ChapterHurtsAsk>(rankBlows),
                     on<ChapterTimesAsk>(rankTimes)};

}  // namespace
