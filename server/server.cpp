/*
 * Runs the server's turn: midnights, new connections, the requests of each session, the web side,
 * then a save that is due. Handlers, level gates and commands register themselves in shared
 * tables, which the sessions look up while answering. A session gathers bytes into requests,
 * answers them one by one and collects pushes and replies in one buffer, written at the end of its
 * poll. Sessions and players point to each other, so a session has to let go of its player before
 * it ends.
 */
#include "server/server.hpp"

#include <ranges>
#include <sstream>

#include "message/login.hpp"
#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "platform/console.hpp"
#include "platform/engine.hpp"
#include "platform/wire_time.hpp"

namespace {

struct Nothing {
    FIELDS(Nothing);
};

// Handlers are added by constants of other files, whose order of construction is not fixed; a
// static inside a function exists as soon as the first of them asks.
std::map<int, Handler>& handlers() {
    static std::map<int, Handler> all;
    return all;
}

}  // namespace

Handlers::Handlers(std::initializer_list<Handler> added) {
    for (const Handler& handler : added)
        if (!handlers().emplace(handler.request, handler).second) fail("two handlers for request ", handler.request);
}

namespace {

struct Family {
    std::variant<std::string_view, std::int32_t> feature;
    std::vector<int> requests;

    // Drops the last digit until something matches: 11403 is tried as 11403, 1140 and 114, so a
    // family may name a whole id or just its beginning.
    bool has(int request) const {
        for (; request > 0; request /= 10)
            if (std::ranges::count(requests, request)) return true;
        return false;
    }
};
std::vector<Family>& families() {
    static std::vector<Family> all;
    return all;
}

std::vector<Command>& knownCommands() {
    static std::vector<Command> all;
    return all;
}

}  // namespace

OpensWithLevel::OpensWithLevel(std::string_view feature, std::vector<int> requests) {
    families().push_back({feature, std::move(requests)});
}

OpensWithLevel::OpensWithLevel(std::int32_t activity, std::vector<int> requests) {
    families().push_back({activity, std::move(requests)});
}

bool hasOpened(Player& player, std::string_view feature) { return player.level() >= openingLevel(feature); }
bool hasOpened(Player& player, std::int32_t activity) { return player.level() >= openingLevel(activity); }

Commands::Commands(std::initializer_list<Command> commands) { knownCommands().insert(knownCommands().end(), commands); }

bool Commands::run(Session& session, const std::string& line) {
    std::istringstream words(line);
    std::string name;
    words >> name;
    const auto command = std::ranges::find(knownCommands(), name, &Command::name);
    if (command != knownCommands().end()) return command->run(session, words), true;
    print("there is no command ", name, "; those that there are:");
    for (const Command& known : knownCommands()) print("  ", known.name, " ", known.usage);
    return false;
}

// --- a connection ---

// Everything else is answered only to who has logged in, and has a role.
constexpr int askedByStrangers[] = {AccountLoginAsk::id, ReconnectAsk::id, HeartbeatAsk::id, CommandAsk::id};
constexpr int askedBeforeTheRole[] = {CreateRoleAsk::id, CheckNameAsk::id, RoleLoginAsk::id};

Session::Session(GameServer& itsServer, Socket socket)
    : server(itsServer), socket_(std::move(socket)), heardAt_(wireTime()) {}

Session::~Session() { leave(); }

Player& Session::player() const {
    if (!player_) fail("nobody has logged in on this connection");
    return *player_;
}

// The push must come before the other session lets go, and its `leave` clears `player.session`
// before this one takes it. The second `leave` frees a role that this connection held until now,
// and sets `playing` back to false.
void Session::login(Player& player) {
    if (Session* other = player.session; other && other != this) {
        other->push(ErrorPush{}, status::playedElsewhere);
        other->close();
        other->leave();
    }
    leave();
    player.regenerate(GameServer::now());  // for the time that nobody was here
    player_ = &player;
    player.session = this;
}

// A name without a role is forgotten once nobody holds it.
void Session::leave() {
    if (player_) player_->session = nullptr;
    player_ = nullptr;
    playing = false;
}

// Kept apart from `answer_`, which `take` adds behind it: a push that a handler makes after its
// reply still goes out before it.
void Session::push(const Format& format, const void* record, int status) {
    out_ += encodeReply(format.id, status, format, record);
}
void Session::answer(const Format& format, const void* record, int status) {
    answer_ += encodeReply(format.id, status, format, record);
}

// New bytes are taken only once every waiting request is answered. A closing session lives until
// `out_` is empty, and one whose socket has closed until its waiting requests are done; false
// makes the server destroy it.
bool Session::poll(double patience) {
    constexpr std::size_t mostUnread = 8 << 20;
    socket_.poll();
    if (waiting_.empty() && !hear(patience)) return false;
    answerWaiting();
    write();
    if (socket_.unsent() + out_.size() > mostUnread) return false;  // somebody who asks and never listens
    if (closing_) return !out_.empty();
    return socket_.state() != Socket::State::closed || !waiting_.empty();
}

// Patience is measured by bytes, not by whole requests. Before a login, more than 4096 bytes since
// the last whole request end the line, so a stranger cannot make the buffer grow without end.
bool Session::hear(double patience) {
    constexpr std::size_t mostOfStrangers = 4096;
    const std::string bytes = socket_.receive();
    if (bytes.empty()) return wireTime() - heardAt_ <= patience;
    heardAt_ = wireTime();
    unheard_ += bytes.size();
    if (!player_ && unheard_ > mostOfStrangers) return false;
    return incoming_.take(bytes, [this](const Packet& request) {
        waiting_.push_back({request.id, std::string(request.body)});
        unheard_ = 0;
    });
}

// Who asks much at once waits longer, and nobody else does.
void Session::answerWaiting() {
    constexpr double share = 0.05;  // of a turn, in seconds
    // The time is looked at between requests: one that has begun is finished, and the rest stays
    // in the queue for the next poll.
    for (const double start = wireTime(); !waiting_.empty() && !closing_ && wireTime() - start < share;) {
        take(waiting_.front());
        waiting_.pop_front();
    }
}

int Session::tooEarlyFor(int request) const {
    if (std::ranges::count(askedByStrangers, request)) return 0;
    if (!player_) return status::signLost;
    if (!player_->exists()) return std::ranges::count(askedBeforeTheRole, request) ? 0 : status::noRole;
    const auto closed = [&](const Family& family) {
        return family.has(request) &&
               !std::visit([&](auto feature) { return hasOpened(*player_, feature); }, family.feature);
    };
    return std::ranges::any_of(families(), closed) ? status::notYet : 0;
}

// The refusals that tests ask for come first, then requests without a handler, then those that are
// too early; only what is left reaches its handler.
void Session::take(const Request& request) {
    const auto refused = server.trouble.refuse.find(request.id);
    const auto handler = handlers().find(request.id);
    const int reply = handler == handlers().end() ? request.id + replyAfterRequest : handler->second.reply;
    if (refused != server.trouble.refuse.end()) {
        answerBlank(reply, refused->second);
    } else if (server.trouble.refuseAll && request.id != HeartbeatAsk::id) {
        answerBlank(reply, server.trouble.refuseAll);
    } else if (handler == handlers().end()) {
        answerBlank(reply, 0);
    } else if (const int early = tooEarlyFor(request.id)) {
        answerBlank(reply, early);
    } else {
        const Format& format = *handler->second.format;
        // A handler that fails after it has answered keeps that answer; only an empty `answer_` is
        // filled in, with 0 or with the failure.
        const bool worked = guarded(format.name, [&] {
            const auto ask = format.make();
            if (!decodeRequest(format, ask.get(), request.body)) fail(format.name, " has a broken body");
            if (player_) player_->regenerate(GameServer::now());
            // Set before the handler runs, since it may ask `reckons` about its own changes.
            reckoned_ = handler->second.reckoned;
            handler->second.handle(*this, ask.get());
        });
        if (answer_.empty()) answerBlank(reply, worked ? 0 : status::somethingFailed);
    }
    out_ += std::exchange(answer_, {});
    if (playing) guarded("what follows an answer", [this] { Updates::run(*player_); });
    tellReckoned();
    if (request.id != HeartbeatAsk::id) server.changed();
}

bool Session::reckons(std::int32_t property) const { return std::ranges::count(reckoned_, property) > 0; }

// In any case: what he got may let something else wait.
void Session::tellReckoned() {
    // Emptied even where nothing is told, or the marks of this request would be told after a later
    // one that was refused.
    const auto reckoned = std::exchange(reckoned_, {});
    if (reckoned.empty() || !playing) return;
    if (server.trouble.plain) return server.trouble.untold.insert(reckoned.begin(), reckoned.end());
    PropertyPush marks;
    for (const std::int32_t id : reckoned) marks.property.push_back({id, player().property(id)});
    push(marks);
}

// An id of 0 stands for a request that gets no reply. An unknown reply still goes out, with the
// format that has no fields.
void Session::answerBlank(int reply, int status) {
    if (reply == 0) return;
    const Format* known = findMessage(reply);
    if (!known) print("nothing in this program reads reply ", reply);
    const Format& format = known ? *known : Nothing::format();
    answer_ = encodeReply(reply, status, format, format.blank);
}

void Session::write() {
    const Trouble& trouble = server.trouble;
    if (trouble.silent) out_.clear();
    if (trouble.onTheWay) out_ = trouble.onTheWay(out_);
    // With a piece of 10, 25 bytes leave in three polls, as 10, 10 and 5; until then the rest
    // stays in `out_`.
    const std::size_t size = trouble.piece ? std::min(trouble.piece, out_.size()) : out_.size();
    if (size) socket_.send(std::string_view(out_).substr(0, size));
    out_.erase(0, size);
}

// --- the server ---

namespace {

// Part of `world`, so it is saved with it, and midnights that passed while the server was down can
// be caught up.
struct LastWord {
    std::int64_t at{};
    BegunDays days;
    FIELDS(LastWord, at, days);
};

std::filesystem::path copyAside(const std::filesystem::path& file) {
    std::filesystem::path copy = file.string() + ".old";
    for (int number = 2; std::filesystem::exists(copy); ++number) copy = text(file.string(), ".old", number);
    std::filesystem::copy_file(file, copy);
    return copy;
}

}  // namespace

// Members are built in the order of their declaration: `web` reads its port before `options_`
// takes the options over, and `listener_` reads `options_` after that.
GameServer::GameServer(ServerOptions options)
    : web(*this, options.webPort), options_(std::move(options)), listener_(options_.port) {
    load();
}

GameServer::~GameServer() { save(); }

void GameServer::poll() {
    passMidnights();
    letIn();
    sessions_.remove_if([this](Session& session) { return !session.poll(options_.patience); });
    web.poll();
    if (savesAt_ && engine().realTime().now() >= *savesAt_) save();
}

// Where too many strangers wait, a newcomer takes the place of who has kept still for longest.
void GameServer::letIn() {
    constexpr std::ptrdiff_t mostStrangers = 200;
    const auto isStranger = [](const Session& session) { return !session.player_; };
    // Accepts until nobody is left in line. At 200 strangers the one with the smallest `heardAt_`
    // goes; `base` turns the filtered iterator into one that the list can erase.
    for (Socket socket; listener_.accept(socket);) {
        if (std::ranges::count_if(sessions_, isStranger) >= mostStrangers) {
            auto strangers = sessions_ | std::views::filter(isStranger);
            sessions_.erase(std::ranges::min_element(strangers, {}, &Session::heardAt_).base());
        }
        sessions_.emplace_back(*this, std::move(socket));
    }
}

// Nobody has done anything since: how things stand now is how they stood then.
void GameServer::passMidnights() {
    constexpr std::int64_t longest = 31 * aDay;
    auto& [last, days] = world.of<LastWord>();
    const std::int64_t time = now(), before = std::exchange(last, time);
    if (before == 0 || before > time) return;
    for (std::int64_t midnight = nextMidnight(std::max(before, time - longest)); midnight <= time;
         midnight = nextMidnight(midnight)) {
        if (!days.begins(midnight)) continue;
        guarded("midnight", [&] { Midnights::run(*this, midnight); });
        changed();
    }
}

std::int64_t GameServer::now() { return static_cast<std::int64_t>(engine().wallTime()); }

// The key is account and server, as in `name@1`. Sessions may hold pointers to the players, since
// a map never moves its elements.
Player& GameServer::player(const std::string& account, int serverId) {
    return players_.try_emplace(text(account, "@", serverId), *this).first->second;
}

bool GameServer::hasRole(const std::string& account, int serverId) {
    const auto found = players_.find(text(account, "@", serverId));
    return found != players_.end() && found->second.exists();
}

// A record that has changed may find no place for what was saved, and the next save would write over it.
void GameServer::load() {
    if (options_.savedIn.empty()) return;
    // The lock is taken before the file is read, so what is loaded cannot be outdated by a second
    // server.
    savedIn_.emplace(options_.savedIn);
    const Value state = readOwnFile(options_.savedIn);
    std::set<std::string> misfits;
    const Fault hear = [&](const std::string& what) { misfits.insert(what); };
    world.load(state["world"], hear);
    for (const auto& [name, record] : state["players"].map())
        players_.try_emplace(name, *this).first->second.states.load(record, hear);
    // Each misfit is listed once, however many players have it. The copy must be made before
    // `changed` asks for a save, which replaces the file.
    if (misfits.empty()) return;
    for (const std::string& misfit : misfits) print("saved, and lost: ", misfit);
    print("the players as they were are now in ", copyAside(options_.savedIn).string());
    changed();
}

void GameServer::changed() {
    // A save that is already due is not put off, so steady changes cannot delay it again and
    // again.
    if (!savesAt_) savesAt_ = engine().realTime().now() + 1;
}

// The due time is cleared first and set again, 10 seconds on, when writing fails. Names without a
// role are dropped here, but not while a session points to them; `erase` gives the next element,
// so the loop can go on.
bool GameServer::save() {
    savesAt_.reset();
    if (options_.savedIn.empty()) return true;
    Value state, all{Value::Map()};
    for (auto known = players_.begin(); known != players_.end();) {
        auto& [name, player] = *known;
        if (player.exists()) all.set(name, player.states.save());
        const bool isForgotten = !player.exists() && !player.session;  // a name that never made a role
        known = isForgotten ? players_.erase(known) : std::next(known);
    }
    state.set("world", world.save());
    state.set("players", all);
    const bool written = writeFileSafely(options_.savedIn, writeJson(state));
    if (written) return true;
    constexpr double pause = 10;
    savesAt_ = engine().realTime().now() + pause;
    print("the players could not be saved in ", options_.savedIn.string(), ": is the disk full?");
    return false;
}
