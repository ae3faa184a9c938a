#include "message/rules/world_boss.hpp"

#include "platform/engine.hpp"

namespace {

enum Setting : std::int32_t { attacks = 21, attackTime };

struct SettingRow {
    std::int32_t id{};
    std::string name;
    std::int64_t value{};
    FIELDS(SettingRow, id, name, value);
};
struct Bosses {
    Table<WorldBossRow> rows{"world_boss"};
    Table<HonourGoods> goods{"honour_shop"};
    WorldBossRules rules;

    Bosses() {
        const Table<SettingRow> settings("world_boss_global");
        rules = {static_cast<std::int32_t>(settings.find(attacks)->value), settings.find(attackTime)->value};
    }
};
const Bosses& bosses() { return engine().files().kept<Bosses>(); }

}  // namespace

const WorldBossRow* findWorldBoss(std::int32_t id) { return bosses().rows.find(id); }
const Table<HonourGoods>& honourGoods() { return bosses().goods; }
const WorldBossRules& worldBossRules() { return bosses().rules; }
