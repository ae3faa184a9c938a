#pragma once
// A place in the line-up awakens: whoever stands there is the stronger for it.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { JUEXING_POINT = 40783 };
}
namespace awakening_status {
enum Code : int { tooFewMaterials = 21910001 };
}

// How far a place has come.
struct AwakeningAsk {
    static constexpr int id = 129201;
    std::int32_t fightSeq{};  // the place, 1 to 6
    FIELDS(AwakeningAsk, fightSeq);
};
struct AwakeningReply {
    static constexpr int id = 529201;
    std::int32_t awakenLev{};
    std::map<std::int32_t, std::int32_t> holeMap;  // those that are filled at this level, by `holeKey`
    std::int32_t tfLev{};                          // its last talent
    FIELDS(AwakeningReply, awakenLev, holeMap, tfLev);
};

struct FillHoleAsk {
    static constexpr int id = 129202;
    std::int32_t fightSeq{}, holeIndex{};
    std::int32_t index{};  // the slot of the material
    FIELDS(FillHoleAsk, fightSeq, holeIndex, index);
};
struct FillHoleReply {
    static constexpr int id = 529202;
    std::map<std::int32_t, std::int32_t> holeMap;
    FIELDS(FillHoleReply, holeMap);
};

struct AwakenAsk {  // one level, when all holes are filled
    static constexpr int id = 129203;
    std::int32_t fightSeq{};
    FIELDS(AwakenAsk, fightSeq);
};
struct AwakenReply {
    static constexpr int id = 529203;
    std::int32_t awakenLev{};
    std::map<std::int32_t, std::int32_t> holeMap;
    std::int32_t tfLev{};
    FIELDS(AwakenReply, awakenLev, holeMap, tfLev);
};

struct MakeMaterialAsk {
    static constexpr int id = 129204;
    enum Way : std::int32_t { fromParts, fromAll };  // its parts are there; or what is missing is made, too
    std::int32_t opType{};
    ItemId tarMid{};
    std::int32_t num{1};
    FIELDS(MakeMaterialAsk, opType, tarMid, num);
};
struct MakeMaterialReply {
    static constexpr int id = 529204;
    std::int32_t opType{};
    ItemId tarMid{};
    FIELDS(MakeMaterialReply, opType, tarMid);
};
