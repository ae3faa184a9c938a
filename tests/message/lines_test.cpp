/*
 * Joins fields into one line with # between them and splits it again, keeping empty fields.
 */
#include "message/lines.hpp"

#include <gmock/gmock.h>

namespace {

using Fields = std::vector<std::string>;

TEST(Lines, KeepTheirFields) {
    for (const Fields& fields : {Fields{""}, {"one"}, {"", "二", "", "3", ""}})
        EXPECT_EQ(fieldsOf(lineOf(fields)), fields) << lineOf(fields);
    EXPECT_EQ(lineOf({"3", "昨天", "名字"}), "3#昨天#名字");
}

TEST(Lines, AreNotTornByANameWithTheirSign) {
    // A # inside a field becomes its full-width twin and stays so after splitting.
    EXPECT_THAT(fieldsOf(lineOf({"7", "#1#", "赢了"})), testing::ElementsAre("7", "＃1＃", "赢了"));
}

}  // namespace
