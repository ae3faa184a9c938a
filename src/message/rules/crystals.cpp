/*
 * Gives access to the tiers and packs of crystals, which are kept together by the engine's files
 * as one set.
 */
#include "message/rules/crystals.hpp"

#include "platform/engine.hpp"

namespace {

struct Tables {
    Table<CrystalTierRow> tiers{"act_crsytal_recharge"};
    Table<CrystalPackRow> packs{"act_crsytal_change"};
};

}  // namespace

const Table<CrystalTierRow>& crystalTiers() { return engine().files().kept<Tables>().tiers; }
const Table<CrystalPackRow>& crystalPacks() { return engine().files().kept<Tables>().packs; }
