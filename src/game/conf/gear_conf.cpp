/*
 * Reads single figures from a strengthening row, a property's bonus or its money_jb, and gives 0
 * where the id has no row.
 */
#include "game/conf/gear_conf.hpp"

FEATURE(conf, EquipmentQh, EquipmentQhConf)
FEATURE(conf, EquipmentJh, EquipmentJhConf)
FEATURE(conf, Suit, SuitConf)

std::int64_t EquipmentQhConf::getProaddBy(std::int32_t id, std::int32_t property) const {
    const StrengthRow* row = getStrength(id);
    return row ? valueIn(row->att, property) : 0;
}

std::int64_t EquipmentQhConf::getJb(std::int32_t id) const {
    const StrengthRow* row = getStrength(id);
    return row ? row->money_jb : 0;
}
