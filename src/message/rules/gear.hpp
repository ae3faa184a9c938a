#pragma once
// What worn equipment gains at certain levels, and which step it can take now.
#include "message/rules/means.hpp"

PropertyMap milestonesOf(const PackItem& piece);  // those that it has reached, added up

bool canStrengthen(const PackItem& piece, const Means& means);
bool canRefine(const PackItem& piece, const Means& means);
bool canBreakThrough(const PackItem& piece, const Means& means);  // spirit gear
