/*
 * Reads level needs, announcements, item sources and name parts from the role tables; the pointers
 * it returns lead into those tables and are not owned by the caller.
 */
#include "game/conf/role_conf.hpp"

#include "message/property_index.hpp"
#include "platform/chance.hpp"
#include "platform/text.hpp"

FEATURE(conf, Role, RoleConf)

std::optional<std::int64_t> RoleConf::getExp(std::int32_t level) const {
    const auto* row = get(levels_, level);
    return row ? std::optional(valueIn(row->att, property_index::EXP)) : std::nullopt;
}

std::vector<const RoleLvUpRow*> RoleConf::getOpenList() const {
    std::vector<const RoleLvUpRow*> rows;
    for (const auto& row : levelUps_)
        if (row.lv > 0) rows.push_back(&row);
    // Stable, so rows of one level keep the table's order.
    std::stable_sort(rows.begin(), rows.end(), [](const auto* a, const auto* b) { return a->lv < b->lv; });
    return rows;
}

const RoleMiaoshuRow* RoleConf::getSysOpne(std::string_view viewConstant, std::int32_t page) const {
    for (const auto& row : ways_)
        if (row.name == viewConstant && row.page == page) return &row;
    return nullptr;
}

std::string RoleConf::getName() const {
    const auto pick = [](const auto& table) {
        // Ids are taken to run from 1 to the table's size. An empty table still draws from one,
        // finds no row, and leaves that half of the name empty.
        return static_cast<std::int64_t>(1 + chance(std::max<std::size_t>(1, table.size())));
    };
    const auto* surname = surnames_.find(pick(surnames_));
    const auto* given = givenNames_.find(pick(givenNames_));
    return text(surname ? surname->xing : "", given ? given->ming : "");
}
