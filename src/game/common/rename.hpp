#pragma once
// What CAHNGENAME takes beside a renaming card.
#include <functional>
#include <string>

// A guild whose leader renames it without a card. Whoever gets the guild's reply closes the dialog.
struct GuildRenaming {
    std::string oldName;
    std::function<void(const std::string& name)> send;
};
