#pragma once
// The pages beside the game: server list, version status, updates, account records and notices.
#include <map>
#include <string>
#include <vector>

#include "platform/http_server.hpp"
#include "platform/packer.hpp"

class GameServer;

class Web {
public:
    Web(GameServer& server, int port);

    void poll() { http_.poll(); }
    std::string address() const { return http_.address(); }

    // The newest version. A package turns the one before it into it: it holds these files, and its version.
    int version{1};
    void publish(std::map<std::string, std::string> files, bool restart = false);
    const std::string& publicKey() const { return key_.publicPem; }

    bool inReview{};                        // of the app's store
    std::string salt{"local-record-salt"};  // shared by those who sign account records and test purchases
    std::vector<std::string> recordedRoles;
    std::map<std::string, std::string> instead;  // of its own answers, by path
    int stale{};                                 // this package is sent whichever is asked for
    bool down{};                                 // nothing is found

private:
    struct Package {
        std::string archive, signature;
        bool restart;
    };
    HttpReply answer(const HttpAsk& ask);
    HttpReply serverList(const HttpAsk& ask) const;
    HttpReply recordAccount(const HttpAsk& ask);
    HttpReply update(std::string_view path) const;
    HttpReply versionFile(int which) const;

    GameServer& server_;
    SigningKey key_;
    std::map<int, Package> packages_;  // by the version they lead to
    HttpServer http_;
};
