/*
 * Runs a whole game server within the test and asks its web side for pages, as a client or a
 * payment service would. A request is sent and the server polled until the answer is there; then
 * the test looks at the answer or directly at the state of the server. Account records and
 * payments carry a sign, the MD5 of the query's MD5 followed by the server's salt, which the tests
 * work out for themselves.
 */
#include "server/web.hpp"

#include <gmock/gmock.h>

#include "platform/console.hpp"
#include "platform/update.hpp"
#include "server/server.hpp"
#include "support/folder.hpp"
#include "support/waiting.hpp"

namespace {

class Pages : public ::testing::Test {
protected:
    HttpAnswer get(const std::string& path) {
        HttpAnswer answer;
        // The answer is declared first because the callback writes into it. The server must be
        // polled while waiting, as nothing else here drives it. If no answer comes in time, the
        // check fails and an empty answer is returned.
        const HttpRequest request(server.web.address() + path, [&](const HttpAnswer& heard) { answer = heard; });
        EXPECT_TRUE(happens([&] { return !request.pending(); }, [&] { server.poll(); }));
        return answer;
    }
    // A page that is no JSON becomes an empty Value, so the checks on its fields fail.
    Value json(const std::string& path) { return parseJson(get(path).text, path).value_or(Value()); }

    // Members are destroyed in reverse order: the server goes first, then the tap and the engine,
    // and the folder that they write to goes last.
    TestFolder folder;
    Engine engine{{.writable = folder / "client"}};
    ConsoleTap quiet{[](std::string_view) {}};
    GameServer server;
};

TEST_F(Pages, TheServerListKnowsWhereAnAccountPlays) {
    // The account plays on server 3 and has a role there, which is what puts this one server into
    // its own list.
    server.player("ann", 3).role().roleId = Id64(7);
    const Value first = json("/serverlist?c=1&t=1&a=ann&tpid=0&tims=1");
    EXPECT_EQ(first["ret"].integer(), 1);
    EXPECT_GT(first["msg"]["recom_list"].size(), 0);
    EXPECT_EQ(first["msg"]["my_list"].size(), 1);
    const Value& mine = first["msg"]["my_list"][0];
    EXPECT_EQ(mine["server_id"].integer(), 3);
    EXPECT_EQ(mine["server"].text(), text("127.0.0.1:", server.port()));
    const Value page = json("/serverlist?c=1&t=2&p=1&tpid=0&tims=1");
    EXPECT_EQ(page["msg"]["list"].size(), 10);
    EXPECT_EQ(page["msg"]["list"][0]["server_id"].integer(), 10);
}

TEST_F(Pages, AnAccountRecordNeedsItsSignature) {
    // The name holds a space and an ampersand, which would break up the query if they were not
    // encoded. The sign covers the encoded text, not the name as it is read.
    const std::string query = "account_id=ann&server_id=1&role_name=" + percentEncode("灯 & 塔") + "&channel_id=101";
    const std::string sign = md5Hex(md5Hex(query) + server.web.salt);
    EXPECT_EQ(get("/RecordAccSer/index?&" + query + "&sign=" + sign).status, 200);
    // One digit more makes channel 101 into 1010. The old sign no longer fits, and the list below
    // shows that nothing was recorded for it.
    EXPECT_EQ(get("/RecordAccSer/index?&" + query + "0&sign=" + sign).status, 403);
    EXPECT_THAT(server.web.recordedRoles, ::testing::ElementsAre("灯 & 塔"));
}

TEST_F(Pages, APaymentIsCreditedOnceAndAtItsPrice) {
    Player& ann = server.player("ann");
    ann.role().roleId = Id64(7);
    const auto pay = [&](const std::string& order, std::int64_t role, int yuan, const std::string& key) {
        const std::string query = text("order=", order, "&roleId=", Id64(role).key(), "&money=", yuan);
        return get("/payment?" + query + "&sign=" + md5Hex(md5Hex(query) + key)).status;
    };
    const std::string key = server.web.salt;
    EXPECT_EQ(pay("1", 7, 30, "guessed"), 403);
    EXPECT_EQ(pay("1", 7, 31, key), 403) << "nothing costs that";
    EXPECT_EQ(pay("1", 8, 30, key), 403) << "nobody";
    EXPECT_EQ(ann.money(money::diamonds), 0);
    EXPECT_EQ(pay("1", 7, 30, key), 200);
    // The same order again is answered with 200, so that the sender can stop repeating it, but
    // brings no more diamonds.
    EXPECT_EQ(pay("1", 7, 30, key), 200);
    EXPECT_EQ(ann.money(money::diamonds), 600);
    EXPECT_EQ(pay("2", 7, 30, key), 200);
    // The first payment of 30 brought 600, the second brings 300. The experience below counts 300
    // for both, so what the first gave on top does not enter it.
    EXPECT_EQ(ann.money(money::diamonds), 900);
    EXPECT_EQ(ann.property(property_index::VIPEXP), 600);
}

TEST_F(Pages, TellsTheReviewState) {
    EXPECT_EQ(get("/getCurrentVersion/getVersionStatus?v=1.0.1").text, "0");
    server.web.inReview = true;
    EXPECT_EQ(get("/getCurrentVersion/getVersionStatus?v=1.0.1").text, "1");
    // Being down goes before the review state, which is still set here.
    server.web.down = true;
    EXPECT_EQ(get("/getCurrentVersion/getVersionStatus?v=1.0.1").status, 404);
}

TEST_F(Pages, UpdatesFormAChainOfSignedPackages) {
    server.web.publish({{"res/a.txt", "2"}});
    server.web.publish({{"res/a.txt", "3"}}, true);
    const Value top = json("/update/win32/version.txt?t=1"), before = json("/update/win32/v2/version.txt?t=1");
    EXPECT_EQ(top["pkg_version"].integer(), 3);
    // Each version names the one before it: 3 leads to 2, and 2 to 1, with which the server began.
    // The first request names no version and gets the newest.
    EXPECT_EQ(top["last_version"].integer(), 2);
    EXPECT_TRUE(top["restart"].yes());
    EXPECT_FALSE(before["restart"]);
    EXPECT_EQ(before["last_version"].integer(), 1);

    bool done = false;
    // The package is checked against the server's public key before its end is reported through
    // done, which therefore has to outlive the download.
    const UpdateDownload download(server.web.address() + "/update/win32/v3/update.zip?t=1", folder / "data",
                                  server.web.publicKey(), {.done = [&] { done = true; }});
    EXPECT_TRUE(happens([&] { return done; }, [&] { server.poll(); }));
    EXPECT_EQ(readFile(installedData(folder / "data") / "res/a.txt"), "3");
    EXPECT_EQ(get("/update/win32/v4/update.zip").status, 404);
}

}  // namespace
