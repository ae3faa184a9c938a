#pragma once
// What a role's level needs, and what it opens.
#include "message/item.hpp"

struct RoleLevelRow {
    static constexpr auto table = "base_property";
    std::int32_t id{};
    PropertyMap att;  // 101: the experience that leads to the next level
    FIELDS(RoleLevelRow, id, att);
};
struct GOpenRow {  // a place of the line-up
    static constexpr auto table = "g_open";
    std::int32_t id{}, lock_lv{};
    FIELDS(GOpenRow, id, lock_lv);
};
