/*
 * Checks the rules for what players write: whether it is spam, how it is cleaned, whether it holds
 * forbidden words and whether it fits its place. The samples stand in tables, and a sample that
 * fails is printed with the failure.
 */
#include "message/rules/words.hpp"

#include <gtest/gtest.h>

#include "platform/engine.hpp"

namespace {

TEST(Words, AreSpamWhenEnoughSpeaksForIt) {
    Engine engine;
    // One sign such as 便宜 is not enough, even when repeated, but two different ones are. Order
    // matters as well: 低价 before 钻石 is spam, the reverse is not.
    const std::pair<const char*, bool> said[] = {
        {"", false},
        {"便宜", false},
        {"便宜，真便宜", false},  // each sign counts once
        {"便宜，秒到", true},
        {"出钻，便宜", true},
        {"加QQ", true},
        {"低价大量钻石", true},  // with anything between the two
        {"钻石不低价", false},
        {"电话88452100", true},  // a number inside a longer one
    };
    for (const auto& [words, spam] : said) EXPECT_EQ(checkChatWords(words), spam) << words;
}

TEST(Words, AreReadable) {
    // Spaces at both ends go, the wide one too. Each line break becomes one space, so three give
    // three. Signs that show nothing vanish, and a text made of them alone ends up empty.
    const std::pair<std::string, const char*> written[] = {
        {"灯还亮着", "灯还亮着"},  {" ann ", "ann"},           {"\u3000灯 \u3000", "灯"},
        {"一\n\n\n二", "一   二"}, {"\u200B\u2800\u3164", ""}, {"a\u202Enn\uFEFF", "ann"},
    };
    for (const auto& [typed, read] : written) EXPECT_EQ(readable(typed), read) << typed;
}

TEST(Words, NobodyWantsToReadAreFoundAndOthersAreLeftAlone) {
    Engine engine;
    for (const char* words : {"你这个傻逼", "他妈的又输了", "加微信便宜卖", "网赌稳赚"})
        EXPECT_TRUE(isContentSpecialChar(words)) << words;
    // These come close to forbidden words, or contain their signs across the border of two words,
    // and must pass.
    for (const char* words : {"我有几把剑", "有大麻烦了", "独自杀敌", "今日你好", "他妈妈的汤", "呼吸毒气", "出口交通"})
        EXPECT_FALSE(isContentSpecialChar(words)) << words;
}

TEST(Words, AreMeasuredAsTheyAreRead) {
    Engine engine;
    const auto times = [](int count, const char* sign) {
        std::string all;
        while (count-- > 0) all += sign;
        return all;
    };
    // In a message a face counts as four signs: 13 and three faces make 25, which fits, while 22
    // and one face make 26, which does not. In a horn call faces are free, since 15 signs pass
    // with three of them and 16 fail with none. A face needs two digits, so [1] is plain text.
    const struct {
        std::string words;
        chat::Limits limits;
        Flaw flaw;
    } cases[] = {
        {"", chat::message, Flaw::blank},
        {"", chat::blessing, Flaw::none},
        {times(25, "灯"), chat::message, Flaw::none},
        {times(26, "灯"), chat::message, Flaw::tooLong},
        {times(13, "灯") + times(3, "[01]"), chat::message, Flaw::none},
        {times(22, "灯") + "[01]", chat::message, Flaw::tooLong},
        {times(4, "[99]"), chat::message, Flaw::tooManyFaces},  // a face that nobody has drawn
        {times(4, "[1]"), chat::message, Flaw::none},
        {times(15, "灯") + times(3, "[01]"), chat::hornCall, Flaw::none},
        {times(16, "灯"), chat::hornCall, Flaw::tooLong},
        {times(38, "灯") + times(3, "[01]"), chat::letter, Flaw::none},
        {times(39, "灯") + times(3, "[01]"), chat::letter, Flaw::tooLong},
        {"我是官方客服", chat::letter, Flaw::forbidden},
        {"官方 客服", chat::letter, Flaw::none},
    };
    for (const auto& one : cases) EXPECT_EQ(flawIn(one.words, one.limits), one.flaw) << one.words;
}

}  // namespace
