// The workshop melts things down, and makes one better thing of five.
#include "message/workshop.hpp"

#include <set>

#include "message/rules/growth.hpp"
#include "message/rules/workshop.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"

namespace {

// Each slot once, and each with something that fits. None: the request is wrong.
template <class Fits>
std::vector<PackItem> thingsAt(Player& player, const std::vector<std::int32_t>& slots, Fits fits) {
    // A slot named twice, an empty slot or one with an unfit thing leaves fewer things than slots,
    // and then nothing at all is returned. Slots 4, 4 and 7 give at most two things for three
    // slots, so the whole request fails.
    std::vector<PackItem> things;
    for (const std::int32_t slot : std::set<std::int32_t>(slots.begin(), slots.end()))
        if (const PackItem* thing = player.item(slot); thing && fits(*thing)) things.push_back(*thing);
    return things.size() == slots.size() ? things : std::vector<PackItem>();
}

// `things` are copies from before, so the amount is the old one, while the thing itself is looked
// up again by its index.
void use(Player& player, const std::vector<PackItem>& things, std::int64_t most) {
    for (const PackItem& thing : things) player.takeFrom(*player.item(thing.index), std::min(thing.amount, most));
}

template <class Ask, class Reply, craft::Kind kind>
void melt(Session& s, const Ask& ask) {
    Player& player = s.player();
    const std::vector<PackItem> things =
        thingsAt(player, ask.indexs, [](const PackItem& thing) { return canMelt(kind, thing); });
    if (things.empty()) return s.refuse<Reply>(workshop_status::wrongThings);
    // The limit is so high that the whole stack goes. The copies in `things` keep the old amounts,
    // which the next line still needs.
    use(player, things, std::numeric_limits<std::int64_t>::max());
    for (const PackItem& thing : things) player.give(meltedInto(kind, thing));
    // Counts slots, not pieces: a stack of six is one thing taken apart.
    happened(player, Deed::takenApart, std::ssize(things), kind);
    s.reply(Reply{});
}

// The amounts of the results are their weights, not how many are given. With weights 70, 20 and
// 10, a draw of 75 leaves 5 after the first and -15 after the second, so the second is chosen.
ItemId drawn(const Recipe& recipe) {
    std::int64_t sum = 0;
    for (const ItemEntry& result : recipe.items) sum += result.amount;
    auto left = static_cast<std::int64_t>(chance(static_cast<std::size_t>(sum)));
    for (const ItemEntry& result : recipe.items)
        if ((left -= result.amount) < 0) return result.mId;
    return 0;
}

void compose(Session& s, const FuseAsk& ask) {
    Player& player = s.player();
    const std::vector<PackItem> things =
        thingsAt(player, ask.indexs, [](const PackItem& thing) { return isForComposing(thing) && !hasGrown(thing); });
    // The size is checked first, so `front` is not called on an empty list.
    const Recipe* recipe = things.size() == FuseAsk::needed ? recipeFor(things.front()) : nullptr;
    const auto isAlike = [&](const PackItem& thing) { return recipeFor(thing) == recipe; };
    if (!recipe || recipe->items.empty() || !std::ranges::all_of(things, isAlike))
        return s.refuse<FuseReply>(workshop_status::wrongThings);
    // Paid after all the checks but before anything is taken: who lacks the gold keeps his things.
    if (!player.pay(money::gold, recipe->money_jb)) return s.refuse<FuseReply>(status::tooLittleGold);
    use(player, things, 1);
    player.give(drawn(*recipe), 1);
    happened(player, Deed::composed);
    s.reply(FuseReply{player.state<Pack>().items.back().index});
}

const Handlers workshop{
    on<MeltShardsAsk>(melt<MeltShardsAsk, MeltShardsReply, craft::cards>),
    on<MeltGearAsk>(melt<MeltGearAsk, MeltGearReply, craft::gear>),
    on<MeltSpiritGearAsk>(melt<MeltSpiritGearAsk, MeltSpiritGearReply, craft::spiritGear>),
    on<FuseAsk>(compose),
};

// Spare things of every kind wait for the fire.
const SeasonedPlayers fullStore{[](Player& player) {
    for (const ItemId thing : {231002001, 231003002, 231004001, 112013001, 112024001, 112053001, 112064001})
        player.give(thing, 6);
}};

}  // namespace
