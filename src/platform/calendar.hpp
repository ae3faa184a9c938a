#pragma once
// Days of the device's calendar.
#include <cstdint>
#include <ctime>

inline constexpr std::int64_t aMinute = 60, anHour = 60 * aMinute, aDay = 24 * anHour;  // in seconds

std::tm calendarTime(std::int64_t seconds);
std::int64_t dayNumber(std::int64_t seconds);  // days that have begun since 1970: one more than yesterday's
bool sameDay(std::int64_t one, std::int64_t other);
bool isToday(std::int64_t seconds);
int weekday(std::int64_t seconds);  // Monday is 1, Sunday 7
std::int64_t secondOfDay(std::int64_t seconds);

// Of times that were written down, perhaps by a clock that was wrong: nobody waits longer for it than he would from now
// on. A beginning in the future becomes now; an end that lies further off than the whole wait is reached.
std::int64_t passedSince(std::int64_t& beginning, std::int64_t now);
std::int64_t leftUntil(std::int64_t end, std::int64_t wait, std::int64_t now);  // 0: it is reached

// The next time that a day begins, and a week.
std::int64_t nextMidnight(std::int64_t seconds);
std::int64_t nextMonday(std::int64_t seconds);
