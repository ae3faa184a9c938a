#pragma once
// What the fighters of the line-up wear, without the store that keeps it.
#include "message/item.hpp"
#include "message/worn.hpp"

std::map<std::int32_t, std::shared_ptr<PackItem>> wornBy(std::int32_t slot);  // by part; nothing where none is worn
