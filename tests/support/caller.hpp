/*
 * Drives both ends of a local connection. While a method waits, poll() lets the server work, then
 * the socket, then cuts the received bytes into packets and queues them in heard_. next() takes
 * from the front of that queue, and ask(), reply() and replyTo() rest on it, so messages are seen
 * in order of arrival. The server is held by reference and must outlive the caller.
 */
#pragma once
// A bare client of the local game server: sends records and keeps what comes back.
#include <deque>

#include "server/server.hpp"
#include "support/waiting.hpp"

class Caller {
public:
    explicit Caller(GameServer& server) : server_(server) {
        socket_.connect("127.0.0.1", server.port());
        happens([this] { return socket_.state() == Socket::State::connected; }, [this] { poll(); });
    }

    struct Heard {
        int id, status;
        std::string body;
        template <Described T>
        T as() const {
            T record;
            if (id != T::id || !decodeReply(T::format(), &record, body))
                ADD_FAILURE() << id << " is no " << T::format().name;
            return record;
        }
    };

    template <Described Ask>
    void send(const Ask& ask) {
        send(Ask::format(), &ask);
    }
    void send(const Format& format, const void* ask) { socket_.send(encodeRequest(format.id, format, ask)); }
    // The next message, reply or push.
    Heard next() {
        // Silence is recorded as a test failure and yields an empty Heard with id 0, which also
        // ends the loop in reply().
        if (!happens([this] { return !heard_.empty(); }, [this] { poll(); })) ADD_FAILURE() << "nothing came";
        Heard first = heard_.empty() ? Heard{} : heard_.front();
        if (!heard_.empty()) heard_.pop_front();
        return first;
    }
    template <Described Ask>
    Heard ask(const Ask& ask) {
        send(ask);
        return next();
    }
    // The reply itself, whatever is pushed before it.
    Heard reply(int id) {
        // Messages with another id are dropped for good on the way, so a push that matters has to
        // be taken with next().
        for (;;)
            if (const Heard heard = next(); heard.id == id || heard.id == 0) return heard;
    }
    template <Described Reply, Described Ask>
    Heard replyTo(const Ask& ask) {
        send(ask);
        return reply(Reply::id);
    }
    bool connected() const { return socket_.state() == Socket::State::connected; }
    void poll() {
        server_.poll();
        socket_.poll();
        incoming_.take(socket_.receive(), [this](const Packet& packet) {
            heard_.push_back({packet.id, packet.status, std::string(packet.body)});
        });
    }
    std::deque<Heard>& heard() { return heard_; }

private:
    GameServer& server_;
    Socket socket_;
    PacketSplitter incoming_;
    std::deque<Heard> heard_;
};
