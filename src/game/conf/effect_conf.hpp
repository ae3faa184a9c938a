#pragma once
// The effects, and how a battle stages them.
#include "game/base/conf.hpp"
#include "message/fight_tables.hpp"

class EffectConf : public BaseConf {
public:
    EffectConf() : BaseConf("EffectConf") {}

    const EffectRow* getInfoById(std::int32_t id) const { return effects_.find(id); }

private:
    Table<EffectRow> effects_;
};

namespace conf {
EffectConf& Effect();
}
