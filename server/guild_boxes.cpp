// What the guilds' dungeons bring: whoever falls leaves a box for each member, and each chapter a reward.
#include "message/guild_dungeon.hpp"
#include "message/rules/guild.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/guild_dungeon.hpp"
#include "server/inhabitants.hpp"

namespace {

using Stage = Descent::Stage;

// Boxes and finished chapters go by the same three days; see isSwept.
constexpr std::int64_t stay = 3 * aDay;

bool stands(const Stage& stage) { return boxesStayUntil(stage) > GameServer::now(); }
bool hasOpened(const Stage& stage, Id64 who) { return std::ranges::count(stage.opened, who, &Descent::Box::who) > 0; }

const std::vector<GuildLoot>& lootOf(const Stage& stage) { return getGuildFb(stage.id)->awards; }
// The sum is also the highest box number, as boxes are numbered from 1 without gaps.
std::int32_t boxesIn(const Stage& stage) {
    std::int32_t boxes = 0;
    for (const GuildLoot& loot : lootOf(stage)) boxes += loot.boxes;
    return boxes;
}

// Of what is left, each as likely as there are boxes with it.
std::int32_t drawPrize(const Stage& stage) {
    std::vector<std::int32_t> left;
    for (const GuildLoot& loot : lootOf(stage)) left.push_back(loot.boxes);
    // With 2, 3 and 5 boxes of three prizes and one of the second already opened, 2, 2 and 5 are
    // left, so the third comes in 5 of 9 cases. box.prize is a place in the stage's awards. At
    // least one box must still be closed.
    for (const Descent::Box& box : stage.opened) --left[static_cast<std::size_t>(box.prize)];
    return static_cast<std::int32_t>(chance(left));
}

const GuildLoot& open(GameServer& server, Stage& stage, Id64 who, std::int32_t number) {
    // Callers check the number beforehand. The prize is drawn before the new box joins the list,
    // so it doesn't count against itself. What is returned belongs to the table, not to the stage.
    stage.opened.push_back({who, sideOf(server, who)->tarName, number, drawPrize(stage)});
    return lootOf(stage)[static_cast<std::size_t>(stage.opened.back().prize)];
}

// Whoever lives here without a player comes for his own within a day.
void letOthersOpen(GameServer& server, const Guild& guild, Stage& stage) {
    for (const GuildMember& member : guild.members) {
        // Drawn from member and stage instead of being stored, so he keeps his hour, less than 20
        // hours after the fall, however often somebody asks.
        const auto comes = static_cast<std::int64_t>(fated(20 * anHour, {member.who.low, stage.id}));
        if (playerOf(server, member.who) || hasOpened(stage, member.who)) continue;
        // Whoever joined after the fall gets no box.
        if (member.since > stage.won || stage.won + comes > GameServer::now()) continue;
        std::vector<std::int32_t> closed;
        for (std::int32_t number = 1; number <= boxesIn(stage); ++number)
            if (!std::ranges::count(stage.opened, number, &Descent::Box::number)) closed.push_back(number);
        // If there are more members than boxes, those who come late find nothing.
        if (!closed.empty()) open(server, stage, member.who, closed[chance(closed.size())]);
    }
}

// None: nobody has got past it, or its boxes have gone.
Stage* findStage(GameServer& server, const Guild& guild, std::int32_t id) {
    std::vector<Stage>& stages = descentOf(server, guild).stages;
    // Old stages go before the search, as erasing afterwards would move what the result points to.
    // Pointers that boxesFor() gave out earlier don't outlast this call.
    std::erase_if(stages, [](const Stage& stage) { return !stands(stage); });
    const auto found = std::ranges::find(stages, id, &Stage::id);
    if (found == stages.end()) return nullptr;
    // Done before anybody sees the stage, so a player finds the boxes that others took in the
    // meantime already open.
    letOthersOpen(server, guild, *found);
    return &*found;
}

BoxesOfStage seen(const Guild& guild, std::int32_t id, const Stage* stage) {
    // guild.stage is the one still to be beaten, so lower ids are passed. This is answered even
    // when the boxes have gone.
    BoxesOfStage boxes{.fbId = id, .isPass = id < guild.stage};
    if (!stage) return boxes;
    boxes.leftRestTime = boxesStayUntil(*stage) - GameServer::now();
    for (const Descent::Box& box : stage->opened) {
        boxes.gotInfoList.push_back({box.number, box.name, box.prize});
        // Prizes are counted under numbers from 1, while the list above has them from 0: the first
        // prize is 0 there and 1 here.
        ++boxes.gotCountMap[box.prize + 1];
    }
    return boxes;
}

void show(Session& s, const GuildBoxesAsk& ask) {
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<GuildBoxesReply>(guild::noGuild);
    // lootOf() needs a stage that the table knows, so an unknown id is turned away first.
    if (!getGuildFb(ask.fbId)) return s.refuse<GuildBoxesReply>(guild::refused);
    s.reply(GuildBoxesReply{seen(*guild, ask.fbId, findStage(s.server, *guild, ask.fbId))});
}

int openingFault(Player& player, const Guild& guild, const Stage* stage, std::int32_t number) {
    const Id64 who = player.role().roleId;
    // Compared by address: boxesFor() points into the same list that findStage() took the stage
    // from. It leaves out stages won before he joined.
    const bool isHis = stage && !hasOpened(*stage, who) && std::ranges::count(boxesFor(player, guild), stage);
    if (!isHis || number < 1 || number > boxesIn(*stage)) return guild::refused;
    if (std::ranges::count(stage->opened, number, &Descent::Box::number)) return guild::boxTaken;
    return hasRoom(player) ? 0 : static_cast<int>(status::bagFull);
}

void openOne(Session& s, const OpenGuildBoxAsk& ask) {
    Player& player = s.player();
    const Guild* guild = guildOf(player);
    if (!guild) return s.refuse<OpenGuildBoxReply>(guild::noGuild);
    Stage* stage = findStage(s.server, *guild, ask.fbId);
    // Must come after findStage(), which lets the others open theirs; a box that was closed on his
    // screen may be taken by now.
    if (const int fault = openingFault(player, *guild, stage, ask.showIndex)) return s.refuse<OpenGuildBoxReply>(fault);
    const GuildLoot& loot = open(s.server, *stage, player.role().roleId, ask.showIndex);
    player.give(loot.item, loot.amount);
    markDungeon(player, guild);
    s.reply(OpenGuildBoxReply{seen(*guild, stage->id, stage), {{loot.item, loot.amount}}});
}

// --- chapters: whoever was there when the guild got through ---

struct ChapterRewards {
    // Kept with the player and not with the guild, so changing guilds doesn't make a chapter's
    // reward available again.
    std::vector<std::int32_t> taken;
    FIELDS(ChapterRewards, taken);
};

std::map<std::int32_t, std::int32_t> rewardsFor(Player& player, const Guild& guild) {
    std::map<std::int32_t, std::int32_t> rewards;
    for (const std::int32_t chapter : player.state<ChapterRewards>().taken)
        rewards[chapter] = ChapterRewardsReply::taken;
    const auto own = std::ranges::find(guild.members, player.role().roleId, &GuildMember::who);
    // emplace leaves an entry that is already there, so a chapter he has taken stays taken. With 1
    // taken and 1 and 2 done, 1 is taken and 2 is ready. He must be a member, as own is used right
    // away.
    for (const Descent::Chapter& chapter : descentOf(player.server(), guild).chapters)
        if (chapter.done && chapter.done >= own->since) rewards.emplace(chapter.id, ChapterRewardsReply::ready);
    return rewards;
}

void listRewards(Session& s, const ChapterRewardsAsk&) {
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<ChapterRewardsReply>(guild::noGuild);
    s.reply(ChapterRewardsReply{rewardsFor(s.player(), *guild)});
}

void takeReward(Session& s, const TakeChapterRewardAsk& ask) {
    Player& player = s.player();
    const Guild* guild = guildOf(player);
    if (!guild) return s.refuse<TakeChapterRewardReply>(guild::noGuild);
    const auto rewards = rewardsFor(player, *guild);
    if (const auto wanted = rewards.find(ask.cId);
        wanted == rewards.end() || wanted->second != ChapterRewardsReply::ready)
        return s.refuse<TakeChapterRewardReply>(guild::nothingWaits);
    const ItemEntries& goods = guildTables().chapters.find(ask.cId)->award;
    // Asked before the chapter is written down as taken, so with a full bag the reward goes on
    // waiting.
    if (!hasRoom(player, goods)) return s.refuse<TakeChapterRewardReply>(status::bagFull);
    player.state<ChapterRewards>().taken.push_back(ask.cId);
    player.give(goods);
    markDungeon(player, guild);
    s.reply(TakeChapterRewardReply{ask.cId, goods});
}

const Handlers boxes{on<GuildBoxesAsk>(show), on<OpenGuildBoxAsk>(openOne), on<ChapterRewardsAsk>(listRewards),
                     on<TakeChapterRewardAsk>(takeReward, {property_index::REAND_GONGHUITONGGUOJL})};

}  // namespace

std::int64_t boxesStayUntil(const Stage& stage) { return stage.won + stay; }

// done is 0 while the chapter is being fought; without the first test it would count as long
// finished.
bool isSwept(const Descent::Chapter& chapter) { return chapter.done && chapter.done + stay <= GameServer::now(); }

std::vector<const Stage*> boxesFor(Player& player, const Guild& guild) {
    const Id64 who = player.role().roleId;
    const auto own = std::ranges::find(guild.members, who, &GuildMember::who);
    std::vector<const Stage*> all;
    // Only passes over what has expired and erases nothing; findStage() does that. A stage won in
    // the very second he joined is still his.
    for (const Stage& stage : descentOf(player.server(), guild).stages)
        if (stands(stage) && stage.won >= own->since && !hasOpened(stage, who)) all.push_back(&stage);
    return all;
}

std::int64_t rewardsWaiting(Player& player, const Guild& guild) {
    return std::ranges::count(rewardsFor(player, guild), +ChapterRewardsReply::ready,
                              [](const auto& one) { return one.second; });
}
