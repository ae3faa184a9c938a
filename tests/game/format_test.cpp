/*
 * Holds the helpers that turn numbers, times and markup into text against expected strings. Larger
 * sets of cases stand in local tables and are compared for exact equality, so a changed rounding,
 * unit or colour shows up as a differing string. Parsed mails and chats are first flattened into
 * one string, which tests the text, the styling and the order of their pieces at once.
 */
#include "game/common/format.hpp"

#include <gmock/gmock.h>

#include "game/base/client.hpp"
#include "game/common/markup.hpp"
#include "game/common/status_codes.hpp"
#include "support/stage.hpp"

namespace {

struct Format : testing::Test {
    // Built before the client and destroyed after it, as members follow the order of their
    // declaration.
    Stage stage;
    Client client{Settings()};
};

// Money cuts digits off below a hundred million and rounds from there on: 1'234'567 is 123.4万, but
// 199'999'999 is 2.0亿. The short form cuts in both ranges and drops a zero after the point, so
// 10'500 is 1万. Power rounds, stays with 万 and keeps a minus.
TEST_F(Format, ShortensAmounts) {
    struct Case {
        std::int64_t amount;
        const char *money, *shortMoney, *power;
    };
    const Case cases[] = {
        {-3, "0", "0", "-3"},
        {0, "0", "0", "0"},
        {9'999, "9999", "9999", "9999"},
        {10'500, "10500", "1万", "1.1万"},
        {12'345, "12345", "1.2万", "1.2万"},
        {20'000, "20000", "2万", "2.0万"},
        {999'999, "999999", "99.9万", "100.0万"},
        {1'000'000, "100万", "100万", "100.0万"},
        {1'234'567, "123.4万", "123.4万", "123.5万"},
        {99'999'999, "9999.9万", "9999.9万", "10000.0万"},
        {100'000'000, "1.0亿", "1亿", "10000.0万"},
        {199'999'999, "2.0亿", "1.9亿", "20000.0万"},
        {708'589'154, "7.1亿", "7亿", "70858.9万"},
    };
    for (const Case& one : cases) {
        EXPECT_EQ(G_transFormMoney(one.amount), one.money);
        EXPECT_EQ(G_transFormMoney_w(one.amount), one.shortMoney);
        EXPECT_EQ(G_FormatPower(one.amount), one.power);
    }
}

// The clock runs on past a day: 90'061 seconds are 86'400 + 3'600 + 61, hence 25:01:01. The words
// begin with the largest unit that isn't zero and keep the smaller ones even at zero.
TEST_F(Format, TellsTimes) {
    struct Case {
        std::int64_t seconds;
        const char *clock, *words;
    };
    const Case cases[] = {
        {-5, "00:00:00", "0秒"},
        {59, "00:00:59", "59秒"},
        {60, "00:01:00", "1分0秒"},
        {3'600, "01:00:00", "1小时0分0秒"},
        {86'400, "24:00:00", "1天0小时0分0秒"},
        {90'061, "25:01:01", "1天1小时1分1秒"},
    };
    for (const Case& one : cases) {
        EXPECT_EQ(formatNumberToTimeString(one.seconds), one.clock);
        EXPECT_EQ(G_getTimeStr(one.seconds), one.words);
    }
    EXPECT_EQ(G_DayGet(1), "今天是最后一天");
    EXPECT_EQ(G_DayGet(3), "还剩3天");
}

TEST_F(Format, KnowsTheTimeOfDayWhereTheDeviceIs) {
    const char* before = std::getenv("TZ");
    // Copied, since setenv may invalidate what getenv returned.
    const std::string zone = before ? before : "";
    ::setenv("TZ", "UTC-8", 1);
    ::tzset();
    // POSIX counts offsets westwards, so UTC-8 lies eight hours east: second 0 is 08:00, or
    // 28'800, and 57'599 + 28'800 = 86'399 is the last second of the day.
    EXPECT_EQ(G_severTime(0), 28'800);
    EXPECT_EQ(G_severTime(16 * 3600 - 1), 86'399);
    before ? ::setenv("TZ", zone.c_str(), 1) : ::unsetenv("TZ");
    ::tzset();
}

std::string runsOf(const std::string& text, const MailStyle& style = {}) {
    const auto block = G_Split_Mail(text, style);
    std::string all;
    for (const auto& run : block->runs())
        all += ::text("(", run.text, " ", run.color.r, ",", run.color.g, ",", run.color.b, ")");
    return all;
}

TEST_F(Format, ReadsTheMarkupOfMails) {
    struct Case {
        const char *mail, *runs;
    };
    const Case cases[] = {
        {"没有标记", "(没有标记 255,255,255)"},
        {"<font>2,甲</font><font>9,乙</font>", "(甲 0,255,18)(乙 255,255,255)"},
        {"  <font>5,丙</font> \n", "(丙 255,95,5)"},
        {"前 <font>6,红</font>后", "(前  255,255,255)(红 255,0,0)(后 255,255,255)"},
        {"3,青", "(青 45,236,253)"},
        {"<font>6,没有结尾", "(<font>6,没有结尾 255,255,255)"},
        {"</font>甲<font>1,乙</font>", "(</font>甲 255,255,255)(乙 255,255,255)"},
        {"<font></font>", "( 255,255,255)"},
        {"", ""},
    };
    for (const Case& one : cases) EXPECT_EQ(runsOf(one.mail), one.runs);
    // The limit counts characters, not bytes, across the runs together: of three, the red run
    // takes two, one is left for the next, and the last run is dropped.
    EXPECT_EQ(runsOf("一二三四五", {.limit = 5}), "(一二三四五 255,255,255)");
    EXPECT_EQ(runsOf("一二 三四五", {.limit = 5}), "(一二 三四... 255,255,255)");
    EXPECT_EQ(runsOf("<font>6,一二</font>三四五<font>6,六</font>", {.limit = 3}), "(一二 255,0,0)(三... 255,255,255)");
}

TEST_F(Format, ReadsTheMarkupOfChats) {
    // With a single style, p=1 finds it, while p=7 and a number too large for an integer leave the
    // text without a colour.
    const std::vector<StrStyle> styles{{.color = Color{1, 2, 3}, .size = 24}};
    const auto partsOf = [&](std::string_view text) {
        std::string all;
        for (const StrPart& part : G_RenderStrKey(text, styles))
            all +=
                ::text("(", part.name.empty() ? part.text : "face " + part.name, part.style.color ? " coloured)" : ")");
        return all;
    };
    struct Case {
        const char *chat, *parts;
    };
    const Case cases[] = {
        {"你好[05]世界", "(你好)(face 05)(世界)"},
        {"[p=1,t=  小明:]来战", "(  小明: coloured)(来战)"},
        {"[p=7 t=谁][p=99999999999999999999,t=谁]", "(谁)(谁)"},
        {"[p=1]甲[乙]", "([p=1])(甲)([乙])"},
        {"甲[[05]", "(甲)([[05])"},
        {"甲[05", "(甲[05)"},
        {"[]", "([])"},
        {"出[32][33][00]或[100]", "(出)(face 32)([33])([00])(或)([100])"},
    };
    for (const Case& one : cases) EXPECT_EQ(partsOf(one.chat), one.parts);
}

TEST_F(Format, WritesNamesFromTopToBottom) {
    EXPECT_EQ(G_SplitStr("小 明，A1", "\n"), "小\n明\nA\n1");
    EXPECT_EQ(G_SplitStr("", "\n"), "");
    EXPECT_EQ(G_filterChar("a-b\xFF\xE4 中"), "ab\xE4中");
}

TEST_F(Format, KnowsWhatRefusalsMean) {
    EXPECT_EQ(statusCode(20010001)->text, "NO_ENOUGH_JB");
    EXPECT_EQ(statusCode(20010003)->action, "shortage");
    EXPECT_EQ(statusCode(20010003)->value, 14);
    EXPECT_FALSE(statusCode(12345));
}

}  // namespace
