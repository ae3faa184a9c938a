#pragma once
// The numbered values of a role, for client and server. The same numbers name the attributes of items and cards.
// Marks and counters of one feature stand in its own header.
#include <cstdint>

namespace property_index {
enum : std::int32_t {
    EXP = 101,        // experience within the level
    ATK = 102,        // attack
    DEF = 103,        // defence
    HP = 104,         // hit points
    MAX_HP = 105,     // maximum hit points
    CRIT = 106,       // these are rates, in hundredths of a percent
    CRIT_HURT = 107,  // what a critical hit adds
    CRIT_RESISTANCE = 108,
    DODGE = 109,
    HIT = 110,
    PIERCING = 116,
    FIRST_STRIKE = 126,  // of a whole side: who begins
    MORE_HURT = 127,
    LESS_HURT = 128,
    INITIATIVE = 129,        // what a card adds to its side's first strike
    LV = 304,                // role level
    POWER = 305,             // combat power
    HEAD_CODE = 40202,       // sex and picture
    SEVER_TIME = 40203,      // server clock in Unix seconds
    VIPLV = 40301,           // VIP level
    VIPEXP = 40302,          // VIP experience (recharge progress shown by the VIP and recharge screens)
    TILI_BUY = 40321,        // stamina purchases left
    VIP_BUY_ADVENT = 40322,  // adventure purchases left
    ATHLETICS_BUY_TIMES = 40324,
    ADVENT_TIMES_RESET = 40335,       // adventure regeneration interval in seconds
    ATHLETICS_TIMES_RESET = 40336,    // arena regeneration interval in seconds
    TILI_TIMES_RESET = 40337,         // stamina regeneration interval in seconds
    ATHLETICS_CAN_BUY_COUNT = 40363,  // arena purchase counter, raised by 5 after each bought set of arena challenges
    TILI = 40411,                     // stamina now
    MAX_TILI = 40412,                 // stamina cap
    TILI_TIMES = 40413,               // seconds to the next stamina point
    ADVENT_COUNT = 40421,             // adventure attempts left
    ADVENT_MAXCOUNT = 40422,          // adventure attempt cap
    ADVENT_TIMES = 40423,             // seconds to the next adventure attempt
    ATHLETICS_COUT = 40431,           // arena challenges left
    ATHLETICS_MAX = 40432,            // arena challenge cap
    ATHLETICS_TIMES_LAST = 40433,     // seconds to the next arena challenge
    NEWBAG_REAND = 40744,
    NEWRED = 40745,
    CREATE_DAY = 40751,   // day number since the role was created (1 = the day of creation)
    ATT_40788 = 40788,    // role creation time, given to the native bridge with the player data
    ATT_40790 = 40790,    // day counter raised by 1 at each server midnight
    ONLINE_TIME = 40913,  // seconds online, compared with the online gift's time limit
};
}  // namespace property_index
