#pragma once
// A bar with chests along it: the further it has come, the more of them can be opened.
#include <functional>
#include <optional>

#include "game/base/view_name.hpp"
#include "message/item.hpp"
#include "platform/node.hpp"

struct Chest {
    std::int64_t needed{};
    ItemEntries items;
    bool opened{};
    std::optional<bool> waits{};  // as the server says; without it, as soon as the bar has come so far
};
struct ChestBar {
    std::vector<Chest> chests;
    std::int64_t reached{}, full{};
    std::string_view needs;  // the text for what a chest needs
    const ViewName& popup;   // takes a `ChestSeen`
    std::function<void(int number)> claim;
    bool evenly{};  // they stand at the same distances, however much more the last ones need
};
void showChests(Node& bar, const ChestBar& all);               // in a <ChestBar>
void shineBehind(Node& glow, bool waits, float scale = 0.5F);  // a chest that waits to be opened
void lookIntoChest(const ChestBar& all, int number);           // as a touch on it does; from 1
