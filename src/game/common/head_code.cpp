/*
 * Reads and builds head codes with the place values below and names the pictures that go with
 * them. Both short getters read through G_Split_Back, packHead is its reverse for codes of full
 * length, and headByName makes up a code where only name and sex are known.
 */
#include "game/common/head_code.hpp"

#include "game/base/ui_text.hpp"
#include "game/cache/player_cache.hpp"
#include "message/texts.hpp"
#include "message/title.hpp"
#include "platform/console.hpp"

namespace {
constexpr std::int64_t sexPlace = 100'000'000, vipPlace = 1'000'000, dwPlace = 10'000, powerPlace = 100;

std::string portrait(int sex, int icon) { return formatText("head:%d%02d?list=portraits", {sex, icon}); }
std::string roleFrame(int frame) { return text("theme:frame-", frame >= 1 && frame <= 5 ? frame : 1); }

// For 115020304 and vipPlace: 115020304 / 1000000 = 115, and 115 % 100 = 15.
int digits(std::int64_t code, std::int64_t place) { return static_cast<int>(code / place % 100); }

HeadCode withoutPortrait(std::int64_t code) {
    print("位数不足");
    HeadCode head{.sex = code < 200'000 ? 2 : code < 300'000 ? 1 : 0};
    // An unknown sex stays 0 in the result, but its picture is that of sex 1.
    head.icon_img = portrait(std::max(1, head.sex), 0);
    head.frame_img = roleFrame(1);
    return head;
}
}  // namespace

HeadCode G_Split_Back(std::int64_t code) {
    if (code < sexPlace) return withoutPortrait(code);
    HeadCode head{.sex = static_cast<int>(code / sexPlace),
                  .vip = digits(code, vipPlace),
                  .dw = digits(code, dwPlace),
                  .power = digits(code, powerPlace),
                  .icon = digits(code, 1)};
    head.icon_img = portrait(head.sex, head.icon);
    head.frame_img = roleFrame(head.power);
    return head;
}

std::string G_GetHeadIcon(std::int64_t code) { return G_Split_Back(code).icon_img; }
int G_GetPlayerSex(std::int64_t code) { return G_Split_Back(code).sex; }

std::int64_t packHead(const HeadCode& head) {
    // Each two-digit field must stay within 0 to 99, or it spills into its left neighbour.
    return head.sex * sexPlace + head.vip * vipPlace + head.dw * dwPlace + head.power * powerPlace + head.icon;
}

std::int64_t headByName(const std::string& name, int sex) {
    if (name == cache::Player().getName()) return cache::Player().getHead();
    constexpr int hats[] = {0, 21, 22, 23};
    unsigned letters = 0;
    // "ab" gives 97 + 98 = 195, and 195 % 4 = 3 picks hat 23.
    for (const char letter : name) letters += static_cast<unsigned char>(letter);
    return packHead({.sex = sex, .icon = hats[letters % std::size(hats)]});
}

std::string wayToHead(const HeadRow& head) {
    return head.lv > 0 ? uiText("HEAD_VIP", {head.lv}) : uiText("HSUI_DESC35");
}

std::string G_GetRoleFrameByPower(std::int64_t power) {
    constexpr std::int64_t steps[] = {2'000, 10'000, 50'000, 100'000};
    // upper_bound counts the steps at or below the strength: 1999 has none and gets frame 1, 2000
    // has one and gets frame 2, 100000 has all four and gets frame 5.
    return roleFrame(1 + static_cast<int>(std::ranges::upper_bound(steps, power) - steps));
}
