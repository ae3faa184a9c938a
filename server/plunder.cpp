// Fragments of spirit gear.
#include "message/plunder.hpp"

#include "message/item_bands.hpp"
#include "server/server.hpp"

namespace {

const Handlers plunder{on<PlunderAsk>([](Session& s, const PlunderAsk&) {
    PlunderReply reply;
    for (const PackItem& item : s.player().state<Pack>().items)
        if (itemBand(item.index) == ItemBand::fragments) reply.itemPack.push_back(std::make_shared<PackItem>(item));
    s.reply(reply);
})};

}  // namespace
