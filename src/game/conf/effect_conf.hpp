#pragma once
// The effects, and how a battle stages them.
#include "game/base/conf.hpp"

enum class effect_type {
    none,
    flight = 1,        // one for each target: from the fighter to the target's middle
    group,             // one for all targets, from the fighter
    onTarget,          // one on each target
    flightToPlace,     // one for all targets: from the fighter to a place of the first target's slot
    atOnce,            // nothing is seen
    onTargetOneEvent,  // one on each target; only the first event of all counts
    bySide,            // one for all targets, from the fighter; each side has an animation
};

struct EffectRow {
    std::int32_t id{}, effect_id{};  // the row, the armature
    std::int32_t effect_type{};
    std::int32_t layer{};
    Value pos;  // a code, a named place, or an offset
    std::vector<double> skew;
    std::optional<double> scale;
    std::string sound;
    std::int32_t play_index{}, mirror{}, isteshu{};

    // Of flights.
    double add_y{};
    std::optional<double> move_time;
    std::string effect_end;
    std::optional<double> effect_trigger;

    // What the fighter does, and what follows.
    std::int32_t trigger_fun{};  // the next row; 1: the hits
    Value action;                // one for both sides, or one for each
    std::int32_t is_end{}, black{};
    std::string player_pos;  // where it dashes to
    std::int32_t multi{};    // hits on each target
    FIELDS(EffectRow, id, effect_id, effect_type, layer, pos, skew, scale, sound, play_index, mirror, isteshu, add_y,
           move_time, effect_end, effect_trigger, trigger_fun, action, is_end, black, player_pos, multi);

    ::effect_type type() const { return static_cast<::effect_type>(effect_type); }
    std::int32_t next() const { return trigger_fun > 1 ? trigger_fun : 0; }
};

class EffectConf : public BaseConf {
public:
    EffectConf() : BaseConf("EffectConf") {}

    const EffectRow* getInfoById(std::int32_t id) const { return effects_.find(id); }

private:
    Table<EffectRow> effects_{"effect_config"};
};

namespace conf {
EffectConf& Effect();
}
