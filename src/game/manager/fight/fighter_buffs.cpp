// What buffs show. The server counts what they do; the client only counts how long their effects stay.
#include "game/conf/skill_conf.hpp"
#include "game/manager/fight/fighters.hpp"

namespace {

// Buffs with a meaning of their own, by their sign. Of all others only the sign is shown.
namespace sign {
enum : std::int32_t { angerUp = 102, angerDown = 103, stun = 104, burn = 105, poison = 110, regeneration = 115 };
}

constexpr std::int32_t removesOwnKind = 12, removesAll = 14;  // `affect_type`
constexpr std::int32_t firstBuff = 500, firstRemoval = 101;   // keys of a fighter's buffs
constexpr std::int32_t firstDamage = 1001;                    // keys of what is beside the skill

bool hurts(std::int32_t showId) {
    return showId == sign::burn || showId == sign::poison || showId == sign::regeneration;
}
bool lasts(std::int32_t showId) { return showId == sign::stun || hurts(showId); }
bool removes(const BuffRow& row) { return row.affect_type == removesOwnKind || row.affect_type == removesAll; }

// A row with too few values counts as 0 instead of reading past its end.
std::int32_t affectAt(const BuffRow& row, std::size_t place) {
    return place < row.affect.size() ? row.affect[place] : 0;
}

}  // namespace

// The key tells what an entry means. From 500 on it is itself the id of a buff for the acting
// slot. From 101 to 499 it names a slot and the value is the id of the removing buff: 123 with
// value 700 lets buff 700 clear slot 23. Lower keys are skipped, and so are rows of another step.
void Fighters::addFightBuff(std::int32_t slot, const std::map<std::int32_t, std::int32_t>& buffs, std::int32_t step) {
    for (const auto& [key, value] : buffs) {
        if (key == BoutRecord::landingCell || key < firstRemoval) continue;
        const bool removal = key < firstBuff;
        const BuffRow* row = conf::Skill().getBuffInfo(removal ? value : key);
        if (!row || row->step != step) continue;
        if (removes(*row)) removeBuffByServer(removal ? key % 100 : slot, *row);
        else if (!removal) addSingleBuff(slot, key);
    }
}

void Fighters::addBuff(const TargetEntry& entry) {
    for (const auto& [id, unused] : entry.buffs)
        if (id != BoutRecord::landingCell) addSingleBuff(entry.tar, id);
}

void Fighters::addSingleBuff(std::int32_t slot, std::int32_t id) {
    const BuffRow* row = conf::Skill().getBuffInfo(id);
    Fighter* fighter = find(slot);
    if (!row || !fighter) return;
    // The same buff again replaces the old one: its effect goes and its count starts from 0.
    endBuff(*fighter, id);
    Ref<Armature> effect;
    if (row->effect_id) effect = stage_.playEffect({.id = row->effect_id, .from = fighter->unit.get()});
    // Only these are remembered and counted. The effect of any other buff is left to run out by
    // itself, since endBuff finds nothing under its id.
    if (lasts(row->show_id)) fighter->buffs[id] = {.effect = effect};
    switch (row->show_id) {
        // The amount stands second in `affect` for a rise and first for a drop. Both show as anger
        // text, so they return before the sign is floated.
        case sign::angerUp: return dropAnger(*fighter, affectAt(*row, 1));
        case sign::angerDown: return dropAnger(*fighter, affectAt(*row, 0));
        case sign::regeneration: return;
        default: floatBuff(*fighter, row->show_id);
    }
}

bool Fighters::hurtBuff(std::int32_t slot, const std::map<std::int32_t, std::int64_t>& buffHurt) {
    // Keys from 1001 are ids of the buffs that hurt; the smaller ones belong to hurtOtherTar.
    const auto first = buffHurt.lower_bound(firstDamage);
    for (auto entry = first; entry != buffHurt.end(); ++entry) {
        Fighter* fighter = find(slot);
        // Once a buff has taken the last life, the remaining ones are no longer shown or applied.
        if (!fighter || fighter->dying) break;
        const BuffRow* row = conf::Skill().getBuffInfo(entry->first);
        const std::int32_t showId = row ? row->show_id : 0;
        const bool heals = showId == sign::regeneration;
        if (heals) floatText(*fighter, {.type = FloatText::heal, .value = entry->second});
        else floatText(*fighter, {.type = FloatText::buffDamage, .value = entry->second, .value2 = showId});
        // changeLife expects a loss, so regeneration goes in negative.
        changeLife(*fighter, heals ? -entry->second : entry->second);
    }
    if (first == buffHurt.end()) return false;
    updateBuff(slot, 2);  // once for the turn, however many there are
    return true;
}

void Fighters::updateBuff(std::int32_t slot, std::int32_t step) {
    Fighter* fighter = find(slot);
    if (!fighter) return;
    for (auto next = fighter->buffs.begin(); next != fighter->buffs.end();) {
        // Moves on before endBuff erases the entry, which would otherwise invalidate the iterator
        // in use. The row needs no check, as addSingleBuff stores only ids that have one.
        const auto& [id, buff] = *next++;
        const BuffRow* row = conf::Skill().getBuffInfo(id);
        // Step 1 counts only stuns, step 2 only the buffs that hurt or heal.
        if (step == 1 ? row->show_id != sign::stun : !hurts(row->show_id)) continue;
        // With `max_bout` 2 a buff survives the first count and ends at the second.
        if (++fighter->buffs[id].curBout >= row->max_bout) endBuff(*fighter, id);
    }
}

void Fighters::removeBuffByServer(std::int32_t slot, const BuffRow& remover) {
    Fighter* fighter = find(slot);
    if (!fighter) return;
    floatBuff(*fighter, remover.show_id);
    for (auto next = fighter->buffs.begin(); next != fighter->buffs.end();) {
        const std::int32_t id = next++->first;
        // A buff is of the remover's kind when both share an `effect_id`; neither id nor sign
        // matters.
        const bool same = conf::Skill().getBuffInfo(id)->effect_id == remover.effect_id;
        if (same || remover.affect_type == removesAll) endBuff(*fighter, id);
    }
}

void Fighters::endBuff(Fighter& fighter, std::int32_t id) {
    const auto buff = fighter.buffs.find(id);
    if (buff == fighter.buffs.end()) return;
    // The effect must go before the entry that holds it is erased, or it would stay on the figure
    // with nobody to end it.
    if (buff->second.effect) buff->second.effect->remove();
    fighter.buffs.erase(buff);
}

void Fighters::endBuffs(Fighter& fighter) {
    while (!fighter.buffs.empty()) endBuff(fighter, fighter.buffs.begin()->first);
}
