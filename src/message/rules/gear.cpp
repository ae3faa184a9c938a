#include "message/rules/gear.hpp"

// Nothing that is worn can grow yet.
PropertyMap milestonesOf(const PackItem&) { return {}; }

bool canStrengthen(const PackItem&, const Means&) { return false; }
bool canRefine(const PackItem&, const Means&) { return false; }
bool canBreakThrough(const PackItem&, const Means&) { return false; }
