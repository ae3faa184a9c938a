#pragma once
// A player of the bare game server, and a line to it.
#include <gtest/gtest.h>

#include "platform/console.hpp"
#include "support/caller.hpp"

class OnServer : public ::testing::Test {
protected:
    OnServer() {
        caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
        player.role().roleId = Id64(7);
    }
    std::int32_t give(std::int32_t id) {  // where it lies: it must need a slot of its own
        player.give(id, 1);
        return player.state<Pack>().items.back().index;
    }
    template <class Ask>
    int status(const Ask& ask) {
        return caller.ask(ask).status;
    }

    Engine engine{};
    ConsoleTap quiet{[](std::string_view) {}};
    GameServer server;
    Caller caller{server};
    Player& player = server.player("ann");
};
