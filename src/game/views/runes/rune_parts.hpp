#pragma once
// What all screens about runes show of one.
#include "game/common/attributes.hpp"
#include "message/rules/runes.hpp"
#include "platform/node.hpp"

class BaseView;

std::vector<AttributeLine> runeLines(const PackItem& rune, std::size_t most);
std::int64_t experienceIn(const PackItems& runes);
// Why the rune takes no more than those: a text, or none. `tooMany` counts only where it matters.
inline constexpr std::string_view tooMany = "DEC_NEW_23";
std::string_view whyNoMore(const PackItem& rune, const PackItems& chosen, bool countMatters = true);
void showRune(Node& place, const PackItem& rune, bool still = false);  // with its level
void showNamedRune(Node& place, const PackItem& rune);                 // and its name below
// Who has none can buy some: the list's `shop` button leads there.
void leadToShop(BaseView& list);
