#include "server/inhabitants.hpp"

#include "message/compare.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/strength.hpp"
#include "platform/engine.hpp"

namespace {

// Who compares two sides reads there which one begins.
void tellInitiative(TeamSide& side) {
    constexpr std::int32_t firstStrike = 126;
    if (side.tarCards.empty()) return;
    std::int64_t initiative = 0;
    for (const TeamCard& card : side.tarCards) initiative += initiativeOf(card.propertys);
    side.tarCards.front().propertys[firstStrike] = initiative;
}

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

// What somebody of that level wears lifts his cards to what the level is worth.
double liftOf(const PackItem& card, std::int64_t level) {
    const auto attack = [](const PackItem& one) {
        return static_cast<double>(std::max<std::int64_t>(1, valueIn(worthOf(one), property_index::ATK)));
    };
    return std::max(1.0, strengthAt(level) * attack({.mId = card.mId}) / attack(card));
}

TeamCard grown(const Fighter& fighter, std::int32_t slot, std::int64_t level) {
    using namespace property_index;
    PackItem card{
        .mId = fighter.card,
        .propertys = {{LV, level}, {item_property::STAGE, fighter.stage}, {item_property::EVOLUTION, fighter.step}}};
    PropertyMap values = worthOf(card);
    values[POWER] = powerOf(card);
    const double lift = liftOf(card, level);
    for (const std::int32_t property : {ATK, DEF, MAX_HP, POWER})
        values[property] = std::llround(static_cast<double>(values[property]) * lift);
    values[INITIATIVE] = initiativeOf(values[POWER]);
    values.merge(card.propertys);
    values[item_property::TEAM_SLOT] = slot;
    values[item_property::GRID_CELL] = fighter.cell;
    return {slot, fighter.card, std::move(values)};
}

std::int64_t powerOf(const TeamSide& side) {
    std::int64_t power = 0;
    for (const TeamCard& card : side.tarCards) power += valueIn(card.propertys, property_index::POWER);
    return power;
}

struct Names {
    Table<InhabitantRow> rows{"inhabitant", "name"};
};

struct Population {
    std::vector<TeamSide> all;
    Population() {
        for (const InhabitantRow& row : engine().files().kept<Names>().rows) {
            TeamSide side{Id64(realm, static_cast<std::uint32_t>(row.id)), row.name, row.level, row.head};
            for (const Fighter& fighter : row.team)
                side.tarCards.push_back(grown(fighter, static_cast<std::int32_t>(side.tarCards.size()) + 1, row.level));
            side.tarPower = powerOf(side);
            tellInitiative(side);
            all.push_back(std::move(side));
        }
    }
};

void compare(Session& s, const CompareAsk& ask) {
    const auto one = sideOf(s.server, ask.tarAId), other = sideOf(s.server, ask.tarBId);
    if (one && other) s.reply(CompareReply{*one, *other});
    else s.refuse<CompareReply>(status::notHere);
}

const Handlers lineUps{on<CompareAsk>(compare)};

}  // namespace

const std::vector<TeamSide>& inhabitants(GameServer&) { return engine().files().kept<Population>().all; }

// As good as his level.
std::vector<PackItem> gearOf(const TeamSide& inhabitant) {
    constexpr std::int32_t parts = 6, levelsOfQuality = 12;
    std::vector<PackItem> gear;
    for (std::int32_t part = 1; part <= parts; ++part) {
        const bool spirit = part >= firstSpiritPart;
        const std::int32_t quality = std::clamp(2 + inhabitant.tarLvl / levelsOfQuality, spirit ? 4 : 2, 7);
        const PackItem piece{.mId = 112'000'001 + part * 10'000 + quality * 1'000,
                             .propertys = {{item_property::STRENGTHEN, inhabitant.tarLvl / (spirit ? 10 : 1)}}};
        if (inhabitant.tarLvl >= opensAt(part) && rowOf(piece).part == part) gear.push_back(piece);
    }
    return gear;
}

bool isInhabitant(std::string_view name) { return engine().files().kept<Names>().rows.find(name) != nullptr; }

TeamSide sideOf(Player& player) {
    const RoleInfo& role = player.role();
    TeamSide side{role.roleId, role.roleName, role.roleLevel, role.vipIcon, role.power};
    for (const PackItem& item : player.state<Pack>().items) {
        const TeamCard card{item.index, item.mId, item.propertys};
        if (item.property(item_property::TEAM_SLOT) > 0) side.tarCards.push_back(card);
        if (item.property(item_property::HELPER_SLOT) > 0) side.tarXhbs.push_back(card);
    }
    std::ranges::sort(side.tarCards, {},
                      [](const TeamCard& card) { return valueIn(card.propertys, item_property::TEAM_SLOT); });
    tellInitiative(side);
    return side;
}

Player* playerOf(GameServer& server, Id64 role) {
    const auto found =
        std::ranges::find_if(server.players(), [role](auto& one) { return one.second.role().roleId == role; });
    return role && found != server.players().end() ? &found->second : nullptr;
}

std::optional<TeamSide> sideOf(GameServer& server, Id64 role) {
    if (Player* player = playerOf(server, role)) return sideOf(*player);
    const auto& others = inhabitants(server);
    const auto found = std::ranges::find(others, role, &TeamSide::roleId);
    return found == others.end() ? std::nullopt : std::optional(*found);
}

LineUp lineUpOf(GameServer& server, std::int32_t side, const TeamSide& team) {
    LineUp lineUp;
    for (const TeamCard& card : team.tarCards) {
        const ItemRow* row = server.items.find(card.mId);
        const auto stage = static_cast<std::size_t>(valueIn(card.propertys, item_property::STAGE));
        const auto cell = std::max<std::int64_t>(1, valueIn(card.propertys, item_property::GRID_CELL));
        if (row && stage < row->srcs.size())
            lineUp.push_back({side * 10 + static_cast<std::int32_t>(cell), row->srcs[stage], card.propertys});
    }
    return lineUp;
}
