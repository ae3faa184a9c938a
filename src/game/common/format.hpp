#pragma once
// Numbers, amounts and times as players read them.
#include <cstdint>
#include <string>

std::string G_transFormMoney(std::int64_t amount);    // in full below a million: 999999, 123.4万, 2.5亿
std::string G_transFormMoney_w(std::int64_t amount);  // in full below ten thousand, never rounded up: 9999, 1.2万, 7亿
std::string G_FormatPower(std::int64_t power);        // 9999, 1.2万

std::string formatNumberToTimeString(std::int64_t seconds);  // 25:00:00
std::string G_getTimeStr(std::int64_t seconds);              // from its largest unit down: 1小时0分0秒
std::string G_getLeftTimeStr(std::int64_t seconds);          // likewise, as events write it
std::string lastSeen(std::int64_t seconds);                  // how long ago he was here; 0: he is
std::string G_DayGet(std::int64_t days);                     // days left
std::int64_t G_severTime(std::int64_t serverTime);           // seconds since midnight, in the device's time zone
