#pragma once
// The guilds of this server: players' and those that the town had before them. Whoever lives here without a player
// prays, talks and moves between them like everybody else; what happened meanwhile is reckoned when somebody asks.
// Prayers, dungeon and the like keep what they need of a guild in records of their own, by its id.
#include "message/guild.hpp"
#include "message/rules/guild.hpp"
#include "server/server.hpp"

struct GuildMember {
    Id64 who;
    std::int32_t job{guild::member};
    std::int64_t total{}, today{};  // contributed
    std::int64_t at{};              // when he last did; see `givenToday`
    std::int64_t since{};           // he belongs to it; 0: always
    FIELDS(GuildMember, who, job, total, today, at, since);

    std::int64_t givenToday() const;
};
struct Applicant {
    Id64 who;
    std::int64_t at{};
    FIELDS(Applicant, who, at);
};
struct Guild {
    Id64 id;
    std::string name;
    std::int32_t icon{1}, level{1};
    std::int64_t exp{};
    std::string notice;
    std::int32_t stage{guildStart};  // of the dungeon, to which it has come
    bool isOpen{true};               // to whoever applies
    std::int64_t minPower{};         // that he needs
    std::int32_t renamings{1};       // that cost nothing
    bool wasVisited{};               // by its leader
    std::vector<GuildMember> members;
    std::vector<Applicant> applicants;
    std::vector<std::string> log;  // "time#words", the newest first
    std::int64_t livedTo{};
    std::int64_t givenByOthers{};  // this week, by those who live here without a player
    FIELDS(Guild, id, name, icon, level, exp, notice, stage, isOpen, minPower, renamings, wasVisited, members,
           applicants, log, livedTo, givenByOthers);

    GuildMember* memberOf(Id64 who);  // none: he is not in it
    GuildMember& leader();
    bool isFull() const;
};

// They stay where they are until somebody founds one, joins or leaves. `at`: as they were then, when nobody has asked
// since.
std::vector<Guild>& guilds(GameServer& server, std::int64_t at = GameServer::now());
Guild* guildOf(GameServer& server, Id64 who);  // none: he is in no guild
inline Guild* guildOf(Player& player) { return guildOf(player.server(), player.role().roleId); }
Guild* findGuild(GameServer& server, Id64 id);

// The last member has left. Whoever keeps records of guilds forgets this one.
struct GuildsGone : Hook<GuildsGone, GameServer&, Id64> {
    using Hook::Hook;
};

struct RankedGuild {
    Guild* guild{};
    std::int64_t power{};  // of all members together
};
std::vector<RankedGuild> rankedGuilds(GameServer& server, std::int64_t at = GameServer::now());  // the strongest first
std::int64_t powerOf(GameServer& server, const Guild& guild);
GuildMemberEntry entryOf(GameServer& server, Id64 who);                  // without job and points
std::vector<Player*> playersIn(GameServer& server, const Guild& guild);  // also those who are away
std::unordered_map<Id64, std::string> guildNames(GameServer& server);    // by member

void contribute(Player& player, std::int64_t points, std::int64_t exp);  // points for him, experience for the guild
void note(Guild& guild, const std::string& words, std::int64_t at = GameServer::now());  // in its log

// What the log says of what happens often: note(guild, told(GuildNews::fought, {name, damage}));
enum class GuildNews { founded = 10001, joined, left, prayed, levelReached, fought, chapterDone };
std::string told(GuildNews news, const Value::List& slots);

void foundGuild(Player& leader, const std::string& name, std::int32_t icon);
// A status; 0: he is in, and knows it.
int admit(GameServer& server, Guild& guild, Id64 who, std::int64_t at = GameServer::now());
int approve(GameServer& server, Guild& guild, Id64 who);  // likewise, after he has asked for it: it stands in a mail
void appoint(Guild& guild, GuildMember& member, std::int32_t job);  // who had it before takes that of the other
bool isLeading(Player& player);                                     // or is the leader's deputy
bool hasJustLeft(Player& player);                                   // one of his own will
void release(GameServer& server, Guild& guild, Id64 who);           // the last one takes the guild with him
void countApplicants(GameServer& server, Guild& guild);             // for those who decide about them
void rename(GameServer& server, Guild& guild, const std::string& name);
int guildNameFault(GameServer& server, const std::string& name);  // a status
