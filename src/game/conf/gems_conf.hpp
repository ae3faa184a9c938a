#pragma once
// Gems, for the screens: rows of their tables by their keys. How they grow and what they make of a card say
// message/rules/gems.hpp.
#include "game/base/conf.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/gems.hpp"

class stoneSystemConf : public BaseConf {
public:
    stoneSystemConf() : BaseConf("stoneSystemConf") {}
    const GemAttRow* getStoneAddition(ItemId gem) const { return gemTables().gems.find(gem); }
    const GemSlotRow* getStoneSlot(std::int32_t socket) const { return get(gemTables().sockets, socket); }
    const MasterRow* getMasterInfo(std::int64_t level) const { return gemMasterRow(level); }
};

namespace conf {
stoneSystemConf& StoneSystem();
}
