// Draws for diamonds: their screen tells what came, once the digits stand still.
#include "game/manager/proxy.hpp"
#include "message/diamond_draws.hpp"

namespace {

class DiamondDrawsProxy : public BaseProxy {
public:
    DiamondDrawsProxy() {
        add<DiamondDrawsReply>();
        add<DiamondDrawReply>();
        add<DiamondRecordsReply>();
    }
};

LISTENER(Active, DiamondDrawsProxy)

}  // namespace
