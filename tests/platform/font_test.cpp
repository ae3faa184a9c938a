/*
 * Checks how text is counted in characters, wrapped into lines and turned into pictures. The cases
 * run through free functions, and heights are compared with a measured line rather than with fixed
 * numbers. Measuring and drawing have to follow the same rules, as a picture must be as large as
 * its text was measured.
 */
#include "platform/font.hpp"

#include <gmock/gmock.h>

namespace {

TEST(Font, BrokenBytesCountAsOneCharacterEach) {
    const struct {
        std::string text;
        std::size_t count;
        std::string valid;
    } cases[] = {
        {"", 0, ""},
        {"a暮色🐉", 4, "a暮色🐉"},
        {"\x80x", 2, "\uFFFDx"},                              // a tail without its head
        {"\xE6\x9A", 2, "\uFFFD\uFFFD"},                      // cut off in the middle
        {"\xE6\x9Ax", 3, "\uFFFD\uFFFDx"},                    // interrupted
        {"\xC0\xAF\xFF", 3, "\uFFFD\uFFFD\uFFFD"},            // longer than needed, never valid
        {"\xED\xA0\x80", 3, "\uFFFD\uFFFD\uFFFD"},            // half of a pair
        {"\xF4\x90\x80\x80", 4, "\uFFFD\uFFFD\uFFFD\uFFFD"},  // past the last character
    };
    for (const auto& [text, count, valid] : cases) {
        EXPECT_EQ(countCharacters(text), count) << text;
        EXPECT_EQ(validUtf8(text), valid);
        // Cutting counts characters but mends nothing: broken bytes come back as they were.
        EXPECT_EQ(firstCharacters(text, 100), text);
        EXPECT_EQ(drawText(text, {}) == nullptr, text.empty());
    }
    EXPECT_EQ(firstCharacters("a暮色", 2), "a暮");
}

TEST(Font, WrapsChineseAnywhereAndLatinAtSpaces) {
    const struct {
        std::string text;
        // A width of 0 means no wrapping, so all eight characters stay on one line.
        float width;
        int lines;
    } cases[] = {
        {"", 0, 1},
        {"暮色旅人暮色旅人", 0, 1},
        {"暮色旅人暮色旅人", 80, 2},  // four to a line of 80
        {"暮色旅人暮色旅人", 79, 3},
        {"暮色旅人，暮色", 80, 2},  // no line starts with a comma: 人 goes with it
        {"暮色旅人，暮色旅", 80, 3},
        {"暮色\n\n旅人\n", 80, 4},
        {"one two", 50, 2},
        {"one two", 200, 1},
        {"unbreakable", 50, 3},
        {"暮", 1, 1},  // too narrow for anything: one character to a line, and an end
        {"暮色", 1, 2},
    };
    const float line = measureText("暮", {.size = 20}).height;
    for (const auto& [text, width, lines] : cases) {
        const Size size = measureText(text, {.size = 20, .wrapWidth = width});
        EXPECT_EQ(size.height, line * static_cast<float>(lines)) << text << " in " << width;
        // Below 20 not even one character fits, so only the wider cases must keep to their width.
        EXPECT_TRUE(width < 20 || size.width <= width) << text;
    }
}

TEST(Font, CentredLinesAreOfTheSameLength) {
    const std::string ten = "一二三四五六七八九十";
    EXPECT_EQ(measureText(ten, {.size = 20, .wrapWidth = 160}).width, 160);
    EXPECT_EQ(measureText(ten, {.size = 20, .wrapWidth = 160, .align = Align::centre}).width, 100);
}

TEST(Font, APictureIsAsLargeAsMeasuredAndShared) {
    for (const TextStyle& style : {TextStyle{}, TextStyle{.size = 18.5F, .outline = 2, .align = Align::right},
                                   TextStyle{.size = 40, .bold = true, .wrapWidth = 90, .align = Align::centre}}) {
        const PictureRef picture = drawText("战斗力 128,470", style);
        EXPECT_EQ(picture->size, measureText("战斗力 128,470", style));
        // The first picture is still held here, and the second call has to give the same one.
        EXPECT_EQ(picture, drawText("战斗力 128,470", style));
        EXPECT_THAT(picture->bitmap().pixels, ::testing::Contains(0xFFFFFFFFU));
    }
    // 59 / 20 is 2.95, and a character that fits only in part does not count.
    EXPECT_EQ(charactersThatFit("暮色旅人", {.size = 20}, 59), 2);
    EXPECT_EQ(charactersThatFit("暮色旅人", {.size = 20}, 500), 4);
}

}  // namespace
