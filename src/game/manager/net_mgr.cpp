#include "game/manager/net_mgr.hpp"

#include "game/base/debug.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/loading.hpp"
#include "game/common/tips.hpp"
#include "game/manager/app.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/login.hpp"
#include "game/screens/tips.hpp"
#include "message/login.hpp"
#include "message/status.hpp"
#include "platform/engine.hpp"
#include "platform/spare_time.hpp"

FEATURE(mgr, NetMgr, NetMgr)

namespace {

constexpr double pollInterval = 0.1;
constexpr double connectLimit = 3;
constexpr int replyLimit = 10;
constexpr double CONST_HEART_SEND_TIME = 10;
constexpr double CONST_HEART_CHECK_TIME = 15;
constexpr double CONST_HEART_TIMEOUT = 180;
constexpr std::size_t questionsKept = 64;  // for replies that never come

// Refusals of the connection itself, whichever message carries them.
constexpr std::pair<int, net_state> connectionStatuses[] = {
    {status::lineClosed, net_state::close},
    {status::playedElsewhere, net_state::mult_line},
    {status::loggedOut, net_state::jump},
    {status::accountClosed, net_state::jump_say_fenhao},
    {status::addressClosed, net_state::jump_say_fenIp},
    {status::signLost, net_state::md5_lose},
};

}  // namespace

NetMgr::NetMgr() {
    add<HeartbeatReply>([](const HeartbeatReply& reply) { vars().serverTime = reply.serverTime; },
                        [](int, const HeartbeatReply&) {});  // nobody has asked for it
    add<CommandReply>([](const CommandReply&) { print("resTestCommand"); }, {});
    // Without this a refused reconnect would pass for a success.
    add<ReconnectReply>({}, [this](int status, const ReconnectReply&) { errorMsg(status); });
}

// --- out ---

void NetMgr::send(int id, const Format& format, std::shared_ptr<const void> record, int replyId) {
    if (isInVain(replyId)) return;
    if (!isConnect_) return print("网络异常~~~ 网络未连接......NetMgr:send:", id);
    if (vars().g_msg_pint && id != HeartbeatAsk::id) print("msgId_ ==", id);
    socket_.send(encodeRequest(id, format, record.get()));
    if (replyId == 0) return;
    auto& asked = questions_[replyId];
    asked.push_back({&format, std::move(record), engine().realTime().now(), isUnasked_});
    if (asked.size() > questionsKept) asked.pop_front();
}

// What the server has left unanswered for too long can be asked anew.
bool NetMgr::isOpen(int replyId, const std::function<bool(const Question&)>& fits) const {
    const auto asked = questions_.find(replyId);
    const double tooLongAgo = engine().realTime().now() - replyLimit;
    return asked != questions_.end() && std::ranges::any_of(asked->second, [&](const Question& question) {
               return question.since > tooLongAgo && fits(question);
           });
}

void NetMgr::wait(int replyId, bool keep, bool quiet) {
    if (replyId == 0 || isInVain(replyId)) return;
    if (!open_) return showNetTips(true);  // the request is lost: no reply will come
    G_Loading(quiet);
    wait_msgId_ = replyId;
    ignoreLoad_ = keep;
    if (waiting_.running()) return;  // the earlier countdown guards this reply too
    waiting_ = engine().realTime().after(replyLimit, [this] { close(); });
}

// Its answer could not be read, and that has ended the line: only the player himself asks for it again.
bool NetMgr::isInVain(int replyId) const { return isUnasked_ && replyId != 0 && replyId == unreadable_; }

void NetMgr::unasked(const std::function<void()>& questions) {
    const bool before = std::exchange(isUnasked_, true);
    guarded("questions", questions);
    isUnasked_ = before;
}

void NetMgr::endWait() {
    waiting_.stop();
    wait_msgId_ = 0;
}

void NetMgr::testCommand(const std::string& command) {
    if (open_) sendEach(CommandAsk{command});
}

// --- in ---

void NetMgr::poll() {
    Socket::State state = socket_.poll();
    if (!isConnect_) {
        if (engine().realTime().now() - connectingSince_ >= connectLimit) return closed(net_state::failure, false);
        if (state == Socket::State::closed) state = socket_.connect(host_, port_);  // nobody listens yet
        if (state == Socket::State::connected) connected();
        return;
    }
    // A handler may end this connection, and even begin another, in the middle of a chunk.
    const auto stream = incoming_;
    const auto alive = [&] { return incoming_ == stream && isConnect_; };
    // An endless stream gets a share of each turn; the rest waits on its way, and the sender with it.
    for (SpareTime spare(std::chrono::milliseconds(20)); alive() && spare.left();) {
        const std::string bytes = socket_.receive();
        if (bytes.empty()) break;
        heard();
        const bool sound = stream->take(bytes, [&](const Packet& packet) {
            if (alive()) dispatch(packet);
        });
        if (!sound && alive()) return close();  // no telling where the next packet begins
    }
    if (alive() && socket_.state() == Socket::State::closed) closed(net_state::break_line, false);
}

NetMgr::Question NetMgr::takeQuestion(int replyId) {
    const auto asked = questions_.find(replyId);
    if (asked == questions_.end() || asked->second.empty()) return {};
    // What was given up and asked for anew isn't what this answers, if the server has answered later questions already.
    // One that has only paused goes on where it was.
    const double latest = asked->second.back().since;
    while (asked->second.front().since + replyLimit <= latest && asked->second.front().since < answeredTo_)
        asked->second.pop_front();
    Question question = std::move(asked->second.front());
    answeredTo_ = std::max(answeredTo_, question.since);
    asked->second.pop_front();
    return question;
}

void NetMgr::dispatch(const Packet& packet) {
    Question question = takeQuestion(packet.id);
    const bool isAwaited = packet.id == wait_msgId_, staysCovered = isAwaited && ignoreLoad_ && packet.status == 0;
    const std::shared_ptr<void> reply = read(packet);
    if (!reply && isAwaited) {  // the player would wait for nothing
        unreadable_ = packet.id;
        return close();
    }
    if (!reply) return;
    if (isAwaited) {
        if (!staysCovered) G_LoadingEnd();
        endWait();
    }
    const Handler handler = handlers_[packet.id];  // it may be replaced meanwhile
    bool isDone = false;
    isUnasked_ = question.unasked || packet.id == ReconnectReply::id;  // then open screens ask again
    answered_ = std::move(question);
    guarded(handler.format->name, [&] { isDone = handler.call(packet.status, reply.get()); });
    isUnasked_ = false;
    answered_ = {};
    if (staysCovered && !isDone) G_LoadingEnd();
    announce(Answered{packet.id, isDone});
    if (packet.status == 0) mgr::Guide().completeGuide(packet.id);
}

// None where nobody expects it, or where it is not what was agreed upon.
std::shared_ptr<void> NetMgr::read(const Packet& packet) const {
    const auto handler = handlers_.find(packet.id);
    if (handler == handlers_.end()) {
        print("a reply that nobody expects: ", packet.id);
        return nullptr;
    }
    const Format& format = *handler->second.format;
    std::shared_ptr<void> reply = format.make();
    if (!decodeReply(format, reply.get(), packet.body) && packet.status == 0) {
        print(format.name, " does not fit its record: ", packet.body.size(), " bytes");
        return nullptr;
    }
    if (vars().g_msg_pint && !handler->second.isUnprinted) {
        print("---------------消息下行begin----------------");
        printt(format, reply.get());
        print("---------------消息下行end----------------");
    }
    return reply;
}

void NetMgr::refusedByDefault(int status) { G_TipsError(status); }

// --- the connection ---

void NetMgr::quickConnect(std::function<void()> connected) {
    if (connected) connectedHandler_ = std::move(connected);
    print("quickConnect-->", vars().debug_ip, ":", vars().debug_port);
    connect(vars().debug_ip, vars().debug_port);
}

void NetMgr::connect(const std::string& host, int port) {
    if (open_) {
        const bool same = host == host_ && port == port_;
        if (same && isConnect_ && connectedHandler_) return connectedHandler_();
        if (same) return;
        closeNoView();  // another server was chosen
    }
    host_ = host;
    port_ = port;
    open_ = true;
    incoming_ = std::make_shared<PacketSplitter>();
    connectingSince_ = engine().realTime().now();
    poll_ = engine().realTime().every(pollInterval, [this] { poll(); });
    if (socket_.connect(host, port) == Socket::State::connected) connected();
}

void NetMgr::connected() {
    netState_ = net_state::connect;
    isConnect_ = true;
    heard();
    print("NetMgr:_onConnected()");
    heartbeat_ = engine().realTime().every(CONST_HEART_SEND_TIME, [this] { heartbeat(); });
    silence_ = engine().realTime().every(CONST_HEART_CHECK_TIME, [this] { checkSilence(); });
    if (std::exchange(isReConnect_, false)) announce(Reconnected{});  // the login proxy shows who we are
    closeTips();
    if (const auto handler = connectedHandler_) guarded("connected", handler);
}

void NetMgr::heard() { lastHeard_ = engine().realTime().now(); }

void NetMgr::heartbeat() { send(HeartbeatAsk{}); }

void NetMgr::checkSilence() {
    if (engine().realTime().now() - lastHeard_ > CONST_HEART_TIMEOUT && !vars().ignore_heart) close();
}

// Ends everything that belongs to the connection, however it ended.
void NetMgr::drop() {
    socket_.close();
    open_ = isConnect_ = false;
    poll_.stop();
    heartbeat_.stop();
    silence_.stop();
    endWait();
    questions_.clear();
    incoming_.reset();
}

void NetMgr::closed(net_state lost, bool quietly) {
    if (netState_ == net_state::connect || netState_ == net_state::none || netState_ == net_state::login)
        netState_ = lost;
    print("NetMgr:_onClose()");
    const bool wasAwaited = wait_msgId_ != 0;
    drop();
    if (wasAwaited) G_LoadingEnd();
    const bool restarting = std::exchange(isReConnect_, false);
    const auto* dialog = restTips_.get();
    if (!quietly && (!dialog || !dialog->parent() || lost == net_state::failure)) showNetTips(wasAwaited || restarting);
}

void NetMgr::close() {
    print("NetMgr:close()");
    if (open_) closed(net_state::break_line, false);
}

void NetMgr::close_NotTips() {
    if (open_) closed(net_state::break_line, true);
}

void NetMgr::closeNoView() {
    print("NetMgr:close()");
    if (open_) drop();
}

void NetMgr::restConnect() {
    if (open_) return;
    isReConnect_ = true;
    connectedHandler_ = {};
    quickConnect();
}

void NetMgr::errorMsg(int status, bool otherVersion) {
    const auto* known = std::find_if(std::begin(connectionStatuses), std::end(connectionStatuses),
                                     [status](const auto& entry) { return entry.first == status; });
    if (known != std::end(connectionStatuses)) netState_ = known->second;
    else if (otherVersion) netState_ = net_state::version_lose;
    showNetTips();
    close();
}

// --- the dialog ---

void NetMgr::closeTips() {
    if (restTips_) mgr::ViewMgr().closeView(view::NET_REST_TIPS);
    restTips_ = nullptr;
}

void NetMgr::backToLogin() {
    closeTips();
    isReConnect_ = false;
    netState_ = net_state::none;  // the next line may fail for another reason
    announce(LogoutWanted{});
}

namespace {

// What is said about a loss, and on the button that leads to the login.
struct Words {
    const char *message, *sure;
};
Words wordsOf(net_state lost) {
    switch (lost) {
        case net_state::break_line: return {"NET_MGR_DESC1", "NET_MGR_DESC9"};
        case net_state::failure: return {"NET_MGR_DESC3", "NET_MGR_DESC9"};
        case net_state::mult_line: return {"NET_MGR_DESC4", "NET_MGR_DESC5"};
        case net_state::close: return {"NET_MGR_DESC6", "NET_MGR_DESC5"};
        case net_state::jump_say_fenhao: return {"ERROR_DEC1", "NET_MGR_DESC9"};
        case net_state::jump_say_fenIp: return {"ERROR_DEC2", "NET_MGR_DESC9"};
        case net_state::md5_lose: return {"NET_MGR_DESC8", "NET_MGR_DESC5"};
        case net_state::version_lose: return {"DEC_ERR_28", "SURE"};
        default: return {"NET_MGR_DESC7", "NET_MGR_DESC5"};
    }
}

// At the login it matters only whether the server can be reached.
net_state seenFromLogin(net_state lost) {
    constexpr net_state plain[] = {net_state::break_line, net_state::close, net_state::mult_line, net_state::jump,
                                   net_state::failure};
    return std::ranges::count(plain, lost) ? net_state::login : lost;
}

}  // namespace

void NetMgr::showNetTips(bool isAwaited) {
    debugprint(text("_________________________________[断线]", static_cast<int>(netState_)));
    const std::string scene = mgr::SceneMgr().checkCurScene();
    if (scene == scene::FIGHT && !isAwaited) return;
    const bool isUnreachable = netState_ == net_state::failure;
    if (scene == scene::LOGIN) netState_ = seenFromLogin(netState_);
    announce(ConnectionTrouble{netState_ == net_state::failure});
    if (netState_ == net_state::none) return;
    if (netState_ == net_state::connect) return closeTips();
    if (netState_ == net_state::jump) {
        app().nous.whyAtLogin = uiText("NET_MGR_DESC7");  // after a battle nothing else says it
        return backToLogin();
    }

    const bool isInterrupted = netState_ == net_state::break_line || netState_ == net_state::failure;
    const bool isLed = scene == scene::MAIN && mgr::Guide().isGuide();  // his step must begin anew
    const Words words = wordsOf(isInterrupted && isLed ? net_state::login
                                : isUnreachable        ? net_state::failure
                                                       : netState_);
    NetTips tips{.sure = [this] { backToLogin(); }};
    tips.richtext = uiText(words.message);
    tips.surestr = uiText(words.sure);
    if (isInterrupted && !isLed) {
        tips.cancel = std::exchange(tips.sure, [this] { restConnect(); });
        tips.surestr = uiText("NET_MGR_DESC2");
        tips.cancelstr = uiText("CANCEL");
    }
    G_LoadingEnd();
    // The update check ends with a new client: its login screen says it.
    if (scene == scene::LOGIN && !mgr::ViewMgr().isOpen(view::LOGIN)) {
        app().nous.whyAtLogin = tips.richtext;
        return;
    }
    restTips_ = mgr::ViewMgr().showView(view::NET_REST_TIPS, tips);
}
