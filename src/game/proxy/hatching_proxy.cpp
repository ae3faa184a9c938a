// Eggs to be hatched: the nest's own screens show how far they are.
#include "game/manager/proxy.hpp"
#include "message/hatching.hpp"

namespace {

class HatchingProxy : public BaseProxy {
public:
    HatchingProxy() {
        add<HatchingReply>();
        add<HatchStartReply>();
        add<HatchClaimReply>();
    }
};

LISTENER(HatchingProxy)

}  // namespace
