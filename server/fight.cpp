/*
 * Plays out a whole battle at once, from two line-ups and a seed, into a report. A line-up comes
 * from a player's pack or from a list of card ids; resolve() hands both to a Melee made for that
 * one battle. Its constructor enters the fighters, then run() fixes the order of turns, lets them
 * suffer their buffs and act, and judges the end. The turns share the fighters, the report and one
 * random generator, so a change in the order of draws changes the battle that a seed gives.
 */
#include "server/fight.hpp"

#include <algorithm>
#include <random>

#include "message/item_kinds.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"
#include "server/server.hpp"

namespace {

constexpr int lastRound = 20;
constexpr std::int32_t angerAtFirst = 2, angerOfGreatSkill = 4;
constexpr std::int64_t whole = 10000;     // rates are hundredths of a percent
constexpr std::int64_t lifeOfAttack = 6;  // how much life a point of attack takes: cards have some thirty for each
constexpr std::int64_t blockRate = 600;

using namespace property_index;
using item_property::GRID_CELL, item_property::STAGE, item_property::TEAM_SLOT;

// What only battles know.
enum : std::int32_t {
    BLOCK = 119,
    BLOCK_BREAK = 121,
    HEARTENS = 141,  // whom the great skill heals: more attack and defence, up to the end
    FURY = 142,      // more attack, the more life is lost
    WALL = 143,      // likewise defence
};
constexpr std::int32_t growing[] = {ATK, DEF, MAX_HP};

enum BuffKind { changes = 1, stuns = 7, hurts = 8, heals = 10, cleans = 14 };
enum AngerSign { angerUp = 102, angerDown = 103 };

}  // namespace

// One battle while it is resolved.
class Melee {
public:
    Melee(const FightRules& rules, const LineUp& own, const LineUp& opponents, std::uint32_t seed)
        : rules_(rules), random_(seed) {
        for (const auto* side : {&own, &opponents})
            for (const Combatant& combatant : *side) join(combatant);
    }

    // Good for one call, since the report is moved out. The order is fixed before the first round,
    // and buffs do not alter it. Asking over() before each turn ends the battle in mid-round once
    // a side has fallen.
    FightReport run() {
        const std::vector<std::int32_t> order = orderOfTurns();
        for (round_ = 1; round_ <= lastRound && !over(); ++round_)
            for (const std::int32_t slot : order)
                if (!over() && living(slot)) turn(fighters_.at(slot));
        judge();
        return std::move(report_);
    }

private:
    // The row stays in the tables of FightRules and is only pointed to. Strength is reckoned from
    // the giver's attack when the buff comes and stays so, even if the giver changes or falls.
    struct Lasting {
        const BuffRow* buff;
        std::int32_t turns;
        std::int64_t strength;
    };
    struct Fighter {
        Combatant who;
        std::int64_t life;
        std::int32_t anger{angerAtFirst};
        std::map<std::int32_t, Lasting> buffs;  // by id: in this order the client shows what they do
        std::int64_t heart{};                   // see HEARTENS

        std::int64_t most() const { return std::max<std::int64_t>(1, valueIn(who.att, MAX_HP)); }
        std::int64_t att(std::int32_t property) const {
            std::int64_t value = valueIn(who.att, property);
            if (property == ATK || property == DEF) {
                // With 2500 of 10000 life left, lost is 7500; a FURY of 2000 then gives a pain of
                // 1500, and an attack of 1000 becomes 1150. Life may be below zero, hence the
                // floor.
                const std::int64_t lost = whole - whole * std::max<std::int64_t>(0, life) / most();
                const std::int64_t pain = valueIn(who.att, property == ATK ? FURY : WALL) * lost / whole;
                value += value * (heart + pain) / whole;
            }
            // Properties below CRIT grow by a share, one buff upon the other: two of 1000 turn
            // 1000 into 1100, then 1210. From CRIT on, values are rates themselves, so the buff is
            // simply added.
            for (const auto& [id, lasting] : buffs) {
                const auto& affect = lasting.buff->affect;
                if (lasting.buff->affect_type == changes && affect.size() > 1 && affect[0] == property)
                    value += property < CRIT ? value * affect[1] / whole : affect[1];
            }
            return value;
        }
    };

    // --- who is there ---

    void join(const Combatant& combatant) {
        // At least 1, as in most(), because shares of life are divided by it. Life brought from
        // elsewhere is cut to this maximum.
        const std::int64_t most = std::max<std::int64_t>(1, valueIn(combatant.att, MAX_HP));
        const std::int64_t left = combatant.life > 0 ? std::min(combatant.life, most) : most;
        // Slots must differ within a battle: the map holds one fighter for each, while the army
        // lists below take whoever joins.
        fighters_[combatant.slot] = {combatant, left};
        // 631500101 / 100000 is 6315, which ends in 5: a hero. 631400101 gives 4 and is none.
        const bool hero = combatant.card / 100'000 % 10 >= 5;  // the fourth digit is its quality
        auto& army = isOpponent(combatant.slot) ? report_.targetArmy : report_.selfArmy;
        army.push_back({combatant.slot, combatant.card, most, left, angerAtFirst, hero});
        (isOpponent(combatant.slot) ? report_.targetPower : report_.selfPower) += valueIn(combatant.att, POWER);
        (isOpponent(combatant.slot) ? report_.targetSpeed : report_.selfSpeed) +=
            static_cast<std::int32_t>(initiativeOf(combatant.att));
    }
    bool living(std::int32_t slot) const {
        const auto found = fighters_.find(slot);
        return found != fighters_.end() && found->second.life > 0;
    }
    std::size_t count(std::int32_t side) const {
        return static_cast<std::size_t>(std::count_if(fighters_.begin(), fighters_.end(), [&](const auto& fighter) {
            return sideOf(fighter.first) == side && fighter.second.life > 0;
        }));
    }
    bool over() const { return count(1) == 0 || count(2) == 0; }

    // The quicker side begins, or else the stronger one; then the sides take turns, cell by cell.
    std::vector<std::int32_t> orderOfTurns() const {
        const auto own = std::pair(report_.selfSpeed, report_.selfPower);
        // Pairs compare speed first and power only when speeds are equal. If both are equal, side
        // 1 begins.
        const std::int32_t first = std::pair(report_.targetSpeed, report_.targetPower) > own ? 2 : 1;
        std::vector<std::int32_t> order;
        // If side 2 is first, this gives 21, 11, 22, 12 and so on to 26, 16. Empty and fallen
        // slots stay in the list; run() skips them.
        for (std::int32_t place = 1; place <= 6; ++place)
            for (const std::int32_t side : {first, 3 - first}) order.push_back(side * 10 + place);
        return order;
    }

    void judge() {
        const std::size_t lost = report_.selfArmy.size() - count(1);
        const auto worst = [](std::size_t number) {
            return static_cast<std::int32_t>(std::min<std::size_t>(number, 2));
        };
        // A win is worth 3 without losses, 2 with one, 1 with more. Otherwise one opponent left
        // gives -1, two -2, three or more -3. Opponents still standing after the last round
        // therefore mean defeat. The subtraction cannot wrap, as count(2) is not 0 in that branch.
        report_.start = count(2) == 0 ? 3 - worst(lost) : -1 - worst(count(2) - 1);
        report_.win = report_.start > 0;
    }

    // --- a turn ---

    void turn(Fighter& fighter) {
        BoutRecord bout{.bout = round_, .atk = fighter.who.slot};
        const bool stunned = sufferBuffs(fighter, bout);
        const auto& skills =
            rules_.cards_.find(fighter.who.card) ? rules_.cards_.find(fighter.who.card)->skills : noSkills;
        const bool great = fighter.anger >= angerOfGreatSkill && skills.size() > 1;
        // The flag serves as index: 0 is the ordinary skill, 1 the great one. The id is recorded
        // even if the fighter is stunned or has just died of its buffs, and so is the bout.
        if (!skills.empty()) bout.skillId = skills[great];
        if (fighter.life > 0 && !stunned) act(fighter, bout);
        report_.bouts.push_back(std::move(bout));
    }

    // True: it cannot act.
    bool sufferBuffs(Fighter& fighter, BoutRecord& bout) {
        bool stunned = false;
        for (auto& [id, lasting] : fighter.buffs) {
            const std::int32_t kind = lasting.buff->affect_type;
            if (kind == stuns) stunned = true;
            if (kind == hurts || kind == heals) {
                bout.buffHurt[id] = lasting.strength;
                change(fighter, kind == heals ? lasting.strength : -lasting.strength);
            }
            // Turns are those of the bearer, counted before it acts. A stun of one turn still
            // costs that turn, but a change of attack for one turn has gone before the blow.
            --lasting.turns;
            if (fighter.life <= 0) break;
        }
        // Spent buffs go only after the loop, because erasing inside it would break the iteration.
        std::erase_if(fighter.buffs, [](const auto& entry) { return entry.second.turns <= 0; });
        return stunned;
    }

    void act(Fighter& fighter, BoutRecord& bout) {
        const FightRules::SkillRule* rule = rules_.rules_.find(bout.skillId);
        const SkillRow* skill = rules_.skills_.find(bout.skillId);
        // Without its rows a skill does nothing: the bout stays without targets and anger is
        // unchanged.
        if (!rule || !skill) return;
        const EffectRow* effect = rules_.effects_.find(skill->attack_effect);
        const int hits = effect ? std::max(1, effect->multi) : 1;
        // An attack of 1000 and a rate of 12000 make 1000 * 6 * 12000 / 10000 = 7200 for each hit.
        // It is reckoned before the first hit, so a buff gained during the action does not raise
        // it.
        const std::int64_t strength =
            fighter.att(ATK) * lifeOfAttack * (rule->args_1.empty() ? whole : rule->args_1[0]) / whole;
        const bool isGreat = fighter.anger >= angerOfGreatSkill;
        for (Fighter* target : targetsOf(fighter, *rule))
            for (int hit = 1; hit <= hits; ++hit) {
                TargetEntry entry{.tar = target->who.slot};
                if (rule->stype == 2) {
                    cure(*target, strength, entry);
                    // The larger value stays, so repeated great heals do not add up.
                    if (isGreat) target->heart = std::max(target->heart, fighter.att(HEARTENS));
                } else strike(fighter, *target, strength, entry);
                // One chance for each target, after its last hit and only if it still lives; a
                // dodged last hit does not prevent it.
                if (hit == hits && target->life > 0) bringBuff(fighter, *target, *rule, entry, bout);
                bout.targets.push_back(std::move(entry));
            }
        // Comes on top of what a buff may have given during the action. The limits 0 to 9 hold
        // here as in gain().
        fighter.anger = std::clamp(fighter.anger + skill->anger, 0, 9);
    }

    std::vector<Fighter*> targetsOf(const Fighter& fighter, const FightRules::SkillRule& rule) {
        const std::int32_t side = sideOf(fighter.who.slot), place = cellOf(fighter.who.slot);
        std::vector<Fighter*> targets;
        if (rule.stype == 2) {
            for (auto& [slot, friendly] : fighters_)
                if (sideOf(slot) == side && friendly.life > 0) targets.push_back(&friendly);
            const FightRules::TargetRule* who = rules_.targets_.find(rule.tar_get_id);
            if (who && who->tar_type == 1) {  // the weakest
                // Compares whole percents, so 299 and 290 of 1000 are both 29. The stable sort
                // then leaves the lower slot first.
                std::ranges::stable_sort(targets, {}, [](const Fighter* one) { return one->life * 100 / one->most(); });
                // The list cannot be empty here: turn() lets only the living act, so the healer
                // itself is in it.
                targets.resize(1);
            }
            return targets;
        }
        // The table has a row for each cell the attacker may stand in, found by adding the cell to
        // the base id.
        const FightRules::TargetRule* who = rules_.targets_.find(rule.tar_get_id + place);
        if (!who) return targets;
        constexpr std::int32_t aRow = 3;
        const auto row = [](const Fighter* one) { return cellOf(one->who.slot) > 3; };
        for (const std::int32_t wanted : who->targets) {
            const std::int32_t slot = (3 - side) * 10 + wanted;
            if (!living(slot) || static_cast<std::int32_t>(targets.size()) == who->tar_count) continue;
            Fighter* target = &fighters_.at(slot);
            // A skill for three strikes one row only, cells 1 to 3 or 4 to 6, and the first living
            // target decides which. If cell 1 is empty and the order is 1, 2, 3, 4, it hits 2 and
            // 3 and leaves 4 out.
            if (who->tar_count != aRow || targets.empty() || row(target) == row(targets[0])) targets.push_back(target);
        }
        return targets;
    }

    // --- hits ---

    bool happens(std::int64_t rate) { return static_cast<std::int64_t>(random_() % whole) < rate; }
    // Between 90 and 110 percent: 1000 becomes 900 to 1100. The result is at least 1, so a hit or
    // a cure always shows something.
    std::int64_t aboutAs(std::int64_t amount) {
        return std::max<std::int64_t>(1, amount * (90 + random_() % 21) / 100);
    }
    // Bounded above only. Life may fall below zero, which is why the fallen are told by life <= 0.
    static void change(Fighter& fighter, std::int64_t amount) {
        fighter.life = std::min(fighter.life + amount, fighter.most());
    }

    void strike(const Fighter& fighter, Fighter& target, std::int64_t strength, TargetEntry& entry) {
        if (happens(target.att(DODGE) - fighter.att(HIT))) {
            entry.hurts[hurt_code::dodge] = 0;
            return;
        }
        const std::int64_t power = std::max<std::int64_t>(1, fighter.att(ATK));
        // Piercing takes a share off the defence: 2000 leaves 800 of 1000. With attack and defence
        // both 1000 and no piercing, a strength of 6000 becomes 6000 * 2000 / 3000 = 4000 before
        // the rates.
        const std::int64_t armour = target.att(DEF) * std::max<std::int64_t>(0, whole - fighter.att(PIERCING)) / whole;
        // However well the target is protected, a tenth of the damage comes through.
        const std::int64_t rate = std::max(whole / 10, whole + fighter.att(MORE_HURT) - target.att(LESS_HURT));
        std::int64_t amount = aboutAs(strength * 2 * power / (2 * power + armour) * rate / whole);
        std::int32_t code = hurt_code::damage;
        if (happens(fighter.att(CRIT) - target.att(CRIT_RESISTANCE))) {
            code = hurt_code::critical;
            // One and a half times, plus CRIT_HURT: with 1000 of it, 4000 becomes 6400. A critical
            // hit cannot be blocked, since the block is tried only in the other branch.
            amount = amount * (3 * whole / 2 + fighter.att(CRIT_HURT)) / whole;
        } else if (happens(blockRate + target.att(BLOCK) - fighter.att(BLOCK_BREAK))) {
            code = hurt_code::blocked;
            // Rounded up, so that a damage of 1 stays 1.
            amount = (amount + 1) / 2;
        }
        // The full amount is recorded, even if the target had less life left.
        entry.hurts[code] = amount;
        change(target, -amount);
    }

    void cure(Fighter& target, std::int64_t strength, TargetEntry& entry) {
        const std::int64_t amount = aboutAs(strength);
        entry.hurts[hurt_code::heal] = amount;
        change(target, amount);
    }

    // Some buffs are for the fighter itself, after its action; some take others away.
    void bringBuff(Fighter& fighter, Fighter& target, const FightRules::SkillRule& rule, TargetEntry& entry,
                   BoutRecord& bout) {
        // The chance is in percent: 30 becomes 3000 of 10000.
        if (rule.buff.size() < 2 || !happens(rule.buff[1] * 100)) return;
        const BuffRow* buff = rules_.buffs_.find(rule.buff[0]);
        if (!buff) return;
        if (buff->affect_type == cleans) {
            bout.buffs[100 + target.who.slot] = buff->id;
            // Takes the good ones along with the bad.
            target.buffs.clear();
        } else if (buff->step) {
            // emplace succeeds once in a bout, so a skill with several targets gives the fighter
            // this buff a single time.
            if (bout.buffs.emplace(buff->id, 1).second) gain(fighter, *buff, fighter);
        } else {
            entry.buffs[buff->id] = 1;
            gain(target, *buff, fighter);
        }
    }

    static void gain(Fighter& fighter, const BuffRow& buff, const Fighter& from) {
        const auto affect = [&](std::size_t place) { return place < buff.affect.size() ? buff.affect[place] : 0; };
        if (buff.show_id == angerUp || buff.show_id == angerDown) {
            // The flag picks the place: 1 for more anger, 0 for less. The number is added as it
            // stands in the row, at once, and nothing is kept in the buffs.
            fighter.anger = std::clamp(fighter.anger + affect(buff.show_id == angerUp), 0, 9);
            return;
        }
        const std::int64_t strength = from.att(ATK) * lifeOfAttack * affect(0) / whole;
        // The same buff again replaces the former one: its turns start anew and its strength is
        // not added.
        fighter.buffs[buff.id] = {&buff, buff.max_bout, strength};
    }

    inline static const std::vector<std::int32_t> noSkills;
    const FightRules& rules_;
    std::minstd_rand random_;
    // Nobody is removed during a battle, so the pointers from targetsOf() stay valid.
    std::map<std::int32_t, Fighter> fighters_;  // by slot
    std::int32_t round_{};
    FightReport report_;
};

// The same line-ups, tables and seed give the same report.
FightReport FightRules::resolve(const LineUp& own, const LineUp& opponents, std::uint32_t seed) const {
    return Melee(*this, own, opponents, seed).run();
}

LineUp FightRules::lineUpOf(Player& player) const {
    LineUp lineUp;
    for (const PackItem& item : player.state<Pack>().items) {
        const ItemRow* row = items_.find(item.mId);
        const auto at = static_cast<std::size_t>(item.property(STAGE));
        // TEAM_SLOT 0 means the item is not in the team. A negative STAGE turns into a huge index
        // and is skipped here as well.
        if (item.property(TEAM_SLOT) == 0 || !row || at >= row->srcs.size()) continue;
        const CardRow* card = cards_.find(row->srcs[at]);
        if (!card) continue;
        const auto cell = static_cast<std::int32_t>(std::max<std::int64_t>(1, item.property(GRID_CELL)));
        lineUp.push_back({10 + cell, card->id, item.propertys});
    }
    return lineUp;
}

LineUp FightRules::lineUpOf(std::int32_t side, const std::vector<std::int32_t>& cards, double strength) const {
    LineUp lineUp;
    for (std::size_t place = 0; place < std::min<std::size_t>(cards.size(), 6); ++place) {
        const CardRow* card = cards_.find(cards[place]);
        // An unknown id, such as 0, leaves its cell empty: the third card still stands in cell 3.
        if (!card) continue;
        Combatant combatant{side * 10 + 1 + static_cast<std::int32_t>(place), card->id, worthOfFighter(card->id)};
        for (const std::int32_t property : growing) {
            std::int64_t& value = combatant.att[property];
            // Only attack, defence and life are scaled, fractions cut off. POWER stays, so a tie
            // in speed is decided by the unscaled value.
            value = static_cast<std::int64_t>(static_cast<double>(value) * strength);
        }
        lineUp.push_back(std::move(combatant));
    }
    return lineUp;
}

std::int64_t damageTo(std::int32_t side, const FightReport& report) {
    std::int64_t sum = 0;
    // Counts what skills did, not what buffs took in buffHurt. The sum can exceed the life the
    // side had.
    for (const BoutRecord& bout : report.bouts)
        for (const TargetEntry& target : bout.targets)
            for (const auto& [code, amount] : target.hurts)
                if (sideOf(target.tar) == side && hurt_code::takesLife(code)) sum += amount;
    return sum;
}

void showFight(Session& session, std::istream& words) {
    std::vector<std::int32_t> sides[2];
    std::size_t side = 0;
    for (std::string word; words >> word;) {
        // Words that are no numbers become 0, which lineUpOf() treats as an empty cell.
        if (word == "against") side = 1;
        else sides[side].push_back(static_cast<std::int32_t>(parseInteger(word).value_or(0)));
    }
    if (sides[1].empty()) sides[1] = {631400101, 631300201, 631300101, 631300301, 0, 631400501};
    const FightRules& rules = session.server.fights;
    const LineUp own = sides[0].empty() ? rules.lineUpOf(session.player()) : rules.lineUpOf(1, sides[0]);
    const auto seed = static_cast<std::uint32_t>(GameServer::now());
    session.push(
        FightReplay{rules.resolve(own, rules.lineUpOf(2, sides[1]), seed), session.player().role().roleName, "木人"});
}
