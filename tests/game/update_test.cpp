/*
 * Publishes signed updates on a test web server and starts the client against them. Each publish
 * adds one version, and the client works its way up from the one it has, so that contents,
 * progress, error messages and the installed version can be checked. A failed update must leave
 * that version as it was, and a later try must be able to finish it.
 */
#include "platform/update.hpp"

#include <gmock/gmock.h>

#include <random>

#include "game/conf/waresid_conf.hpp"
#include "game/utils/updates.hpp"
#include "support/play.hpp"

namespace {

using Updates = Play;

// Packs badly.
std::string noise(std::size_t size) {
    // The fixed seed gives the same bytes in every run. A megabyte that does not shrink keeps the
    // download long enough to show progress and to be cut halfway.
    std::string bytes(size, '\0');
    std::ranges::generate(bytes, std::mt19937(7));
    return bytes;
}

// prices("3") gives {"517": {"channel_id": 517, "price60": "3"}}, which getWaresid(517, 6) reads
// back as "3".
std::string prices(const std::string& price) { return R"({"517": {"channel_id": 517, "price60": ")" + price + "\"}}"; }

TEST_F(Updates, ThreeStepsShowWithoutARestart) {
    std::string texts = engine().files().read("text/login.json").value();
    // The length counts bytes: four Chinese characters of three bytes each in UTF-8.
    texts.replace(texts.find("点击换区"), 12, "换个地方");
    server.web.publish({{"res/conf/waresid.json", prices("1")}});
    server.web.publish({{"res/text/login.json", texts}, {"res/noise.txt", noise(1 << 20)}});
    // The third step overwrites the price of the first, so the steps must be applied in order. Its
    // settings may change the platform, but the key that updates are checked with must stay the
    // client's own.
    server.web.publish({{"res/conf/waresid.json", prices("3")},
                        {"res/settings.json", R"({"platform_id": "7", "update_public_key": "theirs"})"}});
    start();
    waitFor("panelUpdate");
    // Collects the distinct values of the bar. Being sorted, its last element is the highest; more
    // than two show that the bar really moved.
    std::set<float> shown;
    waitUntil([&] {
        if (const Node* bar = seek("bar")) shown.insert(dynamic_cast<const ProgressBar&>(*bar).percent());
        if (shown.size() == 2) look("update");
        return sees("LableAccount");
    });
    EXPECT_GT(shown.size(), 2U);
    EXPECT_EQ(*shown.rbegin(), 100);
    EXPECT_EQ(pkgVersion(), 4);
    EXPECT_TRUE(sees("换个地方"));
    EXPECT_EQ(conf::Waresid().getWaresid(517, 6), "3");
    EXPECT_EQ(vars().platform_id, "7");
    EXPECT_EQ(vars().update_public_key, server.web.publicKey());

    start();  // and all of it stays
    waitFor("换个地方");
    EXPECT_EQ(vars().update_public_key, server.web.publicKey());
}

TEST_F(Updates, AFailureChangesNothingAndCanBeTriedAgain) {
    const std::string own = server.web.publicKey(), foreign = makeSigningKey().publicPem;
    const auto folderOfUpdates = updateFolder();
    struct Case {
        const char *what, *message;
        std::function<void()> cause, mend;
    };
    // Each case has a cause and its mending. The full disk is imitated by an ordinary file
    // standing where the update folder should be made.
    const Case cases[] = {
        {"a full disk", "UPDATE_SPACE", [&] { writeFileSafely(folderOfUpdates, ""); },
         [&] { std::filesystem::remove(folderOfUpdates); }},
        {"no line", "UPDATE_DEC2", [&] { server.web.down = true; }, [&] { server.web.down = false; }},
        {"a line that is lost on the way", "UPDATE_DEC2",
         [&] {
             // Waits for the update panel first, so that the line goes down during the update and
             // not before it.
             waitFor("panelUpdate");
             server.web.down = true;
         },
         [&] { server.web.down = false; }},
        {"a foreign signature", "UPDATE_DEC3", [&] { vars().update_public_key = foreign; },
         [&] { vars().update_public_key = own; }},
        {"a broken archive", "UPDATE_DEC3",
         [&] { server.web.instead[text("/update/win32/v", server.web.version, "/update.zip")] = "half of it"; },
         [&] { server.web.instead.clear(); }},
        {"an old package", "UPDATE_DEC3", [&] { server.web.stale = 3; }, [&] { server.web.stale = 0; }},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.what);
        // A case starts from the version the one before it reached: a failure leaves it at
        // `before`, and the retry brings it to `before + 1`.
        const std::int64_t before = server.web.version;
        server.web.publish({{"res/conf/waresid.json", prices("2")}, {"res/noise.txt", noise(1 << 20)}});
        start();
        one.cause();
        waitFor(uiText(one.message));
        look(one.message);
        EXPECT_EQ(pkgVersion(), before);
        one.mend();
        // Some messages offer a button of their own for another try, others only the general one.
        tapOn(sees(uiText("UPDATE_DEC9")) ? uiText("UPDATE_DEC9") : uiText("SURE"));
        waitFor("LableAccount");
        EXPECT_EQ(pkgVersion(), before + 1);
    }

    // The other packages keep their files under res/. This one does not and is refused, so the
    // client stays one version behind.
    server.web.publish({{"start.sh", "no data"}});
    start();
    waitFor(uiText("UPDATE_DEC3"));
    EXPECT_EQ(pkgVersion(), server.web.version - 1);
}

TEST_F(Updates, VersionFilesAreReadWithCare) {
    // `newest` is served as the main version file, `before` as that of version 2, and `seen` is
    // the text that must appear.
    struct Case {
        const char *newest, *before;
        std::string seen;
    };
    const Texts texts(engine().files());
    const std::string again = texts["UPDATE_DEC2"].text(), noWay = texts["UPDATE_DEC1"].text();
    // The client is at version 1. In the sixth case version 3 follows 2, but the file of version 2
    // calls itself 3, so there is no way up. A pkgtotal of 10241 is reported as 11, which is 10241
    // / 1024 rounded up, while 10240 passes and fails only at the download.
    const Case cases[] = {
        {"<html>", "", again},
        {R"({"last_version": 1})", "", again},
        {R"({"pkg_version": 3, "last_version": "../9"})", "", again},
        {R"({"pkg_version": 3, "last_version": 0})", "", noWay},
        {R"({"pkg_version": 3, "last_version": 3})", "", noWay},
        {R"({"pkg_version": 3, "last_version": 2})", R"({"pkg_version": 3, "last_version": 1})", noWay},
        {R"({"pkg_version": 2, "last_version": 1, "pkgtotal": 10241})", "", texts.fill("DEC_ERR_26", {11})},
        {R"({"pkg_version": "2", "last_version": "1", "pkgtotal": 10240})", "", again},  // there is no package
        {R"({"pkg_version": "1", "last_version": 0, "restart": false})", "", "LableAccount"},
        {R"({"pkg_version": 1})", "", "LableAccount"},
        {R"({"pkg_version": 0, "last_version": 0})", "", "LableAccount"},  // a client newer than the server's data
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.newest);
        server.web.instead = {{"/update/win32/version.txt", one.newest}, {"/update/win32/v2/version.txt", one.before}};
        start();
        waitFor(one.seen);
        EXPECT_EQ(pkgVersion(), 1);
    }
}

// Only the first of the two steps asks for a restart. The game must stay at that message, and
// after the second start the price of the last step holds.
TEST_F(Updates, SomeWantTheAppToStartAnew) {
    server.web.publish({{"res/conf/waresid.json", prices("2")}}, true);
    server.web.publish({{"res/conf/waresid.json", prices("3")}});
    start();
    waitFor("请点击屏幕重启后继续游戏");
    run(3);
    EXPECT_FALSE(sees("LableAccount"));
    start();
    waitFor("LableAccount");
    EXPECT_EQ(conf::Waresid().getWaresid(517, 6), "3");
}

}  // namespace
