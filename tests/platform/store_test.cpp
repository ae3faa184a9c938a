/*
 * Writes settings to a JSON file and opens the file again to see what has lasted. The tests cover
 * plain values, a file that cannot be read, and a process killed while it writes. In the last one
 * a child reports each finished write through a pipe, and the parent compares those reports with
 * what the file holds.
 */
#include "platform/store.hpp"

#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include <random>

#include "platform/console.hpp"
#include "platform/files.hpp"
#include "support/folder.hpp"

namespace {

TEST(KeyValueStore, KeepsIntegersAndTexts) {
    TestFolder folder;
    {
        KeyValueStore store(folder / "settings.json");
        store.set("7_1_SOUND", std::int64_t{-1});
        store.set("LAST_LOGIN", R"({"name":"一服"})");
        store.set("7_1_SOUND", std::int64_t{1});
    }
    // The first store is gone by now, so these values can only come from the file.
    KeyValueStore store(folder / "settings.json");
    EXPECT_EQ(store.integer("7_1_SOUND"), 1);
    EXPECT_EQ(store.text("7_1_SOUND"), "1");
    EXPECT_EQ(store.text("LAST_LOGIN"), R"({"name":"一服"})");
    EXPECT_EQ(store.integer("absent"), 0);
    EXPECT_EQ(store.text("absent"), "");
}

TEST(KeyValueStore, ADamagedFileIsKeptAside) {
    TestFolder folder;
    const auto file = folder / "settings.json";
    writeFileSafely(file, R"({"a": "1", )");
    std::string printed;
    ConsoleTap tap([&](std::string_view line) { printed += line; });
    KeyValueStore store(file);
    EXPECT_THAT(printed, ::testing::HasSubstr("settings.json.damaged"));
    EXPECT_EQ(store.text("a"), "");
    store.set("a", "2");
    EXPECT_EQ(readFile(folder / "settings.json.damaged"), R"({"a": "1", )");
    // A new store reads the file while the old one is still open, so set must have written it by
    // the time it returned.
    EXPECT_EQ(KeyValueStore(file).text("a"), "2");
    writeFileSafely(file, "worse");
    EXPECT_EQ(KeyValueStore(file).text("a"), "");
    EXPECT_EQ(readFile(folder / "settings.json.damaged"), R"({"a": "1", )") << "the first one is kept, too";
}

// Writes 1, 2, 3 ... and tells each number that is safe.
[[noreturn]] void writeOnAndOn(const std::filesystem::path& file, int tell) {
    KeyValueStore store(file);
    for (std::int64_t number = store.integer("number") + 1;; ++number) {
        store.set("number", number);
        // Told only after set has returned, so a number that arrives is in the file, and the file
        // can be at most one ahead. The child leaves with _exit to skip the exit handlers it
        // inherited from the test.
        if (::write(tell, &number, sizeof number) != sizeof number) ::_exit(1);
    }
}

TEST(KeyValueStore, AWriterKilledAtAnyMomentLeavesTheOldValueOrTheNewOne) {
    TestFolder folder;
    const auto file = folder / "settings.json";
    // Stays in the file through all rounds; its full length at the end of each shows that nothing
    // was cut off.
    KeyValueStore(file).set("ballast", std::string(100000, 'x'));
    std::mt19937 random(1);
    for (int round = 0; round < 40; ++round) {
        int pipe[2];
        std::int64_t safe = 0;
        ASSERT_EQ(::pipe(pipe), 0);
        const pid_t writer = ::fork();
        if (writer == 0) writeOnAndOn(file, pipe[1]);
        ::close(pipe[1]);
        // Waits until the child has finished at least one write. The parent's own writing end is
        // closed before, or the loop after the kill would never see the end of the pipe. That loop
        // leaves the last number told in safe.
        ASSERT_EQ(::read(pipe[0], &safe, sizeof safe), sizeof safe);
        ::usleep(random() % 10000);
        ::kill(writer, SIGKILL);
        ::waitpid(writer, nullptr, 0);
        while (::read(pipe[0], &safe, sizeof safe) == sizeof safe) continue;
        ::close(pipe[0]);

        KeyValueStore store(file);
        ASSERT_GE(store.integer("number"), safe);
        ASSERT_LE(store.integer("number"), safe + 1);
        ASSERT_EQ(store.text("ballast").size(), 100000u);
    }
}

}  // namespace
