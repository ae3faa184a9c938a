// The pot: its screen tells what came out, once the pointer stands still.
#include "game/manager/proxy.hpp"
#include "message/cornucopia.hpp"

namespace {

class CornucopiaProxy : public BaseProxy {
public:
    CornucopiaProxy() {
        add<CornucopiaReply>();
        add<CornucopiaPlayReply>();
    }
};

LISTENER(CornucopiaProxy)

}  // namespace
