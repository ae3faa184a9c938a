#pragma once
// What players have bet on the outcome of matches. Each competition keeps its own, as a part of its record.
#include "server/player.hpp"

struct Guess {
    std::int32_t match{};
    Id64 who, on;
    std::int64_t gold{};
    FIELDS(Guess, match, who, on, gold);
};

struct Guesses {
    std::vector<Guess> open;  // nobody has paid for them yet
    FIELDS(Guesses, open);

    int bet(Player& player, std::int32_t match, Id64 on, std::int64_t gold);  // once. A status; 0: it counts
    const Guess* of(Player& player, std::int32_t match) const;                // none: he has not bet on it
    std::int64_t staked(std::int32_t match, Id64 on) const;                   // by all together

    struct Letters {
        std::int32_t right{100101}, wrong{100102};
    };
    // Everybody who has bet on it hears of it by mail. Those who were right have their stake times the odds in it.
    void pay(GameServer& server, std::int32_t match, Id64 winner, double odds, Letters letters);
    void pay(GameServer& server, std::int32_t match, Id64 winner, double odds) { pay(server, match, winner, odds, {}); }
};
