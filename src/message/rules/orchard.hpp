#pragma once
// The holes of the fruit trees: what each takes, gives and opens. All places have the same trees.
#include "message/orchard.hpp"
#include "message/tables.hpp"

struct FruitRow {
    std::int32_t id{};  // `fruitKey` without a place
    std::int32_t jie{}, color{};
    std::int64_t cost_jb{};
    ItemEntries cons;
    std::vector<std::int32_t> open_hole;
    std::int32_t fruit_icon{};
    PropertyMap att;
    std::int64_t power{};
    FIELDS(FruitRow, id, jie, color, cost_jb, cons, open_hole, fruit_icon, att, power);
};
struct FruitTables {
    Table<FruitRow> holes{"fruit_hc"};
};
const FruitTables& fruitTables();

inline constexpr std::int32_t fruitPages = 2, fruitKeys = 100'000'000, fruitKeysOfPlace = 1'000'000;
constexpr std::int32_t fruitKey(std::int32_t place, std::int32_t page, std::int32_t step, std::int32_t hole) {
    return fruitKeys + place * fruitKeysOfPlace + page * 10'000 + step * 100 + hole;
}
constexpr std::int32_t pageOfFruit(std::int32_t key) { return key / 10'000 % 100; }
const FruitRow* fruitAt(std::int32_t key);                                        // of any place
std::vector<const FruitRow*> fruitsOf(std::int32_t page, std::int32_t step = 0);  // 0: all of them
std::int32_t stepsOf(std::int32_t page);
