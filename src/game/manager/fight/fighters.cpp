/*
 * Keeps the figures of a battle by slot and turns the report's amounts into life, anger, rising
 * texts and deaths. A hit enters through `hurt`, which shows a text for each code and gives the
 * sum to changeLife; that updates figure and plate and marks who has no life left as `dying`.
 * Marked figures keep their slot until checkDeath takes them away, so it has to be called after
 * the hits before the battle goes on. Delayed work, such as anger and the end of texts, looks its
 * slot up again, because the figure may have changed meanwhile.
 */
#include "game/manager/fight/fighters.hpp"

#include "game/conf/cards_conf.hpp"
#include "game/conf/skill_conf.hpp"

namespace {

constexpr std::int32_t deathEffect = 404080;
constexpr double angerDelay = 0.5;
constexpr int ways = 5;  // for texts that rise from one figure

// How a hurt code shows.
struct Blow {
    hit_result result;
    int loss;  // 1 takes life, -1 gives it
    FloatText::Type type;
    const char* word{""};
};

// Gives nothing for codes that are no blow, and `hurt` passes over those. A dodge has loss 0: it
// shows a word but leaves life alone.
std::optional<Blow> blowOf(std::int32_t code) {
    switch (code) {
        case hurt_code::critical: return Blow{hit_result::critical, 1, FloatText::word, "baoji"};
        case hurt_code::dodge: return Blow{hit_result::dodge, 0, FloatText::word, "shanbi"};
        case hurt_code::heal: return Blow{hit_result::healed, -1, FloatText::heal};
        case hurt_code::criticalHeal: return Blow{hit_result::healed, -1, FloatText::word, "baoji2"};
        case hurt_code::blocked: return Blow{hit_result::blocked, 1, FloatText::word, "gedang"};
        default: break;
    }
    if (code >= hurt_code::damage && code <= hurt_code::lastDamage)
        return Blow{hit_result::damage, 1, FloatText::damage};
    return {};
}

FloatText textOf(const Blow& blow, std::int64_t amount, std::optional<std::int64_t> shown) {
    FloatText text{.type = blow.type, .name = blow.word};
    // The substitute amount goes only with lost life, so heals and dodges drop it. For an amount
    // of 500 with 300 to be shown, plain damage carries 500 and 300 in `value` and `value2`, a
    // critical hit in `value2` and `value3` beside its word.
    if (blow.loss <= 0) shown.reset();
    if (blow.type != FloatText::word) {
        text.value = amount;
        text.value2 = shown;
    } else if (blow.loss != 0) {
        text.value2 = amount;
        text.value3 = shown;
    }
    return text;
}

}  // namespace

// --- who is there ---

Point Fighters::home(std::int32_t slot) {
    constexpr Point abovePlate{0, 10};
    // A slot without a position in the table gives the origin, raised by the same 10.
    return conf::Skill().getPlayerPos(slot).value_or(Point()) + abovePlate;
}

// Cards that the table does not know are models themselves.
std::int32_t Fighters::modelOf(std::int32_t card) {
    const std::int32_t model = conf::Card().getModel(card);
    return model ? model : card;
}

BattleUnit& Fighters::enter(const ArmyEntry& entry, std::int32_t model, std::function<void()> entered) {
    const std::int32_t slot = entry.index;
    // The buffs' effects are ended along with the old figure. The entry written below is a fresh
    // one, so nothing of its texts, buffs or `dying` mark passes to the newcomer.
    if (Fighter* before = find(slot)) {
        endBuffs(*before);
        before->unit->remove();
    }
    BattleUnit& unit = *stage_.addPlayer(model);
    unit.setInfo(entry);
    unit.setPos(home(slot));
    unit.fold();
    unit.playAction(player_action::entrance,
                    {.triggerCall = [this, slot] { stage_.plateShake(slot); }, .endCall = std::move(entered)});
    bySlot_[slot] = {.unit = &unit, .announced = entry.spriteEffect == 1};
    return unit;
}

Fighters::Fighter* Fighters::find(std::int32_t slot) {
    const auto found = bySlot_.find(slot);
    // An entry whose unit is gone counts as nobody, so callers may use `unit` without a check.
    return found != bySlot_.end() && found->second.unit ? &found->second : nullptr;
}

BattleUnit* Fighters::get(std::int32_t slot) const {
    const auto found = bySlot_.find(slot);
    return found == bySlot_.end() ? nullptr : found->second.unit.get();
}

std::int32_t Fighters::acting(std::int32_t atk) const {
    for (const auto& [slot, fighter] : bySlot_)
        if (sideOf(slot) == atk && !fighter.dying) return slot;
    return atk;
}

bool Fighters::announced(std::int32_t slot) const {
    const auto found = bySlot_.find(slot);
    return found != bySlot_.end() && found->second.announced;
}

void Fighters::each(const std::function<void(BattleUnit&)>& visit) const {
    for (const auto& [slot, fighter] : bySlot_)
        if (fighter.unit) visit(*fighter.unit);
}

void Fighters::gotoBottom() const {
    each([](BattleUnit& unit) { unit.gotoBottom(); });
}

void Fighters::clear() {
    each([](BattleUnit& unit) { unit.remove(); });
    bySlot_.clear();
}

// --- hits ---

Fighters::Hit Fighters::hurt(const TargetEntry& entry) {
    Fighter* fighter = find(entry.tar);
    if (!fighter) return print("nobody stands in slot ", entry.tar), Hit();
    std::optional<std::int64_t> shown;
    // Read before the loop, since it goes with every blow of this hit, wherever its code stands in
    // the order.
    if (const auto instead = entry.hurts.find(hurt_code::shown); instead != entry.hurts.end()) shown = instead->second;
    Hit hit;
    std::int64_t loss = 0;  // of all codes together: who is healed by the same hit lives on
    for (const auto& [code, amount] : entry.hurts) {
        if (code == hurt_code::anger) dropAnger(*fighter, static_cast<std::int32_t>(amount));
        const auto blow = blowOf(code);
        if (!blow) continue;
        // With several blows in one entry the last code in key order gives the result.
        hit.result = blow->result;
        if (code <= hurt_code::critical) hit.damage += amount;
        floatText(*fighter, textOf(*blow, amount, shown));
        // Damage of 300 and a heal of 100 make one change of 200, so the plate moves once and the
        // figure does not die in between.
        loss += blow->loss * amount;
    }
    if (loss != 0) changeLife(*fighter, loss);
    return hit;
}

void Fighters::kill(std::int32_t slot) {
    // Takes exactly the life that is left, which marks the fighter as dying; it vanishes with the
    // next checkDeath.
    if (Fighter* fighter = find(slot)) changeLife(*fighter, fighter->unit->life().cur);
}

void Fighters::changeLife(Fighter& fighter, std::int64_t loss) {
    const BattleUnit::Life life = fighter.unit->hurt(loss);
    stage_.plateLife(fighter.unit->getPlayPos(), life);
    // Nothing takes the mark back: later healing does not save the figure, only a new one entering
    // the slot starts without it.
    if (life.cur <= 0) fighter.dying = true;
}

void Fighters::updateAnger(std::int32_t slot, std::int32_t change) {
    if (Fighter* fighter = find(slot)) stage_.plateAnger(slot, fighter->unit->updateAnger(change));
}

void Fighters::dropAnger(const Fighter& whose, std::int32_t amount) {
    // Keeps the slot and not the fighter, whose map entry may be erased or replaced within the
    // half second.
    whose.unit->after(angerDelay, [this, slot = whose.unit->getPlayPos(), amount] {
        if (Fighter* fighter = find(slot)) floatText(*fighter, {.type = FloatText::anger, .value = amount});
        updateAnger(slot, amount);
    });
}

void Fighters::checkDeath(const std::function<void()>& then) {
    bool waits = false;
    for (auto next = bySlot_.begin(); next != bySlot_.end();) {
        // The iterator moves on first, because the entry may be erased below.
        const auto fighter = next++;
        if (!fighter->second.dying) continue;
        EffectRequest vanishing{.id = deathEffect, .from = fighter->second.unit.get()};
        // Goes to the first vanishing effect that really plays; if one fails, the next figure's
        // effect gets it. With none playing, `then` is called at the end, so the battle goes on in
        // every case and only once.
        if (!waits) vanishing.endCallFunc = then;
        if (stage_.playEffect(vanishing)) waits = true;
        endBuffs(fighter->second);
        fighter->second.unit->vanish();
        stage_.removeBottomPlate(fighter->first);
        bySlot_.erase(fighter);
    }
    if (!waits) then();
}

// --- what rises ---

Point Fighters::above(const BattleUnit& unit) { return unit.position() + Point{0, unit.getCenterH() + 30}; }

void Fighters::floatText(Fighter& fighter, FloatText text) {
    if (quiet_) return;
    // Spreads texts over the ways 1 to 5 by how many are still rising: none gives 1, four give 5.
    // With five or more in the air, further ones all take way 1.
    text.floatFlag = fighter.floats < ways ? fighter.floats + 1 : 1;
    ++fighter.floats;
    const std::int32_t slot = fighter.unit->getPlayPos();
    text.completeCall = [self = Ref<Fighters>(this), slot, unit = fighter.unit] {
        // Counts down only if the same figure still holds the slot. Otherwise a successor's count
        // would be wrong, or `[]` would create an empty entry.
        if (self && unit && self->get(slot) == unit.get()) --self->bySlot_[slot].floats;
    };
    stage_.floatText(text, above(*fighter.unit));
}

void Fighters::floatBuff(const Fighter& fighter, std::int32_t showId) {
    if (!quiet_) stage_.floatBuff(showId, above(*fighter.unit));
}

// --- beside the skill ---

std::int64_t Fighters::hurtOtherTar(std::map<std::int32_t, std::int64_t>& beside) {
    // The hundreds of a key are the kind, the rest is the slot: 512 is damage to slot 12, 703 a
    // sign over slot 3.
    enum Kind { damage = 5, anger, sign, healing };
    while (!beside.empty()) {
        const auto [key, amount] = *beside.begin();
        // Taken out before it is applied, so no entry counts twice. Unknown kinds are dropped as
        // well, so keys from 1001 must not be in this map if hurtBuff still needs them.
        beside.erase(beside.begin());
        const std::int32_t slot = key % 100;
        Fighter* fighter = find(slot);
        switch (key / 100) {
            // Damage and anger end the call, one entry each, and leave the rest for the next
            // landing. Signs and heals let the loop run on.
            case damage: return hurt({.tar = slot, .hurts = {{hurt_code::damage, amount}}}).damage;
            case anger: return hurt({.tar = slot, .hurts = {{hurt_code::anger, amount}}}).damage;
            case sign:
                if (fighter) floatBuff(*fighter, static_cast<std::int32_t>(amount));
                break;
            case healing:
                if (fighter) floatText(*fighter, {.type = FloatText::heal, .value = amount});
                break;
            default: break;
        }
    }
    return 0;
}
