// Equipment is worn, grows and is taken back. What it makes of the cards that wear it stands here, too.
#include "message/gear.hpp"

#include <set>

#include "message/card_growth.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/growth_tables.hpp"
#include "message/rules/masters.hpp"
#include "message/rules/rebirth.hpp"
#include "message/worn.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"

namespace {

using namespace item_property;

// Gives null unless the index is a worn place that holds a piece of the wanted kind. Callers rely
// on this to keep spirit gear away from the hammer and ordinary gear away from polish.
PackItem* worn(Player& player, std::int32_t index, bool spirit) {
    PackItem* piece = isWorn(index) ? player.item(index) : nullptr;
    return piece && isSpiritGear(*piece) == spirit ? piece : nullptr;
}

// It shows what it has become, and so do the cards.
void changed(Player& player, PackItem& piece) {
    // Has to come after the piece's levels are set, because worth and power are reckoned anew from
    // them and written into the piece before the cards are reckoned.
    for (const auto& [id, value] : worthOf(piece)) piece.propertys[id] = value;
    piece.propertys[property_index::POWER] = powerOf(piece);
    player.changed(piece);
    reckon(player);
}

// --- wearing ---

int wearFault(Player& player, const WearAsk& ask) {
    // The names run against the movement: index is the place to be filled, toIndex is where the
    // piece lies now.
    const WornPlace place = WornPlace::at(ask.index);
    const PackItem* piece = player.item(ask.toIndex);
    const auto& items = player.state<Pack>().items;
    const auto standsThere = [&](const PackItem& item) { return item.property(TEAM_SLOT) == place.slot; };
    // A card must stand in the slot that is to wear the piece. Slots below 1 are refused first,
    // because items outside the team have TEAM_SLOT 0 and would match slot 0.
    if (!isWorn(ask.index) || place.slot < 1 || std::ranges::none_of(items, standsThere)) return status::notUsable;
    if (!piece || rowOf(*piece).type != pack_type::EQUIPMENT || rowOf(*piece).part != place.part)
        return status::notUsable;
    return player.level() < opensAt(place.part) ? status::notYet : 0;
}

void wear(Session& s, const WearAsk& ask) {
    Player& player = s.player();
    if (const int fault = wearFault(player, ask)) return s.refuse<WearReply>(fault);
    move(player, ask.toIndex, ask.index);
    // Only after the move, since whatCardsWear finds the pieces by their index.
    reckon(player);
    happened(player, Deed::gearWorn);
}

// --- strengthening ---

// Now and then the hammer falls well.
std::int64_t levelsOfOneBlow() {
    // The weights belong to 0, 1, 2 and 3 levels: 80 percent give one, 15 two, 5 three, 1.25 on
    // average. The leading 0 makes the index the number of levels and rules out a blow without
    // effect. Drawing may change the distribution, so each thread has its own.
    static thread_local std::discrete_distribution<std::int64_t> levels{0, 80, 15, 5};
    return levels(dice());
}

void strengthen(Session& s, const StrengthenAsk& ask) {
    Player& player = s.player();
    PackItem* piece = worn(player, ask.index, false);
    if (!piece || !isWorthStrengthening(*piece)) return s.refuse<StrengthenReply>(status::notUsable);
    const std::int64_t cap = strengthenCap(*piece, player.level());
    // Only level is a reference. It reaches into the piece, so strengthenPrice() sees the new
    // level before the next blow.
    std::int64_t &level = piece->propertys[STRENGTHEN], spent = 0;
    if (level >= cap) return s.refuse<StrengthenReply>(status::notUsable);

    StrengthenReply reply{.index = ask.index};
    // Without the flag for all, the first entry in ups ends the loop.
    while (level < cap && (ask.flag == StrengthenAsk::all || reply.ups.empty())) {
        const std::int64_t price = strengthenPrice(*piece);
        // Gold is paid once, after the loop, so what earlier blows cost must be counted here.
        if (spent + price > player.money(money::gold)) break;
        spent += price;
        // The last blow may be cut: three levels with one left to the cap give one.
        const std::int64_t gained = std::min(levelsOfOneBlow(), cap - level);
        level += gained;
        reply.ups[static_cast<std::int32_t>(reply.ups.size()) + 1] = static_cast<std::int32_t>(gained);
    }
    // The level was below the cap, so no blow at all means that the first one was too dear.
    if (reply.ups.empty()) return s.refuse<StrengthenReply>(status::tooLittleGold);
    player.pay(money::gold, spent);
    piece->propertys[STRENGTHEN_GOLD] += spent;
    reply.lvl = static_cast<std::int32_t>(level);
    changed(player, *piece);
    // Counts blows, not levels.
    happened(player, Deed::gearStrengthened, std::ssize(reply.ups));
    s.reply(reply);
}

// --- refining ---

// Another piece makes one level.
int refineWithSpare(Player& player, std::int32_t place, const RefineAsk& ask) {
    // refine() has already made sure that there is a piece at this place.
    PackItem* piece = player.item(place);
    const PackItem* spare = ask.costIndexs.size() == 1 ? player.item(ask.costIndexs.front()) : nullptr;
    if (isRefined(*piece) || !spare || !canFeed(*spare, *piece)) return status::notUsable;
    const RefineRow* row = refinement(*piece);
    // Payment is the last test, so a refusal leaves piece, spare and gold as they were. Without a
    // row the price is 0.
    if (!player.pay(money::gold, row ? row->money_jb : 0)) return status::tooLittleGold;
    ++piece->propertys[REFINE];
    // The piece is not touched once the spare has gone; refine() looks it up again.
    player.takeFrom(*player.item(ask.costIndexs.front()), 1);
    return 0;
}

// Not more than it takes.
void feed(Player& player, std::int32_t place, const Polish& polish, std::int64_t amount) {
    PackItem& piece = *player.item(place);
    std::int64_t used = 0;
    // One polish at a time, until the piece is full: of 50 offered, if 12 suffice, 12 are taken
    // and 38 stay. A piece already full uses none.
    for (; used < amount && !isRefined(piece); ++used) piece.propertys = refinedWith(piece, polish.exp).propertys;
    player.take(polish.mId, used);
}

int refineWithPolish(Player& player, std::int32_t place, const RefineAsk& ask) {
    const std::vector<Polish> known = polishes();
    std::vector<Polish> fed;
    // First each index is looked up, and one that holds no polish refuses the whole request.
    // Feeding begins after the last check, so nothing is used up by a request that fails.
    for (const std::int32_t index : ask.costIndexs) {
        const PackItem* thing = player.item(index);
        const auto polish = std::ranges::find(known, thing ? thing->mId : 0, &Polish::mId);
        if (polish == known.end()) return status::tooFewItems;
        fed.push_back(*polish);
    }
    const bool all = ask.type == RefineAsk::polishes;
    // Unless all is asked for, there must be exactly one polish and an amount of at least 1.
    if (fed.empty() || (!all && (fed.size() > 1 || ask.amount < 1))) return status::wrongAmount;
    if (!all && player.held(fed.front().mId) < ask.amount) return status::tooFewItems;
    if (isRefined(*player.item(place))) return status::notUsable;
    // What is held is read just before each feeding. If two indexes name the same polish, the
    // second finds only what the first has left.
    for (const Polish& polish : fed) feed(player, place, polish, all ? player.held(polish.mId) : ask.amount);
    return 0;
}

void refine(Session& s, const RefineAsk& ask) {
    Player& player = s.player();
    // The kind of request decides which gear it may touch, and worn() refuses a piece of the other
    // kind.
    const bool spirit = ask.type != RefineAsk::spare;
    const PackItem* piece = worn(player, ask.sourceIndex, spirit);
    if (!piece || !isWorthRefining(*piece)) return s.refuse<RefineReply>(status::notUsable);
    if (!hasOpened(player, spirit ? "hunling_level" : "zbjingli")) return s.refuse<RefineReply>(status::notYet);
    const int fault = (spirit ? refineWithPolish : refineWithSpare)(player, ask.sourceIndex, ask);
    if (fault) return s.refuse<RefineReply>(fault);
    // Looked up anew, because spares or polish have been taken from the pack since the first time.
    changed(player, *player.item(ask.sourceIndex));
    happened(player, Deed::gearRefined);
    s.reply(RefineReply{ask.sourceIndex});
}

// --- breaking through ---

int breakThroughFault(Player& player, const PackItem* piece, const std::set<std::int32_t>& spares) {
    // Only tests and takes nothing, so breakThrough() can pay afterwards without a way back. The
    // piece may be null, as worn() gives it.
    if (!piece || !isWorthRefining(*piece) || isBrokenThrough(*piece)) return status::notUsable;
    if (!hasOpened(player, "hunling_tupu")) return status::notYet;
    const BreakthroughRow* row = breakthrough(*piece);
    if (!row) return status::notUsable;
    const auto fits = [&](std::int32_t index) {
        const PackItem* spare = player.item(index);
        return spare && canFeed(*spare, *piece);
    };
    const auto isHeld = [&](const ItemEntry& stone) { return player.held(stone.mId) >= stone.amount; };
    // cost_spirit_id is used as a number: so many spares must be named, no more and no fewer.
    if (std::ssize(spares) != row->cost_spirit_id || !std::ranges::all_of(spares, fits) ||
        !std::ranges::all_of(row->cost_stone, isHeld))
        return status::tooFewItems;
    return player.money(money::gold) < row->money_jb ? status::tooLittleGold : 0;
}

void breakThrough(Session& s, const BreakThroughAsk& ask) {
    Player& player = s.player();
    // The set counts a spare named twice once: 7, 7, 0 becomes just 7, as 0 stands for an empty
    // choice. One piece cannot pay for two.
    std::set<std::int32_t> spares(ask.costIndex.begin(), ask.costIndex.end());
    spares.erase(0);
    if (const int fault = breakThroughFault(player, worn(player, ask.index, true), spares))
        return s.refuse<BreakThroughReply>(fault);
    // Both pointers are good here, since breakThroughFault() has refused a missing piece or row.
    const BreakthroughRow& row = *breakthrough(*player.item(ask.index));
    player.pay(money::gold, row.money_jb);
    for (const ItemEntry& stone : row.cost_stone) player.take(stone.mId, stone.amount);
    for (const std::int32_t spare : spares) player.takeFrom(*player.item(spare), 1);
    // Fetched again after the stones and spares have left the pack.
    PackItem& piece = *player.item(ask.index);
    // Spirit gear keeps its breakthroughs in STRENGTHEN. The hammer does not mix with them, since
    // strengthen() accepts ordinary gear only.
    const std::int64_t level = ++piece.propertys[STRENGTHEN];
    changed(player, piece);
    happened(player, Deed::spiritBrokenThrough);
    s.reply(BreakThroughReply{ask.index, static_cast<std::int32_t>(level)});
}

// --- taking back ---

void takeBack(Session& s, const GearRebirthAsk& ask) {
    Player& player = s.player();
    PackItem* piece = player.item(ask.index);
    const bool all = ask.opType == GearRebirthAsk::all;
    const bool isGear = piece && rowOf(*piece).type == pack_type::EQUIPMENT;
    // Empty if the item is no equipment or there is nothing to take back. The result is a copy, so
    // the piece keeps its state until the price is paid.
    const std::optional<PackItem> after = !isGear ? std::nullopt : all ? allBack(*piece) : stepBack(*piece);
    if (!after) return s.refuse<GearRebirthReply>(status::notUsable);
    // The refund is the difference between both states and must be reckoned before the piece is
    // overwritten. Room comes before payment, so a full bag costs no diamonds.
    const ItemEntries refund = refundOf(*piece, *after);
    if (!hasRoom(player, refund)) return s.refuse<GearRebirthReply>(status::bagFull);
    if (!player.pay(money::diamonds, all ? rebirthPrice(*piece) : 1))
        return s.refuse<GearRebirthReply>(card_status::tooFewDiamonds);
    *piece = *after;
    // Done before the refund enters the pack, while the pointer still surely fits.
    changed(player, *piece);
    player.give(refund);
    GearRebirthReply reply{.index = ask.index};
    for (const ItemEntry& entry : refund)
        if (entry.mId == item_id::GOLD) reply.moneyJb = entry.amount;
    happened(player, Deed::takenBack);
    s.reply(reply);
}

// --- what cards have of it ---

void add(PropertyMap& values, const PropertyMap& gift) {
    for (const auto& [id, value] : gift) values[id] += value;
}

void addMasters(const std::map<std::int32_t, const PackItem*>& worn, PropertyMap& values) {
    for (const MasterTrack& track : masterTracks) {
        const std::int64_t level = masterLevel(track, lowestOf(track, worn));
        // The level is set even when it is 0, and set rather than added; only a level above 0
        // brings a gift.
        values[track.ofCard] = level;
        if (const MasterRow* row = level > 0 ? masterRow(track, level) : nullptr) add(values, row->att);
    }
}

void addSuits(const std::map<std::int32_t, const PackItem*>& worn, PropertyMap& values) {
    std::map<std::int32_t, std::size_t> members;
    // Two pieces of suit 5 and one of suit 8 give {5: 2, 8: 1}, from which the gifts follow.
    for (const auto& [part, piece] : worn) ++members[rowOf(*piece).suit_id];
    add(values, suitGifts(gearTables().suits, members));
}

void addTalents(const PackItem& card, const std::map<std::int32_t, const PackItem*>& worn, PropertyMap& values) {
    const auto isWorn = [&](ItemId id) {
        return std::ranges::any_of(worn, [id](const auto& piece) { return piece.second->mId == id; });
    };
    // A talent counts only if the card wears each item it needs, and it adds power alone.
    for (const std::int32_t id : rowOf(card).lt_suit)
        if (const auto* talent = growthTables().spiritTalents.find(id);
            talent && std::ranges::all_of(talent->need_ids, isWorn))
            values[property_index::POWER] += talent->power;
}

const Growth whatCardsWear{[](Player& player, const PackItem& card, PropertyMap& values) {
    // A card outside the team has slot 0 and wears nothing, so the map stays empty. It holds one
    // piece for each part, as pointers into the pack, good only while the pack is left alone.
    const std::int64_t slot = card.property(TEAM_SLOT);
    std::map<std::int32_t, const PackItem*> worn;
    for (const PackItem& item : player.state<Pack>().items)
        if (slot > 0 && isWorn(item.index) && WornPlace::at(item.index).slot == slot)
            worn[WornPlace::at(item.index).part] = &item;
    for (const auto& [part, piece] : worn) {
        add(values, worthOf(*piece));
        // A piece with a power of 1500 whose row says 1200 adds 300.
        values[property_index::POWER] += powerOf(*piece) - rowOf(*piece).power;  // what it has gained
    }
    addMasters(worn, values);
    addSuits(worn, values);
    addTalents(card, worn, values);
}};

// --- what players come with ---

constexpr ItemId pieceOf(std::int32_t part, std::int32_t quality, std::int32_t number) {
    // Part 2, quality 3, number 1 make 112023001. Quality must stay below 10 and number below
    // 1000, or they run into the next digits.
    return 112'000'000 + part * 10'000 + quality * 1'000 + number;
}

const NewPlayers firstGear{[](Player& player) {
    for (const std::int32_t part : {1, 2}) player.give(pieceOf(part, 3, 1), 1);
}};

// The first fighter has the oldest things, the last one the newest.
const SeasonedPlayers fullGear{[](Player& player) {
    for (std::int32_t slot = 1; slot <= 6; ++slot)
        for (std::int32_t part = 1; part <= 6; ++part) {
            const bool spirit = part >= firstSpiritPart;
            // Ordinary gear has number 1 for slots 1 to 3 and 2 for slots 4 to 6; spirit gear
            // takes the slot itself.
            player.give(pieceOf(part, 7, spirit ? slot : (slot + 2) / 3), 1);
            // Relies on give() putting the new piece at the end of the pack.
            PackItem& piece = player.state<Pack>().items.back();
            // Falls from slot to slot: part 1 has 169 in slot 1 and 69 in slot 6, spirit gear 15
            // and 5. Refinement below goes from 11 to 1.
            piece.propertys[STRENGTHEN] = spirit ? 17 - 2 * slot : 190 - 20 * slot - part;
            piece.propertys[REFINE] = 13 - 2 * slot;
            changed(player, piece);
            move(player, piece.index, WornPlace{slot, part}.index());
        }
    // Needed once more, because each changed() above ran before its piece was put on.
    reckon(player);
}};

const Handlers gear{
    on<WearAsk>(wear),
    on<StrengthenAsk>(strengthen),
    on<RefineAsk>(refine),
    on<BreakThroughAsk>(breakThrough),
    on<GearRebirthAsk>(takeBack),
};

}  // namespace
