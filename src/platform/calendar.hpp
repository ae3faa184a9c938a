#pragma once
// Days of the device's calendar.
#include <cstdint>
#include <ctime>

std::tm calendarTime(std::int64_t seconds);
std::int64_t dayNumber(std::int64_t seconds);  // days that have begun since 1970: one more than yesterday's
bool sameDay(std::int64_t one, std::int64_t other);
bool isToday(std::int64_t seconds);
int weekday(std::int64_t seconds);  // Monday is 1, Sunday 7
std::int64_t secondOfDay(std::int64_t seconds);

// The next time that a day begins, and a week.
std::int64_t nextMidnight(std::int64_t seconds);
std::int64_t nextMonday(std::int64_t seconds);
