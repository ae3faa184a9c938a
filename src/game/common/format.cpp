/*
 * Turns numbers into the short forms that players read. Amounts choose a unit by their size and
 * then either round to one decimal or cut the rest off; spans of time start at their largest unit
 * that is not zero. Negative money and countdowns are shown as 0.
 */
#include "game/common/format.hpp"

#include <array>

#include "game/base/ui_text.hpp"
#include "message/texts.hpp"
#include "platform/calendar.hpp"
#include "platform/text.hpp"

namespace {
constexpr std::int64_t tenThousand = 10'000;
constexpr std::int64_t hundredMillion = 100'000'000;

// Keeps one decimal even where it is 0, and rounds: 19,960 in units of 10,000 is 1.996 and reads
// 2.0.
std::string rounded(std::int64_t amount, std::int64_t unit) {
    return formatText("%.1f", {static_cast<double>(amount) / static_cast<double>(unit)});
}

// One decimal, cut off, and none where it would be 0.
std::string cut(std::int64_t amount, std::int64_t unit) {
    // 12,999 in units of 10,000 leaves 2,999, which makes 2 tenths: 1.2. 10,500 leaves 0 tenths
    // and reads 1.
    const std::int64_t tenths = amount % unit * 10 / unit;
    return tenths ? text(amount / unit, ".", tenths) : text(amount / unit);
}

// The texts are for seconds alone, and with minutes, hours and days.
std::string fromLargestUnit(std::int64_t seconds, const std::array<std::string_view, 4>& texts) {
    seconds = std::max<std::int64_t>(seconds, 0);
    const std::int64_t days = seconds / aDay, hours = seconds / anHour % 24, minutes = seconds / aMinute % 60;
    Value::List units{days, hours, minutes, seconds % 60};
    const std::size_t largest = days ? 3 : hours ? 2 : minutes ? 1 : 0;
    // Units above the largest go: 3,600 seconds give 0, 1, 0, 0 with `largest` 2, so one is erased
    // and 1, 0, 0 fill the third text.
    units.erase(units.begin(), units.end() - static_cast<std::ptrdiff_t>(largest) - 1);
    return uiText(texts[largest], units);
}
}  // namespace

std::string G_transFormMoney(std::int64_t amount) {
    if (amount >= hundredMillion) return rounded(amount, hundredMillion) + uiText("SYS_DEC6");
    // Cut, so that 99,999,999 reads 9999.9 and not 10000.0 of the smaller unit.
    if (amount >= 100 * tenThousand) return cut(amount, tenThousand) + uiText("SYS_DEC7");
    return text(std::max<std::int64_t>(amount, 0));
}

std::string G_transFormMoney_w(std::int64_t amount) {
    if (amount >= hundredMillion) return cut(amount, hundredMillion) + uiText("SYS_DEC6");
    if (amount >= tenThousand) return cut(amount, tenThousand) + uiText("SYS_DEC7");
    return text(std::max<std::int64_t>(amount, 0));
}

std::string G_FormatPower(std::int64_t power) {
    return power >= tenThousand ? rounded(power, tenThousand) + uiText("SYS_DEC7") : text(power);
}

std::string formatNumberToTimeString(std::int64_t seconds) {
    seconds = std::max<std::int64_t>(seconds, 0);
    // Days are not split off: 90,061 seconds read 25:01:01.
    return formatText("%02d:%02d:%02d", {seconds / 3600, seconds / 60 % 60, seconds % 60});
}

std::string G_getTimeStr(std::int64_t seconds) {
    return fromLargestUnit(seconds, {"HSUI_DESC4", "HSUI_DESC5", "HSUI_DESC6", "HSUI_DESC43"});
}

std::string G_getLeftTimeStr(std::int64_t seconds) {
    return fromLargestUnit(seconds, {"RICH_RANK_DESC9", "RICH_RANK_DESC10", "RICH_RANK_DESC11", "RICH_RANK_DESC12"});
}

std::string G_DayGet(std::int64_t days) {
    const Value& forms = uiTexts("COPY_62");
    return days == 1 ? forms[0].text() : formatText(forms[1].text(), {days});
}

std::int64_t G_severTime(std::int64_t serverTime) { return secondOfDay(serverTime); }

std::string lastSeen(std::int64_t seconds) {
    if (seconds <= 0) return uiText("HSUI_DESC17");
    // Minutes are rounded up, so 1 second reads as 1 minute; hours and days go to the nearest, so
    // 5,400 seconds read as 2 hours.
    if (seconds < anHour) return uiText("HSUI_DESC23", {(seconds + aMinute - 1) / aMinute});
    if (seconds < aDay) return uiText("HSUI_DESC24", {(seconds + anHour / 2) / anHour});
    return uiText("HSUI_DESC25", {(seconds + aDay / 2) / aDay});
}
