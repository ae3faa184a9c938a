/*
 * Hands out the bosses, the honour goods and the rules for attacks, all from one `Bosses` object
 * kept with the engine's files.
 */
#include "message/rules/world_boss.hpp"

#include "message/rules/constants.hpp"
#include "platform/engine.hpp"

namespace {

// Ids in `world_boss_global`; `attackTime` follows as 22.
enum Setting : std::int32_t { attacks = 21, attackTime };

struct Bosses {
    Table<WorldBossRow> rows{"world_boss"};
    Table<HonourGoods> goods{"honour_shop"};
    WorldBossRules rules;

    // The rules are read once here, when the tables are built, and then returned by reference.
    Bosses() {
        const auto value = [](Setting id) { return setting("world_boss_global", id).integer(); };
        rules = {static_cast<std::int32_t>(value(attacks)), value(attackTime)};
    }
};
const Bosses& bosses() { return engine().files().kept<Bosses>(); }

}  // namespace

const WorldBossRow* findWorldBoss(std::int32_t id) { return bosses().rows.find(id); }
const Table<HonourGoods>& honourGoods() { return bosses().goods; }
const WorldBossRules& worldBossRules() { return bosses().rules; }
