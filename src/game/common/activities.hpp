#pragma once
// The pages of the activity hubs, by the ids of the table active. Each registers its own, in the source file of its
// screen:
//     ACTIVITY(1007, {view::CHARGECOUNT, countOf<property_index::REAND_LEICHONG>})
// Names, levels, pictures and order stand in that table, the days in event_days.
#include "game/cache/player_cache.hpp"
#include "game/common/badges.hpp"
#include "message/activities.hpp"
#include "message/rules/event_days.hpp"

struct Activity {
    const ViewName& screen;     // opened with the id as its argument
    BadgeCount mark{};          // what waits there. `BadgesChanged`, where it follows from no property
    bool (*listed)(){};         // whether it has a tab, beside its days and its level; none: always
    const ViewName* limited{};  // its page in the limited hub, where that lists it, too
};
bool addActivity(std::int32_t id, Activity activity);
const Activity* findActivity(std::int32_t id);  // none: not built
std::string pictureOf(const ActivityRow& row, int size);
std::int32_t activityOf(const ViewName& screen);  // the first that it is a page of; 0: of none

#define ACTIVITY(id, ...) static const bool activity_##id = addActivity(id, Activity __VA_ARGS__);

// The usual marks: what the server counts in some of the role's properties.
template <std::int32_t... ids>
std::int64_t countOf() {
    return (cache::Player().getProperty(ids) + ...);
}
template <std::int32_t... ids>
std::int64_t dotFor() {
    return countOf<ids...>() > 0 ? -1 : 0;
}
template <std::int32_t... ids>
std::int64_t dotOrCountOf() {  // a single one is a dot
    const std::int64_t count = countOf<ids...>();
    return count == 1 ? -1 : count;
}
// Its run that is on, or the next one, by its table; none: it is always open, there is no other, or nobody knows.
std::optional<EventSpan> spanOf(std::int32_t activity);
std::int64_t G_getActiveRedNum(std::int32_t group = 0);  // of one `ActivityRow::Group`; 0: of all

std::string yuan(std::int64_t diamonds);  // as much as they cost: "30", "0.6"

void leaveEnded();  // back to the town, with a word

void received(const ItemEntries& items);  // what a claim has brought, in a popup

// From a page to its hub: how long it lasts. See `ActivityPage::lasts`.
struct ActivityLasts {
    std::int64_t seconds{};
    std::function<void()> over{};  // none: there is only something to say
    std::string note{};
};
