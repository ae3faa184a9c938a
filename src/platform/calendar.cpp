/*
 * Converts seconds since 1970 into days and times of day in the device's time zone, and back into
 * the seconds at which a later day begins. The day functions read the local date through
 * calendarTime, so a day of 23 or 25 hours still counts as one.
 */
#include "platform/calendar.hpp"

#include <chrono>

#include "platform/engine.hpp"

namespace {

std::int64_t dayAfter(std::int64_t seconds, int days) {
    std::tm day = calendarTime(seconds);
    // mktime carries a 32nd over into the next month, and -1 lets it find out whether summer time
    // holds on that day.
    day.tm_mday += days;
    day.tm_hour = day.tm_min = day.tm_sec = 0;
    day.tm_isdst = -1;
    return std::mktime(&day);
}

}  // namespace

std::tm calendarTime(std::int64_t seconds) {
    const auto time = static_cast<std::time_t>(seconds);
    std::tm calendar{};
    localtime_r(&time, &calendar);
    return calendar;
}

std::int64_t dayNumber(std::int64_t seconds) {
    const std::tm time = calendarTime(seconds);
    const std::chrono::year_month_day date{std::chrono::year(time.tm_year + 1900),
                                           std::chrono::month(static_cast<unsigned>(time.tm_mon + 1)),
                                           std::chrono::day(static_cast<unsigned>(time.tm_mday))};
    return std::chrono::sys_days(date).time_since_epoch().count();
}

bool sameDay(std::int64_t one, std::int64_t other) { return dayNumber(one) == dayNumber(other); }

bool isToday(std::int64_t seconds) { return sameDay(seconds, static_cast<std::int64_t>(engine().wallTime())); }

// tm_wday is 0 on Sunday, and (0 + 6) % 7 + 1 makes it 7.
int weekday(std::int64_t seconds) { return (calendarTime(seconds).tm_wday + 6) % 7 + 1; }

std::int64_t passedSince(std::int64_t& beginning, std::int64_t now) {
    beginning = std::min(beginning, now);
    return now - beginning;
}
std::int64_t leftUntil(std::int64_t end, std::int64_t wait, std::int64_t now) {
    constexpr std::int64_t difference = 60;  // between the clocks of client and server
    // With now at 1000 and a wait of 300, an end at 1360 leaves 360 and one at 1361 leaves 0.
    return end <= now || end > now + wait + difference ? 0 : end - now;
}
std::int64_t secondOfDay(std::int64_t seconds) {
    const std::tm time = calendarTime(seconds);
    return time.tm_hour * 3600 + time.tm_min * 60 + time.tm_sec;
}

std::int64_t nextMidnight(std::int64_t seconds) { return dayAfter(seconds, 1); }
// On a Monday this adds 7 days, on a Sunday 1.
std::int64_t nextMonday(std::int64_t seconds) { return dayAfter(seconds, 8 - weekday(seconds)); }
