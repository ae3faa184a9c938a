// The red packet.
#include "game/manager/proxy.hpp"
#include "message/red_packet.hpp"

namespace {

class RedPacketProxy : public BaseProxy {
public:
    RedPacketProxy() {
        add<RedPacketReply>();
        add<RedPacketOpenReply>();
    }
};

LISTENER(Active, RedPacketProxy)

}  // namespace
