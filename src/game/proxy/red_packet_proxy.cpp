// The red packet.
#include "game/cache/player_cache.hpp"
#include "game/manager/proxy.hpp"
#include "message/activities.hpp"
#include "message/red_packet.hpp"

namespace {

class RedPacketProxy : public BaseProxy {
public:
    RedPacketProxy() {
        add<RedPacketReply>();
        add(&RedPacketProxy::onOpened);
    }

private:
    // Opening lowers RICHRANKNUM by one. Claims of event recharges and praise for the limited
    // ranks lower the same property, so it is not the packet's alone.
    void onOpened(const RedPacketOpenReply&) { cache::Player().addToProperty(property_index::RICHRANKNUM, -1); }
};

LISTENER(RedPacketProxy)

}  // namespace
