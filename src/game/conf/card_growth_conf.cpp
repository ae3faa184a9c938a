/*
 * Provides the tables by which cards grow, and answers for single values of levels and talents
 * with a harmless default where a row is absent.
 */
#include "game/conf/card_growth_conf.hpp"

FEATURE(conf, CardExp, CardExp)
FEATURE(conf, CardJinghua, CardJinghuaConf)
FEATURE(conf, CardTopo, CardTopoConf)
FEATURE(conf, CardGift, CardGift)
FEATURE(conf, CardIntimacy, CardIntimacy)

std::int64_t CardExp::value(std::int64_t key, std::int32_t property) const {
    const GrowthRow* row = get(growthTables().levels, key);
    // No row means nothing is added.
    return row ? valueIn(row->att, property) : 0;
}

std::string CardGift::getGiftName(std::int32_t id) const {
    const TalentRow* talent = getGift(id);
    return talent ? talent->name : "";
}

std::string CardGift::getDescription(std::int32_t id) const {
    const TalentRow* talent = getGift(id);
    return talent ? talent->des : "";
}

// Only the first affected property is told; an unknown talent, or one that affects none, gives
// nullopt.
std::optional<Property> CardGift::getProadd(std::int32_t id) const {
    const TalentRow* talent = getGift(id);
    return talent && !talent->prop_affect.empty() ? std::optional(talent->prop_affect[0]) : std::nullopt;
}
