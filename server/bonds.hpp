#pragma once
// What a player's cards feel for others, by the card's item: also for those that have gone and may come again.
#include "message/cards.hpp"
#include "server/player.hpp"

CardBonds& bondsOf(Player& player, ItemId card);
