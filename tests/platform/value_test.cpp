/*
 * Checks how JSON text is parsed into a Value, read leniently, written back, and unfolded when a
 * record is like another. Parsing reports a fault on the console and returns nothing, while
 * unfolding throws.
 */
#include "platform/value.hpp"

#include <gmock/gmock.h>

#include "platform/console.hpp"

namespace {

TEST(Value, ReadsNumbersAndTextsEitherWay) {
    // The id is 2^53 + 1, the first whole number that a double cannot hold. 1e300 is beyond 64
    // bits and yields the given default.
    const Value row = *parseJson(
        R"({"id": 9007199254740993, "cost": "12", "rate": "0.5", "part": 2.75, "name": "火焰", "far": 1e300, "on": true})",
        "row");
    EXPECT_EQ(row["id"].integer(), 9007199254740993);
    EXPECT_EQ(row["id"].text(), "9007199254740993");
    EXPECT_EQ(row["cost"].integer(), 12);
    EXPECT_EQ(row["rate"].number(), 0.5);
    EXPECT_EQ(row["part"].integer(), 2);
    EXPECT_EQ(row["part"].text(), "2.75");
    EXPECT_EQ(row["name"].integer(-1), -1);
    EXPECT_EQ(row["far"].integer(-1), -1);
    EXPECT_TRUE(row["on"].yes());
    EXPECT_TRUE(row["cost"].yes());
    EXPECT_EQ(row["none"]["deeper"][3].text("absent"), "absent");
}

TEST(Value, WritesWhatItRead) {
    for (std::string json :
         {R"({"a":[1,-9223372036854775808,9223372036854775807,2.5,"5",null,true,{}],"名":"一\n\"二\""})", "[]", R"("")",
          "7"})
        EXPECT_EQ(writeJson(*parseJson(json, "test")), json);
    // This is 2^64 - 1, too large for a signed integer, yet no digit may be lost.
    EXPECT_EQ(parseJson("18446744073709551615", "unsigned")->text(), "18446744073709551615");
    EXPECT_EQ(writeJson(Value(std::nan(""))), "null");
    EXPECT_EQ(parseJson("\xEF\xBB\xBF[1]", "with byte order mark")->size(), 1u);
}

TEST(Value, AFaultIsNamedWithItsPlace) {
    std::vector<std::string> lines;
    ConsoleTap tap([&](std::string_view line) { lines.emplace_back(line); });
    EXPECT_FALSE(parseJson("{\n  \"a\": 1,\n  \"b\" 2\n}", "conf/item.json"));
    EXPECT_FALSE(parseJson("", "empty.json"));
    EXPECT_FALSE(parseJson("[1] trailing", "long.json"));
    // So deep a nesting has to end in a message and not in an exhausted stack.
    EXPECT_FALSE(parseJson(std::string(1000000, '['), "deep.json"));
    ASSERT_EQ(lines.size(), 4u);
    // In the third line the 2 stands at column 7, where a colon was due.
    EXPECT_THAT(lines[0], ::testing::StartsWith("conf/item.json:3:7: "));
    EXPECT_THAT(lines[3], ::testing::StartsWith("deep.json:1:20"));
}

TEST(Value, TakesOverWhatItIsLike) {
    // b takes x from a and puts its own y = 2 over a's 1; the record then adds z. c is like itself
    // and would never end.
    const Value parts =
        *parseJson(R"({"a": {"x": 1, "y": 1}, "b": {"like": "a", "y": 2}, "c": {"like": "c"}})", "parts");
    const auto unfold = [&](const char* record) { return writeJson(unfolded(*parseJson(record, "record"), parts)); };
    EXPECT_EQ(unfold(R"({"like": "b", "z": 3})"), R"({"x":1,"y":2,"z":3})");
    EXPECT_EQ(unfold(R"({"z": 3})"), R"({"z":3})");
    for (const char* wrong : {R"({"like": "c"})", R"({"like": "nobody"})"}) EXPECT_THROW(unfold(wrong), Error);
}

}  // namespace
