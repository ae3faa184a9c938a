#pragma once
// Days of the device's calendar.
#include <cstdint>
#include <ctime>

std::tm calendarTime(std::int64_t seconds);
bool sameDay(std::int64_t one, std::int64_t other);
bool isToday(std::int64_t seconds);
