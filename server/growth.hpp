#pragma once
// What the cards of a player are worth, with all that makes them stronger.
#include "server/server.hpp"

// What a feature adds to a card beside its own growth, for example by what it wears:
//     const Growth gear{[](Player& player, const PackItem& card, PropertyMap& values) { ... }};
// Percentages, 202 and the like, count for all of them.
struct Growth : Hook<Growth, Player&, const PackItem&, PropertyMap&> {
    using Hook::Hook;
};

// Attributes that come without a power of their own, with the one that they are worth: the levels of cards have both.
void addGift(PropertyMap& values, const PropertyMap& gift);

// What a card is worth to its player, with all of that.
PropertyMap valuesOf(Player& player, const PackItem& card);

// After anything that may have changed it: writes the values on the cards and the power on the role. Pushes what is
// new.
void reckon(Player& player);
void reckon(Player& player, const PackItem& grown);  // this one is pushed in any case

// All that the card can do, up to that level and without a price: for those who come with grown cards.
void train(Player& player, const PackItem& card, std::int32_t level);
