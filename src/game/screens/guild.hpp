#pragma once
// What the guild's screens are wished for with: they open with the server's word.

struct GuildWanted {
    int page{};
};
struct GuildsWanted {};     // those that one can join
struct GuildShopWanted {};  // from the shopping street, to which it leads back
struct MeritShopWanted {};  // from the level of the guild's tasks on
