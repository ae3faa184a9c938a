/*
 * Runs requests and sockets against servers and listeners on the same machine. A test starts
 * something, then polls until what it waits for has come or it gives up. The Http tests put the
 * reply they want into respond, which the fixture's server calls, or use a bare Listener where an
 * answer has to be missing or broken. The Tcp tests hold both ends of a connection themselves.
 */
#include "platform/net.hpp"

#include <gmock/gmock.h>

#include "platform/http_server.hpp"
#include "support/waiting.hpp"

namespace {

class Http : public ::testing::Test {
protected:
    // Polls the server while it waits for the answer. The callback does not come from within the
    // constructor: the request is still pending afterwards, even when the address is useless.
    HttpAnswer get(const std::string& address, HttpLimits limits = {}) {
        std::optional<HttpAnswer> got;
        HttpRequest request(
            address, [&](const HttpAnswer& answer) { got = answer; }, limits);
        EXPECT_TRUE(request.pending());
        EXPECT_TRUE(happens([&] { return got.has_value(); }, [&] { server.poll(); })) << address;
        EXPECT_FALSE(request.pending());
        return got.value_or(HttpAnswer());
    }

    Engine engine;
    // Port 0 lets the system choose a free one. The lambda looks at respond only when a request
    // arrives, so a test has to set it before that.
    HttpServer server{0, [this](const HttpAsk& ask) { return respond(ask); }};
    std::function<HttpReply(const HttpAsk&)> respond;
};

TEST_F(Http, TheAnswerComesWithItsStatusAndText) {
    respond = [](const HttpAsk& ask) {
        if (ask.path != "/list") return HttpReply{404, {}, "nothing here"};
        return HttpReply{200, "application/json", ask.query.at("name") + ask.query.at("page")};
    };
    // Unencoded, the & would end the name and the % would begin an escape.
    const auto found = get(server.address() + "/list?page=2&name=" + percentEncode("一服 & +%"));
    EXPECT_TRUE(found.ok());
    EXPECT_EQ(found.text, "一服 & +%2");
    const auto missing = get(server.address() + "/other");
    EXPECT_EQ(missing.status, 404);
    EXPECT_FALSE(missing.ok());
}

TEST_F(Http, LargeAnswersComeWholeAndTooLargeOnesNotAtAll) {
    const std::string large(20 << 20, 'x');
    respond = [&](const HttpAsk&) { return HttpReply{200, {}, large}; };
    EXPECT_TRUE(get(server.address()).text == large);
    EXPECT_FALSE(get(server.address(), {.bytes = large.size() - 1}).ok());
}

TEST_F(Http, WhatFailsIsReportedAsFailed) {
    Listener silent(0);
    // The system completes the connection, but nobody answers, so only the limit of 0.1 ends the
    // request.
    EXPECT_FALSE(get(text("http://127.0.0.1:", silent.port()), {.seconds = 0.1}).ok());
    EXPECT_FALSE(get("http://127.0.0.1:1/").ok());
    EXPECT_FALSE(get("file:///etc/hostname").ok());
    EXPECT_FALSE(get("").ok());
}

TEST_F(Http, WhoSaysNothingIsSentAway) {
    respond = [](const HttpAsk&) { return HttpReply{}; };
    // The last argument limits how long a client may take over its request; letters that trickle
    // in do not extend it.
    HttpServer hasty{0, respond, 0.2};
    Socket silent, slow;
    silent.connect("127.0.0.1", hasty.port());
    slow.connect("127.0.0.1", hasty.port());
    const auto isGone = [](Socket& one) { return one.receive().empty() && one.poll() == Socket::State::closed; };
    EXPECT_TRUE(happens([&] { return isGone(silent) && isGone(slow); },
                        [&] {
                            slow.send("G");  // a letter now and then makes no request
                            hasty.poll();
                        }));

    std::vector<Socket> crowd(250);
    for (Socket& one : crowd) {
        one.connect("127.0.0.1", server.port());
        server.poll();
    }
    // Silent connections, 250 of them, must not keep a real request out; the first of them has to
    // give way.
    EXPECT_TRUE(get(server.address()).ok());
    EXPECT_TRUE(happens([&] { return isGone(crowd.front()); }));
}

TEST_F(Http, ACutOffAnswerIsNoAnswer) {
    Listener listener(0);
    Socket peer;
    std::optional<HttpAnswer> got;
    HttpRequest request(text("http://127.0.0.1:", listener.port()), [&](const HttpAnswer& answer) { got = answer; });
    ASSERT_TRUE(happens([&] { return listener.accept(peer); }));
    // Ten bytes are promised and four are sent, so the status 200 alone must not make this a good
    // answer.
    peer.send("HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhalf");
    peer.close();
    ASSERT_TRUE(happens([&] { return got.has_value(); }));
    EXPECT_FALSE(got->ok());
}

TEST_F(Http, ARequestEndsWithItsOwnerAndCanBeReplacedInItsCallback) {
    int answered = 0;
    respond = [](const HttpAsk&) { return HttpReply{}; };
    // An answer to the dropped request would add 100 and carry the count past 3.
    auto dropped = std::make_unique<HttpRequest>(server.address(), [&](const HttpAnswer&) { answered += 100; });
    dropped.reset();
    HttpRequest request;
    std::function<void(const HttpAnswer&)> again = [&](const HttpAnswer&) {
        // Replaces the request whose callback is running, which has to bear being destroyed from
        // within. The first two answers start another request, the third does not.
        if (++answered < 3) request = HttpRequest(server.address(), again);
    };
    request = HttpRequest(server.address(), again);
    EXPECT_TRUE(happens([&] { return answered == 3; }, [&] { server.poll(); }));
}

class Tcp : public ::testing::Test {
protected:
    bool meet(const std::string& host) {
        client.connect(host, listener.port());
        return soon([&] { return listener.accept(server); }) &&
               soon([&] { return client.poll() == Socket::State::connected; });
    }
    static bool soon(const std::function<bool()>& something) {
        for (int i = 0; i < 5000; ++i, std::this_thread::sleep_for(std::chrono::milliseconds(1)))
            if (something()) return true;
        return false;
    }

    Listener listener{0};
    Socket client, server;
};

TEST_F(Tcp, EverythingSentArrivesBeforeTheClose) {
    std::string sent, got;
    // Growing numbers rather than one letter, so that a lost or exchanged part would show.
    for (int i = 0; sent.size() < 20 << 20; ++i) sent += toText(i);
    for (const std::string host : {"127.0.0.1", "localhost"}) {
        ASSERT_TRUE(meet(host));
        EXPECT_EQ(client.receive(), "");
        client.send("hello ");
        client.send(sent);
        ASSERT_TRUE(soon([&] {
            // The system does not take 20 MiB at once; polling the client sends the rest while the
            // server reads.
            client.poll();
            got += server.receive();
            return got.size() == sent.size() + 6;
        }));
        EXPECT_TRUE(got == "hello " + sent);
        got.clear();

        server.send("last words");
        server.close();
        ASSERT_TRUE(soon([&] {
            // The state is asked before reading, so what arrived together with the close is still
            // read in the last round.
            const bool open = client.poll() == Socket::State::connected;
            got += client.receive();
            return !open;
        }));
        EXPECT_EQ(got, "last words");
        client.send("to nobody");
        got.clear();
    }
}

TEST_F(Tcp, WhatCannotBeReachedIsClosed) {
    Socket socket;
    socket.connect("127.0.0.1", 1);
    EXPECT_TRUE(soon([&] { return socket.poll() == Socket::State::closed; }));
    socket.connect("no-such-host.invalid", 1);
    EXPECT_TRUE(soon([&] { return socket.poll() == Socket::State::closed; }));
    // The fixture's listener holds this port, and the constructor itself has to report that.
    EXPECT_THROW(Listener second(listener.port()), std::exception);
}

TEST(Digest, IsWrittenInSmallLetters) {
    EXPECT_EQ(md5Hex(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(md5Hex("message digest"), "f96b697d7cb7938d525a2f31aaf161d0");
}

}  // namespace
