#pragma once
// HTTP and TCP. Nothing blocks; every callback comes on the main thread and only while its asker exists.
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

struct HttpAnswer {
    int readyState{};  // 4: complete
    int status{};
    std::string text;
    bool ok() const { return readyState == 4 && status >= 200 && status <= 206; }
};

// Ends its request when it goes: the callback is dropped with its owner.
class HttpRequest {
public:
    HttpRequest() = default;
    HttpRequest(const std::string& address, std::function<void(const HttpAnswer&)> done, double limitSeconds = 15);
    ~HttpRequest();
    HttpRequest(HttpRequest&&) noexcept;
    HttpRequest& operator=(HttpRequest&&) noexcept;
    bool pending() const;

private:
    struct State;
    std::shared_ptr<State> state_;
};

std::string percentEncode(std::string_view text);
std::string md5Hex(std::string_view text);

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
    int port() const { return port_; }
    bool accept(Socket& into);  // false: nobody is waiting

private:
    int handle_{-1}, port_{};
};
