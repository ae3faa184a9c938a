#pragma once
// The local game server: plays the other end of every connection, for ./play and for tests. A feature's requests are
// answered in a file of its own:
//
//     const Handlers mail{
//         on<MailListAsk>([](Session& s, const MailListAsk& ask) { s.reply(mailsOf(s.player(), ask.page)); }),
//     };
//
// Pushes go out before the reply, wherever the handler makes them. A handler that answers nothing agrees: the reply
// goes out with empty values, as it does for a request without a handler. Who wants no answer gets none.
//
// Marks and counters that the client changes by itself with the answer are named beside the handler. It hears them only
// after it, or it would count twice:
//
//         on<MailTakeAsk>(take, {property_index::REAND_YOUJIAN}),
#include <deque>
#include <filesystem>
#include <list>
#include <set>

#include "message/codec.hpp"
#include "message/item_row.hpp"
#include "message/login.hpp"
#include "message/tables.hpp"
#include "platform/files.hpp"
#include "platform/net.hpp"
#include "server/fight.hpp"
#include "server/player.hpp"
#include "server/web.hpp"

class Session {
public:
    Session(GameServer& itsServer, Socket socket);
    ~Session();
    Session(const Session&) = delete;
    Session& operator=(const Session&) = delete;

    GameServer& server;
    Player& player() const;                     // fails before the login
    void login(Player& player);                 // whoever plays this role elsewhere loses it, and the line
    bool playing{};                             // from now on the client hears of the player's changes
    bool reckons(std::int32_t property) const;  // whether the client changes it by itself with the answer under way

    template <Described T>
    void reply(const T& record) {
        answer(T::format(), &record, 0);
    }
    template <Described T>
    void refuse(int status) {
        answer(T::format(), T::format().blank, status);
    }
    template <Described T>
    void push(const T& record, int status = 0) {
        push(T::format(), &record, status);
    }
    void push(const Format& format, const void* record, int status = 0);
    void close() { closing_ = true; }  // once everything is sent

private:
    friend class GameServer;
    struct Request {
        int id;
        std::string body;
    };
    bool poll(double patience);  // false: the line is gone
    bool hear(double patience);  // false: nothing for too long, or nothing that makes sense
    void answerWaiting();
    void leave();  // the role
    void take(const Request& request);
    int tooEarlyFor(int request) const;  // a status; 0: it is answered
    void answer(const Format& format, const void* record, int status);
    void answerBlank(int reply, int status);
    void tellReckoned();
    void write();

    Socket socket_;
    PacketSplitter incoming_{PacketSplitter::Sender::client};
    std::deque<Request> waiting_;
    std::string out_, answer_;
    std::vector<std::int32_t> reckoned_;  // see `reckons`
    Player* player_{};                    // whose `session` is this one
    bool closing_{};
    double heardAt_;         // see `patience`
    std::size_t unheard_{};  // bytes since the last whole request
};

struct Handler {
    int request, reply;
    const Format* format;
    std::function<void(Session&, const void* ask)> handle;
    std::vector<std::int32_t> reckoned;  // by the client: properties
};
template <Described Ask>
Handler on(void (*handle)(Session&, const Ask&), std::vector<std::int32_t> reckoned = {}) {
    return {Ask::id, replyId<Ask>(), &Ask::format(),
            [handle](Session& session, const void* ask) { handle(session, *static_cast<const Ask*>(ask)); },
            std::move(reckoned)};
}
struct Handlers {
    Handlers(std::initializer_list<Handler> handlers);
};

// A feature that opens with a level of the player, see `openingLevel`, and what the ids of its requests begin with.
// Before that they are refused:
//     const OpensWithLevel arena{"athletics.AthleticsView", {114, ArenaFightAsk::id}};
// An activity is named by its number.
struct OpensWithLevel {
    OpensWithLevel(std::string_view feature, std::vector<int> requests);
    OpensWithLevel(std::int32_t activity, std::vector<int> requests);
};
// For marks, letters and whatever else nobody asks for.
bool hasOpened(Player& player, std::string_view feature);
bool hasOpened(Player& player, std::int32_t activity);

// What else a feature has to say about players, beside its handlers. Nobody else's file changes for it, and nothing may
// rely on the order:
//     const NewPlayers mail{[](Player& player) { player.setProperty(property_index::REAND_YOUJIAN, 1); }};
template <class Occasion, class... Told>
class Hook {
public:
    using Action = void (*)(Told...);
    explicit Hook(Action action) { actions().push_back(action); }
    static void run(Told... told) {
        for (Action action : actions()) action(told...);
    }

private:
    static std::vector<Action>& actions() {
        static std::vector<Action> all;
        return all;
    }
};
struct NewPlayers : Hook<NewPlayers, Player&> {  // what a new role starts with
    using Hook::Hook;
};
struct SeasonedPlayers : Hook<SeasonedPlayers, Player&> {  // what one has on top who has played for a long time
    using Hook::Hook;
};
struct NewDays : Hook<NewDays, Player&> {  // what midnight brings, or the first login after it
    using Hook::Hook;
};
struct Midnights : Hook<Midnights, GameServer&, std::int64_t> {  // each in its turn, before anybody is heard again
    using Hook::Hook;
};
struct NewItems : Hook<NewItems, Player&, const PackItem&> {  // in a slot that held something else, or nothing
    using Hook::Hook;
};
struct RoleLogins : Hook<RoleLogins, Player&, RoleLoginReply&> {  // what the client hears of the feature at once
    using Hook::Hook;
};

struct Updates : Hook<Updates, Player&> {  // after each answer, and before the first: what has changed can be told
    using Hook::Hook;
};

// Typed into the debug console by somebody who plays: its first word chooses the command, the others are read from
// `words`.
struct Command {
    std::string_view name, usage;
    void (*run)(Session&, std::istream& words);
};
struct Commands {
    Commands(std::initializer_list<Command> commands);
    static bool run(Session& session, const std::string& line);  // false: there is no such command
};

// Whoever logs in under this name has played for a long time.
inline constexpr std::string_view seasonedAccount = "veteran";

// What tests make the server do.
struct Trouble {
    std::map<int, int> refuse;      // status, by the request's id
    int refuseAll{};                // a status for every request but the heartbeat
    bool silent{};                  // hears everything, says nothing
    bool plain{};                   // tells nothing that the client reckons by itself, see `reckons`
    std::set<std::int32_t> untold;  // what that was, so far
    std::size_t piece{};            // sends so many bytes with each poll; 0: all of them
    // What becomes of the packets that it sends.
    std::function<std::string(std::string_view)> onTheWay;
};

struct ServerOptions {
    int port{}, webPort{};          // 0: any free one
    std::filesystem::path savedIn;  // a file; empty: forgets everything
    double patience{60};            // seconds with somebody who says nothing, by a clock that no test turns
};

class GameServer {
public:
    explicit GameServer(ServerOptions options = {});
    ~GameServer();
    GameServer(const GameServer&) = delete;
    GameServer& operator=(const GameServer&) = delete;

    void poll();
    int port() const { return listener_.port(); }
    static std::int64_t now();  // seconds since 1970

    Player& player(const std::string& account, int serverId = 1);  // new ones have no role yet
    bool hasRole(const std::string& account, int serverId);
    void changed();  // something is to be remembered: it is written within a second
    bool save();     // false: it could not be written, and the console tells why
    std::map<std::string, Player>& players() { return players_; }

    template <Described T>
    void pushToAll(const T& record, int status = 0) {
        for (Session& session : sessions_) session.push(record, status);
    }
    void dropLine() { sessions_.clear(); }

    Trouble trouble;
    std::int32_t messageVersion{};  // 0 suits every client
    States world;                   // what belongs to no single player
    Web web;
    const Table<ItemRow> items;
    const FightRules fights;

private:
    void load();
    void letIn();
    void passMidnights();

    ServerOptions options_;
    std::optional<FileLock> savedIn_;  // a second server would write over what this one knows
    Listener listener_;
    std::map<std::string, Player> players_;
    std::list<Session> sessions_;
    std::optional<double> savesAt_;  // in the engine's real time
};
