#pragma once
// What gems give.
#include "game/base/conf.hpp"
#include "message/item.hpp"

struct GemAttRow {
    ItemId id{};
    std::map<std::int32_t, std::int64_t> att;
    std::int32_t exp{};  // that the level below needs to become this one
    FIELDS(GemAttRow, id, att, exp);
};

class stoneSystemConf : public BaseConf {
public:
    stoneSystemConf() : BaseConf("stoneSystemConf") {}
    const GemAttRow* getStoneAddition(ItemId gem) const { return gems_.find(gem); }

private:
    Table<GemAttRow> gems_{"gem_att"};
};

namespace conf {
stoneSystemConf& StoneSystem();
}
