#pragma once
// What the screens about single cards are opened with. PROMOTE_LV takes a `GrowingItem`.
#include "game/screens/shared.hpp"

struct CardsToRead {  // PETDETAIL, PETSKILL: leafs through them, from one of them on
    PackItems cards;
    int place{1};
    bool helping{};  // in a helper's slot: it can be exchanged there, and does not grow
};

struct SpiritTalents {  // PETSPECIALVIEW: those that wake in a card by its spirit gear
    PackItem card;
    ItemId wanted{};  // it has none for that part yet: where this piece is got. 0: it has just woken
};
