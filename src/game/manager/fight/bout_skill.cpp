// How a skill looks: the fighter dashes to its target and acts, its action releases effects, and their events make the
// hits land or lead on to the next effect.
#include "game/conf/effect_conf.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/manager/fight/bout.hpp"
#include "platform/engine.hpp"

namespace {

constexpr std::int32_t dashBlur = 11;
constexpr float landingTime = 0.12F;  // from the ground to the blow
constexpr Point lifted{0, 60};

}  // namespace

// After a cut-in the chain starts one link later, with the `trigger_fun` of the skill's first
// effect. Buffs of step 1 are put on before anything moves.
void Bout::strike(const Hits& hits, bool afterCutIn) {
    progress();
    std::int32_t effect = skillInfo_->attack_effect;
    if (const EffectRow* first = conf::Effect().getInfoById(effect); first && afterCutIn) effect = first->trigger_fun;
    fighters_.addFightBuff(slot_, record_.buffs, 1);
    effectTrigger(hits, effect, afterCutIn);
}

// Each link of the effect chain enters here. Without a row or an attacker there is nothing to show
// and the hits land at once, so a chain that names an unknown next effect still ends in its hits.
void Bout::effectTrigger(const Hits& hits, std::int32_t effect, bool afterCutIn) {
    const EffectRow* row = conf::Effect().getInfoById(effect);
    if (!row || !atkTar()) return smitten(hits);
    if (!dash(hits, *row)) effectAction(hits, *row);
    // Asked after the action, because a row without an action and of type `atOnce` reaches
    // `smitten` within the call above.
    const bool over = fightCount_ == 0;  // nothing was to be seen of it
    if ((row->black || afterCutIn) && !over) darken(hits, *row);
}

void Bout::darken(const Hits& hits, const EffectRow& row) {
    if (row.type() != effect_type::bySide) atkTar()->gotoTop();
    for (std::size_t hit : hits)
        if (BattleUnit* unit = targetOf(hit)) unit->gotoUpBlack();
    stage_.blackScene();
}

// --- there and back ---

bool Bout::dash(const Hits& hits, const EffectRow& row) {
    if (row.player_pos.empty()) return false;
    std::int32_t slot = record_.targets[hits.front()].tar;
    // A landing cell from the report overrides the first target's place but stays on that target's
    // side: side 2 with cell 5 gives slot 25.
    if (const auto cell = record_.buffs.find(BoutRecord::landingCell); cell != record_.buffs.end())
        slot = sideOf(slot) * 10 + cell->second;
    const auto landing = conf::Skill().getFightPos(slot, row.player_pos);
    // On false the caller lets the fighter act from where it stands.
    if (!landing) return false;

    // Tells effectAction to leave the end of the skill to `back`, which clears the flag again.
    skillMove_ = true;
    acting_ = Acting::acts;
    moveToPrepare(*landing, true, [this, hits, &row, to = *landing] {
        effectAction(hits, row);
        const float width = Engine::design.width;
        // If the width were 640, a landing at x 700 would put the fighter at x -60. This comes
        // after the action has been started at the first place.
        if (to.x < 0 || to.x > width) atkTar()->setPosition({width - to.x, to.y});  // in again from the other side
    });
    if (skillInfo_->depth == 1) atkTar()->gotoTop();
    else if (isOpponent(slot_)) atkTar()->gotoCenter();
    return true;
}

void Bout::moveToPrepare(Point to, bool going, Then arrived) {
    BattleUnit& unit = *atkTar();
    const Point from = unit.position();
    // Long ways take longer but stay below one second: 650 units take 650 / 1950, a third of a
    // second, and 1300 take half a second.
    const float way = distance(from, to), seconds = way / (1300 + way);
    const float half = std::abs(to.y - from.y) / 2;
    // The control point that bends the path. From (100, 200) to (300, 600) `half` is 200, so a
    // fighter of our side going out bends by (100, 400), and its way back by the same point.
    const Point middle = going && !isOpponent(slot_) ? Point{from.x, to.y - half} : Point{to.x, to.y + half};
    unit.showFilter(dashBlur);
    using namespace action;
    Action move =
        spawn(bezierTo(seconds, from, middle, to), sequence(scaleTo(seconds / 2, 1.5F), scaleTo(seconds / 2, 1)));
    const auto land = mine([&unit] { unit.playAction(player_action::atk_fall); });
    // Only the way out ends with the fall and the short wait for it; the way home goes straight on
    // to `arrived`. Wrapped in `mine`, neither callback acts once the bout is over.
    if (going) unit.run(sequence(std::move(move), call(land), delay(landingTime), call(mine(std::move(arrived)))));
    else unit.run(sequence(std::move(move), call(mine(std::move(arrived)))));
}

void Bout::back() {
    BattleUnit* unit = atkTar();
    const Point home = Fighters::home(slot_);
    // Taking the flag makes a second `back_call` harmless to the skill's end: it merely puts the
    // figures back into their layers. The same goes for a fighter that never dashed.
    if (!std::exchange(skillMove_, false) || !unit) return fighters_.gotoBottom();
    moveToPrepare(home, false, [this] {
        skillActionEnd();
        fighters_.gotoBottom();
    });
}

// --- actions and effects ---

void Bout::effectAction(const Hits& hits, const EffectRow& row) {
    // Counts the triggers of this action from 1. It goes up after effectPlay, so hitsOfGroup and
    // `show` still see the number of the trigger being played.
    multiIndex_ = 1;
    const auto trigger = mine([this, hits, &row] {
        effectPlay(hitsOfGroup(hits, row), row);
        if (row.multi) ++multiIndex_;
    });
    if (!row.action) return trigger();
    ActionCalls calls{.triggerCall = trigger, .tars = targetsOf(hits)};
    // A fighter that dashed must first get home, so there the skill ends in `back` and not with
    // the action.
    if (row.is_end && !skillMove_) {
        acting_ = Acting::acts;
        calls.endCall = mine([this] { skillActionEnd(); });
    }
    // A list holds the action for our side at 0 and for the opponent at 1.
    const Value& action = row.action.isList() ? row.action[isOpponent(slot_)] : row.action;
    atkTar()->playAction(static_cast<std::int32_t>(action.integer()), std::move(calls));
}

// With several hits on each target, which stand in a row, each trigger takes the next hit of every target.
Bout::Hits Bout::hitsOfGroup(const Hits& hits, const EffectRow& row) {
    if (!row.multi) return hits;
    Hits group;
    // With `multi` 3 and six hits on two targets, the first trigger takes hits 0 and 3, the second
    // 1 and 4, the third 2 and 5; `onceHit_` is 2 each time.
    for (std::size_t place = multiIndex_ - 1; place < hits.size(); place += static_cast<std::size_t>(row.multi))
        group.push_back(hits[place]);
    onceHit_ = static_cast<int>(group.size());
    return group;
}

void Bout::effectPlay(const Hits& hits, const EffectRow& row) {
    const effect_type type = row.type();
    if (type == effect_type::none || type == effect_type::atOnce) return smitten(hits);
    const auto heard = [this, &row](const Hits& struck) {
        return mine([this, &row, struck](const std::string& event) { triggerCallFunc(event, struck, row); });
    };
    // These types are shown once from the attacker, and their events count for all hits together.
    if (type == effect_type::group || type == effect_type::flightToPlace || type == effect_type::bySide)
        return show(row, atkTar(), hits, heard(hits));

    // The effect is shown on each target, but the first event from any of them speaks for all
    // hits, and later ones are dropped.
    const auto onlyOnce = [all = heard(hits), told = std::make_shared<bool>()](const std::string& event) {
        if (!std::exchange(*told, true)) all(event);
    };
    for (std::size_t hit : hits) {
        BattleUnit* target = targetOf(hit);
        // Flights start at the attacker, the rest on the target itself. A missing target leaves
        // `from` null, and `show` then lands its hit directly.
        BattleUnit* from = target && type == effect_type::flight ? atkTar() : target;
        if (type == effect_type::onTargetOneEvent) show(row, from, {hit}, onlyOnce);
        else show(row, from, {hit}, heard({hit}));
    }
}

// An effect that cannot be shown hits all the same.
void Bout::show(const EffectRow& row, BattleUnit* from, const Hits& hits,
                std::function<void(const std::string&)> heard) {
    EffectRequest request{.id = row.id, .from = from, .to = targetsOf(hits), .triggerFun = std::move(heard)};
    request.retain = row.type() == effect_type::flight;
    // Here each trigger of a multiple action has its own animation: index 0 for the first, 1 for
    // the second.
    if (row.play_index == 10) request.playIndex = multiIndex_ - 1;
    // Comes after the line above and so wins over it: 0 for our side, 1 for the opponent.
    if (row.type() == effect_type::bySide && row.next()) request.playIndex = isOpponent(slot_);
    if (!from || !stage_.playEffect(request)) smitten(hits);
}

// Turns the event names of an effect into the next step of the skill; other names are ignored. The
// next effect gets the same hits and starts without a cut-in.
void Bout::triggerCallFunc(const std::string& event, const Hits& hits, const EffectRow& row) {
    if (event == "hurt_call") smitten(hits);
    else if (event == "next_effect") effectTrigger(hits, row.trigger_fun, false);
    else if (event == "back_call") back();
    else if (event == "hit_action_call") hitAction(hits, true);
    else if (event == "hit_action_end") hitAction(hits, false);
}

// A blow that throws its targets into the air hurts when they come down.
void Bout::hitAction(const Hits& hits, bool up) {
    for (std::size_t hit : hits) {
        BattleUnit* unit = targetOf(hit);
        if (unit) unit->run(up ? action::moveBy(1, lifted) : action::moveBy(0.05F, lifted * -1));
        // Waits as long as the fall takes. It stands outside the check for the unit, so a hit
        // whose target is gone is still handed to `smitten`.
        if (!up) after(0.05, [this, hit] { smitten({hit}); });
    }
}

BattleTargets Bout::targetsOf(const Hits& hits) const {
    BattleTargets targets;
    // The unit may be null here; its slot is passed on regardless.
    for (std::size_t hit : hits) targets.push_back({record_.targets[hit].tar, targetOf(hit)});
    return targets;
}
