#pragma once
// What the guild's screens are wished for with: they open with the server's word.

struct GuildWanted {
    int page{};
};
