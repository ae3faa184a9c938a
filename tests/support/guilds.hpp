#pragma once
#include "server/guild.hpp"

// A guild of the player's own. He has been in its hall already, and nobody else has come.
inline Guild& foundedBy(Player& leader, const std::string& name = "新的灯") {
    foundGuild(leader, name, 2);
    Guild& guild = *guildOf(leader);
    guild.wasVisited = true;
    guild.livedTo = GameServer::now();
    return guild;
}
