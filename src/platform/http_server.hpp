#pragma once
// Answers GET requests of this machine: for the local game server and tests.
#include <functional>
#include <list>
#include <map>
#include <string>

#include "platform/net.hpp"
#include "platform/wire_time.hpp"

struct HttpAsk {
    std::string path;
    std::map<std::string, std::string> query;
};

struct HttpReply {
    int status{200};
    std::string type{"text/plain; charset=utf-8"};
    std::string body;
};

class HttpServer {
public:
    // On port 0: any free one. `patience`: seconds with somebody who neither asks nor reads on.
    HttpServer(int port, std::function<HttpReply(const HttpAsk&)> answer, double patience = 15);
    int port() const { return listener_.port(); }
    std::string address() const;  // without a slash at the end
    void poll();                  // takes and answers what has arrived

private:
    struct Caller {
        Socket socket;
        double movedAt{wireTime()};  // when it came, or last took a part of its answer
        std::string head{};          // of its request, as far as it has come
        bool answered{};
    };
    void letIn();
    void serve(Caller& caller);

    Listener listener_;
    std::function<HttpReply(const HttpAsk&)> answer_;
    double patience_;
    std::list<Caller> callers_;
};
