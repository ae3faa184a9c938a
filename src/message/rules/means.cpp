/*
 * Counts how much of an item can be spent: stacks of the same id are summed, and things whose
 * index lies in a worn or socketed band are left out.
 */
#include "message/rules/means.hpp"

#include "message/item_bands.hpp"

namespace {

bool isInUse(const PackItem& thing) {
    const ItemBand band = itemBand(thing.index);
    return band == ItemBand::wornEquipment || band == ItemBand::wornRunes || band == ItemBand::socketedGems;
}

}  // namespace

std::int64_t Means::held(ItemId id) const {
    std::int64_t sum = 0;
    for (const PackItem* thing : things)
        if (thing->mId == id && !isInUse(*thing)) sum += thing->amount;
    return sum;
}
