#pragma once
// What players do, told by the feature where it happened: happened(player, Deed::stageWon, 1, stage). Who counts deeds
// registers: const Deeds tasks{[](Player& player, Deed deed, std::int64_t count, std::int32_t which) { ... }};
#include "server/server.hpp"

enum class Deed {
#define DEED(name) name,
#include "server/deeds.def"
#undef DEED
};

constexpr std::string_view nameOf(Deed deed) {
    constexpr std::string_view names[] = {
#define DEED(name) #name,
#include "server/deeds.def"
#undef DEED
    };
    return names[static_cast<std::size_t>(deed)];
}

struct Deeds : Hook<Deeds, Player&, Deed, std::int64_t, std::int32_t> {
    using Hook::Hook;
};
inline void happened(Player& player, Deed deed, std::int64_t count = 1, std::int32_t which = 0) {
    Deeds::run(player, deed, count, which);
}
