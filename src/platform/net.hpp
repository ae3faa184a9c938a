#pragma once
// HTTP and TCP. Nothing blocks; every callback comes on the main thread and only while its asker exists.
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

struct HttpAnswer {
    int readyState{};  // 4: complete; 0: no answer, or only a part of it
    int status{};
    std::string text;
    bool ok() const { return readyState == 4 && status >= 200 && status <= 206; }
};

struct HttpLimits {
    double seconds{15}, connecting{10};
    std::size_t bytes{64 << 20};
};

// A GET request. Ends when it goes: the callback is dropped with its owner. Without one, nobody waits for the answer.
class HttpRequest {
public:
    HttpRequest();
    HttpRequest(const std::string& address, std::function<void(const HttpAnswer&)> done, HttpLimits limits = {});
    ~HttpRequest();
    HttpRequest(HttpRequest&&) noexcept;
    HttpRequest& operator=(HttpRequest&&) noexcept;
    bool pending() const;
    float percent() const;  // of the answer, as far as its length is known

private:
    struct State;
    std::unique_ptr<State> state_;
};

std::string percentEncode(std::string_view text);
std::string md5Hex(std::string_view text);
std::uint32_t crc32Of(std::string_view bytes);

// One non-blocking TCP connection. Writes that the system takes only in part are completed by `poll`.
class Socket {
public:
    enum class State { closed, connecting, connected };

    Socket();
    ~Socket();
    Socket(Socket&&) noexcept;
    Socket& operator=(Socket&&) noexcept;

    State connect(const std::string& host, int port);  // IPv4 and IPv6
    State poll();                                      // finishes connecting and writing
    std::string receive();                             // whatever is there; empty: nothing
    void send(std::string_view bytes);
    void close();
    State state() const;
    std::size_t unsent() const;  // bytes that the other end has not taken yet

private:
    friend class Listener;
    struct Connection;
    std::unique_ptr<Connection> connection_;
};

// The other end, for the local game server and tests. On loopback only.
class Listener {
public:
    explicit Listener(int port);  // 0: any free one
    ~Listener();
    Listener(const Listener&) = delete;
    Listener& operator=(const Listener&) = delete;
    int port() const { return port_; }
    bool accept(Socket& into);  // false: nobody is waiting

private:
    int handle_{-1}, port_{};
};
