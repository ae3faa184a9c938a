/*
 * Hands out the adventure tables that the engine's files keep.
 */
#include "message/rules/adventure.hpp"

#include "platform/engine.hpp"

const AdventureTables& adventureTables() { return engine().files().kept<AdventureTables>(); }
