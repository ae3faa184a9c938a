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
    // Whatever is pushed before it.
    template <class Reply, class Ask>
    Reply answer(const Ask& ask) {
        return caller.replyTo<Reply>(ask).template as<Reply>();
    }
    template <class Ask>
    int status(const Ask& ask) {
        caller.send(ask);
        return caller.reply(Ask::id + 400'000).status;
    }

    Engine engine{};
    ConsoleTap quiet{[](std::string_view) {}};
    GameServer server;
    Caller caller{server};
    Player& player = server.player("ann");
};
