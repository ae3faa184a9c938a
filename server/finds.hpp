#pragma once
// What activities hide in battles. Whoever wins one finds it among the spoils:
//     Finds::run(player, Ground::tower, reply.items);
// Who hides something gives it to him, and adds it there:
//     const Finds moths{[](Player& player, Ground where, ItemEntries& spoils) { ... }};
#include "server/server.hpp"

enum class Ground { stage, hardStage, nightmareStage, tower, dailyDungeon };

struct Finds : Hook<Finds, Player&, Ground, ItemEntries&> {
    using Hook::Hook;
};
