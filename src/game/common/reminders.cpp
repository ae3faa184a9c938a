/*
 * Turns the rows of a table into offsets in seconds from now and hands those still ahead to the
 * phone as JSON. It does so on Android and iOS only.
 */
#include "game/common/reminders.hpp"

#include <ctime>

#include "game/manager/app.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"

namespace {

struct ReminderRow {
    std::int32_t id{};
    std::string title, dec;
    std::int32_t hour{}, minute{};
    std::optional<std::int32_t> day, mouth;  // today, this month
    FIELDS(ReminderRow, id, title, dec, hour, minute, day, mouth);
};

struct Reminder {
    std::string packageName{"game.changmu.MainActivity"}, tag{"once"}, title, ticker, text;
    std::int64_t triggerOffset{};
    std::int32_t id{};
    FIELDS(Reminder, packageName, tag, title, ticker, text, triggerOffset, id);
};

constexpr int schedule = 100, cancel = 101;

std::int64_t timeOf(const ReminderRow& row, std::int64_t now) {
    std::tm time = calendarTime(now);
    // tm_mon counts from 0, so month 3 in the table becomes 2.
    if (row.mouth) time.tm_mon = *row.mouth - 1;
    if (row.day) time.tm_mday = *row.day;
    time.tm_hour = row.hour;
    time.tm_min = row.minute;
    time.tm_sec = 0;
    // With -1, mktime finds out whether summer time applies on that date; today's flag could shift
    // the result by an hour.
    time.tm_isdst = -1;
    return std::mktime(&time);
}

}  // namespace

void G_Init_PushMsg___() {
    if (vars().platform != "android" && vars().platform != "ios") return;
    const auto now = static_cast<std::int64_t>(engine().wallTime());
    for (const ReminderRow& row : Table<ReminderRow>("push_config")) {
        const std::int64_t offset = timeOf(row, now) - now;
        // At 15:00, a row for 18:00 gives 10800 and is set, while one for 12:00 gives -10800 and
        // is skipped.
        if (offset <= 0) continue;
        const Reminder reminder{
            .title = row.title, .ticker = row.dec, .text = row.dec, .triggerOffset = offset, .id = row.id};
        // Cancelled first under the same id, so that another run replaces the reminder.
        app().sdkHelper.extFunc(cancel, writeJson(Value::Map{{"id", row.id}}));
        app().sdkHelper.extFunc(schedule, writeJson(toValue(reminder)));
        print("reminder ", row.id, " in ", offset, " s");
    }
}
