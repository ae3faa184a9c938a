/*
 * Checks how names are looked up across several folders and how files are written. Names are
 * relative to the search folders; reading takes the first match, while listing merges the folders.
 * A temporary folder holds them all.
 */
#include "platform/files.hpp"

#include <gmock/gmock.h>

#include "support/folder.hpp"

namespace {

using ::testing::ElementsAre;

TEST(Files, TheWritableAreaWinsAndListsAreMerged) {
    TestFolder folder;
    Files files(folder / "writable");
    files.searchLast(folder / "shipped");
    files.searchFirst(folder / "update");
    writeFileSafely(folder / "shipped/conf/a.json", "[1]");
    writeFileSafely(folder / "shipped/conf/b.json", "[1]");
    writeFileSafely(folder / "shipped/conf/b.txt", "");
    writeFileSafely(folder / "writable/conf/a.json", "[2]");
    writeFileSafely(folder / "update/conf/c.json", "[3]");
    // a.json exists twice, and the writable copy is read.
    EXPECT_EQ(files.readJson("conf/a.json")->list()[0].integer(), 2);
    // An empty file is found and gives an empty text, unlike a missing one, which gives nothing.
    EXPECT_EQ(files.read("conf/b.txt"), "");
    // Sorted, without the .txt file, and with a.json named once.
    EXPECT_THAT(files.list("conf", ".json"), ElementsAre("conf/a.json", "conf/b.json", "conf/c.json"));
    EXPECT_FALSE(files.read("conf/none.json"));
    EXPECT_FALSE(files.exists("conf"));
}

TEST(Files, ANameNeverLeadsOut) {
    TestFolder folder;
    const auto secret = folder / "secret.txt";
    writeFileSafely(secret, "x");
    Files files(folder / "writable");
    writeFileSafely(files.writable() / "in.txt", "x");
    EXPECT_TRUE(files.exists("./in.txt"));
    // The file exists one level above the writable folder, so each of these names would find it if
    // it were followed.
    for (const std::string& name :
         {secret.string(), std::string("../secret.txt"), std::string("conf/../../secret.txt")})
        EXPECT_FALSE(files.exists(name)) << name;
    EXPECT_TRUE(files.list("..", ".txt").empty());
}

TEST(Files, AWriteThatFailsLeavesTheOldContent) {
    TestFolder folder;
    EXPECT_TRUE(writeFileSafely(folder / "a.txt", "old"));
    std::filesystem::create_directory(folder / "a.txt.new");  // where the new content would be written first
    EXPECT_FALSE(writeFileSafely(folder / "a.txt", "new"));
    // The new content never took the place of the old.
    EXPECT_EQ(readFile(folder / "a.txt"), "old");
}

}  // namespace
