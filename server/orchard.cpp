// The fruit trees of the line-up's places, and what materials are sold for.
#include "message/rules/orchard.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"

namespace {

constexpr std::int32_t places = 6;

struct Orchard {
    // By `fruitKey`. A missing key is a hole that isn't open yet, 0 is an open one without a
    // fruit, and more than 0 has its fruit.
    std::map<std::int32_t, std::int32_t> holes;  // of all places, as the client knows them
    FIELDS(Orchard, holes);
};

// Opens the first hole of every page of every place when the player has none at all. Read the
// holes through here, not from the state, or a player who is new to the orchard has nothing to
// start from.
std::map<std::int32_t, std::int32_t>& holesOf(Player& player) {
    auto& holes = player.state<Orchard>().holes;
    if (holes.empty())
        for (std::int32_t place = 1; place <= places; ++place)
            for (std::int32_t page = 1; page <= fruitPages; ++page) holes[fruitKey(place, page, 1, 1)] = 0;
    return holes;
}

// Looks at the materials only; gold is checked apart. A fruit that needs no materials passes.
bool hasMaterials(Player& player, const FruitRow& fruit) {
    const auto isHeld = [&](const ItemEntry& part) { return player.held(part.mId) >= part.amount; };
    return std::ranges::all_of(fruit.cons, isHeld);
}

// One tree of one place.
struct Tree {
    std::map<std::int32_t, std::int32_t> holes;
    // `gift` adds up the values of all properties that the grown fruits give, whatever property
    // each is for; `fruits` counts those fruits.
    std::int64_t gift{}, fruits{};
    // Open holes whose fruit he could pay for now.
    std::int32_t waiting{};
};
Tree treeOf(Player& player, std::int32_t place, std::int32_t page) {
    Tree tree;
    // The keys of one page of one place lie between these two, and both ends are left out, since
    // no hole has step 0.
    const std::int32_t first = fruitKey(place, page, 0, 0), behind = fruitKey(place, page + 1, 0, 0);
    for (const auto& [key, state] : holesOf(player)) {
        const FruitRow* fruit = key > first && key < behind ? fruitAt(key) : nullptr;
        if (!fruit) continue;
        tree.holes[key] = state;
        if (state > 0) {
            ++tree.fruits;
            for (const auto& [id, value] : fruit->att) tree.gift += value;
        } else {
            // Each hole is held against the whole purse and bag by itself. With gold for one fruit
            // and two open holes of that price, both count.
            tree.waiting += hasMaterials(player, *fruit) && player.money(money::gold) >= fruit->cost_jb;
        }
    }
    return tree;
}
// Rounded down: 7 fruits of 30 give 23. The 1 keeps an empty page from dividing by zero.
std::int32_t percentOf(const Tree& tree, std::int32_t page) {
    return static_cast<std::int32_t>(100 * tree.fruits / std::max<std::int64_t>(1, std::ssize(fruitsOf(page))));
}

void tell(Session& s, const FruitInfoAsk& ask) {
    if (ask.fIndex < 1 || ask.fIndex > places || ask.pageType < 1 || ask.pageType > fruitPages)
        return s.refuse<FruitInfoReply>(status::notUsable);
    const Tree tree = treeOf(s.player(), ask.fIndex, ask.pageType);
    FruitInfoReply reply{ask.pageType, tree.gift, percentOf(tree, ask.pageType), {}, tree.holes};
    // The marks are for all pages of the place, though the holes are sent for the requested page
    // alone.
    for (std::int32_t page = 1; page <= fruitPages; ++page)
        reply.redMap[page] = treeOf(s.player(), ask.fIndex, page).waiting;
    s.reply(reply);
}

// Grows one fruit and opens the holes behind it. Nothing is paid or checked here; `grow` does that
// first, while `oldTrees` gives the fruits away.
void open(Player& player, const FruitRow& fruit, std::int32_t place) {
    auto& holes = holesOf(player);
    // The table's ids are the same for every place; the place is added on top to make the key.
    holes[fruit.id + place * fruitKeysOfPlace] = 1;
    // `emplace` leaves a hole alone that is there already, so one that has its fruit isn't emptied
    // when another fruit leads to it as well.
    for (const std::int32_t next : fruit.open_hole) holes.emplace(next + place * fruitKeysOfPlace, 0);
}

void grow(Session& s, const GrowFruitAsk& ask) {
    Player& player = s.player();
    const FruitRow* fruit = fruitTables().holes.find(ask.fruitHoleId);
    if (!fruit || ask.fightSeq < 1 || ask.fightSeq > places) return s.refuse<GrowFruitReply>(status::notUsable);
    auto& holes = holesOf(player);
    const auto hole = holes.find(ask.fruitHoleId + ask.fightSeq * fruitKeysOfPlace);
    // The hole must have been opened by an earlier fruit or be the first of its page, and must
    // still be empty.
    if (hole == holes.end() || hole->second > 0) return s.refuse<GrowFruitReply>(status::notUsable);
    if (!hasMaterials(player, *fruit)) return s.refuse<GrowFruitReply>(status::tooFewItems);
    // Paying is the last step that can refuse, so it comes after the look at the materials;
    // otherwise the gold would be gone without a fruit.
    if (!player.pay(money::gold, fruit->cost_jb)) return s.refuse<GrowFruitReply>(status::tooLittleGold);
    for (const ItemEntry& part : fruit->cons) player.take(part.mId, part.amount);
    open(player, *fruit, ask.fightSeq);
    // After `open`, since `fruits` below counts only holes that are grown.
    reckon(player);
    const std::int32_t page = pageOfFruit(fruit->id);
    const Tree tree = treeOf(player, ask.fightSeq, page);
    s.reply(GrowFruitReply{tree.gift, percentOf(tree, page), tree.waiting, tree.holes});
}

void sellMaterial(Session& s, const SellMaterialAsk& ask) {
    Player& player = s.player();
    PackItem* material = player.item(ask.index);
    const ItemRow* row = material ? s.server.items.find(material->mId) : nullptr;
    // Without an item at this index there is no row either, so one check covers both.
    if (!row || row->type != pack_type::MATERIAL) return s.refuse<SellMaterialReply>(status::notUsable);
    if (ask.num < 1 || ask.num > material->amount) return s.refuse<SellMaterialReply>(status::wrongAmount);
    player.takeFrom(*material, ask.num);
    // Multiplied in 64 bits: 30000 pieces at 100000 make 3000000000, more than 32 bits hold.
    player.earn(money::gold, std::int64_t{row->price} * ask.num);
}

// Adds the fruits of a place to the card that stands there. They belong to the place, so a card
// that takes it over gets them.
const Growth fruits{[](Player& player, const PackItem& card, PropertyMap& values) {
    const std::int64_t place = card.property(item_property::TEAM_SLOT);
    // A card outside the line-up gets nothing.
    if (place <= 0) return;
    for (const auto& [key, state] : holesOf(player)) {
        // The division drops the hole's own part of the key and leaves the place in the last two
        // digits.
        const FruitRow* fruit = state > 0 && key / fruitKeysOfPlace % 100 == place ? fruitAt(key) : nullptr;
        if (!fruit) continue;
        for (const auto& [id, value] : fruit->att) values[id] += value;
        values[property_index::POWER] += fruit->power;
    }
}};

// The front places are further grown: place 1 gets steps 1 to 7 of each page, place 6 only steps 1
// and 2. Steps go upwards, and `reckon` runs once when all are grown.
const SeasonedPlayers oldTrees{[](Player& player) {
    for (std::int32_t place = 1; place <= places; ++place)
        for (std::int32_t page = 1; page <= fruitPages; ++page)
            for (std::int32_t step = 1; step <= 8 - place; ++step)
                for (const FruitRow* fruit : fruitsOf(page, step)) open(player, *fruit, place);
    reckon(player);
}};

const Handlers orchard{on<FruitInfoAsk>(tell), on<GrowFruitAsk>(grow), on<SellMaterialAsk>(sellMaterial)};

}  // namespace
