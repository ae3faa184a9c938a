#include "message/rules/strength.hpp"

#include "message/item_kinds.hpp"
#include "message/item_row.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"
#include "message/tables.hpp"
#include "platform/engine.hpp"

namespace {

struct Tables {
    Table<ItemRow> items{"item"};
};

// So far he grows by levels alone.
std::int64_t attackAt(const ItemRow& card, std::int64_t level) {
    return valueIn(worthOf({.mId = card.id, .propertys = {{property_index::LV, level}}}), property_index::ATK);
}

}  // namespace

double strengthAt(std::int64_t level) {
    constexpr std::int32_t fromTheFirstEvening = 4;  // the quality that a new player fights with
    for (const ItemRow& card : engine().files().kept<Tables>().items)
        if (card.type == pack_type::SPRITE && card.color == fromTheFirstEvening)
            return static_cast<double>(attackAt(card, std::min<std::int64_t>(level, card.max_lvl))) /
                   static_cast<double>(attackAt(card, 1));
    return 1;
}
