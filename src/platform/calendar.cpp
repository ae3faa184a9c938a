#include "platform/calendar.hpp"

#include "platform/engine.hpp"

std::tm calendarTime(std::int64_t seconds) {
    const auto time = static_cast<std::time_t>(seconds);
    std::tm calendar{};
    localtime_r(&time, &calendar);
    return calendar;
}

bool sameDay(std::int64_t one, std::int64_t other) {
    const std::tm a = calendarTime(one), b = calendarTime(other);
    return a.tm_year == b.tm_year && a.tm_yday == b.tm_yday;
}

bool isToday(std::int64_t seconds) { return sameDay(seconds, static_cast<std::int64_t>(engine().wallTime())); }
