/*
 * Checks how a Table turns JSON files under conf into rows, found by id or by a text column. A
 * test writes its files first and then builds the Table over files, which looks into the same
 * folder. Rows that can be read stay usable when others cannot. What does not fit is kept in
 * faults(), while broken or absent files are told on the console, whose lines the fixture
 * collects.
 */
#include "message/tables.hpp"

#include <gmock/gmock.h>

#include "platform/console.hpp"
#include "platform/files.hpp"
#include "support/folder.hpp"

namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;

// The id is filled from the row's key in the file, as the rows do not repeat it.
struct Row {
    std::int64_t id{};
    std::string name;
    std::optional<std::int32_t> page;
    std::map<std::int32_t, std::int32_t> att;
    Value value;
    FIELDS(Row, id, name, page, att, value);
};

class Tables : public ::testing::Test {
protected:
    void write(std::string_view name, std::string_view json) { writeFileSafely(folder / "res" / name, json); }

    TestFolder folder;
    Files files{folder / "res"};
    std::vector<std::string> lines;
    // Stands after lines, so it is gone before the list it writes to.
    ConsoleTap tap{[this](std::string_view line) { lines.emplace_back(line); }};
};

TEST_F(Tables, GiveRowsByIdAndInOrder) {
    write("conf/item.json", R"({
        "2310050010": { "name": "a \"}\" b", "page": 0, "att_102": 5 },
        "7": {"name":"seven","value":[1,{"x":"]"}]}, "12": {}
    })");
    const Table<Row> items("item", "", &files);
    const Row* card = items.find(2310050010);
    ASSERT_TRUE(card);
    EXPECT_EQ(card->id, 2310050010);
    EXPECT_EQ(card->name, R"(a "}" b)");
    EXPECT_EQ(card->page, 0);
    EXPECT_EQ(card->att, (std::map<std::int32_t, std::int32_t>{{102, 5}}));
    // Without a key column a text is read as an id, so "7" finds the row and "seven" finds none.
    EXPECT_EQ(items.find("7")->value[1]["x"].text(), "]");
    EXPECT_FALSE(items.find(7)->page);
    EXPECT_FALSE(items.find(8));
    EXPECT_FALSE(items.find("seven"));
    std::vector<std::int64_t> ids;
    for (const Row& row : items) ids.push_back(row.id);
    // Sorted by number, neither as in the file nor as text, where 12 would come before 7.
    EXPECT_THAT(ids, ElementsAre(7, 12, 2310050010));
    EXPECT_THAT(lines, IsEmpty());
}

TEST_F(Tables, CanHaveATextForKey) {
    write("conf/sys.json", R"({"1": {"name": "price", "value": 5}, "2": {"name": "limits", "value": [1, 2]}})");
    const Table<Row> constants("sys", "name", &files);
    EXPECT_EQ(constants.find("limits")->value[1].integer(), 2);
    // A text key does not replace the ids: both ways find rows.
    EXPECT_EQ(constants.find(1)->name, "price");
    EXPECT_FALSE(constants.find("none"));
}

TEST_F(Tables, AreMergedFromAFolder) {
    write("conf/effect/bag.json", R"({"1": {"name": "one"}})");
    write("conf/effect/mail.json", R"({"3": {"name": "three"}})");
    // The file beside the folder of the same name is merged in too, which makes three rows.
    write("conf/effect.json", R"({"2": {"name": "two"}})");
    const Table<Row> effects("effect", "", &files);
    EXPECT_EQ(effects.size(), 3);
    EXPECT_EQ(effects.find(3)->name, "three");
}

TEST_F(Tables, StayUsableWhenBroken) {
    // The text ends in the middle of row 2. Row 1 is kept, and the damage costs one line on the
    // console.
    write("conf/cut.json", R"({"1": {"name": "one"}, "2": {"name": "tw)");
    const Table<Row> cut("cut", "", &files);
    EXPECT_EQ(cut.find(1)->name, "one");
    EXPECT_FALSE(cut.find(2));
    EXPECT_EQ(lines.size(), 1);
    EXPECT_EQ(Table<Row>("missing", "", &files).size(), 0);
    EXPECT_EQ(lines.size(), 2);
}

TEST_F(Tables, TellWhatDoesNotFit) {
    write("conf/odd.json", R"({"1": {"colour": 1}, "2": {"page": "x"}, "2": {}, "3": {"att_5": 1, "att_x": 1}})");
    EXPECT_THAT(Table<Row>("odd", "", &files).faults(),
                ElementsAre("odd 1: Row has no field colour", "odd 2: page: a number is expected",
                            "odd 2: two rows have this id", "odd 3: Row has no field att_x"));
}

}  // namespace
