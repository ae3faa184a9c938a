// Diamonds in the ice.
#include "game/manager/proxy.hpp"
#include "message/diamond_ice.hpp"

namespace {

class DiamondIceProxy : public BaseProxy {
public:
    DiamondIceProxy() { add<DiamondIceReply>(); }
};

LISTENER(DiamondIceProxy)

}  // namespace
