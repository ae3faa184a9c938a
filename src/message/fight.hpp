#pragma once
// The report of a battle that the server has resolved. The client plays it back and never reckons anything itself.
//
// Slots have two digits: the side (1 the player's, below; 2 the opponent's, above) and the cell, 1 to 3 in front and 4
// to 6 behind.
#include "message/record.hpp"

struct ArmyEntry {
    std::int32_t index{}, mid{};     // slot, card
    std::int64_t maxHp{}, currHp{};  // 0 of `currHp`: all of it
    std::int32_t maxMp{};            // anger to begin with
    std::int32_t spriteEffect{};     // 1: its anger skills are announced over the whole screen
    FIELDS(ArmyEntry, index, mid, maxHp, currHp, maxMp, spriteEffect);

    std::int64_t hp() const { return currHp == 0 ? maxHp : currHp; }
};

// What happens to a target, by code. Damage has several: they look the same.
namespace hurt_code {
enum : std::int32_t {
    damage = 401,
    lastDamage = 405,
    critical = 406,
    dodge = 407,
    anger = 408,
    heal = 409,
    criticalHeal = 410,
    shown = 411,  // this number in place of the one that takes effect
    blocked = 412,
};
constexpr bool takesLife(std::int32_t code) { return (code >= damage && code <= critical) || code == blocked; }
constexpr bool givesLife(std::int32_t code) { return code == heal || code == criticalHeal; }
}  // namespace hurt_code

struct TargetEntry {
    std::int32_t tar{};
    std::map<std::int32_t, std::int64_t> hurts;  // by hurt code
    std::map<std::int32_t, std::int32_t> buffs;  // the ids that it gains; the values mean nothing
    FIELDS(TargetEntry, tar, hurts, buffs);
};

struct BoutRecord {
    std::int32_t bout{};
    std::int32_t atk{};  // the slot that acts; 1 or 2: the first fighter of that side
    std::int32_t skillId{};
    std::vector<TargetEntry> targets;  // several hits on one target stand in a row
    // Of the one that acts: buffs that it gains. 6001: the cell where its dash ends. 101 to 499: a buff that takes
    // others away, from the slot of the last two digits.
    std::map<std::int32_t, std::int32_t> buffs;
    // Beside the skill. Above 1000: what a buff takes, or gives, at the beginning of the turn. Else the last two digits
    // are a slot, and the hundreds say what: 5 damage, 6 anger, 7 the sign of a buff, 8 a healing number.
    std::map<std::int32_t, std::int64_t> buffHurt;
    std::vector<ArmyEntry> player;    // they enter, and nothing else happens
    std::vector<std::int32_t> guide;  // steps that are played before
    FIELDS(BoutRecord, bout, atk, skillId, targets, buffs, buffHurt, player, guide);

    static constexpr std::int32_t landingCell = 6001;
};

struct FightReport {
    std::int32_t start{};  // won: 1 to 3 stars; lost: 0 or below, and how badly
    std::int32_t win{};
    std::vector<ArmyEntry> selfArmy, targetArmy;
    std::vector<BoutRecord> bouts;
    std::int64_t selfPower{}, targetPower{};
    std::int32_t selfSpeed{}, targetSpeed{};
    FIELDS(FightReport, start, win, selfArmy, targetArmy, bouts, selfPower, targetPower, selfSpeed, targetSpeed);
};

// A battle between others, or one of long ago.
struct FightReplayAsk {
    static constexpr int id = 128012;
    Id64 frId;
    FIELDS(FightReplayAsk, frId);
};
struct FightReplay {
    static constexpr int id = 528012;
    static constexpr int forgotten = -1;  // a status: it was too long ago
    FightReport fightReport;
    std::string atkRoleName, defRoleName;
    FIELDS(FightReplay, fightReport, atkRoleName, defRoleName);
};

constexpr std::int32_t sideOf(std::int32_t slot) { return slot / 10; }
constexpr std::int32_t cellOf(std::int32_t slot) { return slot % 10; }
constexpr bool isOpponent(std::int32_t slot) { return slot > 20; }
