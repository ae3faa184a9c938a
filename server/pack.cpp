// The bag and the other stores of items.
#include "message/card.hpp"
#include "server/server.hpp"

namespace {

PackItems itemsIn(Player& player, ItemBand band) {
    PackItems found;
    for (const PackItem& item : player.state<Pack>().items)
        if (itemBand(item.index) == band) found.push_back(std::make_shared<PackItem>(item));
    return found;
}

const Handlers pack{
    on<PackAsk>([](Session& s, const PackAsk&) {
        Player& player = s.player();
        s.reply(PackReply{.packInfo = itemsIn(player, ItemBand::bag),
                          .equipInfo = itemsIn(player, ItemBand::wornEquipment),
                          .fwUsedInfo = itemsIn(player, ItemBand::wornRunes),
                          .fwPackInfo = itemsIn(player, ItemBand::runes),
                          .gemUsedInfo = itemsIn(player, ItemBand::socketedGems),
                          .gemInfo = itemsIn(player, ItemBand::gems)});
    }),
    on<MaterialAsk>(
        [](Session& s, const MaterialAsk&) { s.reply(MaterialReply{itemsIn(s.player(), ItemBand::materials)}); }),
    on<CardBondsAsk>([](Session& s, const CardBondsAsk&) {
        CardBondsReply reply;
        for (const PackItem& item : s.player().state<Pack>().items) reply.tjList.push_back(item.mId);
        s.reply(reply);
    }),
};

}  // namespace
