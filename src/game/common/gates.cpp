/*
 * Compares the player's level with a limit, given or read by name, and tells him by a toast why
 * something is closed.
 */
#include "game/common/gates.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "message/rules/constants.hpp"

bool closedUntil(std::int64_t level, std::string_view text) {
    // Reaching the level is enough.
    if (cache::Player().getLevel() >= level) return false;
    G_TipsOfstr(uiText(text, {level}));
    return true;
}

bool isClosed(std::string_view name, std::string_view text) { return closedUntil(gate(name).integer(), text); }

bool isUnderRepair() {
    if (vars().stop) G_TipsOfstr(uiText("ROLE_GONGHUI"));
    return vars().stop;
}
