#pragma once
// What brings crystals, and what they buy.
#include "message/crystals.hpp"
#include "message/tables.hpp"

const Table<CrystalTierRow>& crystalTiers();
const Table<CrystalPackRow>& crystalPacks();
