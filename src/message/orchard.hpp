#pragma once
// Each place of the line-up has trees, whose fruits make whoever stands there stronger.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { FRUIT_COMPOSE = 40801 };
}

struct FruitInfoAsk {
    static constexpr int id = 125001;
    std::int32_t fIndex{}, pageType{};  // the place, the tree
    FIELDS(FruitInfoAsk, fIndex, pageType);
};
struct FruitInfoReply {
    static constexpr int id = 525001;
    std::int32_t pageType{};
    std::int64_t atk{};                             // what its fruits give together
    std::int32_t schedule{};                        // how much of it is done, in per cent
    std::map<std::int32_t, std::int32_t> redMap;    // what waits, by tree
    std::map<std::int32_t, std::int32_t> fruitMap;  // by `fruitKey`: 0 open, above 0 a fruit
    FIELDS(FruitInfoReply, pageType, atk, schedule, redMap, fruitMap);
};

struct GrowFruitAsk {
    static constexpr int id = 125002;
    std::int32_t fruitHoleId{}, fightSeq{};  // without its place, which stands beside it
    FIELDS(GrowFruitAsk, fruitHoleId, fightSeq);
};
struct GrowFruitReply {
    static constexpr int id = 525002;
    std::int64_t atk{};
    std::int32_t schedule{}, pageRed{};
    std::map<std::int32_t, std::int32_t> fruitMap;
    FIELDS(GrowFruitReply, atk, schedule, pageRed, fruitMap);
};

struct SellMaterialAsk {
    static constexpr int id = 125003;
    std::int32_t index{}, num{};
    FIELDS(SellMaterialAsk, index, num);
};
struct SellMaterialReply {
    static constexpr int id = 525003;
    FIELDS(SellMaterialReply);
};
