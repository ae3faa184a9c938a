#pragma once
// What the fighters of the line-up wear, without the stores that keep it.
#include <functional>
#include <optional>

#include "message/item.hpp"
#include "message/worn.hpp"

std::map<std::int32_t, std::shared_ptr<PackItem>> wornBy(std::int32_t slot);  // by part; nothing where none is worn
// From one piece on round the line-up. It is the same one when no other is wanted.
std::optional<WornPlace> nextWorn(WornPlace from, int way, const std::function<bool(const PackItem&)>& isWanted);

PropertyMap gemGifts(WornPlace place);  // of all the gems in the piece there
