#pragma once
// Items as the server keeps them, and the messages about the bag.
#include "message/record.hpp"

using ItemId = std::int32_t;
using PropertyMap = std::map<std::int32_t, std::int64_t>;  // by property id

inline std::int64_t valueIn(const PropertyMap& propertys, std::int32_t id) {
    const auto found = propertys.find(id);
    return found == propertys.end() ? 0 : found->second;
}

// One slot of the bag or of a store. The slot's number tells which store it belongs to.
struct PackItem {
    std::int32_t index{}, mId{};
    std::int64_t amount{};
    PropertyMap propertys;
    FIELDS(PackItem, index, mId, amount, propertys);

    // The client's own marks.
    bool isNew{};
    std::int32_t sort{};

    std::int64_t property(std::int32_t id) const { return valueIn(propertys, id); }
};
using PackItems = std::vector<std::shared_ptr<PackItem>>;
// As the client's stores keep them. Screens share the records: a push puts a new one in place of the old, and never
// writes into it.
using PackSlots = std::map<std::int32_t, std::shared_ptr<PackItem>>;

// What somebody gets, pays or could win. In tables it is written [id, amount].
struct ItemEntry {
    ItemId mId{};
    std::int64_t amount{};
    PropertyMap propertys;
    FIELDS(ItemEntry, mId, amount, propertys);

    // How the got-items popup marks it.
    std::string desc;             // a line of its own: why it came
    std::int32_t isDoubleFlag{};  // 1: it came twice, `amount` says how much once; 2: the double card itself
    std::int32_t bj{};            // above 0: a lucky hit
};
using ItemEntries = std::vector<ItemEntry>;

// What a prop does when it is used.
struct ItemArgs {
    enum Kind : std::int32_t { bundle = 106, surprise = 107, choice = 108 };  // a box gives all, one, the one chosen
    std::int32_t arg_type{};
    std::int32_t arg1{}, arg2{};  // the item that it turns into and how many that takes; or an amount
    std::int32_t arg5{};
    ItemEntries s_arg1;  // what is in a box
    FIELDS(ItemArgs, arg_type, arg1, arg2, arg5, s_arg1);
};

struct PackAsk {
    static constexpr int id = 101102;
    std::int32_t stype{};
    FIELDS(PackAsk, stype);
};
struct PackReply {
    static constexpr int id = 501102;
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
