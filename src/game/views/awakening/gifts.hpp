#pragma once
// What awakening gives and costs, as its screens write it.
#include <string>

#include "message/player.hpp"
#include "message/rules/costs.hpp"
#include "platform/widgets.hpp"

std::string propertyName(std::int32_t property);
std::string giftValue(const Property& gift);  // "163", "5.00%"
std::string giftText(const Property& gift);   // "攻击+163"
std::string giftTexts(const std::vector<Property>& gifts, std::string_view between);

// Amounts with the sign of their money, red where the player has too little.
std::vector<RichText::Run> costRuns(const std::vector<Cost>& costs);
bool canPay(const std::vector<Cost>& costs);  // false, after a word to the player
