#pragma once
// What can be melted, and into what; which things can become a better one together. Worn things and those that have
// grown are safe from both.
#include "message/item.hpp"
#include "message/workshop.hpp"

craft::Kind craftOf(const PackItem& thing);  // of a card or of a piece of equipment

bool canMelt(craft::Kind kind, const PackItem& thing);
ItemEntries meltedInto(craft::Kind kind, const PackItem& thing);  // with all there is in its slot

// Five of one kind and quality, for gold.
struct Recipe {
    std::int32_t id{};
    std::int64_t money_jb{};
    ItemEntries items;  // what may come of it, each with its weight
    FIELDS(Recipe, id, money_jb, items);
};
bool isForComposing(const PackItem& thing);  // nobody needs it, and it is not too good for that; it may have grown
const Recipe* recipeFor(const PackItem& thing);
