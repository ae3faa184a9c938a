#pragma once
#include <string>

struct LuckyShopRow;

// No more of it is to be had at the tavern's bar today, unless with a higher VIP level. `most`: what is said where no
// level offers more.
void offerHigherLimit(const LuckyShopRow& goods, const std::string& most);
