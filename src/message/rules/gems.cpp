/*
 * Tells which gem fits which socket, how far experience carries a gem, and what the gems of one
 * card add up to, all from the gem and item tables. Growth follows a chain: gemNeed finds the
 * experience up to the next level, and gemRoom and gemFedWith both climb by it, so they agree on
 * where the chain ends. The gems passed in stay as they are; a fed one comes back as a copy.
 */
#include "message/rules/gems.hpp"

#include "message/item_kinds.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth_tables.hpp"
#include "platform/engine.hpp"

namespace {

constexpr std::int32_t partsWithSockets = 4, masterRows = 410000;
constexpr std::pair<std::int32_t, ItemId> leastGems[] = {{4000, 910102001}, {4100, 910102002}, {4200, 910102003}};

const ItemRow& rowOf(ItemId gem) { return ::rowOf(PackItem{.mId = gem}); }

}  // namespace

const GemTables& gemTables() { return engine().files().kept<GemTables>(); }

// Part 2 with hole 3 is row 203. The slot of the card plays no part.
const GemSlotRow* socketAt(GemPlace place) { return gemTables().sockets.find(place.part * 100 + place.hole); }

bool hasSockets(const PackItem& piece) {
    const ItemRow& row = ::rowOf(piece);
    // The first hole stands for the whole piece: what the other holes ask of it is not looked at
    // here.
    const GemSlotRow* first = socketAt({.part = row.part, .hole = 1});
    return first && row.color >= first->color && piece.property(item_property::STRENGTHEN) >= first->str_level;
}

bool fitsSocket(const PackItem& gem, GemPlace place) {
    const GemSlotRow* socket = socketAt(place);
    const ItemRow& row = ::rowOf(gem);
    return socket && row.type == pack_type::BAOSHI && row.gem_pre == socket->gem_pre;
}

// --- growth ---

bool isTopGem(ItemId gem) { return rowOf(gem).next_level_id <= 0; }

std::int64_t gemWorth(const PackItem& gem) { return ::rowOf(gem).exp + gem.property(item_property::GEM_EXP); }

std::int64_t gemNeed(const PackItem& gem) {
    // The experience for a step stands in the row of the level above. A next level without a row
    // ends the growth just as the top does.
    const GemAttRow* next = isTopGem(gem.mId) ? nullptr : gemTables().gems.find(::rowOf(gem).next_level_id);
    return next ? next->exp : 0;
}

std::int64_t gemRoom(const PackItem& gem) {
    // Starts below zero by what is already gathered: with 40 gathered and steps of 100 and 300
    // ahead, the room is 360.
    std::int64_t room = -gem.property(item_property::GEM_EXP);
    PackItem step{.mId = gem.mId};
    for (std::int64_t need = gemNeed(step); need > 0; need = gemNeed(step)) {
        room += need;
        step.mId = ::rowOf(step).next_level_id;
    }
    return std::max<std::int64_t>(0, room);
}

// What is left over after the last level is lost.
PackItem gemFedWith(PackItem gem, std::int64_t experience) {
    std::int64_t& gathered = gem.propertys[item_property::GEM_EXP];
    gathered += experience;
    // The need is read anew after each step, because mId has changed. A gem with 40, fed 150 where
    // the steps take 100 and 300, rises once and keeps 90.
    for (std::int64_t need = gemNeed(gem); need > 0 && gathered >= need; need = gemNeed(gem)) {
        gathered -= need;
        gem.mId = ::rowOf(gem).next_level_id;
    }
    if (isTopGem(gem.mId)) gathered = 0;
    return gem;
}

bool canFeedGem(const PackItem& food, const PackItem& gem) {
    const ItemRow &row = ::rowOf(food), &fed = ::rowOf(gem);
    return row.type == pack_type::BAOSHI && itemBand(food.index) == ItemBand::gems && row.gem_pre == fed.gem_pre &&
           !isTopGem(food.mId);
}

ItemId gemForSale(std::int32_t kind, ItemId gem) {
    constexpr ItemId level = 1000;
    const auto least = std::ranges::find(leastGems, kind, &std::pair<std::int32_t, ItemId>::first);
    if (least == std::end(leastGems)) return 0;
    // Ids of neighbouring levels lie 1000 apart: 910104001 gives 910103001. The least gem has
    // nothing below it and gives itself.
    return gem > 0 && gem != least->second ? gem - level : least->second;
}

// --- all that one card wears ---

std::int64_t gemMasterLevel(const Gems& gems, std::int32_t slot) {
    std::int64_t least = std::numeric_limits<std::int64_t>::max();
    for (std::int32_t part = 1; part <= partsWithSockets; ++part)
        for (std::int32_t hole = 1; hole <= socketsOfPiece; ++hole) {
            const auto gem = gems.find(GemPlace{slot, part, hole}.index());
            // An empty hole counts as level 0, so a single missing gem brings the whole result
            // down to 0.
            least = std::min<std::int64_t>(least, gem == gems.end() ? 0 : ::rowOf(*gem->second).lvl);
        }
    return least;
}

const MasterRow* gemMasterRow(std::int64_t level) { return gemTables().masters.find(masterRows + level); }

PropertyMap worthOfGems(const Gems& gems) {
    PropertyMap worth;
    for (const auto& [place, gem] : gems)
        if (const GemAttRow* row = gemTables().gems.find(gem->mId))
            for (const auto& [id, value] : row->att) worth[id] += value;
    return worth;
}
