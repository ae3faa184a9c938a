/*
 * Checks how records declared with FIELDS describe themselves and travel through Value and JSON.
 * format() lists the fields, and toValue, fromValue and printt work from such a description, so
 * one declaration serves writing, reading and dumping. Reading takes both the form that toValue
 * writes and the looser forms found in tables. What does not fit is told to a callback as text.
 * Id64 is tried by itself at the end, since its text form also serves as a key.
 */
#include "message/record.hpp"

#include <gmock/gmock.h>

#include "platform/console.hpp"

namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;

struct Price {
    std::int32_t item{};
    std::int64_t amount{};
    FIELDS(Price, item, amount);
};

struct Empty {
    FIELDS(Empty);
};

// Has a field of each kind that the tests read or write, a list of its own type among them. A new
// kind of field belongs here too.
struct Goods {
    std::int32_t id{};  // a column, not the id of a message
    Id64 owner;
    std::string name;
    Secret token;
    double rate{};
    bool fresh{};
    std::int8_t small{};
    std::vector<Price> prices;
    std::vector<std::string> words;
    std::shared_ptr<Price> shared;
    std::optional<std::int32_t> limit;
    std::map<std::int32_t, std::int32_t> att;
    Value any;
    std::vector<Goods> parts;
    FIELDS(Goods, id, owner, name, token, rate, fresh, small, prices, words, shared, limit, att, any, parts);
};

Value parsed(std::string_view json) { return parseJson(json, "test").value(); }

TEST(Record, AFormatNamesAndReachesEveryField) {
    EXPECT_EQ(Goods::format().name, "Goods");
    // The format's id stays 0 although the record has a field of that name.
    EXPECT_EQ(Goods::format().id, 0);
    EXPECT_THAT(Empty::format().fields, IsEmpty());
    std::vector<std::string_view> names;
    for (const Field& field : Price::format().fields) names.push_back(field.name);
    EXPECT_THAT(names, ElementsAre("item", "amount"));
    // blank points to a record with its default values, untyped, hence the cast.
    EXPECT_EQ(*static_cast<const Price*>(Price::format().blank), Price{});
}

TEST(Record, ComesBackFromItsJsonForm) {
    // The values sit at the edges: an amount above 32 bits, a limit of 0 that must not come back
    // as absent, and an owner whose low half exceeds a signed 32-bit number. shared is left empty
    // and becomes null.
    const Goods goods{.id = 7,
                      .owner = Id64(3, 4'000'000'000),
                      .name = "剑",
                      .token = Secret("t0k3n"),
                      .rate = 0.5,
                      .fresh = true,
                      .small = -3,
                      .prices = {{1, 5'000'000'000}, {2, 0}},
                      .words = {"a", "b"},
                      .limit = 0,
                      .att = {{102, 5}, {103, -1}},
                      .any = parsed(R"([1, {"a": "b"}])"),
                      .parts = {Goods{.name = "hilt"}}};
    const Value json = parsed(writeJson(toValue(goods)));
    EXPECT_EQ(fromValue<Goods>(json), goods);
    EXPECT_EQ(json["owner"].text(), "3_4000000000");
    EXPECT_TRUE(json["shared"].isNull());
    // Naming one field is enough to create the shared record.
    EXPECT_EQ(fromValue<Goods>(parsed(R"({"shared": {"item": 9}})")).shared->item, 9);
}

TEST(Record, ReadsTheFormsThatTablesUse) {
    // Numbers may come as text and text as numbers, and a list fills a record in the order of its
    // fields: [1, 10] is item 1, amount 10. att_102 goes into the map att under 102, while attack
    // does not. null leaves the default.
    const auto goods = fromValue<Goods>(parsed(
        R"({"id": "12", "name": 5, "prices": [[1, 10], [2, 20]], "att_102": 30, "att_9": "40", "attack": 1, "small": null})"));
    EXPECT_EQ(goods.id, 12);
    EXPECT_EQ(goods.name, "5");
    EXPECT_EQ(goods.prices, (std::vector<Price>{{1, 10}, {2, 20}}));
    EXPECT_EQ(goods.att, (std::map<std::int32_t, std::int32_t>{{102, 30}, {9, 40}}));
    EXPECT_FALSE(goods.limit);
}

TEST(Record, TellsWhatDoesNotFit) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"id": 3000000000})", "id: the number is too large"},
        {R"({"small": "x"})", "small: a number is expected"},
        {R"({"prices": 5})", "prices: a list is expected"},
        {R"({"prices": [[1, 2, 3]]})", "prices: more entries than fields"},
        {R"({"prices": [7]})", "prices: a record is expected"},
        {R"({"att": [1]})", "att: a map is expected"},
        {R"({"colour": 1})", "Goods has no field colour"},
    };
    for (const auto& [json, expected] : cases) {
        std::vector<std::string> faults;
        Goods goods;
        // Each case must yield exactly one fault. For a bad entry within prices the text names the
        // list, not the entry's place in it.
        fromValue(Goods::format(), &goods, parsed(json), [&](const std::string& fault) { faults.push_back(fault); });
        EXPECT_THAT(faults, ElementsAre(expected));
    }
}

TEST(Record, ADumpShowsEverythingButSecrets) {
    std::vector<std::string> lines;
    ConsoleTap tap([&](std::string_view line) { lines.emplace_back(line); });
    printt(Goods{.token = Secret("t0k3n"), .rate = 12.75, .prices = {{1, 2147483647}}});
    // Each line starts with a letter for its type, and lists count from 1. A fraction is cut off
    // in the dump: 12.75 shows as 12. Further lines are allowed.
    EXPECT_THAT(lines, ::testing::IsSupersetOf({"S .token: \"***\"", "N .rate: 12", "T .prices", "T     .1",
                                                "N         .amount:2147483647", "B .fresh: false"}));
}

TEST(Id64, ReadsNumbersAndBothHalves) {
    EXPECT_EQ(Id64("3_9"), Id64(3, 9));
    EXPECT_EQ(Id64("57"), Id64(57));
    // The upper 32 bits become the first half: 1 shifted by 32, with 5 below, is 1_5.
    EXPECT_EQ(Id64(std::int64_t{1} << 32 | 5), Id64(1, 5));
    EXPECT_EQ(Id64(3, 9).key(), "3_9");
    EXPECT_FALSE(Id64("0_0"));
    // An id read from text must equal and hash like one made from its halves, or the lookup would
    // throw.
    EXPECT_EQ((std::unordered_map<Id64, int>{{Id64(1, 2), 5}}).at(Id64("1_2")), 5);
}

}  // namespace
