#pragma once
// How guilds fare in their dungeons.
#include "server/guild.hpp"

struct Descent {
    struct Blows {  // of one member, in one chapter
        Id64 who;
        std::int64_t hurt{};
        FIELDS(Blows, who, hurt);
    };
    struct Chapter {
        std::int32_t id{};
        std::int64_t begun{}, done{};  // `done` is 0: the guild is in it
        std::vector<Blows> blows;      // the hardest first
        FIELDS(Chapter, id, begun, done, blows);
    };
    struct Box {
        Id64 who;
        std::string name;
        std::int32_t number{}, prize{};  // the prize from 0
        FIELDS(Box, who, name, number, prize);
    };
    struct Stage {  // that was won; its boxes still stand there
        std::int32_t id{};
        std::int64_t won{};
        std::vector<Box> opened;
        FIELDS(Stage, id, won, opened);
    };
    struct Striker {
        Id64 who;
        std::int64_t at{};
        std::int32_t today{};  // see `strikesToday`
        std::int64_t best{};
        FIELDS(Striker, who, at, today, best);

        std::int32_t strikesToday() const;
    };
    Id64 guild;
    std::int64_t lost{};            // of the life of whoever stands in the way
    std::vector<Chapter> chapters;  // the last is the one it is in
    std::vector<Stage> stages;
    std::vector<Striker> strikers;
    FIELDS(Descent, guild, lost, chapters, stages, strikers);
};
Descent& descentOf(GameServer& server, const Guild& guild);
bool isThrough(const Guild& guild);  // there is nobody left to fight

std::int64_t lifeAgainst(GameServer& server, const Guild& guild);  // of whoever stands in its way, in all
// What a member does to him stays done, also to the ranks, the log and the way down. True: he has fallen.
bool strike(GameServer& server, Guild& guild, Id64 who, std::int64_t hurt, std::int64_t at);
void letStrike(GameServer& server, Guild& guild, const GuildMember& member, std::int64_t at);  // without a player

// The stages that have a box for this player. It stands there for some days.
std::vector<const Descent::Stage*> boxesFor(Player& player, const Guild& guild);
std::int64_t boxesStayUntil(const Descent::Stage& stage);
std::int64_t rewardsWaiting(Player& player, const Guild& guild);  // for whole chapters
bool isSwept(const Descent::Chapter& chapter);                    // its last box has gone
void markDungeon(Player& player, const Guild* guild);             // at its door: something waits for him below
