#pragma once
// Battles, by simple rules: everybody acts once a round, side after side; with enough anger comes the great skill.
#include "message/card_row.hpp"
#include "message/fight.hpp"
#include "message/fight_tables.hpp"
#include "message/item_row.hpp"
#include "message/tables.hpp"

class Player;
class Session;

struct Combatant {
    std::int32_t slot{}, card{};
    std::map<std::int32_t, std::int64_t> att;  // by property
    std::int64_t life{};                       // what is left of it; 0: all
    FIELDS(Combatant, slot, card, att, life);
};
using LineUp = std::vector<Combatant>;

class FightRules {
public:
    LineUp lineUpOf(Player& player) const;  // as the player has set it
    LineUp lineUpOf(std::int32_t side, const std::vector<std::int32_t>& cards, double strength = 1) const;  // by cell
    FightReport resolve(const LineUp& own, const LineUp& opponents, std::uint32_t seed) const;

private:
    friend class Melee;
    struct SkillRule {
        std::int32_t id{}, stype{}, tar_get_id{};
        std::vector<std::int32_t> args_1, buff;  // strength of a hit, in hundredths of a percent; a buff and its chance
        FIELDS(SkillRule, id, stype, tar_get_id, args_1, buff);
    };
    struct TargetRule {
        std::int32_t id{};
        std::vector<std::int32_t> targets;  // cells, the first choice first
        std::int32_t tar_count{}, tar_type{};
        FIELDS(TargetRule, id, targets, tar_count, tar_type);
    };

    const Table<CardRow> cards_;
    const Table<ItemRow> items_;
    const Table<SkillRow> skills_;
    const Table<SkillRule> rules_{"skill_affect"};
    const Table<TargetRule> targets_{"atk_target"};
    const Table<BuffRow> buffs_;
    const Table<EffectRow> effects_;
};

std::int64_t damageTo(std::int32_t side, const FightReport& report);

// "fight 631500101 631500301 against 631600201": typed into the debug console, shows any battle. Without a first
// line-up the player's own fights; without a second it meets somebody.
void showFight(Session& session, std::istream& words);
