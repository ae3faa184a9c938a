#pragma once
// What opens with the player's level.
#include <cstdint>
#include <string_view>

// True, and a toast that names the level, while the player's own is too low.
bool closedUntil(std::int64_t level, std::string_view text = "SYS_OPNE_LV");
// In builds for some publishers a few screens are closed.
bool isUnderRepair();
bool isClosed(std::string_view gate, std::string_view text = "SYS_OPNE_LV");  // see `gate`
