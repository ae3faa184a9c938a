/*
 * Turns a request for an effect into an animated armature on the screen. playEffect looks up the
 * table's row, settles the parent and the place, builds the armature and attaches it, and lets
 * report connect the callbacks before the animation starts. A parent, place or scale in the
 * request goes before the row's. A flight moves to its target and ends by the scene's timers,
 * while another effect ends with its animation. An unknown id, no parent or no place gives an
 * empty result, and then no callback runs.
 */
#include "game/manager/effect_mgr.hpp"

#include <numbers>

#include "game/base/debug.hpp"
#include "game/conf/effect_conf.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/manager/app.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/things/battle_stage.hpp"

FEATURE(mgr, effect, EffectMgr)

namespace {

constexpr float flightSpeed = 1800;  // upwards or downwards, in a second

// --- where an effect stands, unless the caller says so ---

struct Ground {
    Node* parent{};
    Point base;  // where the fighter stands in it
};

// Climbs from the fighter through its parents to the nearest BattleStage. The fighter's own layers
// take a zero base, while the stage's layers take the fighter's position. Without a stage, the
// fighter's parent stands in for the three stage layers. An unknown layer number leaves the parent
// null, and playEffect then shows nothing.
Ground groundOf(const EffectRow& row, BattleUnit& unit) {
    enum { beforeFighter = 1, behindFighter, amongFighters, inFront, behindAll };
    BattleStage* stage = nullptr;
    for (Node* around = &unit; around && !stage; around = around->parent()) stage = dynamic_cast<BattleStage*>(around);
    const auto layer = [&](Node* (BattleStage::*get)()) {
        return stage ? Ground{(stage->*get)(), unit.position()} : Ground{unit.parent(), unit.position()};
    };
    switch (row.layer) {
        case beforeFighter: return {unit.getTopLayer(), {}};
        case behindFighter: return {unit.getBottomLayer(), {}};
        case amongFighters: return layer(&BattleStage::getPlayerLayer);
        case inFront: return layer(&BattleStage::getTopLayer);
        case behindAll: return layer(&BattleStage::getBottomLayer);
        default: return {};
    }
}

// Slot 0 stands for no target, which is why the callers ask for a slot above 0.
std::int32_t firstSlot(const BattleTargets& targets) { return targets.empty() ? 0 : targets.front().tar; }

float skewOf(const EffectRow& row, std::size_t index) {
    return index < row.skew.size() ? static_cast<float>(row.skew[index]) : 0;
}

// Nothing: it cannot be shown, for the figure that it needs has gone.
std::optional<Point> placeOf(const EffectRow& row, const EffectRequest& request, Point base) {
    enum { feet = 1, middle, head, targetsRow, targetsColumn, centre, otherSide };
    const std::int32_t target = firstSlot(request.to);
    const auto named = [&](std::int32_t slot, std::string_view place) {
        return conf::Skill().getFightPos(slot, place).value_or(Point());
    };
    // A text names a fighting place of the first target, and a list is an offset from the base;
    // only a number goes on to the cases below. A name that is not found gives the origin, not an
    // empty result.
    if (row.pos.isText()) return named(target, row.pos.text());
    if (row.pos.isList())
        return base + Point{static_cast<float>(row.pos[0].number()), static_cast<float>(row.pos[1].number())};

    const float height = request.from ? request.from->getCenterH() : 0;
    const bool ownTarget = target > 0 && !isOpponent(target);
    switch (row.pos.integer()) {
        case feet: return base;
        case middle:
            // A third skew value replaces the second when the first target is on the own side.
            // With skew 10, 20, 30 and a height of 50, such a target gives base + {10, 80}, and
            // another one base + {10, 70}.
            return base + Point{skewOf(row, 0), height + skewOf(row, row.skew.size() > 2 && ownTarget ? 2 : 1)};
        case head: return base + Point{0, 2 * height};
        case targetsRow:
            if (request.to.empty() || !request.to.front().player) return {};
            return named(target, "pos_2") + Point{0, request.to.front().player->getCenterH()};
        case targetsColumn: return named(target, "pos_5");
        case centre: return Point{Engine::design.width / 2, Engine::design.height / 2};
        case otherSide:
            // Here skew holds no x: its first number is the y offset for a fighter of the own
            // side, its second the one for an opponent.
            if (!request.from) return {};
            return isOpponent(request.from->getPlayPos()) ? named(12, "pos_5") + Point{0, skewOf(row, 1)}
                                                          : named(22, "pos_5") + Point{0, skewOf(row, 0)};
        default: return Point();
    }
}

// --- how it is shown ---

std::size_t animationOf(const EffectRow& row, const EffectRequest& request) {
    enum { byRow = 1 };
    if (row.play_index != byRow) return request.playIndex;
    const std::int32_t slot = firstSlot(request.to);
    // A target in a cell up to 3 gets animation 1; a later cell, or no target, gets animation 0.
    return slot > 0 && cellOf(slot) <= 3 ? 1 : 0;
}

bool standsOnItsHead(const EffectRow& row, const EffectRequest& request) {
    if (!row.mirror) return false;
    // In a bySide row the acting fighter decides: isteshu 0 turns the effect for an opponent,
    // another value for the own side. Other rows turn it when the first target is on the own side.
    if (row.type() == effect_type::bySide)
        return request.from && isOpponent(request.from->getPlayPos()) != (row.isteshu != 0);
    return !request.to.empty() && !isOpponent(firstSlot(request.to));
}

// --- flights ---

struct Flight {
    Point to;
    float seconds{}, turn{};
};

// An empty result means no flight, and report then lets the effect end with its animation.
std::optional<Flight> flightOf(const EffectRow& row, const BattleTargets& targets, Point from) {
    if (targets.empty()) return {};
    Flight flight;
    if (row.type() == effect_type::flight) {
        if (!targets.front().player) return {};
        const BattleUnit& target = *targets.front().player;
        flight.to = target.position() + Point{0, target.getCenterH()};
    } else if (row.type() == effect_type::flightToPlace) {
        flight.to = conf::Skill().getFightPos(firstSlot(targets), row.effect_end).value_or(from);
    } else {
        return {};
    }
    const Point way = flight.to - from;
    // Without a move_time only the height counts for the time, and the figure is turned along its
    // way. A way of {900, 900} takes 900 / 1800 = 0.5 seconds and gives a turn of 90 - 45 = 45;
    // straight up gives 0.
    flight.seconds = row.move_time ? static_cast<float>(*row.move_time) : std::abs(way.y) / flightSpeed;
    if (!row.move_time) flight.turn = 90 - std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
    return flight;
}

// It arrives on time whatever becomes of the figure, and stays until then however short its animation is.
void fly(Armature& armature, const EffectRow& row, const Flight& flight, std::function<void(const std::string&)> event,
         std::function<void()> end) {
    const Point from = armature.position(), way = flight.to - from;
    // At least 1, so that a flight to its own place does not divide by zero. add_y shifts the
    // start along the way: with a way of {0, 900} and an add_y of 90 it begins {0, 90} further on,
    // yet takes the same time.
    const float length = std::max(distance(from, flight.to), 1.0F);
    armature.setPosition(from + way * (static_cast<float>(row.add_y) / length));
    if (flight.turn != 0) armature.setRotation(flight.turn);
    armature.run(action::moveTo(flight.seconds, flight.to));

    // effect_trigger divides the time: 2 sends the event halfway, and without a value it is due on
    // arrival.
    Timers& time = engine().sceneTime();
    time.after(flight.seconds / row.effect_trigger.value_or(1),
               [event = std::move(event), name = row.next() ? "next_effect" : "hurt_call"] { event(name); });
    time.after(flight.seconds, [end = std::move(end), self = Ref<Armature>(&armature)] {
        // The callback may itself take the armature away, so the Ref is tested only afterwards.
        end();
        if (self) self->remove();
    });
}

}  // namespace

Ref<Armature> EffectMgr::playEffect(const EffectRequest& request) {
    const EffectRow* row = conf::Effect().getInfoById(request.id);
    if (!row) {
        debugprint(text("无效果ID：", request.id));
        return {};
    }
    // With a parent from the caller the base stays zero even if a fighter is given, so offsets
    // from the base start at that parent's origin.
    Ground ground{request.addTo, {}};
    if (!ground.parent && request.from) ground = groundOf(*row, *request.from);
    const std::optional<Point> place = request.at ? request.at : placeOf(*row, request, ground.base);
    if (!ground.parent || !place) return {};

    const std::shared_ptr<Armature> armature = app().armatures.create(toText(row->effect_id));
    armature->setName(request.addName);
    armature->setPosition(*place);
    armature->setRotation(request.rotation);
    armature->setScale(request.scale.value_or(static_cast<float>(row->scale.value_or(1))));
    armature->setMirrored(false, standsOnItsHead(*row, request));
    ground.parent->addChild(armature, request.depth);
    if (!row->sound.empty()) mgr::Sound().playSound(row->sound);
    // Needs the position set above, from which a flight starts, and comes before playAsMade so
    // that an event at the very start finds its listener.
    report(*armature, *row, request);
    armature->playAsMade(animationOf(*row, request));
    return armature;
}

void EffectMgr::report(Armature& armature, const EffectRow& row, const EffectRequest& request) const {
    // alive_ goes with the manager, so a callback that fires later finds it expired and does
    // nothing. One left empty in the request is passed over too.
    const auto whileAlive = [this](auto callback) {
        return [alive = std::weak_ptr<const bool>(alive_), callback = std::move(callback)](const auto&... event) {
            if (callback && !alive.expired()) callback(event...);
        };
    };
    const auto event = whileAlive(request.triggerFun);
    const auto end = whileAlive(request.endCallFunc);

    if (request.from) armature.setReportsUnseen();
    armature.onEvent(event);
    // A flight gets no onComplete, and retain has no say in it: the armature goes when the time of
    // the flight is over.
    if (const auto flight = flightOf(row, request.to, armature.position()))
        return fly(armature, row, *flight, event, end);
    armature.onComplete([end, self = Ref<Armature>(&armature), stays = request.retain] {
        end();
        if (self && !stays) self->remove();
    });
}
