/*
 * Checks how printf-like patterns are filled from loosely typed values, and how the JSON files of
 * res/text become one lookup by key. Two tests call formatText directly; the third writes files to
 * a temporary folder, loads them through Files and reads them back. Console lines are gathered
 * because problems are reported there.
 */
#include "message/texts.hpp"

#include <gmock/gmock.h>

#include "platform/console.hpp"
#include "platform/files.hpp"
#include "support/folder.hpp"

namespace {

struct Lines {
    std::vector<std::string> all;
    ConsoleTap tap{[this](std::string_view line) { all.emplace_back(line); }};
};

TEST(FormatText, FillsEachPlaceFromItsValue) {
    struct Case {
        const char* pattern;
        Value::List values;
        const char* expected;
    };
    // A text converts when it holds a number ("7" under %02d gives 07) and otherwise stays;
    // 5000000000 needs more than 32 bits. Malformed or overwide places remain as written, and
    // inserted values are not scanned again.
    const Case cases[] = {
        {"需要%d级", {12}, "需要12级"},
        {"%02d:%02d", {5, "7"}, "05:07"},
        {"%s和%s", {"剑", 3}, "剑和3"},
        {"%s%%", {12.5}, "12.5%"},
        {"%.1f万 %0.2f", {3.14159, "2"}, "3.1万 2.00"},
        {"%d", {12.9}, "12"},
        {"%d", {"很多"}, "很多"},
        {"%d", {5'000'000'000}, "5000000000"},
        {"100% 的%", {}, "100% 的%"},
        {"%.2.3d %", {1}, "%.2.3d %"},
        {"%999d", {1}, "%999d"},
        {"%s", {"%s%n"}, "%s%n"},
        {"没有", {1, 2}, "没有"},
    };
    for (const Case& one : cases) EXPECT_EQ(formatText(one.pattern, one.values), one.expected);
}

TEST(FormatText, ReportsMissingValues) {
    Lines lines;
    EXPECT_EQ(formatText("%d/%d %%", {1}), "1/%d %");
    EXPECT_EQ(lines.all.size(), 1);
}

TEST(Texts, AreMergedFromAllFeatures) {
    TestFolder folder;
    Files files(folder / "res");
    writeFileSafely(folder / "res/text/bag.json", R"({"BAG": "背包 %d", "TABS": ["道具", "装备"]})");
    writeFileSafely(folder / "res/text/mail.json", R"({"MAIL": {"empty": "没有邮件"}, "BAG": "again"})");
    writeFileSafely(folder / "res/text/broken.json", R"({"X": )");
    Lines lines;
    const Texts texts(files);
    EXPECT_EQ(lines.all.size(), 2);  // the broken file and the second BAG
    EXPECT_EQ(texts.fill("BAG", {3}), "背包 3");
    EXPECT_EQ(texts["TABS"][1].text(), "装备");
    EXPECT_EQ(texts["MAIL"]["empty"].text(), "没有邮件");

    lines.all.clear();
    // An unknown key answers with its own name, and asking twice reports it once.
    EXPECT_EQ(texts["NONE"].text(), "NONE");
    EXPECT_EQ(texts["NONE"].text(), "NONE");
    EXPECT_EQ(lines.all.size(), 1);
}

}  // namespace
