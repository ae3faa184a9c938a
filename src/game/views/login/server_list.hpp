#pragma once
// The game servers, as the server-list service tells them.
#include "message/record.hpp"
#include "platform/net.hpp"

enum class ServerState { fresh, busy, repaired, planned, full };

struct ServerEntry {
    std::int32_t server_id{}, area_id{};
    std::string name;
    std::int32_t type{};  // a `ServerState`
    std::string tip_str;
    std::string server;  // host and port
    std::int64_t open_time{};
    FIELDS(ServerEntry, server_id, area_id, name, type, tip_str, server, open_time);

    bool is(ServerState state) const { return type == static_cast<std::int32_t>(state); }
    bool welcomes() const { return is(ServerState::fresh) || is(ServerState::busy); }
    bool closed() const { return is(ServerState::repaired) || is(ServerState::planned) || is(ServerState::full); }
    bool showsTip() const { return type > static_cast<std::int32_t>(ServerState::repaired) && !tip_str.empty(); }
};

struct ServerAddress {
    std::string host;
    int port{};
};
std::optional<ServerAddress> addressOf(const ServerEntry& entry);  // none, unless both parts can be

struct ServerPages {
    std::int32_t pageTotal{};
    std::vector<ServerEntry> recom_list, my_list;  // recommended; where the account plays
    std::vector<ServerEntry> list;                 // of the page that was asked for
    FIELDS(ServerPages, pageTotal, recom_list, my_list, list);

    // The one that was played last, if the account plays there; else a recommended one that is open.
    const ServerEntry* defaultChoice(const std::optional<ServerEntry>& last) const;
    const ServerEntry* find(std::int32_t server_id) const;  // none, when it isn't listed here
};

class ServerList {
public:
    enum class State { asking, failed, answered };

    explicit ServerList(std::function<void()> answered) : answered_(std::move(answered)) {}
    void request(int page = 0);  // 0: the recommended servers and the account's own
    void retryIfFailed();
    State state() const { return httpConnect_; }
    const std::optional<ServerPages>& pages() const { return output_; }  // none: there are no servers

private:
    void answer(const HttpAnswer& answer, int page);

    std::function<void()> answered_;
    HttpRequest request_;
    State httpConnect_{State::asking};
    std::optional<ServerPages> output_;
};
