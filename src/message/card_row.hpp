#pragma once
// The fighters: one row for each stage of a card, and for each monster.
#include "message/record.hpp"

struct CardRow {
    static constexpr auto table = "card";
    std::int32_t id{};
    std::string name;
    std::int32_t res_id{}, img_src{};  // whose body and whose head it shows
    std::string icon;
    std::int32_t effect_id{};  // stands in for the body in some battles
    std::vector<std::int32_t> skills;
    std::map<std::int32_t, std::int64_t> att;  // base values, by property id
    std::string fight_speak;
    FIELDS(CardRow, id, name, res_id, img_src, icon, effect_id, skills, att, fight_speak);
};
