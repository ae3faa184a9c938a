#pragma once
// Gems as their screens show them: a <GemCell> for a socket or for what a gem is fed with.
#include <string>
#include <vector>

#include "game/common/attributes.hpp"
#include "message/item.hpp"
#include "platform/node.hpp"

std::vector<AttributeLine> gemLines(const PackItem& gem);  // what it gives, and the experience that is in it

struct GemCell {
    const PackItem* gem{};  // none: the place is empty
    ItemId fits{};          // and waits for one of this kind
    bool invites{};         // which the player has
    std::string caption;
};
void showGemCell(Node& cell, const GemCell& shown);
