#pragma once
// What kinds of items there are, what is written on them, and those that client and server know by their id. Items that
// one feature alone knows stand beside its messages.
#include <algorithm>
#include <array>

#include "message/item.hpp"
#include "message/player.hpp"

namespace pack_type {
enum : std::int32_t {
    EQUIPMENT = 1,  // parts 1 to 4 are gear, 5 and 6 spirit gear
    PRO = 2,        // props, also the fragments of equipment
    SPRITE = 3,     // cards
    MATERIAL = 7,
    HUNLING = 8,  // fragments of spirit gear
    BAOSHI = 9,   // gems
    RUNE = 10,    // fragments of cards
};
}

// Beside the attributes that items share with roles.
namespace item_property {
enum : std::int32_t {
    STRENGTHEN = 303,
    STAGE = 307,      // of a card, from 0
    TEAM_SLOT = 308,  // of a card, 1 to 6; 0: not in the line-up
    GRID_CELL = 309,  // where it stands in battle
    EVOLUTION = 310,  // steps within the stage
    REFINE = 311,
    USED = 312,             // uses of a prop whose uses are limited
    STRENGTHEN_GOLD = 313,  // spent on strengthening
    HELPER_SLOT = 317,      // of a card that helps the line-up
    COMPOSED = 318,         // 1: the card has taken in copies of others
    REFINE_EXP = 319,       // gathered towards the next level of refining
    HELD = 40108,           // seconds since it came
    LEFT = 40109,           // seconds until it can be used
    LEFT_TOO = 40110,       // another countdown

    // Of a card: how far all that it wears has come, in five respects.
    FIRST_MASTER = 320,
    LAST_MASTER = 324,
};
}

// Props that restore attempts.
inline constexpr std::array<ItemId, 3> PRO_USE_TL{221011001, 221011002, 221011003};          // stamina
inline constexpr std::array<ItemId, 3> PRO_USE_TM{221011008, 221011009, 221011010};          // adventure
inline constexpr std::array<ItemId, 3> PRO_USE_ATHELETICS{221011005, 221011006, 221011007};  // arena
inline constexpr std::array<ItemId, 3> PRO_USE_BOSS{221011012, 221011013, 221011014};        // world boss
inline constexpr std::array<ItemId, 1> PRO_USE_XF{221011015};                                // rebel army

namespace item_id {
enum : ItemId {  // and money, see `moneyOfItem`
    TAVERN_TICKET = 221015001,
    HORN,
    RENAMING_CARD = 221015011,
    GUILD_RENAMING_CARD = 221015012,
    NEIGHBOURS_GIFT = 221015065,
    FRIENDSHIP_FRUIT = 221051011,
    LIFELONG_CARD = 221051092,
    MONTH_CARD = 221051093,
    INVESTMENT_CARD = 221051094,
};
}

constexpr bool isRedBag(ItemId id) { return id >= 221015003 && id <= 221015009; }
constexpr bool isToken(ItemId id) { return id >= 221015021 && id <= 221015024; }  // worth diamonds, from a day on
constexpr bool ripens(ItemId id) { return id >= 221015025 && id <= 221015027; }   // useless until its time has come
constexpr bool isForIslands(ItemId id) { return id >= 221015050 && id <= 221015064; }
constexpr bool isMonthCard(ItemId id) { return id >= item_id::LIFELONG_CARD && id <= item_id::INVESTMENT_CARD; }

// Cards eat them.
inline constexpr std::array<ItemId, 5> EXP_STONE_ID{221061001, 221062001, 221063001, 221064001, 221065001};

template <std::size_t count>
constexpr bool checkMid(ItemId id, const std::array<ItemId, count>& list) {
    return std::find(list.begin(), list.end(), id) != list.end();
}
