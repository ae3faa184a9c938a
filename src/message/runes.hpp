#pragma once
// Requests about runes, which cards wear in six places of their own. Those in the bag are named by their slot, worn
// ones by their `RunePlace`.
#include "message/item_bands.hpp"
#include "message/item_kinds.hpp"

namespace pack_type {
enum : std::int32_t { FUWEN = 11 };  // runes
}
namespace item_property {
enum : std::int32_t {
    RUNE_LEVEL = 315,
    RUNE_EXP = 316,  // gathered towards the next level
};
}
namespace rune_status {
enum : int {
    sameKind = 21400005,  // the card wears one that does the same
    notForWearing = 21400006,
};
}

struct RunePlace {
    static constexpr std::int32_t places = 6;
    std::int32_t slot{}, place{};  // of the line-up, of the card

    constexpr std::int32_t index() const {
        return static_cast<std::int32_t>(ItemBand::wornRunes) + slot * 1000 + place;
    }
    static constexpr RunePlace at(std::int32_t index) { return {index / 1000 % 10, index % 10}; }
    constexpr bool operator==(const RunePlace&) const = default;
};

struct WearRuneAsk {
    static constexpr int id = 120201;
    enum Type : std::int32_t { wear = 1, takeOff, replace };
    std::int32_t opType{}, index{};  // the place
    std::int32_t toIndex{-1};        // the rune that comes there
    FIELDS(WearRuneAsk, opType, index, toIndex);
};
struct RuneChanges {
    PackItems itemBaseInfo;  // an amount of 0: nothing is left there
    FIELDS(RuneChanges, itemBaseInfo);
};
struct WearRuneReply {
    static constexpr int id = 520201;
    std::vector<RuneChanges> changeInfos;
    FIELDS(WearRuneReply, changeInfos);
};

struct FeedRuneAsk {
    static constexpr int id = 120203;
    static constexpr std::size_t most = 5;
    std::vector<std::int32_t> items;  // the rune that grows, then those that it devours
    FIELDS(FeedRuneAsk, items);
};
struct FeedRuneReply {
    static constexpr int id = 520203;
    std::int32_t lev{};
    std::int64_t extExp{};
    FIELDS(FeedRuneReply, lev, extExp);
};
