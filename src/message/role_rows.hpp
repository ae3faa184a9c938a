#pragma once
// What a role's level needs.
#include "message/item.hpp"

struct RoleLevelRow {
    static constexpr auto table = "base_property";
    std::int32_t id{};
    PropertyMap att;  // 101: the experience that leads to the next level
    FIELDS(RoleLevelRow, id, att);
};
