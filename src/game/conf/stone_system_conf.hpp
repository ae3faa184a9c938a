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

struct GemSlotRow {  // a socket: part * 100 + its number
    std::int32_t id{}, color{};  // the quality that the piece must have
    FIELDS(GemSlotRow, id, color);
};

class stoneSystemConf : public BaseConf {
public:
    stoneSystemConf() : BaseConf("stoneSystemConf") {}
    const GemAttRow* getStoneAddition(ItemId gem) const { return gems_.find(gem); }
    const GemSlotRow* getStoneSlot(std::int32_t socket) const { return get(sockets_, socket); }

private:
    Table<GemAttRow> gems_{"gem_att"};
    Table<GemSlotRow> sockets_{"gem_slot"};
};

namespace conf {
stoneSystemConf& StoneSystem();
}
