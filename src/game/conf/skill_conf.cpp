/*
 * Serves skill texts, buff labels and battle places. The places come from a JSON file read once at
 * construction; if it can't be read, an empty value stands in.
 */
#include "game/conf/skill_conf.hpp"

#include "game/conf/path_mgr.hpp"
#include "platform/engine.hpp"

FEATURE(conf, Skill, SkillConf)

SkillConf::SkillConf()
    : BaseConf("SkillConf"), places_(engine().files().readJson("conf/format_config.json").value_or(Value())) {}

std::string SkillConf::getSkillName(std::int32_t id) const {
    const SkillRow* row = get(skills_, id);
    return row ? row->name : "技能";
}

std::string SkillConf::getSkillIcon(std::int32_t id) const {
    const SkillRow* row = get(skills_, id);
    // The row's pictogram goes through PathMgr, so a skill whose picture is missing gives "",
    // while a missing skill gives the placeholder.
    return row ? PathMgr::getItemImagePath(row->pictogram) : "技能图标";
}

std::string SkillConf::getSkillDec(std::int32_t id) const {
    const SkillRow* row = get(skills_, id);
    return row ? row->dec : "描述";
}

std::string SkillConf::getSkillDec_Value(std::int32_t id) const {
    const SkillRow* row = get(skills_, id);
    return row ? row->dec_value : "描述";
}

std::optional<Point> SkillConf::getFightPos(std::int32_t slot, std::string_view place) const {
    // Slot first, then place: slot 3 and "init_pos" read places_["3"]["init_pos"], an array of x
    // and y.
    const Value& point = places_[std::to_string(slot)][place];
    if (!point) return {};
    return Point{static_cast<float>(point[0].number()), static_cast<float>(point[1].number())};
}

std::string SkillConf::getBuffLabel(std::int32_t showId) const {
    // A scan, as show_id is not the table's key; the first match wins.
    for (const BuffRow& row : buffs_)
        if (row.show_id == showId) return row.label;
    return "";
}
