#pragma once
// The messages about the bag and the other stores of items.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    ROLE_NAME_FREE = 40759,   // rename: 1 when the next rename is free
    ROLE_NAME_TIMES = 40760,  // renames done
};
}

struct PackAsk {
    static constexpr int id = 101102;
    std::int32_t stype{};
    FIELDS(PackAsk, stype);
};
struct PackReply {
    static constexpr int id = 501102;
    static constexpr bool unprinted = true;
    PackItems packInfo, equipInfo;     // in the bag, worn
    PackItems fwUsedInfo, fwPackInfo;  // runes: worn, in the bag
    PackItems gemUsedInfo, gemInfo;    // gems: in sockets, in the bag
    FIELDS(PackReply, packInfo, equipInfo, fwUsedInfo, fwPackInfo, gemUsedInfo, gemInfo);
};

struct MaterialAsk {
    static constexpr int id = 103006;
    std::int32_t pageType{};
    FIELDS(MaterialAsk, pageType);
};
struct MaterialReply {
    static constexpr int id = 503006;
    PackItems caliaoInfo;
    FIELDS(MaterialReply, caliaoInfo);
};

// What changed in one step.
struct PackChange {
    enum Operation : std::int32_t { add = 0, remove = 1, spend = 11 };
    std::int32_t opType{};
    PackItems itemBaseInfo;
    FIELDS(PackChange, opType, itemBaseInfo);
};
struct PackPush {
    static constexpr int id = 803001;
    PackChange packInfo;
    FIELDS(PackPush, packInfo);
};
struct ChestPush {
    static constexpr int id = 803002;
    ItemEntries itemInfo;
    FIELDS(ChestPush, itemInfo);
};
struct AwakeningPush {
    static constexpr int id = 804003;
    std::map<std::int32_t, std::int32_t> map;  // awakenings open, by team slot
    FIELDS(AwakeningPush, map);
};

struct UseItemAsk {
    static constexpr int id = 103002;
    std::int32_t index{}, amount{}, mId{};
    std::int32_t argType{};  // of a box with a choice: which one, from 1
    FIELDS(UseItemAsk, index, amount, mId, argType);
};
struct UseItemReply {
    static constexpr int id = 503002;
    FIELDS(UseItemReply);
};

struct RenameAsk {
    enum Kind : std::int32_t { player, guild };
    static constexpr int id = 103005;
    std::int32_t reqType{};
    std::string name;
    std::int32_t index{};  // the slot of the renaming card; 0: none
    FIELDS(RenameAsk, reqType, name, index);
};
struct RenameReply {
    static constexpr int id = 503005;
    std::int32_t reqType{};
    std::string name;
    FIELDS(RenameReply, reqType, name);
};

struct GiftCodeAsk {
    static constexpr int id = 116051;
    std::string giftCode;
    FIELDS(GiftCodeAsk, giftCode);
};
struct GiftCodeReply {
    static constexpr int id = 516051;
    enum Refusal { unknown = 21070021, used, expired, sameBatch };
    ItemEntries itrems;
    FIELDS(GiftCodeReply, itrems);
};
