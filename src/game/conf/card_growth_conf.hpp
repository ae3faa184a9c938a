#pragma once
// How cards grow, for the screens: rows of the growth tables by their keys. What a card is worth and what its next
// step costs say message/rules/growth.hpp.
#include "game/base/conf.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth_tables.hpp"

// Levels, from where those of the card begin.
class CardExp : public BaseConf {
public:
    CardExp() : BaseConf("CardExp") {}
    std::int64_t getExp(std::int32_t base, std::int64_t level) const {
        return value(base + level, property_index::EXP);
    }
    std::int64_t getPower(std::int32_t base, std::int64_t level) const {
        return value(base + level, property_index::POWER);
    }

private:
    std::int64_t value(std::int64_t key, std::int32_t property) const;
};

// Steps of evolution, breakthroughs, and copies that a card takes in.
class CardJinghuaConf : public BaseConf {
public:
    CardJinghuaConf() : BaseConf("CardJinghuaConf") {}
    const StepPriceRow* getPrice(std::int32_t key) const { return get(growthTables().stepPrices, key); }
};
class CardTopoConf : public BaseConf {
public:
    CardTopoConf() : BaseConf("CardTopoConf") {}
    const StepPriceRow* getPrice(std::int32_t key) const { return get(growthTables().stagePrices, key); }
};

class CardGift : public BaseConf {  // talents
public:
    CardGift() : BaseConf("CardGift") {}
    const TalentRow* getGift(std::int32_t id) const { return get(growthTables().talents, id); }
    std::string getGiftName(std::int32_t id) const;
    std::string getDescription(std::int32_t id) const;
    std::optional<Property> getProadd(std::int32_t id) const;  // the first of its bonuses
};

class CardIntimacy : public BaseConf {  // bonds
public:
    CardIntimacy() : BaseConf("CardIntimacy") {}
    const BondRow* getIntimacy(std::int32_t id) const { return get(growthTables().bonds, id); }
};

namespace conf {
::CardExp& CardExp();
CardJinghuaConf& CardJinghua();
CardTopoConf& CardTopo();
::CardGift& CardGift();
::CardIntimacy& CardIntimacy();
}  // namespace conf
