#pragma once
// What an item's cell shows.
#include <cstdint>
#include <string>

struct ItemLook {
    std::int32_t id{};  // 0: an empty place
    std::int32_t quality{1};
    std::string icon{};     // a pictogram; without one, the id chooses
    std::int64_t amount{};  // not written below 2
    std::string badge{};    // in place of the amount: "Lv.12", "+40"
    bool fragment{};        // marked as a part of something
    std::string caption{};  // below it, in the colour of its quality: its place is higher than it is wide
    bool grey{};            // not there, or not yet
    bool still{};           // takes no touch: what is around it does
};
