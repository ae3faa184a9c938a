/*
 * Holds the activity pages by id and joins them with the configured rows to count badges, find the
 * activity of a screen and tell when an event runs. Pages enter through addActivity, and
 * everything else only reads them.
 */
#include "game/common/activities.hpp"

#include "game/cache/activities_cache.hpp"
#include "game/common/got_items.hpp"
#include "game/common/in_town.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/activities_conf.hpp"
#include "platform/calendar.hpp"
#include "platform/console.hpp"

namespace {

std::map<std::int32_t, Activity>& activities() {
    // Built on first use, so a page can be added while static objects are still being set up, in
    // whatever order that happens.
    static std::map<std::int32_t, Activity> all;
    return all;
}

BADGE(events, [] { return G_getActiveRedNum(ActivityRow::daily); })
BADGE(activity, [] { return G_getActiveRedNum(ActivityRow::events); })

}  // namespace

bool addActivity(std::int32_t id, Activity activity) {
    // emplace keeps the page that was there first, so a second one with the same id is reported by
    // fail() and does not replace it.
    if (!activities().emplace(id, activity).second) fail("two pages are activity ", id);
    return true;
}

const Activity* findActivity(std::int32_t id) {
    const auto found = activities().find(id);
    return found == activities().end() ? nullptr : &found->second;
}

std::string pictureOf(const ActivityRow& row, int size) {
    return text("item:", row.src, "?quality=", row.color, "&size=", size);
}

std::int32_t activityOf(const ViewName& screen) {
    // The map is in order of id, so the lowest one wins where several pages share a screen; 0
    // means none.
    for (const auto& [id, page] : activities())
        if (page.screen == screen || (page.limited && *page.limited == screen)) return id;
    return 0;
}

std::optional<EventSpan> spanOf(std::int32_t activity) {
    const EventDaysRow* event = conf::active().daysOf(activity);
    const auto openedAt = cache::Active().openedAt();
    // An event that fills its whole period has no span, and neither has one whose opening day is
    // not known yet.
    if (!event || event->days == 0 || event->days == event->every || !openedAt) return {};
    // Days count from 1: with the opening on day number 100, an event of day 3 first starts on
    // 102.
    const std::int64_t first = dayNumber(*openedAt) + event->day - 1;
    return eventSpan(first, event->days, event->every, dayNumber(cache::Player().getSeverTime()));
}

std::int64_t G_getActiveRedNum(std::int32_t group) {
    std::int64_t sum = 0;
    for (const ActivityRow* row : conf::active().getallactive()) {
        const Activity* page = findActivity(row->id);
        if (!page || !page->mark || row->lv > cache::Player().getLevel()) continue;
        // Group 0 counts the pages of all groups.
        if (group && row->active_type != group) continue;
        if (page->listed && !page->listed()) continue;  // nobody could look there
        const std::int64_t count = page->mark();
        // A negative count adds 1, so it cannot eat up the others: 3 and -1 make 4.
        sum += count < 0 ? 1 : count;
    }
    return sum;
}

// Divided as a floating-point number to keep the tenths: 65 diamonds are 6.5.
std::string yuan(std::int64_t diamonds) { return toText(static_cast<double>(diamonds) / 10); }

void leaveEnded() {
    withNews(G_mainView);
    G_TipsOfstr(uiText("ACTIVITY_OVER"));
}

void received(const ItemEntries& items) {
    if (!items.empty()) showGotItems({.items = items, .onlyOne = true});
}
