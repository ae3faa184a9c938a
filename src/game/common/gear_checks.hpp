#pragma once
// What the cards of the line-up wear, as their talents ask for it.
#include <memory>
#include <optional>

#include "message/item.hpp"

std::shared_ptr<PackItem> G_isBatton(ItemId card);  // as it stands in the line-up; none: it doesn't

// How far the piece is refined; none: the card does not wear it.
std::optional<std::int64_t> G_isWear(ItemId card, ItemId piece);
bool G_isWearEnought(ItemId card, const std::vector<ItemId>& pieces);  // all of them

bool G_is_JiHuo(const PackItem& card);   // what it wears wakes one of its talents
bool G_CanInvoke(ItemId piece);          // somebody on the battle grid has use for it
bool G_hl_isCanHc(ItemId piece);         // all the fragments are there that it is made of
int G_isCanJL_lt(const PackItem& card);  // so many pieces of its spirit gear can be refined now
