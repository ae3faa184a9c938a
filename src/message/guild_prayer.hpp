#pragma once
// The guild's prayers: in each watch of a day a member lights one of three lamps, and all lamps together open chests.
#include "message/record.hpp"

namespace property_index {
enum : std::int32_t { REAND_GONGHUILJ = 40706 };  // guild prayer
}
namespace guild {
enum PrayerRefusal : int {
    prayedAlready = 20010204,
    lampUnknown = 21200006,
    chestNotReady = 20010227,  // not yet, or not any more
};
}  // namespace guild

struct Prayers {
    std::string guildName;
    std::int32_t guildLevel{};
    std::int64_t guildExp{}, guildPoint{};  // points: the player's own
    std::int32_t qfJindu{};                 // what the lamps of today are worth
    std::int32_t qfAwardId{};               // the guild's level this morning: it decides about today's chests
    std::int32_t qfRenshu{};                // members who have prayed in this watch
    std::int32_t isQf{};                    // how the player has; 0: not yet
    std::vector<std::int32_t> qfAwards;     // chests that he can open, by the progress that they need
    std::vector<std::string> qfInfos;       // who has prayed lately
    FIELDS(Prayers, guildName, guildLevel, guildExp, guildPoint, qfJindu, qfAwardId, qfRenshu, isQf, qfAwards, qfInfos);
};

struct PrayersAsk {
    static constexpr int id = 117101;
    FIELDS(PrayersAsk);
};
struct PrayersReply {
    static constexpr int id = 517101;
    Prayers prayers;
    FIELDS(PrayersReply, prayers);
};

struct PrayAsk {
    static constexpr int id = 117102;
    std::int32_t qf{};  // the lamp
    FIELDS(PrayAsk, qf);
};
struct PrayReply {
    static constexpr int id = 517102;
    std::int32_t isCrit{1};  // so many times the experience and the contribution
    Prayers prayers;
    FIELDS(PrayReply, isCrit, prayers);
};

struct PrayerChestAsk {
    static constexpr int id = 117103;
    std::int32_t qfKey{};  // the progress that it needs
    FIELDS(PrayerChestAsk, qfKey);
};
struct PrayerChestReply {
    static constexpr int id = 517103;
    FIELDS(PrayerChestReply);
};
