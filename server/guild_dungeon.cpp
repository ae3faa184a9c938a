// The guilds' dungeons: who stands in the way, how their members fight him, and how far they have come.
#include "server/guild_dungeon.hpp"

#include "message/guild_dungeon.hpp"
#include "message/rules/extras.hpp"
#include "message/rules/guild.hpp"
#include "message/rules/strength.hpp"
#include "platform/calendar.hpp"
#include "platform/text.hpp"
#include "server/campaign.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/purchases.hpp"

namespace {

// One record for each guild that has been asked about, made by descentOf() at the first question.
struct Descents {
    std::vector<Descent> all;
    FIELDS(Descents, all);
};
// Without this the record would outlive its guild and still take a place in the race that
// rewardPlaces() counts.
const GuildsGone sealed{[](GameServer& server, Id64 guild) {
    std::erase_if(server.world.of<Descents>().all, [guild](const Descent& one) { return one.guild == guild; });
}};

struct OwnFights {
    std::int32_t today{};
    FIELDS(OwnFights, today);
};

// --- who stands in the way ---

constexpr std::int32_t levelOf(std::int32_t chapter) { return 12 + 9 * chapterNumber(chapter); }

// What somebody of that level does in one fight. The older he is, the more has come together beside his cards.
std::int64_t blowAt(std::int32_t level) { return static_cast<std::int64_t>(strengthAt(level) * 60'000 * level); }

std::int32_t daysIn(const Descent& descent) {
    // Counts calendar days, not spans of 24 hours: a chapter begun shortly before midnight is one
    // day old soon after. There is always a last chapter, since begin() makes at least one.
    return static_cast<std::int32_t>(
        std::max<std::int64_t>(0, dayNumber(GameServer::now()) - dayNumber(descent.chapters.back().begun)));
}

LineUp armyAgainst(GameServer& server, const Guild& guild) {
    const Descent& descent = descentOf(server, guild);
    const std::int32_t chapter = chapterOfStage(guild.stage);
    LineUp army = bossAlone(server, getGuildFb(guild.stage)->model, levelOf(chapter));
    Combatant& boss = army.front();
    // Values are ten-thousandths: 500 raises 2000 to 2100. Two entries for the same property build
    // on each other.
    for (const Property& more : strengthening(chapter, daysIn(descent))) {
        std::int64_t& value = boss.att[more.type - 100];  // 202 raises 102
        value += value * more.value / 10'000;
    }
    // Set after the loop, because lifeAgainst() has already added the strengthening to it; in the
    // other order it would be lost or count twice.
    boss.att[property_index::MAX_HP] = lifeAgainst(server, guild);
    // What earlier fights took off is missing from the start, but he enters with at least 1.
    boss.life = std::max<std::int64_t>(1, lifeAgainst(server, guild) - descent.lost);
    return army;
}

// --- how it was before anybody looked: who has come far was there early ---

Descent::Chapter earlier(GameServer& server, const Guild& guild, std::int32_t id) {
    constexpr std::int64_t days = 4;
    // A guild that has not got anywhere yet has no past to make up.
    if (guild.stage == guildStart) return {.id = id, .begun = guild.livedTo};
    const std::int32_t since = chapterOfStage(guild.stage) - id;  // chapters
    const auto luck = static_cast<std::int64_t>(fated(2 * aDay, {guild.id.low, id}));
    // Four days for each chapter, and up to two more by luck. A guild two chapters further on
    // began this one at least eight days before livedTo and finished it four days after that.
    Descent::Chapter chapter{.id = id, .begun = guild.livedTo - days * aDay * since - luck};
    if (since) chapter.done = chapter.begun + days * aDay;
    for (const GuildMember& member : guild.members) {
        // Up to 19 fights in a finished chapter, up to 3 in the present one; at 0 he isn't listed.
        // Nothing is made up for members who have a player.
        const auto fights = static_cast<std::int64_t>(fated(since ? 20 : 4, {member.who.low, id}));
        if (fights && !playerOf(server, member.who))
            chapter.blows.push_back({member.who, fights * blowAt(sideOf(server, member.who)->tarLvl)});
    }
    // A place in this list is a rank: strike() keeps it sorted, and rewardPlaces() reads the rank
    // from it.
    std::ranges::stable_sort(chapter.blows, std::greater(), &Descent::Blows::hurt);
    return chapter;
}

Descent begin(GameServer& server, const Guild& guild) {
    Descent descent{.guild = guild.id};
    // Runs up to the present chapter, so the last entry is the one being fought; strike(), goOn()
    // and daysIn() rely on that.
    for (std::int32_t id = chapterOfStage(guildStart); id <= chapterOfStage(guild.stage); ++id)
        descent.chapters.push_back(earlier(server, guild, id));
    return descent;
}

// --- a stage falls ---

void rewardPlaces(GameServer& server, const Guild& guild, const Descent::Chapter& chapter) {
    constexpr std::int32_t forBlows = 100016, forHaste = 100017;
    const auto send = [&](Player& player, std::int32_t letter, std::int32_t place, ItemEntries GuildPlaceRow::*prize) {
        // Chapter 3 and place 2 lead to row 302. A place without a row brings no mail.
        const GuildPlaceRow* row = place ? guildTables().places.find(chapter.id * 100 + place) : nullptr;
        const MailSlots slots{{"chapter", guildTables().chapters.find(chapter.id)->name}, {"rank", toText(place)}};
        if (row) sendMail(player, letter, slots, {}, row->*prize);
    };
    std::int32_t guildPlace = 1;
    // One more than the guilds that were done earlier, so guilds with the same time share a place:
    // 100, 100 and 200 give 1, 1 and 3. Needs chapter.done, which goOn() sets beforehand.
    for (const Descent& other : server.world.of<Descents>().all)
        guildPlace += std::ranges::any_of(other.chapters, [&](const Descent::Chapter& same) {
            return same.id == chapter.id && same.done && same.done < chapter.done;
        });
    for (Player* player : playersIn(server, guild)) {
        const auto own = std::ranges::find(chapter.blows, player->role().roleId, &Descent::Blows::who);
        // Whoever never struck in this chapter has no rank and gets only the letter for the
        // guild's haste.
        if (own != chapter.blows.end())
            send(*player, forBlows, static_cast<std::int32_t>(own - chapter.blows.begin()) + 1,
                 &GuildPlaceRow::itemList);
        send(*player, forHaste, guildPlace, &GuildPlaceRow::time_items);
    }
}

void goOn(GameServer& server, Guild& guild, Descent& descent, std::int64_t at) {
    // The next one starts unhurt; nothing done beyond the end of this one is carried over.
    descent.lost = 0;
    // Must be noted before guild.stage moves on, as the boxes belong to the stage that fell.
    descent.stages.push_back({.id = guild.stage, .won = at});
    guild.stage = nextGuildStage(guild.stage);
    if (Descent::Chapter& chapter = descent.chapters.back(); chapter.id != chapterOfStage(guild.stage)) {
        chapter.done = at;
        note(guild, told(GuildNews::chapterDone, {guildTables().chapters.find(chapter.id)->name}), at);
        rewardPlaces(server, guild, chapter);
        // Last in this block: adding to the list can move it, and chapter refers to an entry in
        // it.
        descent.chapters.push_back({.id = chapterOfStage(guild.stage), .begun = at});
    }
    // Only now, when stage and chapter are settled, do the marks show the new boxes, rewards and
    // fights.
    for (Player* player : playersIn(server, guild)) markDungeon(*player, &guild);
}

// --- what players do ---

constexpr std::int32_t fightsADay = 5;

std::int32_t fightsLeft(Player& player) {
    // Five, two bought and six fought leave 1. It doesn't go below 0.
    return std::max(0, fightsADay + boughtToday(player, Extra::guildDungeon) - player.state<OwnFights>().today);
}
std::int32_t purchasesLeft(Player& player) {
    return static_cast<std::int32_t>(mostOf(Extra::guildDungeon, player.role().vip)) -
           boughtToday(player, Extra::guildDungeon);
}
std::int32_t dayIn(Player& player, const Guild& guild) {
    // The day of joining is 1, on which fightFault() lets nobody fight; the next midnight makes it
    // 2, however late he came. He must be a member.
    const std::int64_t since = std::ranges::find(guild.members, player.role().roleId, &GuildMember::who)->since;
    return static_cast<std::int32_t>(std::max<std::int64_t>(0, dayNumber(GameServer::now()) - dayNumber(since))) + 1;
}

void tell(Session& s, const GuildDungeonAsk&) {
    Player& player = s.player();
    Guild* guild = guildOf(player);
    if (!guild) return s.refuse<GuildDungeonReply>(guild::noGuild);
    const Descent& descent = descentOf(s.server, *guild);
    // After the last open chapter nobody stands in the way, and lifeAgainst() isn't asked; 1 takes
    // its place.
    const std::int64_t life = isThrough(*guild) ? 1 : lifeAgainst(s.server, *guild);
    GuildDungeonReply reply{.fbId = guild->stage,
                            .currHp = life - descent.lost,
                            .maxHp = life,
                            .fbCount = fightsLeft(player),
                            .canBuyCount = purchasesLeft(player),
                            .maxBuyCount = static_cast<std::int32_t>(mostOf(Extra::guildDungeon, player.role().vip)),
                            .joinDay = dayIn(player, *guild),
                            .strongBuffDiffDay = daysIn(descent),
                            .dayLeftRestTime = nextMidnight(GameServer::now()) - GameServer::now()};
    for (const Descent::Chapter& chapter : descent.chapters)
        if (isSwept(chapter)) reply.chapterCloseMap[chapter.id] = 1;
    for (const Descent::Stage* stage : boxesFor(player, *guild)) {
        const std::int64_t left = boxesStayUntil(*stage) - GameServer::now();
        // The first stage sets the time and later ones can only shorten it, so it shows when the
        // next boxes go. The test for empty works because the stage is entered afterwards.
        reply.leftRestTime = reply.gkAwards.empty() ? left : std::min(reply.leftRestTime, left);
        reply.gkAwards[stage->id] = 1;
    }
    markDungeon(player, guild);
    s.reply(reply);
}

int fightFault(Player& player, const Guild* guild, std::int32_t stage) {
    // First, as everything below looks into the guild. markDungeon() asks with the guild's own
    // stage, so for it the comparison of stages makes no difference.
    if (!guild) return guild::noGuild;
    if (guild->level < guild::dungeonLevel) return status::notYet;
    if (dayIn(player, *guild) == 1) return guild::firstDay;
    if (stage != guild->stage) return stage < guild->stage ? guild::stageWon : guild::stageChanged;
    if (isThrough(*guild)) return status::notYet;
    return fightsLeft(player) < 1 ? guild::noFightLeft : 0;
}

// It is never lost: what was done to him counts, and the next one goes on from there.
void fight(Session& s, const GuildFightAsk& ask) {
    Player& player = s.player();
    Guild* guild = guildOf(player);
    if (const int fault = fightFault(player, guild, ask.fId)) return s.refuse<GuildFight>(fault);
    GuildFight reply{.fightReport = s.server.fights.resolve(s.server.fights.lineUpOf(player),
                                                            armyAgainst(s.server, *guild), dice()())};
    const std::int64_t left = lifeAgainst(s.server, *guild) - descentOf(s.server, *guild).lost;
    // No more than he has left, so the blow that fells him counts only for the rest.
    const std::int64_t hurt = std::min(left, damageTo(2, reply.fightReport));
    // Looked up by the stage that was asked for, since strike() may move the guild on to another
    // chapter.
    const GuildChapterRow& chapter = *guildTables().chapters.find(chapterOfStage(ask.fId));
    const std::int64_t whole = blowAt(levelOf(chapter.id));
    reply.hitStr = toText(hurt);
    // Between min_gx and max_gx by how much of a usual blow for this level was done: with 100 and
    // 300, half a blow gives 200, and more than a whole one still 300. Multiplied before dividing,
    // or whole numbers would make it 0.
    reply.guildPoint = chapter.min_gx + (chapter.max_gx - chapter.min_gx) * std::min(hurt, whole) / whole;
    ++player.state<OwnFights>().today;
    // Won means that the stage fell, not that he outlasted it.
    reply.fightReport.win = strike(s.server, *guild, player.role().roleId, hurt, GameServer::now());
    reply.fightReport.start = 1;
    contribute(player, reply.guildPoint, guild::expOfFight);
    happened(player, Deed::guildBossFought);
    markDungeon(player, guild);
    // Read again after the strike: if the stage fell, the answer already shows the next one with
    // its full life.
    reply.fId = guild->stage;
    reply.maxHp = isThrough(*guild) ? 1 : lifeAgainst(s.server, *guild);
    reply.currHp = reply.maxHp - descentOf(s.server, *guild).lost;
    s.reply(reply);
}

void buy(Session& s, const BuyGuildFightAsk&) {
    Player& player = s.player();
    const int fault = guildOf(player) ? buyAttempt(player, Extra::guildDungeon) : guild::noGuild;
    if (fault) return s.refuse<BuyGuildFightReply>(fault);
    markDungeon(player, guildOf(player));
    s.reply(BuyGuildFightReply{purchasesLeft(player), fightsLeft(player)});
}

const OpensWithLevel later{"guild_fb_lv_limit", {GuildFightAsk::id}};
const Handlers dungeon{on<GuildDungeonAsk>(tell), on<GuildFightAsk>(fight, {property_index::REAND_GONGHUITONGGUOJL}),
                       on<BuyGuildFightAsk>(buy)};

const NewDays rested{[](Player& player) {
    // The count carries no date of its own, so this reset is what gives him his fights back. The
    // mark is set anew because yesterday's newcomers may fight from today.
    player.state<OwnFights>() = {};
    if (player.role().guildId) markDungeon(player, guildOf(player));
}};

}  // namespace

// --- what others go by ---

std::int32_t Descent::Striker::strikesToday() const { return isToday(at) ? today : 0; }

Descent& descentOf(GameServer& server, const Guild& guild) {
    std::vector<Descent>& all = server.world.of<Descents>().all;
    const auto found = std::ranges::find(all, guild.id, &Descent::guild);
    // Made up from the guild's stage when first asked for, and kept from then on. The reference
    // holds until another guild's record is added or removed.
    return found == all.end() ? all.emplace_back(begin(server, guild)) : *found;
}

bool isThrough(const Guild& guild) { return !isOpenChapter(chapterOfStage(guild.stage)); }

std::int64_t lifeAgainst(GameServer& server, const Guild& guild) {
    const std::int32_t chapter = chapterOfStage(guild.stage);
    // Life is a number of usual blows at his level. For chapter number 1 that is 24 blows at level
    // 21.
    const std::int64_t fights = 20 + 4 * chapterNumber(chapter);
    std::int64_t life = fights * blowAt(levelOf(chapter));
    for (const Property& more : strengthening(chapter, daysIn(descentOf(server, guild))))
        if (more.type - 100 == property_index::MAX_HP) life += life / 10'000 * more.value;
    return life;
}

bool strike(GameServer& server, Guild& guild, Id64 who, std::int64_t hurt, std::int64_t at) {
    Descent& descent = descentOf(server, guild);
    auto& blows = descent.chapters.back().blows;
    auto own = std::ranges::find(blows, who, &Descent::Blows::who);
    if (own == blows.end()) own = blows.insert(own, {who});
    // Must be added before sorting; afterwards own may stand on somebody else's entry. With equal
    // damage, whoever was ahead stays ahead.
    own->hurt += hurt;
    std::ranges::stable_sort(blows, std::greater(), &Descent::Blows::hurt);

    auto striker = std::ranges::find(descent.strikers, who, &Descent::Striker::who);
    if (striker == descent.strikers.end()) striker = descent.strikers.insert(striker, {who});
    // Needs the old at, so it comes before the next line. On another day the count starts again at
    // 1.
    striker->today = 1 + (sameDay(striker->at, at) ? striker->today : 0);
    striker->at = at;
    striker->best = std::max(striker->best, hurt);

    note(guild, told(GuildNews::fought, {sideOf(server, who)->tarName, hurt}), at);
    descent.lost += hurt;
    // Callers limit hurt to what is left, so lost reaches his life and doesn't pass it. The log
    // line is written before this, so news of a finished chapter stands above the blow that
    // finished it.
    if (descent.lost < lifeAgainst(server, guild)) return false;
    goOn(server, guild, descent, at);
    return true;
}

void letStrike(GameServer& server, Guild& guild, const GuildMember& member, std::int64_t at) {
    if (guild.level < guild::dungeonLevel || isThrough(guild)) return;
    // The strong leave something for the others.
    const std::int32_t level = std::min(sideOf(server, member.who)->tarLvl, levelOf(chapterOfStage(guild.stage)));
    // Between 60 and 100 percent of a usual blow, as the draw gives 0 to 40.
    const auto luck = static_cast<std::int64_t>(60 + fated(41, {member.who.low, at}));
    const std::int64_t left = lifeAgainst(server, guild) - descentOf(server, guild).lost;
    // Goes straight to strike(): neither the first day nor the five fights hold for those without
    // a player. How often they come is decided by the draw in letSomebodyFight.
    strike(server, guild, member.who, std::min(left, blowAt(level) * luck / 100), at);
}

// To be called after whatever changes his fights, boxes, rewards or guild. Without a guild both
// marks go to 0.
void markDungeon(Player& player, const Guild* guild) {
    using namespace property_index;
    std::int64_t boxes = 0, rewards = 0;
    if (guild) {
        boxes = std::ssize(boxesFor(player, *guild));
        // Boxes and fights share one mark: two boxes and three fights show 5. Fights count only if
        // he could fight now, so on his first day they don't.
        if (fightFault(player, guild, guild->stage) == 0) boxes += fightsLeft(player);
        rewards = rewardsWaiting(player, *guild);
    }
    for (const auto& [id, waits] : {std::pair(+REAND_GONGHUIFUBENJL, boxes), {+REAND_GONGHUITONGGUOJL, rewards}})
        if (player.property(id) != waits) player.setProperty(id, waits);
}
