// What players have reached outlives the program that wrote it down.
#include <gmock/gmock.h>

#include "message/login.hpp"
#include "platform/chance.hpp"
#include "platform/console.hpp"
#include "server/guild.hpp"
#include "support/caller.hpp"
#include "support/folder.hpp"

namespace {

using ::testing::Contains;
using ::testing::HasSubstr;

// The server is optional because each test first writes the file it is to read, and some start a
// second one. It is declared last, so the tap already listens when it loads and is still there
// when it goes.
class Saves : public ::testing::Test {
protected:
    // The file has to be written before the server is made, since loading happens while it starts.
    // A server already running is replaced.
    GameServer& start(const std::string& json) {
        writeFileSafely(file, json);
        return server.emplace(ServerOptions{.savedIn = file});
    }

    TestFolder folder;
    std::filesystem::path file = folder / "server.json";
    Engine engine{{.writable = folder / "client"}};
    std::vector<std::string> said;
    ConsoleTap tap{[this](std::string_view line) { said.emplace_back(line); }};
    std::optional<GameServer> server;
};

TEST_F(Saves, SayWhatDoesNotFitAnyMoreAndKeepIt) {
    // Three kinds of misfit in one save: an unknown field, a record of an unknown kind and a word
    // where a number belongs. Each is reported by name, and none stops the server from starting.
    const std::string before = R"({"players": {"ann@1": {"Pack": {"itmes": [{"mId": 5}]}, "Bagpack": {},
        "RoleInfo": {"roleId": "1_7", "roleLevel": "high"}}}})";
    start(before);
    for (const char* lost : {"Pack has no field itmes", "nobody keeps a Bagpack", "roleLevel: a number is expected"})
        EXPECT_THAT(said, Contains(HasSubstr(lost)));
    EXPECT_TRUE(server->save());
    // Saving writes only what was understood, so the text as it was is kept beside it, letter for
    // letter.
    EXPECT_EQ(readFile(file.string() + ".old"), before);

    said.clear();
    server.reset();
    server.emplace(ServerOptions{.savedIn = file});
    // The second server reads what the first one saved. The player is still there, and nothing in
    // his records is left to complain about.
    EXPECT_TRUE(server->hasRole("ann", 1));
    EXPECT_THAT(said, testing::IsEmpty()) << "it is told once";
}

TEST_F(Saves, AGuildWithoutPeopleOrLeaderEndsNothing) {
    // One guild has no members, the other has two but none who leads it. The first is dropped; in
    // the second a leader is found.
    start(R"({"world": {"Houses": {"founded": 1, "all": [{"id": "4_1", "name": "空屋"},
        {"id": "4_2", "name": "群龙无首", "members": [{"who": "9_9", "job": 1}, {"who": "2_1", "job": 3}]}]}}})");
    Caller caller(*server);
    caller.ask(AccountLoginAsk{.accountId = std::string(seasonedAccount), .serverId = 1});
    EXPECT_EQ(caller.replyTo<RoleLoginReply>(RoleLoginAsk{}).status, 0);
    EXPECT_EQ(guilds(*server).size(), 1U);
    // The leader must be one of the members, not just any id.
    EXPECT_TRUE(guilds(*server).front().memberOf(guilds(*server).front().leader().who));
}

// --- a player who has come far, as he was once written down ---

constexpr auto seasoned = "tests/server/fixtures/seasoned.json";

// Of each list and each numbered map one entry: it has all the fields.
Value thinned(const Value& whole) {
    Value thin = whole;
    if (whole.isList()) thin = whole.size() ? Value::List{thinned(whole[0])} : Value::List();
    if (!whole.isMap()) return thin;
    thin = Value::Map();
    for (const auto& [name, entry] : whole.map()) {
        thin.set(name, name == "loginSign" ? "" : thinned(entry));
        // A name that reads as a number marks a numbered map, whose entries are alike, so one is
        // enough: {"1": a, "2": b} becomes {"1": a}. Maps with named fields are walked to the end.
        if (parseInteger(name)) break;
    }
    return thin;
}

// Each record on a line of its own, so that a change is seen as one.
std::string inLines(const Value& records) {
    // The comma goes before each record but the first, so none trails at the end. The opening
    // brace comes with the first record, so the map must have at least one.
    std::string lines;
    for (const auto& [name, record] : records.map())
        lines += text(lines.empty() ? "{\n" : ",\n", writeJson(name), ": ", writeJson(record));
    return lines + "\n}";
}

// Goes through the old value only, so fields added since are allowed while one lost or changed
// fails. The path grows with each name and tells in the message where it happened.
void expectKept(const Value& before, const Value& now, const std::string& where) {
    for (const auto& [name, entry] : before.map()) expectKept(entry, now[name], text(where, " ", name));
    for (std::size_t i = 0; i < before.size() && before.isList(); ++i) expectKept(before[i], now[i], where);
    // Maps and lists were compared entry by entry above; only plain values are compared whole.
    if (before.isMap() || before.isList()) return;
    EXPECT_EQ(before, now) << where;
}

TEST_F(Saves, OfAPlayerWhoHasComeFarAreUnderstood) {
    // With RENEW set the fixture is first written anew from a fresh login of the seasoned account,
    // and then goes through the same checks.
    if (std::getenv("RENEW")) {
        dice().seed();  // so that only what was meant changes
        server.emplace(ServerOptions{.savedIn = file});
        Caller caller(*server);
        caller.ask(AccountLoginAsk{.accountId = std::string(seasonedAccount), .serverId = 1});
        caller.replyTo<RoleLoginReply>(RoleLoginAsk{});
        server->save();
        const Value all = readOwnFile(file);
        server.reset();
        writeFileSafely(seasoned,
                        text("{\"world\": ", inLines(thinned(all["world"])),
                             ", \"players\": {\"veteran@1\": ", inLines(thinned(all["players"]["veteran@1"])), "}}\n"));
        // What was said while renewing is no complaint about the fixture.
        said.clear();
    }
    const std::string before = readFile(seasoned).value();
    // The text is copied into the test's folder, so the save that follows does not touch the
    // fixture itself.
    start(before);
    server->save();
    // Silence shows that each field of the old save still has a place; the comparison below shows
    // that its value came through too.
    EXPECT_THAT(said, testing::IsEmpty());
    expectKept(*parseJson(before), readOwnFile(file), "the save's");
    if (HasFailure()) ADD_FAILURE() << "Players would lose this. If it is meant: RENEW=1 ./test Saves";
}

}  // namespace
