// The bag and the other stores of items.
#include <span>

#include "message/cards.hpp"
#include "message/duel_ladder.hpp"
#include "message/pack.hpp"
#include "platform/console.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/papers.hpp"

namespace {

constexpr std::ptrdiff_t bagRoom = 2000;  // slots

// Copies of the items in one band, for sending; changes to them don't reach the player's own.
PackItems itemsIn(Player& player, ItemBand band) {
    PackItems found;
    for (PackItem& item : player.state<Pack>().items)
        if (itemBand(item.index) == band) {
            // Called for what it does to the item, as its result isn't used; so it has to come
            // before the copy.
            player.secondsToWait(item);
            found.push_back(std::make_shared<PackItem>(item));
        }
    return found;
}

// --- use ---

struct Gain {
    ItemEntries items;
    // 0 means that no counter gains anything.
    std::int32_t property{};  // a counter of the role, and what it gains
    std::int64_t points{};
};

// Each use of one of these adds its `exp`. Bosses and rebels keep their own counters.
struct Restoring {
    std::span<const ItemId> things;
    std::int32_t property;
};
// The first row that lists an item counts. A row with 0 lets the item be used up without a counter
// being raised here.
const Restoring restoring[] = {{PRO_USE_TL, property_index::TILI},
                               {PRO_USE_ATHELETICS, property_index::ATHLETICS_COUT},
                               {PRO_USE_TM, property_index::ADVENT_COUNT},
                               {PRO_USE_BOSS, 0},
                               {PRO_USE_XF, 0},
                               {duel_ladder::invitations, property_index::READND_CROSS_COUNT}};

// Nothing for a choice that the box does not offer.
std::optional<Gain> openBox(const ItemArgs& box, const UseItemAsk& ask) {
    const ItemEntries& all = box.s_arg1;
    Gain gain;
    // Puts the same item into one entry, so a box opened a hundred times gives no more entries
    // than it has kinds of items.
    const auto add = [&](const ItemEntry& entry, std::int64_t times) {
        const auto same = std::ranges::find(gain.items, entry.mId, &ItemEntry::mId);
        if (same == gain.items.end()) gain.items.push_back({entry.mId, entry.amount * times});
        else same->amount += entry.amount * times;
    };
    // Choices are counted from 1. A choice of 0 wraps round to the largest number and so fails the
    // comparison with the size below, as does one past the end.
    const auto chosen = static_cast<std::size_t>(ask.argType) - 1;
    if (box.arg_type == ItemArgs::bundle)
        for (const ItemEntry& entry : all) add(entry, ask.amount);
    else if (box.arg_type == ItemArgs::surprise)
        for (int i = 0; i < ask.amount; ++i) add(all[chance(all.size())], 1);
    else if (chosen < all.size()) add(all[chosen], ask.amount);
    return gain.items.empty() ? std::nullopt : std::optional(gain);
}

// What using the item gives, without changing anything yet. The first case that fits wins: a box,
// an item with `sp_type`, a token, then one that restores a counter. Nothing comes back for an
// item that fits none of them, and `useItem` refuses it.
std::optional<Gain> gainOf(const ItemRow& rule, const UseItemAsk& ask) {
    if (!rule.args.s_arg1.empty()) return openBox(rule.args, ask);
    if (rule.sp_type > 0) {
        // An `arg2` of 0 counts as 1, which also keeps the remainder below from dividing by zero.
        const std::int32_t needed = std::max(1, rule.args.arg2);
        // Only whole lots can be used: if 10 are needed for one, 30 give 3 and 35 are refused.
        return ask.amount % needed ? std::nullopt : std::optional(Gain{{{rule.args.arg1, ask.amount / needed}}});
    }
    if (isToken(rule.id)) return Gain{{{item_id::DIAMONDS, std::int64_t{rule.args.arg1} * ask.amount}}};
    for (const Restoring& one : restoring)
        if (std::ranges::count(one.things, rule.id)) return Gain{{}, one.property, std::int64_t{rule.exp} * ask.amount};
    return {};
}

// The item and its row are checked for null first, since everything after reads them.
int useFault(Player& player, PackItem* item, const ItemRow* rule, const UseItemAsk& ask) {
    // The client sends both index and id. They have to agree, because the row and the count of
    // uses go by the id while the item is taken by the index.
    if (!item || !rule || item->mId != ask.mId) return status::notUsable;
    if (ask.amount < 1 || ask.amount > item->amount) return status::wrongAmount;
    // A limit of 0 is none. With a limit of 5 and 3 uses so far, 2 more pass and 3 don't.
    if (rule->is_limit && player.uses(ask.mId) + ask.amount > rule->is_limit) return status::wrongAmount;
    return rule->use_time > GameServer::now() || player.secondsToWait(*item) > 0 ? status::notYet : 0;
}

// The map lives inside the function so that it exists when the first `ItemUse` of another file
// registers itself; the order in which files set up their globals isn't fixed.
std::map<ItemId, int (*)(Player&)>& papers() {
    static std::map<ItemId, int (*)(Player&)> all;
    return all;
}

void useItem(Session& s, const UseItemAsk& ask) {
    Player& player = s.player();
    PackItem* item = player.item(ask.index);
    const ItemRow* rule = s.server.items.find(ask.mId);
    if (const int fault = useFault(player, item, rule, ask)) return s.refuse<UseItemReply>(fault);
    // Papers go their own way, one at a time, and never reach `gainOf`.
    if (const auto paper = papers().find(ask.mId); paper != papers().end()) {
        if (ask.amount != 1) return s.refuse<UseItemReply>(status::wrongAmount);
        // Taken before the paper does its work, so it is gone even if the outcome is a status
        // other than 0.
        player.takeFrom(*item, 1);
        if (const int outcome = paper->second(player)) return s.refuse<UseItemReply>(outcome);
        return happened(player, Deed::itemUsed, 1, ask.mId);
    }
    const std::optional<Gain> gain = gainOf(*rule, ask);
    if (!gain) return s.refuse<UseItemReply>(status::notUsable);
    // The last check. Chance has already decided here, so the room is reckoned for what he really
    // gets.
    if (!hasRoom(player, gain->items)) return s.refuse<UseItemReply>(status::bagFull);

    // The new total goes both into the player's count and onto the item, and this is done before
    // `takeFrom`, which may use up the last of it.
    if (rule->is_limit) item->propertys[item_property::USED] = player.uses(ask.mId) += ask.amount;
    player.takeFrom(*item, ask.amount);
    player.give(gain->items);
    if (gain->property) player.setProperty(gain->property, player.property(gain->property) + gain->points);
    if (rule->args.arg_type) player.push(ChestPush{gain->items});  // the client shows what was in the box
    happened(player, Deed::itemUsed, ask.amount, ask.mId);
}

// --- from fragments ---

void compose(Session& s, const ComposeAsk& ask) {
    const ItemRow* whole = s.server.items.find(ask.tarMid);
    // The whole item names its fragment in `dj_id`, and the fragment's row says how many are
    // needed.
    const ItemRow* fragment = whole ? s.server.items.find(whole->dj_id) : nullptr;
    // A count of 0 or less means it can't be composed; without this check it would cost nothing.
    if (!fragment || fragment->hc_cost_count <= 0) return s.refuse<ComposeReply>(status::notUsable);
    if (!hasRoom(s.player(), {{ask.tarMid, 1}})) return s.refuse<ComposeReply>(status::bagFull);
    // Taking comes after the look at the room, so a full bag costs no fragments.
    if (!s.player().take(fragment->id, fragment->hc_cost_count)) return s.refuse<ComposeReply>(status::tooFewItems);
    s.player().give(ask.tarMid, 1);
    happened(s.player(), Deed::composed);
    s.reply(ComposeReply{ask.tarMid});
}

// --- what players come with ---

const NewPlayers firstThings{[](Player& player) {
    for (const ItemId prop : {PRO_USE_TL.front(), +item_id::TAVERN_TICKET}) player.give(prop, 5);
}};

// Much of everything, as it gathers in the years.
const SeasonedPlayers fullBag{[](Player& player) {
    // The amounts depend on the id alone, so every such player gets the same. For equipment and
    // sprites the comparison gives 1 or 0, one in five or one in three ids; a `PRO` item with id
    // 1234 gives 1 + 13 = 14.
    const auto kept = [](const ItemRow& item) -> std::int64_t {
        switch (item.type) {
            case pack_type::EQUIPMENT: return item.id % 5 == 0;
            case pack_type::SPRITE: return item.id % 3 == 0;
            case pack_type::PRO: return 1 + item.id % 37;
            default: return item.overlap > 1 ? 5 + item.id % 90 : 1 + item.id % 3;
        }
    };
    for (const ItemRow& item : Table<ItemRow>())
        if (item.type && !moneyOfItem(item.id))
            if (const std::int64_t amount = kept(item)) player.give(item.id, amount);
}};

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
    on<UseItemAsk>(useItem),
    on<ComposeAsk>(compose),
};

}  // namespace

// Counts slots in use, not pieces, and only those of the bag's own band: with 1990 taken, 10 more
// fit and 11 don't.
bool hasRoom(Player& player, int things) {
    const auto taken = std::ranges::count_if(player.state<Pack>().items,
                                             [](const PackItem& one) { return itemBand(one.index) == ItemBand::bag; });
    return taken + things <= bagRoom;
}

bool hasRoom(Player& player, const ItemEntries& items) {
    std::int64_t slots = 0;
    // Merged first, so that two entries of the same item are reckoned as one amount and not each
    // with slots of its own.
    for (const ItemEntry& one : merged(items)) slots += player.slotsFor(one.mId, one.amount);
    // What needs no new slot fits even into a full bag. The comparison with `bagRoom` comes before
    // the cast, so that a huge number isn't cut down to a small one.
    return slots == 0 || (slots <= bagRoom && hasRoom(player, static_cast<int>(slots)));
}

ItemEntries repeated(ItemEntries items, std::int64_t times) {
    for (ItemEntry& item : items) item.amount *= times;
    return items;
}

// A second paper for the same item would replace the first.
ItemUse::ItemUse(ItemId paper, int (*use)(Player&)) { papers()[paper] = use; }
