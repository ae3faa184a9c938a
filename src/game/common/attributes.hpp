#pragma once
// Attributes as players read them, wherever items, titles or cards show theirs.
#include <string>
#include <vector>

#include "message/item.hpp"

bool isRate(std::int32_t property);  // held in hundredths of a per cent

struct AttributeLine {
    std::string icon;         // in the list "attributes" of the pictograms
    std::string name, value;  // "攻击", "2.5%"
};
AttributeLine attributeLine(std::int32_t property, std::int64_t value);
// Those that it has, in their usual order; `most` of them.
std::vector<AttributeLine> attributeLines(const PropertyMap& values, std::size_t most = 100);
