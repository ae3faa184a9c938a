/*
 * Derives what the map and the gate show of a city: its name, holder, remaining peace, fire and
 * flag. The fire and flag go through show(), which uses the node's tag to remember the present
 * effect.
 */
#include "game/views/city_war/cities.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/show_effect.hpp"
#include "game/manager/net_mgr.hpp"
#include "platform/calendar.hpp"

namespace {

enum Sight : std::size_t { fire, flag, ownFlag };

// Goes on as it is, when nothing has changed.
void show(Node& place, std::optional<Sight> sight) {
    // Tag 0 means no effect; fire, flag and ownFlag become 1, 2 and 3.
    const int tag = sight ? static_cast<int>(*sight) + 1 : 0;
    if (place.tag() == tag) return;
    place.setTag(tag);
    place.removeChildren();
    if (sight) showEffect(place, "cities", *sight);
}

}  // namespace

std::string cityName(std::int32_t cityId) {
    const CityRow* row = cityWarTables().cities.find(cityId);
    return row ? row->name : "";
}

// The test for zero keeps a city without a holder from counting as the player's own.
bool isOwn(const City& city) { return city.ocpCrossRoleId && city.ocpCrossRoleId == cache::Player().getRoleId(); }
std::int64_t peaceLeft(const City& city) {
    return city.occupyName.empty() ? 0 : peaceLeft(city.cityId, city.ocpTime, cache::Player().getSeverTime());
}

void showFire(Node& place, const City& city) {
    constexpr std::int64_t burns = 10 * aMinute;
    // A city taken four minutes ago burns for six more.
    const bool isFresh = leftUntil(city.ocpTime + burns, burns, cache::Player().getSeverTime()) > 0;
    show(place, isFresh ? std::optional(fire) : std::nullopt);
}
void showFlag(Node& place, const City& city) {
    show(place, city.occupyName.empty() ? std::nullopt : std::optional(isOwn(city) ? ownFlag : flag));
}

void refreshCities() { mgr::NetMgr().unasked(CitiesAsk{}); }
