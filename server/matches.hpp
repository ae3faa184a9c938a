#pragma once
// Battles that are fought unseen, to be watched later.
#include "server/fight.hpp"
#include "server/server.hpp"

struct Match {
    Id64 id, one, other;
    bool won{};  // by the one
    FIELDS(Match, id, one, other, won);
};

struct MatchSide {
    Id64 who;
    std::string name;
    LineUp lineUp;
};

// What a competition keeps of them, as a part of its own record.
struct Matches {
    struct Kept {
        Match match;
        std::string one, other;  // their names
        std::vector<LineUp> sides;
        std::int64_t luck{};
        FIELDS(Kept, match, one, other, sides, luck);

        FightReport run(const GameServer& server) const;  // always the same
    };
    std::vector<Kept> kept;  // the newest forty
    FIELDS(Matches, kept);

    Match fight(GameServer& server, Id64 one, Id64 other);  // players or others; nobody loses to anybody
    const Kept& fight(const GameServer& server, MatchSide one, MatchSide other, std::int64_t luck);
    bool keeps(Id64 match) const;
    std::optional<FightReplay> replay(const GameServer& server, Id64 match) const;  // nothing: it is forgotten
};
