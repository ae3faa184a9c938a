#pragma once
// Every request goes out through the network manager and every reply and push comes in through it. It knows what was
// asked, shows that the player waits, keeps the connection alive and turns its loss into a dialog.
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "game/base/client.hpp"
#include "game/base/events.hpp"
#include "game/base/features.hpp"
#include "message/codec.hpp"
#include "message/record.hpp"
#include "platform/net.hpp"
#include "platform/node.hpp"
#include "platform/timers.hpp"

class BaseView;

enum class net_state {
    none,
    connect,
    break_line,
    close,
    mult_line,
    jump,
    failure,
    login,
    jump_say_fenhao,
    jump_say_fenIp,
    md5_lose,
    version_lose
};

class NetMgr : public Feature {
public:
    template <class Reply, class... Asked>
    using OnDone = std::type_identity_t<std::function<void(const Reply&, const Asked&...)>>;
    template <class Reply, class... Asked>
    using OnRefused = std::type_identity_t<std::function<void(int status, const Reply&, const Asked&...)>>;

    NetMgr();

    // One handler for each reply id: a later one takes its place. A successful reply is then announced, so that open
    // screens hear it; another as `Refused<Reply>`. A reply with the constant `unprinted` is kept from the console.
    template <class Reply, class... Asked>
    void add(OnDone<Reply, Asked...> done, OnRefused<Reply, Asked...> refused);
    // What is asked already isn't asked again before the answer: a button can be touched twice.
    template <class Ask>
    void send(const Ask& ask) {
        if (!isAsked(ask)) sendEach(ask);
    }
    template <class Ask>
    void sendEach(const Ask& ask) {  // where each press counts
        const std::shared_ptr<void> kept = Ask::format().make();
        *static_cast<Ask*>(kept.get()) = ask;
        send(Ask::id, Ask::format(), kept, replyId<Ask>());
    }
    template <class Ask>
    bool isAsked(const Ask& ask) const {  // with these fields
        return isOpen(replyId<Ask>(), [&](const Question& question) {
            return question.format == &Ask::format() && *static_cast<const Ask*>(question.record.get()) == ask;
        });
    }
    template <class Ask>
    bool isAsked(const std::function<bool(const Ask&)>& fits = {}) const {  // with any, or with those that fit
        return isOpen(replyId<Ask>(), [&](const Question& question) {
            return question.format == &Ask::format() &&
                   (!fits || fits(*static_cast<const Ask*>(question.record.get())));
        });
    }
    // What the reply answers that is being told. Blank for a push, and where something else was asked.
    template <class Ask>
    const Ask& asked() const {
        static const Ask none{};
        return answered_.format == &Ask::format() ? *static_cast<const Ask*>(answered_.record.get()) : none;
    }
    // What the client asks by itself, as after midnight: a refusal tells the player nothing.
    void unasked(const std::function<void()>& questions);
    template <class Ask>
    requires requires { Ask::id; }
    void unasked(const Ask& ask) {
        unasked([&] { send(ask); });
    }
    bool isUnasked() const { return isUnasked_; }                   // what is being answered
    void wait(int replyId, bool keep = false, bool quiet = false);  // at most 10 s
    bool isConnect() const { return isConnect_; }
    net_state state() const { return netState_; }

    void quickConnect(std::function<void()> connected = {});  // to the chosen server
    void connect(const std::string& host, int port);
    void restConnect();    // after a loss, to the same server
    void close();          // with the connection dialog
    void close_NotTips();  // as a loss, without the dialog
    void closeNoView();    // as if there had been none
    // In a battle that plays nobody needs the line, and so nobody hears of it, unless something `isAwaited`.
    void showNetTips(bool isAwaited = false);
    void errorMsg(int status, bool otherVersion = false);  // a refusal of the connection itself
    void testCommand(const std::string& command);
    void heard();  // something came: the silence begins anew

private:
    struct Question {
        const Format* format{};
        std::shared_ptr<const void> record;
        double since{};
        bool unasked{};
    };
    struct Handler {
        const Format* format{};
        std::function<bool(int status, const void* reply)> call;  // true: done
        bool isUnprinted{};
    };
    void send(int id, const Format& format, std::shared_ptr<const void> record, int replyId);
    bool isOpen(int replyId, const std::function<bool(const Question&)>& fits) const;
    void poll();
    void dispatch(const Packet& packet);
    std::shared_ptr<void> read(const Packet& packet) const;
    Question takeQuestion(int replyId);
    bool isInVain(int replyId) const;
    void connected();
    void closed(net_state lost, bool quietly);
    void drop();
    void endWait();
    void heartbeat();
    void checkSilence();
    void backToLogin();
    void closeTips();
    void refusedByDefault(int status);

    std::map<int, Handler> handlers_;
    std::map<int, std::deque<Question>> questions_;  // by reply id, first in, first out
    Question answered_;                              // while its reply is told
    double answeredTo_{};                            // when the latest was asked that has had its answer
    Socket socket_;
    std::string host_;
    int port_{};
    std::shared_ptr<PacketSplitter> incoming_;  // of this connection
    bool open_{}, isConnect_{}, isReConnect_{}, ignoreLoad_{}, isUnasked_{};
    net_state netState_{net_state::none};
    int wait_msgId_{}, unreadable_{};  // replies
    double connectingSince_{}, lastHeard_{};
    std::function<void()> connectedHandler_;
    Timer poll_, heartbeat_, silence_, waiting_;
    Ref<BaseView> restTips_;
};

template <class Reply, class... Asked>
void NetMgr::add(OnDone<Reply, Asked...> done, OnRefused<Reply, Asked...> refused) {
    constexpr bool isUnprinted = requires { Reply::unprinted; };
    handlers_[Reply::id] = {
        &Reply::format(),
        [this, done = std::move(done), refused = std::move(refused)](int status, const void* record) {
            const Reply& reply = *static_cast<const Reply*>(record);
            if (status == 0) {
                const bool isDone = !done || guarded("reply", [&] { done(reply, asked<Asked>()...); });
                announce(reply);
                return isDone;
            }
            guarded("refusal", [&] {
                if (refused) refused(status, reply, asked<Asked>()...);
                else refusedByDefault(status);
            });
            announce(Refused<Reply>{status, reply});
            return false;
        },
        isUnprinted};
}

namespace mgr {
::NetMgr& NetMgr();
}

// For whoever hears a reply or its refusal.
template <class Ask, class Answer>
const Ask& questionOf(const Answer&) {
    return mgr::NetMgr().asked<Ask>();
}

// Asks, and shows that the player waits for the answer; with `keep` a success leaves that up, for a battle follows.
// What an open screen asks again and again is `quiet`, a constant of the request: touches pass meanwhile.
template <class Ask>
void request(const Ask& ask, bool keep = false) {
    mgr::NetMgr().send(ask);
    constexpr bool quiet = requires { Ask::quiet; };
    mgr::NetMgr().wait(replyId<Ask>(), keep, quiet);
}
