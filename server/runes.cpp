// Runes are worn, taken off and fed with others.
#include "message/rules/runes.hpp"

#include <set>

#include "message/gear_tables.hpp"
#include "message/item_row.hpp"
#include "message/rules/gear.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"

namespace {

using namespace item_property;

// The pointers lead into the pack itself, so they must be used before items are added, moved or
// removed.
std::vector<const PackItem*> runesAt(Player& player, std::int32_t slot) {
    std::vector<const PackItem*> worn;
    for (const PackItem& item : player.state<Pack>().items)
        if (itemBand(item.index) == ItemBand::wornRunes && RunePlace::at(item.index).slot == slot)
            worn.push_back(&item);
    return worn;
}

// --- wearing ---

int wearingFault(Player& player, const WearRuneAsk& ask) {
    const RunePlace place = RunePlace::at(ask.index);
    const PackItem* rune = player.item(ask.toIndex);
    const auto& items = player.state<Pack>().items;
    const auto standsThere = [&](const PackItem& item) { return item.property(TEAM_SLOT) == place.slot; };
    // Turning the place back into an index rejects numbers that do not name a place exactly.
    // Beyond that, some item must stand in that slot of the team, and the rune must come from
    // among those not worn.
    if (place.index() != ask.index || place.place < 1 || place.place > RunePlace::places || place.slot < 1 ||
        std::ranges::none_of(items, standsThere) || !rune || itemBand(rune->index) != ItemBand::runes)
        return status::notUsable;
    if (!isWearable(rune->mId)) return rune_status::notForWearing;
    // Two runes of one slot may not share an att_type. The rune now at the target place is left
    // out, since it makes way: replacing it with one of its own kind is allowed.
    const auto doesTheSame = [&](const PackItem* worn) {
        return worn->index != ask.index && rowOf(*worn).att_type == rowOf(*rune).att_type;
    };
    return std::ranges::any_of(runesAt(player, place.slot), doesTheSame) ? rune_status::sameKind : 0;
}

// What lies there now.
std::shared_ptr<PackItem> seenAt(Player& player, std::int32_t index) {
    // An empty place is answered with an item that has nothing but its index, so the reply can
    // still name the place.
    const PackItem* item = player.item(index);
    return std::make_shared<PackItem>(item ? *item : PackItem{.index = index});
}

void wear(Session& s, const WearRuneAsk& ask) {
    Player& player = s.player();
    const bool comesOff = ask.opType == WearRuneAsk::takeOff;
    // Looked up just within the band of worn runes, so taking off cannot be used to move other
    // items.
    const PackItem* worn = itemBand(ask.index) == ItemBand::wornRunes ? player.item(ask.index) : nullptr;
    const int fault = comesOff ? (worn ? 0 : +status::notUsable) : wearingFault(player, ask);
    if (fault) return s.refuse<WearRuneReply>(fault);
    std::int32_t other = ask.toIndex;
    if (comesOff) {
        // The move gives the rune a new index that is not known beforehand. Its position in the
        // list is remembered instead, and the index is read from there afterwards.
        const std::size_t place = static_cast<std::size_t>(worn - player.state<Pack>().items.data());
        move(player, ask.index, 0);
        other = player.state<Pack>().items[place].index;
    } else {
        move(player, ask.toIndex, ask.index);
    }
    reckon(player);
    s.reply(WearRuneReply{{{{seenAt(player, ask.index), seenAt(player, other)}}}});
}

// --- growth ---

void feed(Session& s, const FeedRuneAsk& ask) {
    Player& player = s.player();
    // The first entry is the rune to be fed, the others are its food.
    const PackItem* rune = ask.items.empty() ? nullptr : player.item(ask.items.front());
    // A rune without a row for its next level cannot grow and is refused.
    if (!rune || itemBand(rune->index) != ItemBand::wornRunes || !runeLevel(rune->mId, rune->property(RUNE_LEVEL) + 1))
        return s.refuse<FeedRuneReply>(status::notUsable);
    // A set, so that an index named twice is eaten and counted once: 5, 12, 12 feeds rune 5 with
    // item 12. The list is not empty here, as the check above has refused that.
    const std::set<std::int32_t> eaten(ask.items.begin() + 1, ask.items.end());
    if (eaten.empty() || eaten.size() > FeedRuneAsk::most) return s.refuse<FeedRuneReply>(status::wrongAmount);
    std::int64_t experience = 0;
    for (const std::int32_t index : eaten) {
        // Food must be unworn, which also keeps the rune from eating itself. The loop just adds
        // up, so a bad entry is refused before anything is lost.
        const PackItem* food = itemBand(index) == ItemBand::runes ? player.item(index) : nullptr;
        if (!food) return s.refuse<FeedRuneReply>(status::tooFewItems);
        experience += G_ExpofRune(*food);
    }
    // The last check, because a success takes the gold.
    if (!player.pay(money::gold, runePrice(experience))) return s.refuse<FeedRuneReply>(status::tooLittleGold);
    for (const std::int32_t index : eaten) player.takeFrom(*player.item(index), 1);
    // Looked up again, since removing the food may have changed the pack and the earlier pointer
    // can no longer be relied on.
    PackItem& grown = *player.item(ask.items.front());
    grown = runeFedWith(grown, experience);
    reckon(player);
    happened(player, Deed::runeFed, std::ssize(eaten));
    s.reply(FeedRuneReply{static_cast<std::int32_t>(grown.property(RUNE_LEVEL)), grown.property(RUNE_EXP)});
}

// --- what cards have of them ---

const Growth runesOfCards{[](Player& player, const PackItem& card, PropertyMap& values) {
    // Cards outside the team have no slot and get nothing.
    const auto slot = static_cast<std::int32_t>(card.property(TEAM_SLOT));
    if (slot <= 0) return;
    std::map<std::int32_t, std::size_t> members;
    PropertyMap gifts;
    for (const PackItem* rune : runesAt(player, slot)) {
        ++members[rowOf(*rune).suit_id];
        // Reckoned from a bare copy with just the id and the properties, so where the rune lies
        // plays no part.
        for (const auto& [id, value] : G_CalculateRunePro({.mId = rune->mId, .propertys = rune->propertys}).propertys)
            gifts[id] += value;
    }
    // Power is added before the suit gifts join, so it holds what the runes give by themselves.
    // All gifts, suits included, then go through worthToCard.
    values[property_index::POWER] += valueIn(gifts, property_index::POWER);
    for (const auto& [id, value] : suitGifts(gearTables().runeSuits, members)) gifts[id] += value;
    for (const auto& [id, value] : worthToCard(gifts)) values[id] += value;
}};

// The first three wear what they have found on the way.
const SeasonedPlayers writtenInLight{[](Player& player) {
    constexpr ItemId first = 400200001;
    // The first slot is filled completely, the second lacks one rune and the third two.
    for (std::int32_t slot = 1; slot <= 3; ++slot)
        for (std::int32_t place = 1; place <= RunePlace::places - slot + 1; ++place) {
            // Slot 1, place 1 gives 400205001 at level 21; slot 3, place 2 gives 400203002 at
            // level 4.
            player.give(first + (6 - slot) * 1000 + place - 1, 1);
            // The rune just given is taken to be the last in the pack, so nothing may be added in
            // between.
            PackItem& rune = player.state<Pack>().items.back();
            rune.propertys[RUNE_LEVEL] = 30 - 8 * slot - place;
            move(player, rune.index, RunePlace{slot, place}.index());
        }
    reckon(player);
}};

const Handlers runes{on<WearRuneAsk>(wear), on<FeedRuneAsk>(feed)};

}  // namespace
