// Things change their slots: they are put on, exchanged and taken off.
#include "message/pack.hpp"
#include "server/bag.hpp"

namespace {

ItemBand storeOf(ItemBand place) {
    switch (place) {
        case ItemBand::wornEquipment: return ItemBand::bag;
        case ItemBand::wornRunes: return ItemBand::runes;
        case ItemBand::socketedGems: return ItemBand::gems;
        default: return place;
    }
}

std::int32_t freeSlot(Player& player, ItemBand band) {
    std::int32_t index = static_cast<std::int32_t>(band) + 1;
    while (player.item(index)) ++index;
    return index;
}

// Gems are told as gone, all else as a slot that holds nothing any more.
void tellGone(Player& player, PackItem item) {
    const ItemBand band = itemBand(item.index);
    const bool isGem = band == ItemBand::gems || band == ItemBand::socketedGems;
    if (!isGem) item.amount = 0;
    player.push(PackPush{{isGem ? PackChange::remove : PackChange::add, {std::make_shared<PackItem>(item)}}});
}

}  // namespace

void move(Player& player, std::int32_t from, std::int32_t to) {
    PackItem* moved = player.item(from);
    if (!moved || from == to) return;
    if (to == 0) to = freeSlot(player, storeOf(itemBand(from)));
    PackItem* other = player.item(to);
    tellGone(player, *moved);
    if (other) tellGone(player, *other);
    moved->index = to;
    if (other) other->index = from;
    player.changed(*moved);
    if (other) player.changed(*other);
}
