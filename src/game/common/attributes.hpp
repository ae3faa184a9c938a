#pragma once
// What a title adds to the card that wears it.
#include <string>
#include <vector>

#include "game/conf/title_conf.hpp"

struct TitleBonus {
    std::int32_t property{};
    std::string name, value;  // "攻击", "2.5%"
};
std::vector<TitleBonus> bonusesOf(const TitleRow& title);
