#pragma once
// What a role needs for each level, where items are found, and names for new roles.
#include "game/base/conf.hpp"
#include "game/base/view_name.hpp"
#include "message/role_rows.hpp"

struct RoleLvUpRow {
    std::int32_t id{}, lv{};
    std::string name;  // a view constant, like the next row's
    std::optional<std::int32_t> page;
    std::string buy_tl;
    FIELDS(RoleLvUpRow, id, lv, name, page, buy_tl);
};
struct RoleMiaoshuRow {
    std::int32_t id{};
    std::string name;
    std::int32_t page{};
    std::string buy_tl, dec;
    std::int32_t lv{};
    FIELDS(RoleMiaoshuRow, id, name, page, buy_tl, dec, lv);
};
struct RoleXingRow {
    std::int32_t id{};
    std::string xing;
    FIELDS(RoleXingRow, id, xing);
};
struct RoleNameRow {
    std::int32_t id{};
    std::string ming;
    FIELDS(RoleNameRow, id, ming);
};

class RoleConf : public BaseConf {
public:
    RoleConf() : BaseConf("RoleConf") {}

    std::optional<std::int64_t> getExp(std::int32_t level) const;
    std::vector<const RoleLvUpRow*> getOpenList() const;  // functions announced at level-up, by level
    const RoleMiaoshuRow* getSysOpne(std::string_view viewConstant, std::int32_t page) const;
    std::string getName() const;  // a random one

private:
    Table<RoleLevelRow> levels_;
    Table<RoleLvUpRow> levelUps_{"role_lv_up"};
    Table<RoleMiaoshuRow> ways_{"role_miaoshu"};
    Table<RoleXingRow> surnames_{"role_xing"};
    Table<RoleNameRow> givenNames_{"role_name"};
};

namespace conf {
RoleConf& Role();
}
