// The bag and the other stores of items.
#include "message/card.hpp"
#include "server/server.hpp"

namespace {

PackItems itemsBetween(Player& player, std::int32_t first, std::int32_t end) {
    PackItems found;
    for (const PackItem& item : player.state<Pack>().items)
        if (item.index >= first && item.index < end) found.push_back(std::make_shared<PackItem>(item));
    return found;
}

const Handlers pack{
    on<PackAsk>([](Session& s, const PackAsk&) {
        Player& player = s.player();
        s.reply(PackReply{.packInfo = itemsBetween(player, 0, 400000),
                          .equipInfo = itemsBetween(player, 400000, 500000),
                          .fwUsedInfo = itemsBetween(player, 600000, 700000),
                          .fwPackInfo = itemsBetween(player, 500000, 600000),
                          .gemUsedInfo = itemsBetween(player, 1000000, 2000000),
                          .gemInfo = itemsBetween(player, 900000, 1000000)});
    }),
    on<MaterialAsk>(
        [](Session& s, const MaterialAsk&) { s.reply(MaterialReply{itemsBetween(s.player(), 700000, 800000)}); }),
    on<CardBondsAsk>([](Session& s, const CardBondsAsk&) {
        CardBondsReply reply;
        for (const PackItem& item : s.player().state<Pack>().items) reply.tjList.push_back(item.mId);
        s.reply(reply);
    }),
};

}  // namespace
