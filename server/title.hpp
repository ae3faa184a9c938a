#pragma once
// Titles and heads of the players.
#include "message/title.hpp"
#include "server/player.hpp"

// Whatever they win it with. `change` says how they are told. False: he has it already, and now for longer.
bool winTitle(Player& player, std::int32_t title, TitlePush::Change change = TitlePush::won);
// Won while he did other things, as competitions are: it comes with its letters, and he reads of it now or at his next
// login.
void awardTitle(Player& player, std::int32_t title);
bool ownsHead(Player& player, std::int32_t id);                   // he can be seen with it
std::vector<Title> titlesAt(Player& player, std::int32_t place);  // that the card there wears
