/*
 * Serves the small web side of the game: the server list, payments, records of accounts, a notice
 * and signed update packages. Each request goes through Web::answer, which picks a handler by
 * path. Payments and account records must carry a valid signature before anything is done. Updates
 * have to be published first: publish packs and signs the files under a new version, and update
 * and versionFile then hand out what it stored.
 */
#include "server/web.hpp"

#include "message/record.hpp"
#include "platform/calendar.hpp"
#include "platform/console.hpp"
#include "server/inhabitants.hpp"
#include "server/recharge.hpp"
#include "server/towns.hpp"

namespace {

constexpr int perPage = 10;

// What the server list tells of a game server. All of them are this one.
struct Place {
    std::int32_t server_id{}, area_id{};
    std::string name;
    std::int32_t type{};  // 0 new, 1 busy, 2 in repair, 3 opens later, 4 full
    std::string tip_str, server;
    std::int64_t open_time{};
    FIELDS(Place, server_id, area_id, name, type, tip_str, server, open_time);
};

std::vector<Place> places(const std::string& address) {
    // Indexed by the town's state, so a new state above 4 needs a tip here too.
    const char* tips[] = {"", "", "正在修船，请晚些再来", "明天日出时开启", "灯塔里坐满了人"};
    std::vector<Place> all;
    for (const auto& [name, type] : towns()) {
        const auto number = static_cast<std::int32_t>(all.size() + 1);
        // Ids count from 1 in the order of towns(). A town that opens later is always a day ahead
        // of the request, so its time never comes nearer.
        all.push_back({number, number, name, type, tips[type], address, type == 3 ? GameServer::now() + aDay : 0});
    }
    return all;
}

HttpReply json(const Value& value) { return {200, "application/json; charset=utf-8", writeJson(value)}; }

std::string queryValue(const HttpAsk& ask, const std::string& name) {
    const auto found = ask.query.find(name);
    return found == ask.query.end() ? "" : found->second;
}

// By somebody who shares the key.
bool isSigned(const HttpAsk& ask, std::initializer_list<const char*> names, const std::string& key) {
    std::string query;
    for (const char* name : names)
        query += text(query.empty() ? "" : "&", name, "=", percentEncode(queryValue(ask, name)));
    return queryValue(ask, "sign") == md5Hex(md5Hex(query) + key);
}

int number(const std::string& digits) { return static_cast<int>(parseInteger(digits).value_or(0)); }

// Whoever takes the money tells of it until he has an answer: the same order can come again.
HttpReply takePayment(GameServer& server, const HttpAsk& ask) {
    Player* buyer = playerOf(server, Id64(queryValue(ask, "roleId")));
    // An unknown buyer gets 403 without credit being called; otherwise the answer follows what
    // credit returns.
    return {buyer && credit(*buyer, queryValue(ask, "order"), number(queryValue(ask, "money"))) ? 200 : 403};
}

}  // namespace

Web::Web(GameServer& server, int port)
    : server_(server), key_(makeSigningKey()), http_(port, [this](const HttpAsk& ask) { return answer(ask); }) {}

HttpReply Web::answer(const HttpAsk& ask) {
    const std::string_view path = ask.path;
    // The order matters: down silences every path, and then a text in instead takes the place of
    // the usual answer for exactly that path.
    if (down) return {404};
    if (const auto other = instead.find(ask.path); other != instead.end()) return {200, "text/plain", other->second};
    if (path == "/serverlist") return serverList(ask);
    if (path == "/getCurrentVersion/getVersionStatus") return json(inReview ? 1 : 0);
    if (path == "/RecordAccSer/index") return recordAccount(ask);
    if (path == "/payment")
        return isSigned(ask, {"order", "roleId", "money"}, salt) ? takePayment(server_, ask) : HttpReply{403};
    if (path.starts_with("/notice"))
        return {200, "text/html; charset=utf-8", "<h1>欢迎回到灯塔</h1><p>今夜有风，记得关窗。</p>"};
    if (path.starts_with("/update/")) return update(path);
    return {404};
}

HttpReply Web::serverList(const HttpAsk& ask) const {
    const auto all = places(text("127.0.0.1:", server_.port()));
    const int page = number(queryValue(ask, "p"));
    Value recommended = Value::List(), played = Value::List(), listed = Value::List();
    for (auto place = all.rbegin(); place != all.rend(); ++place) {  // the newest first
        const Value entry = toValue(*place);
        if (place->type == 0) recommended.append(entry);
        if (server_.hasRole(queryValue(ask, "a"), place->server_id)) played.append(entry);
        // Pages are filled by id although the list runs backwards: of 12 places, 1 to 10 are on
        // page 1, and 12 and 11 on page 2. A missing p is read as 0 and matches no page. The other
        // two lists aren't divided into pages.
        if ((place->server_id - 1) / perPage + 1 == page) listed.append(entry);
    }
    // Rounded up: 12 places give (12 + 9) / 10 = 2 pages.
    const auto pages = static_cast<int>((all.size() + perPage - 1) / perPage);
    return json(Value::Map{
        {"ret", 1},
        {"msg", Value::Map{{"pageTotal", pages}, {"recom_list", recommended}, {"my_list", played}, {"list", listed}}}});
}

HttpReply Web::recordAccount(const HttpAsk& ask) {
    if (!isSigned(ask, {"account_id", "server_id", "role_name", "channel_id"}, salt)) return {403};
    // Only a request with a valid signature gets this far, so refused ones leave no name behind.
    recordedRoles.push_back(queryValue(ask, "role_name"));
    return {200};
}

// --- updates ---

void Web::publish(std::map<std::string, std::string> files, bool restart) {
    // The version goes up even if files already holds a version.json, since the argument is worked
    // out before try_emplace looks for the key; the given file then stays. This must come before
    // packing, so that the archive contains it.
    files.try_emplace("res/version.json", writeJson(Value::Map{{"pkg_version", ++version}}));
    const std::string archive = packFiles(files);
    // The signature is made over the packed archive, so any later change to those bytes would make
    // it invalid.
    packages_[version] = {archive, signPackage(archive, key_.privatePem), restart};
}

// /update/PLATFORM/version.txt, and below /update/PLATFORM/vN/ the files of version N.
HttpReply Web::update(std::string_view path) const {
    // The path is taken apart from its end: /update/PLATFORM/v3/a.sig gives the file a.sig and the
    // folder v3, hence version 3. Because answer lets only paths under /update/ in, there is a
    // slash to find.
    const auto file = path.substr(path.rfind('/') + 1);
    const auto folder = path.substr(0, path.size() - file.size() - 1);
    const auto name = folder.substr(folder.rfind('/') + 1);
    const auto which = name.starts_with('v') ? parseInteger(name.substr(1)) : std::nullopt;
    // Outside a version's folder, this tells of the newest version.
    if (file == "version.txt") return versionFile(static_cast<int>(which.value_or(version)));
    // A stale other than 0 hands out that version's package whatever was asked for; version.txt
    // isn't touched by it. Without a version in the path, 0 is looked up.
    const auto package = packages_.find(stale ? stale : static_cast<int>(which.value_or(0)));
    if (package == packages_.end()) return {404};
    return {200, "application/octet-stream",
            file.ends_with(".sig") ? package->second.signature : package->second.archive};
}

HttpReply Web::versionFile(int which) const {
    Value::Map file{{"pkg_version", which}, {"last_version", which - 1}, {"pkgtotal", 0}};
    if (const auto package = packages_.find(which); package != packages_.end()) {
        // The size is in units of 1024 bytes, and at least 1 for a package that exists: 2047 bytes
        // give 2, 2048 give 3. A 0 is left for versions without a package.
        file["pkgtotal"] = static_cast<std::int64_t>(package->second.archive.size() / 1024 + 1);
        if (package->second.restart) file["restart"] = true;
    }
    return json(file);
}
