#pragma once
// What the bag holds, as entries and their marks want to know it.
#include "message/item.hpp"
#include "message/workshop.hpp"

bool G_CheckData();  // the cards are there; else it asks for them
bool G_IsCompose();  // five cards or five pieces of equipment could become a better one

struct MeltingGate {
    std::int64_t level{}, vip{};  // of the player: either will do
};
MeltingGate meltingGate(craft::Kind kind);
bool isMeltingOpen(craft::Kind kind);
bool G_IsFenjie(craft::Kind kind);  // it is, and nobody uses some card, or some piece of gear

// Something in the bag has grown, which could be taken back.
bool G_TuihuaCard();
bool G_TuihuaEquip();

// The parts are there, or what they are made of. Each counts for itself, without what the others would use up.
bool G_isCanCompos(ItemId material, std::int64_t count);
