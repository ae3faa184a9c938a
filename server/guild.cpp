/*
 * Holds the server's guilds in one record of the world, lets time pass in them and changes who
 * belongs to them. guilds(), and with it guildOf and rankedGuilds, first replays the moments since
 * a guild's livedTo, in which members without a player pray, apply and fight; houses() and
 * remembered() hand out the same list without that. A player's guild is kept twice, among its
 * members and in his own role, so he has to join through admit and leave through release, which
 * change both. Pointers to guilds lead into one vector and last only until a guild is founded or
 * removed.
 */
#include "server/guild.hpp"

#include "message/lines.hpp"
#include "message/texts.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "platform/font.hpp"
#include "server/chance.hpp"
#include "server/chat.hpp"
#include "server/guild_dungeon.hpp"
#include "server/guild_prayer.hpp"
#include "server/inhabitants.hpp"
#include "server/names.hpp"

namespace {

struct TownGuild {  // that was there before the first player
    std::int32_t id{};
    std::string name, notice;
    std::int32_t icon{}, level{}, stage{};
    std::int64_t power{};
    bool open{};
    std::vector<std::int32_t> members;  // rows of the inhabitants, the leader first
    FIELDS(TownGuild, id, name, notice, icon, level, stage, power, open, members);
};

struct LogLine {
    std::int32_t id{};
    std::string text;
    FIELDS(LogLine, id, text);
};
// Rows are found by the number of a GuildNews value. told() uses what it finds at once, so each
// kind of news it is given needs a row here.
struct LogWords {
    Table<LogLine> rows{"guild_dongtai_template"};
};

// founded is the id given out last; 0 means that the town's guilds are still to be set up. isSound
// stands outside FIELDS, so it starts as false with every start of the server.
struct Houses {
    std::vector<Guild> all;
    std::int32_t founded{};
    FIELDS(Houses, all, founded);
    bool isSound{};  // since the server began: a file can hold anything
};

// --- those who live here without a player ---

void give(GuildMember& member, std::int64_t at, std::int64_t points) {
    // The day has to be compared before at is overwritten. After 300 points yesterday and 50 now,
    // today holds 50; until he gives again it still holds the 300, which is why givenToday() looks
    // at the day as well.
    if (!sameDay(member.at, at)) member.today = 0;
    member.at = at;
    member.today += points;
    member.total += points;
}

void gain(GameServer& server, Guild& guild, std::int64_t at, std::int64_t exp) {
    guild.exp += exp;
    // One gift can bring several levels. With 250 experience, 100 needed now and 120 at the next
    // level, the guild rises twice and keeps 30. Where nothing more is needed (0 or less) the loop
    // ends and experience just piles up.
    for (std::int64_t needed; (needed = guildExpNeeded(guild.level)) > 0 && guild.exp >= needed;) {
        guild.exp -= needed;
        ++guild.level;
        note(guild, told(GuildNews::levelReached, {guild.level}), at);
        for (Player* player : playersIn(server, guild)) player->setProperty(property_index::GUILD_LEVEL, guild.level);
    }
}

// Each member looks in about twice a day.
void letSomebodyPray(GameServer& server, Guild& guild, std::int64_t at) {
    // live() comes by every 1200 seconds, 72 times a day; spread over 36 seats that is twice a day
    // for each.
    constexpr std::size_t seats = 36;
    const std::size_t who = fated(seats, {guild.id.low, at});
    // A seat beyond the last member stays empty, so a small guild prays less often than a large
    // one. Members with a player are passed over: they pray for themselves.
    if (who >= guild.members.size() || playerOf(server, guild.members[who].who)) return;
    const PrayerRow& prayer = *guildTables().prayers.find(1 + static_cast<int>(fated(3, {at, guild.id.low})));
    GuildMember& member = guild.members[who];
    // One prayer in a watch. It must be asked before give(), which sets member.at to this very
    // moment.
    if (inSameWatch(member.at, at)) return;
    give(member, at, prayer.add_gongxian);
    guild.givenByOthers += prayer.add_gongxian;
    lightLamp(server, guild, sideOf(server, member.who)->tarName, prayer, at);
    gain(server, guild, at, prayer.add_exp);
}

// Likewise.
void letSomebodyFight(GameServer& server, Guild& guild, std::int64_t at) {
    constexpr std::size_t seats = 36;
    const std::size_t who = fated(seats, {at, guild.id.low, 2});
    if (who < guild.members.size() && !playerOf(server, guild.members[who].who))
        letStrike(server, guild, guild.members[who], at);
}

// Whoever has no guild yet hears of those that players have founded.
void letSomebodyKnock(GameServer& server, Guild& guild, std::int64_t at) {
    // Half of the places are left to players. If 30 are allowed, nobody else knocks once members
    // and applicants together come to 15.
    const auto most = static_cast<std::size_t>(membersAllowed(guild.level) / 2);
    if (!playerOf(server, guild.leader().who) || guild.members.size() + guild.applicants.size() >= most) return;
    const auto names = guildNames(server);
    std::vector<Id64> homeless;
    for (const TeamSide& one : inhabitants(server))
        if (!names.contains(one.roleId) && one.tarPower >= guild.minPower &&
            !std::ranges::count(guild.applicants, one.roleId, &Applicant::who))
            homeless.push_back(one.roleId);
    if (homeless.empty()) return;
    // The list must not be empty here, or there would be nothing to index; hence the return above.
    const Id64 who = homeless[fated(homeless.size(), {guild.id.low, at, 1})];
    // An open guild takes him at once. Otherwise he waits for a leader with a player, as the
    // updates below decide only about applicants who have a player themselves.
    if (guild.isOpen) admit(server, guild, who, at);
    else guild.applicants.push_back({who, at}), countApplicants(server, guild);
}

void live(GameServer& server, Guild& guild, std::int64_t to) {
    constexpr std::int64_t moment = 1200, longest = 30 * aDay;
    // Bounds the work after a long silence: 30 days are 2160 moments for a guild, and what lies
    // before them is skipped.
    if (passedSince(guild.livedTo, GameServer::now()) > longest) guild.livedTo = GameServer::now() - longest;
    while (guild.livedTo + moment <= to) {
        // Moved on before the three act, so that they get the moment they act in and a nested
        // guilds() would not replay it. Time that doesn't fill a moment is kept: 3000 seconds give
        // two moments and leave 600 for the next call.
        guild.livedTo += moment;
        letSomebodyPray(server, guild, guild.livedTo);
        letSomebodyKnock(server, guild, guild.livedTo);
        letSomebodyFight(server, guild, guild.livedTo);
    }
}

// Leaders who live here without a player know who keeps the lamp burning.
void reward(GameServer& server, Guild& guild, GuildMember& diligent) {
    constexpr std::int64_t enough = 100'000;
    // The total must already include the gift just made, so contribute() calls give() first. Only
    // a plain member rises, and only where the leader has no player.
    if (diligent.job != guild::member || diligent.total < enough || playerOf(server, guild.leader().who)) return;
    const auto vice = std::ranges::find(guild.members, guild::vice, &GuildMember::job);
    // A deputy who has a player keeps his place; one without a player changes places with the
    // diligent member in appoint().
    if (vice != guild.members.end() && playerOf(server, vice->who)) return;
    appoint(guild, diligent, guild::vice);
    countApplicants(server, guild);
}

// --- the town's own guilds ---

Guild settled(const TownGuild& row) {
    constexpr std::int64_t lately = 20;  // such a part of all that they have ever given
    // Ids have 4 as their first part, as in foundGuild, so both kinds of guild share one
    // numbering. livedTo lies two days back, so the first guilds() replays 144 moments and the log
    // is not empty when somebody first looks.
    Guild guild{.id = Id64(4, static_cast<std::uint32_t>(row.id)),
                .name = row.name,
                .icon = row.icon,
                .level = row.level,
                .exp = guildExpNeeded(row.level) / 3,
                .notice = row.notice,
                .stage = row.stage,
                .isOpen = row.open,
                .minPower = row.power,
                .wasVisited = true,
                .livedTo = GameServer::now() - 2 * aDay};
    for (const std::int32_t number : row.members) {
        const Id64 who = roleOfInhabitant(number);
        // At level 5 this makes 50 to 79 days, each worth one prayer of the first row. A twentieth
        // of it goes into givenByOthers.
        const auto days = static_cast<std::int64_t>(10 * row.level + fated(30, {who.low}));
        guild.members.push_back({.who = who, .total = days * guildTables().prayers.find(1)->add_gongxian});
        guild.givenByOthers += guild.members.back().total / lately;
    }
    // A row must name at least two inhabitants, since at() throws if there are fewer.
    guild.members.at(0).job = guild::leader;
    guild.members.at(1).job = guild::vice;
    return guild;
}

// Keeps the rule that leader() depends on: a guild with members has a leader. New members are
// added at the end, so the front is whoever has been there longest; a deputy has no precedence.
void findLeader(Guild& guild) {
    if (!guild.members.empty() && !std::ranges::count(guild.members, guild::leader, &GuildMember::job))
        guild.members.front().job = guild::leader;
}

// Whom nobody knows any more has left, and with the last of them the guild is gone.
Houses& remembered(GameServer& server) {
    Houses& houses = server.world.of<Houses>();
    // Runs once after each start; the exchange sets the flag before the work begins.
    if (std::exchange(houses.isSound, true)) return houses;
    // Other methods follow the result of sideOf without asking whether there is one, so nobody it
    // doesn't know may stay on the lists.
    const auto isGone = [&](const auto& one) { return !sideOf(server, one.who); };
    for (Guild& guild : houses.all) {
        std::erase_if(guild.members, isGone);
        std::erase_if(guild.applicants, isGone);
        findLeader(guild);
    }
    // Must come after the members have been sorted out, as only then is it known which guilds are
    // empty.
    std::erase_if(houses.all, [](const Guild& guild) { return guild.members.empty(); });
    return houses;
}

Houses& houses(GameServer& server) {
    Houses& houses = remembered(server);
    if (houses.founded == 0)
        for (const TownGuild& row : Table<TownGuild>("town_guild")) {
            houses.all.push_back(settled(row));
            // Ends as the id of the last row, from which foundGuild counts on. The table therefore
            // has to end with its highest id, or a new guild would get one already in use.
            houses.founded = row.id;
        }
    return houses;
}

// --- what players do ---

struct LastFarewell {  // said by himself
    std::int64_t at{};
    FIELDS(LastFarewell, at);
};

void tellInfo(Session& s, const GuildInfoAsk&) {
    Player& player = s.player();
    Guild* guild = guildOf(player);
    if (!guild) return s.refuse<GuildInfo>(guild::noGuild);
    const GuildMember& own = *guild->memberOf(player.role().roleId);
    const auto all = rankedGuilds(s.server);
    // Always found: rankedGuilds has an entry for each guild, and calling it moves none of them,
    // so the pointer from above still holds. The index plus one is the rank.
    const auto place = std::ranges::find(all, guild, &RankedGuild::guild);
    // The job is asked first, so a visit by a plain member doesn't use up the leader's first one.
    // The exchange makes this true a single time; the town's guilds start as visited.
    const bool isNew = own.job == guild::leader && !std::exchange(guild->wasVisited, true);
    s.reply(GuildInfo{.guildName = guild->name,
                      .guildLevel = guild->level,
                      .guildExp = guild->exp,
                      .guildPoint = player.money(money::guildPoints),
                      .guildPower = place->power,
                      .guildCount = static_cast<std::int32_t>(guild->members.size()),
                      .guildGonggao = guild->notice,
                      .job = own.job,
                      .changeNameSign = guild->renamings,
                      .adminFirstIn = isNew,
                      .areaRank = static_cast<std::int32_t>(place - all.begin()) + 1});
}

void renameFreely(Session& s, const GuildRenameAsk& ask) {
    Guild* guild = guildOf(s.player());
    const bool may = guild && guild->leader().who == s.player().role().roleId && guild->renamings > 0;
    // The name is only looked at if he may rename at all; otherwise the answer is notUsable,
    // whatever he typed.
    const int fault = may ? guildNameFault(s.server, ask.name) : static_cast<int>(status::notUsable);
    if (fault) return s.refuse<GuildRenameReply>(fault);
    --guild->renamings;
    rename(s.server, *guild, ask.name);
    s.reply(GuildRenameReply{guild->name, guild->renamings});
}

// A leader goes last.
int leaveFault(const Guild& guild, const GuildMember& own) {
    // Alone he may go, and release() then removes the guild. With others in it he has to hand over
    // his job first.
    return own.job == guild::leader && guild.members.size() > 1 ? guild::noRight : 0;
}
int dismissFault(const GuildMember& own, const GuildMember* other) {
    if (!other) return guild::noMember;
    // A smaller job number ranks higher. He must lead and outrank the other, so a deputy can
    // dismiss neither the leader nor himself this way.
    return guild::leads(own.job) && own.job < other->job ? 0 : guild::noRight;
}

void dismiss(Session& s, const DismissAsk& ask) {
    constexpr std::int32_t farewell = 100009;
    Player& player = s.player();
    Guild* guild = guildOf(player);
    if (!guild) return s.refuse<DismissReply>(guild::noGuild);
    const GuildMember& own = *guild->memberOf(player.role().roleId);
    // Settled before release(), which erases the member that own refers to.
    const bool leaves = ask.roleId == own.who;
    if (const int fault = leaves ? leaveFault(*guild, own) : dismissFault(own, guild->memberOf(ask.roleId)))
        return s.refuse<DismissReply>(fault);
    const std::string name = guild->name;
    release(s.server, *guild, ask.roleId);
    // If he was the last one, the guild no longer exists here, so this answer takes nothing from
    // it. In the other case whoever dismisses is still a member, and the guild can be read below.
    if (leaves) {
        // Starts the hour that hasJustLeft() measures. Whoever is dismissed doesn't get it and may
        // be approved elsewhere at once.
        player.state<LastFarewell>().at = GameServer::now();
        return s.reply(DismissReply{});
    }
    if (Player* other = playerOf(s.server, ask.roleId)) {
        other->push(GuildPush{});
        sendMail(*other, farewell, {{"guild_name", name}});
    }
    s.reply(DismissReply{static_cast<std::int32_t>(guild->members.size()), powerOf(s.server, *guild)});
}

const Handlers home{on<GuildInfoAsk>(tellInfo), on<GuildRenameAsk>(renameFreely), on<DismissAsk>(dismiss)};

// Leaders who live here without a player think about an application for a moment. As long as nobody has asked for a
// guild, there is none to look through.
const Updates decided{[](Player& player) {
    constexpr std::int64_t moment = 60;
    const Id64 who = player.role().roleId;
    if (player.role().guildId || !player.exists()) return;
    // Takes remembered() rather than guilds(), so this check, made for one player after another,
    // neither sets up the town nor replays any time.
    for (Guild& guild : remembered(player.server()).all) {
        const auto own = std::ranges::find(guild.applicants, who, &Applicant::who);
        const bool isDue = own != guild.applicants.end() && passedSince(own->at, GameServer::now()) >= moment;
        // Must return here: a successful approve() removes his applications from every guild, and
        // own points to one of them. After a refusal the application stays and is tried again at a
        // later update.
        if (isDue && !playerOf(player.server(), guild.leader().who)) return (void)approve(player.server(), guild, who);
    }
}};

const SeasonedPlayers lampOfTheTown{[](Player& player) {
    Guild& guild = guilds(player.server()).front();
    if (admit(player.server(), guild, player.role().roleId) != 0) return;
    GuildMember& own = *guild.memberOf(player.role().roleId);
    // He has just come in as a plain member, so the old leader becomes one too and there is still
    // a single leader.
    std::swap(guild.leader().job, own.job);
    // 0 counts as having always belonged, so boxes and chapters won before today are his as well.
    // admit() marked the dungeon with the later date, which is why it is marked again.
    own.since = 0;
    markDungeon(player, &guild);
}};

}  // namespace

// --- guilds ---

std::int64_t GuildMember::givenToday() const { return sameDay(at, GameServer::now()) ? today : 0; }

// The pointer leads into members and is of no use after somebody joins or leaves.
GuildMember* Guild::memberOf(Id64 who) {
    const auto found = std::ranges::find(members, who, &GuildMember::who);
    return found == members.end() ? nullptr : &*found;
}
GuildMember& Guild::leader() { return *std::ranges::find(members, guild::leader, &GuildMember::job); }
bool Guild::isFull() const { return std::ssize(members) >= membersAllowed(level); }

std::vector<Guild>& guilds(GameServer& server, std::int64_t at) {
    std::vector<Guild>& all = houses(server).all;
    // live() must not found or remove a guild, as that would move the list under this loop. A
    // second call within the same 1200 seconds finds nothing to replay.
    for (Guild& guild : all) live(server, guild, at);
    return all;
}

Guild* guildOf(GameServer& server, Id64 who) {
    for (Guild& guild : guilds(server))
        if (guild.memberOf(who)) return &guild;
    return nullptr;
}

Guild* findGuild(GameServer& server, Id64 id) {
    // Time doesn't pass here, so what is found can lag behind what guildOf() would show.
    std::vector<Guild>& all = houses(server).all;
    const auto found = std::ranges::find(all, id, &Guild::id);
    return found == all.end() ? nullptr : &*found;
}

std::vector<RankedGuild> rankedGuilds(GameServer& server, std::int64_t at) {
    std::vector<RankedGuild> all;
    for (Guild& guild : guilds(server, at)) all.push_back({&guild, powerOf(server, guild)});
    // Guilds of equal power keep the order of the list, so their ranks don't change from one call
    // to the next.
    std::ranges::stable_sort(all, std::greater(), &RankedGuild::power);
    return all;
}

std::int64_t powerOf(GameServer& server, const Guild& guild) {
    std::int64_t power = 0;
    const auto isIn = [&](Id64 who) { return std::ranges::count(guild.members, who, &GuildMember::who) > 0; };
    // Power comes from two sources: inhabitants carry their own figure, players have it in their
    // role.
    for (const TeamSide& one : inhabitants(server))
        if (isIn(one.roleId)) power += one.tarPower;
    for (Player* player : playersIn(server, guild)) power += player->role().power;
    return power;
}

std::vector<Player*> playersIn(GameServer& server, const Guild& guild) {
    std::vector<Player*> players;
    for (const GuildMember& member : guild.members)
        if (Player* player = playerOf(server, member.who)) players.push_back(player);
    return players;
}

std::unordered_map<Id64, std::string> guildNames(GameServer& server) {
    std::unordered_map<Id64, std::string> names;
    // Called by letSomebodyKnock in the midst of a replay, so it reads houses(); guilds() would
    // start another replay inside the first.
    for (const Guild& guild : houses(server).all)
        for (const GuildMember& member : guild.members) names[member.who] = guild.name;
    return names;
}

// --- what happens in them ---

void contribute(Player& player, std::int64_t points, std::int64_t exp) {
    // The points are his even if he has no guild; only what follows needs one.
    player.earn(money::guildPoints, points);
    Guild* guild = guildOf(player);
    if (!guild) return;
    GuildMember& own = *guild->memberOf(player.role().roleId);
    give(own, GameServer::now(), points);
    reward(player.server(), *guild, own);
    gain(player.server(), *guild, GameServer::now(), exp);
}

void note(Guild& guild, const std::string& words, std::int64_t at) {
    constexpr std::size_t kept = 50;
    const std::tm when = calendarTime(at);
    const std::string time =
        formatText("%02d-%02d %02d:%02d", {when.tm_mon + 1, when.tm_mday, when.tm_hour, when.tm_min});
    // Put in front and cut at the end, so the oldest line goes once there are more than 50. tm_mon
    // counts from 0, hence the added one: March is 2 and is written 03.
    guild.log.insert(guild.log.begin(), lineOf({time, words}));
    if (guild.log.size() > kept) guild.log.resize(kept);
}

std::string told(GuildNews news, const Value::List& slots) {
    return formatText(engine().files().kept<LogWords>().rows.find(static_cast<std::int32_t>(news))->text, slots);
}

int admit(GameServer& server, Guild& guild, Id64 who, std::int64_t at) {
    // Nobody may be in two guilds: guildOf() stops at the first that has him, and guildNames()
    // holds one name for each member.
    if (guildNames(server).contains(who)) return guild::joinedAnother;
    if (guild.isFull()) return guild::full;
    // The first to enter becomes leader; that is how a founder gets his job. While time is
    // replayed, at lies in the past, and since with it.
    guild.members.push_back({.who = who, .job = guild.members.empty() ? guild::leader : guild::member, .since = at});
    // Whoever is in no longer applies anywhere, this guild included. Only guilds that lose an
    // application have their leaders' count set anew.
    for (Guild& other : houses(server).all)
        if (std::erase_if(other.applicants, [who](const Applicant& one) { return one.who == who; }))
            countApplicants(server, other);
    note(guild, told(GuildNews::joined, {sideOf(server, who)->tarName}), at);
    if (Player* player = playerOf(server, who)) {
        player->role().guildId = guild.id;
        player->role().guildName = guild.name;
        player->setProperty(property_index::GUILD_LEVEL, guild.level);
        player->push(GuildPush{guild.id});
        markDungeon(*player, &guild);
        welcomeToGuild(*player);
    }
    return 0;
}

int approve(GameServer& server, Guild& guild, Id64 who) {
    constexpr std::int32_t welcome = 100008;
    Player* player = playerOf(server, who);
    if (player && hasJustLeft(*player)) return guild::leftLately;
    // On a fault nothing has changed, so his application still stands.
    if (const int fault = admit(server, guild, who)) return fault;
    if (player) sendMail(*player, welcome, {{"guild_name", guild.name}});
    return 0;
}

void foundGuild(Player& leader, const std::string& name, std::int32_t icon) {
    GameServer& server = leader.server();
    Houses& town = houses(server);
    // The next number after the last: if the town ends with 12, this is 13. Adding it can move the
    // other guilds, so pointers to them from before are lost. With livedTo at now, nothing is
    // replayed from before the founding.
    Guild& guild = town.all.emplace_back(Guild{.id = Id64(4, static_cast<std::uint32_t>(++town.founded)),
                                               .name = name,
                                               .icon = icon,
                                               .livedTo = GameServer::now()});
    note(guild, told(GuildNews::founded, {leader.role().roleName}));
    // He must not be in a guild yet, or admit() would turn him away and leave the new one without
    // members.
    admit(server, guild, leader.role().roleId);
}

void appoint(Guild& guild, GuildMember& member, std::int32_t job) {
    const auto before = std::ranges::find(guild.members, job, &GuildMember::job);
    // Leader and deputy are held by one person each, so the two change places: if the leader names
    // his deputy leader, he becomes deputy himself. Many are plain members, so that job is simply
    // set. Counting the applicants anew is left to the caller.
    if (job != guild::member && before != guild.members.end()) std::swap(before->job, member.job);
    else member.job = job;
}

bool isLeading(Player& player) {
    Guild* guild = guildOf(player);
    return guild && guild::leads(guild->memberOf(player.role().roleId)->job);
}

bool hasJustLeft(Player& player) {
    constexpr std::int64_t hour = 3600;
    // Whoever has never left has 0 here, which is long past.
    return passedSince(player.state<LastFarewell>().at, GameServer::now()) < hour;
}

void release(GameServer& server, Guild& guild, Id64 who) {
    std::erase_if(guild.members, [who](const GuildMember& one) { return one.who == who; });
    // Has to follow the removal, so that a leader who goes is replaced by somebody who stays.
    findLeader(guild);
    if (Player* player = playerOf(server, who)) {
        player->role().guildId = {};
        player->role().guildName.clear();
        player->setProperties({{property_index::GUILD_LEVEL, 0}, {property_index::REAND_SHENHE, 0}});
        markDungeon(*player, nullptr);
    }
    note(guild, told(GuildNews::left, {sideOf(server, who)->tarName}));
    if (!guild.members.empty()) return;
    // The id is copied because the guild is erased in the next step. After that neither this
    // reference nor the caller's may be used, and other guilds may have moved.
    const Id64 gone = guild.id;
    std::erase_if(houses(server).all, [gone](const Guild& one) { return one.id == gone; });
    GuildsGone::run(server, gone);
}

void countApplicants(GameServer& server, Guild& guild) {
    for (Player* player : playersIn(server, guild)) {
        const bool decides = guild::leads(guild.memberOf(player->role().roleId)->job);
        // Those who don't decide get 0, so the mark also goes out for somebody who has lost his
        // job.
        player->setProperty(property_index::REAND_SHENHE, decides ? std::ssize(guild.applicants) : 0);
    }
}

void rename(GameServer& server, Guild& guild, const std::string& name) {
    guild.name = name;
    for (Player* player : playersIn(server, guild)) player->role().guildName = name;
}

int guildNameFault(GameServer& server, const std::string& name) {
    // Length is measured in characters, not bytes, so a name in a script of several bytes a letter
    // isn't refused too early.
    const std::size_t length = countCharacters(name);
    if (const int flaw = nameFlaw(name)) return flaw;
    if (length < guild::shortestName || length > guild::longestName || name.find(' ') != name.npos)
        return status::nameNotProper;
    // Compared letter by letter with the names of the town's guilds too. A guild's own present
    // name counts as taken.
    return std::ranges::count(houses(server).all, name, &Guild::name) ? status::nameTaken : 0;
}
