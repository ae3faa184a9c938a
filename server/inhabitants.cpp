/*
 * Turns the rows of the table `inhabitant` into line-ups that can stand beside those of players,
 * and finds the side that belongs to a role id. The first call of `inhabitants` puts each row
 * through a temporary `Player`, which gets cards, gear and training and is then reduced to a
 * `TeamSide`. The sorted list stays in the world's `Population`, and `sideOf` turns to it when no
 * player has the id. What an inhabitant does in a day is derived from his id, so nothing about it
 * has to be stored.
 */
#include "server/inhabitants.hpp"

#include "message/compare.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/line_up.hpp"
#include "message/worn.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/arcane.hpp"
#include "server/growth.hpp"

namespace {

// The slot isn't named here: it follows from the place in `team`, counted from 1, so reordering a
// team in the table changes the slots and their gear.
struct Fighter {
    ItemId card{};
    std::int32_t cell{}, stage{}, step{};
    FIELDS(Fighter, card, cell, stage, step);
};
struct InhabitantRow {
    std::int32_t id{};
    std::string name;
    std::int32_t head{}, level{};
    std::vector<Fighter> team;
    FIELDS(InhabitantRow, id, name, head, level, team);
};

constexpr std::uint32_t realm = 2;  // the upper half of their role ids

// Found by name instead of by id, which is what `isInhabitant` needs.
struct Names {
    Table<InhabitantRow> rows{"inhabitant", "name"};
};

PackItem cardOf(const Fighter& fighter, std::int32_t slot, std::int64_t level) {
    return {.index = slot,
            .mId = fighter.card,
            .amount = 1,
            .propertys = {{property_index::LV, level},
                          {item_property::STAGE, fighter.stage},
                          {item_property::EVOLUTION, fighter.step},
                          {item_property::TEAM_SLOT, slot},
                          {item_property::GRID_CELL, fighter.cell}}};
}

// What a player would be who has the same cards and things.
TeamSide settled(GameServer& server, const InhabitantRow& row) {
    constexpr std::int32_t skillsBehind = 20;  // levels, as with those who have other expenses, too
    // Lives only as long as this function; what remains of it is the `TeamSide` returned at the
    // end.
    Player player(server);
    player.role() = {.roleId = roleOfInhabitant(row.id), .roleName = row.name};
    player.setProperties({{property_index::LV, row.level}, {property_index::HEAD_CODE, row.head}});
    auto& items = player.state<Pack>().items;
    for (std::int32_t slot = 0; const Fighter& fighter : row.team) {
        items.push_back(cardOf(fighter, ++slot, row.level));
        std::ranges::move(gearAt(row.level, slot), std::back_inserter(items));
    }
    learn(player, row.level);
    for (PackItem& item : items)
        if (!isWorn(item.index)) {
            // At level 60 the cards are trained as for level 40.
            train(player, item, row.level - skillsBehind);
            PropertyMap values = valuesOf(player, item);
            // Power is read before `merge`, which may move entries out of `values`. What `cardOf`
            // has set, such as level and stage, isn't overwritten by it. Only cards add to the
            // role's power here; worn pieces are passed over.
            player.role().power += valueIn(values, property_index::POWER);
            item.propertys.merge(values);
        }
    return sideOf(player);
}

struct Population {
    FIELDS(Population);
    std::vector<TeamSide> all;  // not saved: it follows from the tables
};

// Either id may be a player's or an inhabitant's; if one of them is nobody, the whole comparison
// is refused.
void compare(Session& s, const CompareAsk& ask) {
    const auto one = sideOf(s.server, ask.tarAId), other = sideOf(s.server, ask.tarBId);
    if (one && other) s.reply(CompareReply{*one, *other});
    else s.refuse<CompareReply>(status::notHere);
}

const Handlers lineUps{on<CompareAsk>(compare)};

}  // namespace

const std::vector<TeamSide>& inhabitants(GameServer& server) {
    std::vector<TeamSide>& all = server.world.of<Population>().all;
    // An empty list means that it hasn't been built yet. Once filled it is kept as it is, so later
    // changes to the rows don't reach it.
    if (all.empty()) {
        for (const InhabitantRow& row : engine().files().kept<Names>().rows) all.push_back(settled(server, row));
        // Stable, so that those of equal power keep the order of the table.
        std::ranges::stable_sort(all, std::greater(), &TeamSide::tarPower);
    }
    return all;
}

// Better things for each stretch of the way, as far strengthened as he is old. Refining takes longer.
std::vector<PackItem> gearAt(std::int32_t level, std::int32_t slot) {
    constexpr std::int32_t levelsOfQuality = 24;
    // Starts at 3 and rises by one every 24 levels: level 50 gives 5, and from level 96 on it
    // stays at 7.
    const std::int32_t quality = std::min(3 + level / levelsOfQuality, 7);
    std::vector<PackItem> gear;
    for (std::int32_t part = 1; part <= wornParts; ++part) {
        const bool spirit = part >= firstSpiritPart;
        // Part 2 in quality 5 has the id 112025001. Strengthening goes by twice the level up to 25
        // and then by level plus 25, so 10 gives 20 and 60 gives 85, while a spirit part has 6 at
        // level 60. Refining begins at level 50 with 1 and reaches 2 at 70.
        PackItem piece{.index = WornPlace{slot, part}.index(),
                       .mId = 112'000'001 + part * 10'000 + quality * 1'000,
                       .amount = 1,
                       .propertys = {{item_property::STRENGTHEN, spirit ? level / 10 : std::min(2 * level, level + 25)},
                                     {item_property::REFINE, std::max(0, level - 30) / 20}}};
        if (level >= opensAt(part)) gear.push_back(std::move(piece));
    }
    return gear;
}

bool isInhabitant(std::string_view name) { return engine().files().kept<Names>().rows.find(name) != nullptr; }

Id64 roleOfInhabitant(std::int32_t row) { return Id64(realm, static_cast<std::uint32_t>(row)); }

TeamSide sideOf(Player& player) {
    const RoleInfo& role = player.role();
    TeamSide side{role.roleId, role.vipIcon, role.roleName, role.roleLevel, role.power};
    for (const PackItem& item : player.state<Pack>().items) {
        const TeamCard card{item.index, item.mId, item.propertys};
        if (item.property(item_property::TEAM_SLOT) > 0) side.tarCards.push_back(card);
        if (item.property(item_property::HELPER_SLOT) > 0) side.tarXhbs.push_back(card);
    }
    // The pack is in no promised order, so the cards are put in the order of their slots.
    std::ranges::sort(side.tarCards, {},
                      [](const TeamCard& card) { return valueIn(card.propertys, item_property::TEAM_SLOT); });
    tellInitiative(side);
    return side;
}

Player* playerOf(GameServer& server, Id64 role) {
    const auto found =
        std::ranges::find_if(server.players(), [role](auto& one) { return one.second.role().roleId == role; });
    // An empty id finds nobody, even if some player's role had none yet.
    return role && found != server.players().end() ? &found->second : nullptr;
}

std::optional<TeamSide> sideOf(GameServer& server, Id64 role) {
    if (Player* player = playerOf(server, role)) return sideOf(*player);
    const auto& others = inhabitants(server);
    const auto found = std::ranges::find(others, role, &TeamSide::roleId);
    return found == others.end() ? std::nullopt : std::optional(*found);
}

std::int64_t doneByNight(const TeamSide& inhabitant, std::int64_t inAWholeDay) {
    // Between 60 and 100 percent, fixed for each id: row 50 leaves a remainder of 9 and so does 69
    // percent, which is 13 of 20.
    const std::int64_t diligence = 60 + inhabitant.roleId.low % 41;
    return inAWholeDay * diligence / 100;
}
std::int64_t doneToday(const TeamSide& inhabitant, std::int64_t inAWholeDay) {
    // Grows evenly with the hour and starts again at midnight: whoever reaches 13 by night has
    // done 6 at noon.
    return doneByNight(inhabitant, inAWholeDay) * secondOfDay(GameServer::now()) / aDay;
}

LineUp lineUpOf(GameServer& server, std::int32_t side, const TeamSide& team) {
    LineUp lineUp;
    for (const TeamCard& card : team.tarCards) {
        const ItemRow* row = server.items.find(card.mId);
        // A negative stage becomes a huge number here and fails the size check below. Such cards,
        // and those without a row, are left out, so a line-up can be shorter than its team.
        const auto stage = static_cast<std::size_t>(valueIn(card.propertys, item_property::STAGE));
        // Side and cell share one number: cell 3 of side 2 is 23. A card without a cell goes to 1,
        // and cells must stay below 10 to remain on their own side.
        const auto cell = std::max<std::int64_t>(1, valueIn(card.propertys, item_property::GRID_CELL));
        if (row && stage < row->srcs.size())
            lineUp.push_back({side * 10 + static_cast<std::int32_t>(cell), row->srcs[stage], card.propertys});
    }
    return lineUp;
}
