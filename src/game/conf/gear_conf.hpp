#pragma once
// How equipment grows, for the screens: rows of its tables by their keys. What a step takes and brings say
// message/rules/gear.hpp and growth.hpp.
#include "game/base/conf.hpp"
#include "message/gear_tables.hpp"
#include "message/rules/growth_tables.hpp"

class EquipmentQhConf : public BaseConf {  // strengthening and breaking through, by `qh_att_pre` and a level
public:
    EquipmentQhConf() : BaseConf("EquipmentQhConf") {}
    const StrengthRow* getStrength(std::int32_t id) const { return get(gearTables().strengths, id); }
    std::int64_t getProaddBy(std::int32_t id, std::int32_t property) const;
    std::int64_t getJb(std::int32_t id) const;
};

class EquipmentJhConf : public BaseConf {  // refining, by `jl_att_pre` and a level; masters, talents, talents
public:
    EquipmentJhConf() : BaseConf("EquipmentJhConf") {}
    const SpiritTalentRow* getneed_ids(std::int32_t talent) const { return get(growthTables().spiritTalents, talent); }
};

class SuitConf : public BaseConf {
public:
    SuitConf() : BaseConf("SuitConf") {}
    const SuitRow* getEquipment(std::int32_t id) const { return get(gearTables().suits, id); }
    const SuitRow* getFw(std::int32_t id) const { return get(gearTables().runeSuits, id); }
};

namespace conf {
EquipmentQhConf& EquipmentQh();
EquipmentJhConf& EquipmentJh();
SuitConf& Suit();
}  // namespace conf
