#pragma once
// Items as the server keeps them, and the messages about the bag.
#include "message/record.hpp"

// One slot of the bag or of a store. The slot's number tells which store it belongs to.
struct PackItem {
    std::int32_t index{}, mId{};
    std::int64_t amount{};
    std::map<std::int32_t, std::int64_t> propertys;  // by property id
    FIELDS(PackItem, index, mId, amount, propertys);

    // The client's own marks.
    bool isNew{};
    std::int32_t sort{};

    std::int64_t property(std::int32_t id) const {
        const auto found = propertys.find(id);
        return found == propertys.end() ? 0 : found->second;
    }
};
using PackItems = std::vector<std::shared_ptr<PackItem>>;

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
    PackItems itemInfo;
    FIELDS(ChestPush, itemInfo);
};
struct AwakeningPush {
    static constexpr int id = 804003;
    std::map<std::int32_t, std::int32_t> map;  // awakenings open, by team slot
    FIELDS(AwakeningPush, map);
};

struct GiftCodeAsk {
    static constexpr int id = 116051;
    std::string giftCode;
    FIELDS(GiftCodeAsk, giftCode);
};
struct GiftCodeReply {
    static constexpr int id = 516051;
    PackItems itrems;
    FIELDS(GiftCodeReply, itrems);
};
