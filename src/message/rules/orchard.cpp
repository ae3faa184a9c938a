/*
 * Finds the rows of fruit holes by key, or by page and step, in one table that knows no places.
 */
#include "message/rules/orchard.hpp"

#include "platform/engine.hpp"

const FruitTables& fruitTables() { return engine().files().kept<FruitTables>(); }

// The remainder drops the place: 103020105 leaves 20105, and so row 100020105.
const FruitRow* fruitAt(std::int32_t key) { return fruitTables().holes.find(fruitKeys + key % fruitKeysOfPlace); }

std::vector<const FruitRow*> fruitsOf(std::int32_t page, std::int32_t step) {
    std::vector<const FruitRow*> found;
    for (const FruitRow& row : fruitTables().holes)
        if (pageOfFruit(row.id) == page && (step == 0 || row.jie == step)) found.push_back(&row);
    return found;
}

std::int32_t stepsOf(std::int32_t page) {
    std::int32_t last = 0;
    for (const FruitRow* row : fruitsOf(page)) last = std::max(last, row->jie);
    return last;
}
