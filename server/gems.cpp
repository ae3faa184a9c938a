// Gems are bought, set into worn gear, fed with others and taken out.
#include "message/rules/gems.hpp"

#include <set>

#include "message/item_row.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/gear.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"

namespace {

using namespace item_property;

constexpr std::int64_t bagRoom = 500;

// Counts pack entries in the loose band, so gems in sockets take up no room here. With 498 loose
// ones, two more pass and three are refused.
bool hasRoomForGems(Player& player, std::int64_t gems) {
    const auto isThere = [](const PackItem& item) { return itemBand(item.index) == ItemBand::gems; };
    return std::ranges::count_if(player.state<Pack>().items, isThere) + gems <= bagRoom;
}

// Null stands both for an index outside the socket band and for a socket that holds nothing, so
// callers need one check before they touch the gem.
PackItem* inSocket(Player& player, std::int32_t index) {
    return itemBand(index) == ItemBand::socketedGems ? player.item(index) : nullptr;
}

// --- into the sockets, and out of them ---

int settingFault(Player& player, const SetGemsAsk& ask) {
    const PackItem* piece = isWorn(ask.equipIndex) ? player.item(ask.equipIndex) : nullptr;
    if (!piece || !hasSockets(*piece)) return status::notUsable;
    // A set drops duplicates, so a set smaller than its list means that an index was named twice:
    // gems 7 and 7 give sizes 1 and 2, hence wrongAmount. Gems and sockets pair up by position, so
    // both lists must also be equally long.
    const std::set<std::int32_t> gems(ask.gemIndexList.begin(), ask.gemIndexList.end()),
        sockets(ask.slotList.begin(), ask.slotList.end());
    if (gems.empty() || gems.size() != ask.gemIndexList.size() || sockets.size() != ask.slotList.size() ||
        gems.size() != sockets.size())
        return status::wrongAmount;
    const WornPlace place = WornPlace::at(ask.equipIndex);
    for (std::size_t at = 0; at < ask.slotList.size(); ++at) {
        const PackItem* gem = player.item(ask.gemIndexList[at]);
        const GemPlace socket = GemPlace::at(ask.slotList[at]);
        if (!gem || itemBand(gem->index) != ItemBand::gems) return status::tooFewItems;
        // Turning the index into a place and back must give the same number, or it names no real
        // socket. The socket must also belong to the piece in equipIndex, by slot and part, and
        // suit the gem.
        if (socket.index() != ask.slotList[at] || socket.slot != place.slot || socket.part != place.part ||
            !fitsSocket(*gem, socket))
            return status::notUsable;
    }
    return 0;
}

// The whole request is checked before the first gem moves, so a refusal leaves all of them where
// they were.
void setGems(Session& s, const SetGemsAsk& ask) {
    Player& player = s.player();
    if (const int fault = settingFault(player, ask)) return s.refuse<SetGemsReply>(fault);
    for (std::size_t at = 0; at < ask.slotList.size(); ++at) move(player, ask.gemIndexList[at], ask.slotList[at]);
    // Once, after the last move: values worked out earlier would miss the gems still to come.
    reckon(player);
    happened(player, Deed::gemSet, std::ssize(ask.slotList));
    s.reply(SetGemsReply());
}

void takeGemOut(Session& s, const TakeGemOutAsk& ask) {
    Player& player = s.player();
    if (!inSocket(player, ask.slotIndex)) return s.refuse<TakeGemOutReply>(status::notUsable);
    // Comes before the move, so that with a full bag the gem stays in its socket.
    if (!hasRoomForGems(player, 1)) return s.refuse<TakeGemOutReply>(gem_status::bagFull);
    move(player, ask.slotIndex, 0);
    reckon(player);
    s.reply(TakeGemOutReply());
}

// --- growth ---

void feedGem(Session& s, const FeedGemAsk& ask) {
    Player& player = s.player();
    const PackItem* gem = inSocket(player, ask.slotIndex);
    // An index that is named twice is eaten once and counts once: 5, 5 and 9 feed two gems, and
    // the deed below also reports two.
    const std::set<std::int32_t> eaten(ask.costGemIndexList.begin(), ask.costGemIndexList.end());
    if (!gem || isTopGem(gem->mId) || eaten.empty()) return s.refuse<FeedGemReply>(status::notUsable);
    std::int64_t experience = 0;
    // Only adds up. Nothing is taken until each gem on the list has passed, so one bad index costs
    // the player nothing.
    for (const std::int32_t index : eaten) {
        const PackItem* food = player.item(index);
        if (!food || !canFeedGem(*food, *gem)) return s.refuse<FeedGemReply>(status::tooFewItems);
        experience += gemWorth(*food);
    }
    for (const std::int32_t index : eaten) player.takeFrom(*player.item(index), 1);
    // Looked up again instead of going through the earlier pointer, because taking items out
    // changes the pack that it points into.
    PackItem& grown = *player.item(ask.slotIndex);
    grown = gemFedWith(grown, experience);
    player.changed(grown);
    reckon(player);
    happened(player, Deed::gemFed, std::ssize(eaten));
    s.reply(FeedGemReply());
}

// --- for diamonds ---

void buyGems(Session& s, const BuyGemsAsk& ask) {
    Player& player = s.player();
    const ItemRow* gem = s.server.items.find(ask.gemItemId);
    // A row without a positive price is not for sale, and the top gems cannot be bought either.
    if (!gem || gem->type != pack_type::BAOSHI || gem->price <= 0 || isTopGem(gem->id))
        return s.refuse<BuyGemsReply>(status::notUsable);
    if (ask.count < 1 || ask.count > BuyGemsAsk::most) return s.refuse<BuyGemsReply>(status::wrongAmount);
    if (!hasRoomForGems(player, ask.count)) return s.refuse<BuyGemsReply>(gem_status::bagFull);
    // Paying is the last thing that can fail, so no refusal above costs diamonds. The product is
    // formed in 64 bits, so a high price times the count does not overflow 32.
    if (!player.pay(money::diamonds, std::int64_t{gem->price} * ask.count))
        return s.refuse<BuyGemsReply>(status::tooFewDiamonds);
    player.give(gem->id, ask.count);
    s.reply(BuyGemsReply());
}

// --- what cards have of them. Sockets under a place where nothing is worn give nothing ---

const Growth gemsOfCards{[](Player& player, const PackItem& card, PropertyMap& values) {
    // Zero for a card outside the team. It then collects no gems, and its master level is worked
    // out from an empty set.
    const auto slot = static_cast<std::int32_t>(card.property(TEAM_SLOT));
    std::set<std::int32_t> worn;
    Gems gems;
    // One pass gathers the worn places and the gems of this slot. Dropping gems has to wait until
    // it ends, since a piece may come later in the pack than the gems under it.
    for (const PackItem& item : player.state<Pack>().items) {
        if (isWorn(item.index)) worn.insert(item.index);
        if (slot > 0 && itemBand(item.index) == ItemBand::socketedGems && GemPlace::at(item.index).slot == slot)
            gems[item.index] = &item;
    }
    std::erase_if(gems, [&](const auto& gem) {
        return !worn.contains(WornPlace{slot, GemPlace::at(gem.first).part}.index());
    });
    PropertyMap gift = worthOfGems(gems);
    values[GEM_MASTER] = gemMasterLevel(gems, slot);
    // The master's bonus joins the gift before addGift, so it is turned into power together with
    // the gems' own attributes.
    if (const MasterRow* master = gemMasterRow(values[GEM_MASTER]))
        for (const auto& [id, value] : master->att) gift[id] += value;
    addGift(values, gift);
}};

// The first fighter is a master of it, the last one has just begun.
const SeasonedPlayers jewels{[](Player& player) {
    for (std::int32_t slot = 1; slot <= 6; ++slot)
        for (std::int32_t part = 1; part <= 4; ++part)
            for (std::int32_t hole = 1; hole <= socketsOfPiece; ++hole) {
                // Slots 1 to 3 fill every socket, because a remainder by 2 or 3 never exceeds 2.
                // Later slots have gaps: in slot 6, part 1 with hole 2 gives 3 and stays empty.
                if (slot > 1 && (part + hole) % slot > 2) continue;
                const GemPlace socket{slot, part, hole};
                const ItemId least = gemForSale(socketAt(socket)->gem_pre);
                // Slot 1 gets 3, or 4 where part plus hole divides by 3; slots 2 and 3 get 2,
                // slots 4 and 5 get 1, slot 6 gets 0. Each step adds 1000 to the item id.
                const std::int32_t level = std::max(0, 3 - slot / 2 + (slot == 1 && (part + hole) % 3 == 0));
                player.give(least + 1000 * level, 1);
                // Relies on the gem just given being the last entry of the pack, so nothing may be
                // added between these two lines.
                move(player, player.state<Pack>().items.back().index, socket.index());
            }
    reckon(player);
}};

const OpensWithLevel later{"baoshixiangqiang", {SetGemsAsk::id, FeedGemAsk::id, TakeGemOutAsk::id, BuyGemsAsk::id}};
const Handlers gems{on<SetGemsAsk>(setGems), on<FeedGemAsk>(feedGem), on<TakeGemOutAsk>(takeGemOut),
                    on<BuyGemsAsk>(buyGems)};

}  // namespace
