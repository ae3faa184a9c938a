/*
 * Follows a question's path of keys through a JSON table and holds each of the three answers
 * against what it finds: the one marked as right has to be true, the two others false.
 */
#pragma once
// The answer to a question stands in a table of the game, as the question says, and no other answer is as true.
#include <gmock/gmock.h>

#include "message/item_row.hpp"
#include "message/tables.hpp"
#include "platform/engine.hpp"
#include "platform/files.hpp"

template <class Question>
void expectTrue(const Question& question) {
    SCOPED_TRACE(question.dec);
    ASSERT_EQ(question.dec_3.size(), 3U);
    const Value& way = question.truth;
    Value cell =
        engine().files().readJson(text("conf/", way[0].text(), ".json")).value_or(Value())[toText(way[1].integer())];
    // A path of four parts that ends in text asks who is described with those words. The last part
    // is then no key, so the steps below stop before it.
    const bool aboutSomebody = way[static_cast<int>(way.size()) - 1].isText() && way.size() == 4;
    for (int step = 2; step < static_cast<int>(way.size()) - aboutSomebody; ++step)
        cell = Value(way[step].isText() ? cell[way[step].text()] : cell[static_cast<int>(way[step].integer())]);
    const Table<ItemRow> items{"item"};
    for (std::int32_t place = 1; place <= 3; ++place) {
        const std::string& answer = question.dec_3[static_cast<std::size_t>(place - 1)];
        bool isTrue = false;
        if (aboutSomebody) {
            const std::string words = way[3].text();
            EXPECT_THAT(question.dec, ::testing::HasSubstr(words));
            for (const ItemRow& item : items)
                isTrue |= item.name == answer && item.describe.find(words) != std::string::npos;
        } else {
            // stoll reads the number an answer begins with, and throws where there is none.
            isTrue = std::stoll(answer) == cell.integer();
        }
        EXPECT_EQ(isTrue, place == question.answer) << answer;
    }
}
