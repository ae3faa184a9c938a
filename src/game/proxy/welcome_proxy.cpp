// What new players are given comes into sight, wherever they are by then.
#include "game/cache/player_cache.hpp"
#include "game/common/got_items.hpp"
#include "game/common/level_task.hpp"
#include "game/manager/proxy.hpp"
#include "message/rules/welcome.hpp"
#include "message/welcome.hpp"

class WelcomeProxy : public BaseProxy {
public:
    WelcomeProxy() {
        add(&WelcomeProxy::onOnlineGift);
        add(&WelcomeProxy::onLevelTask);
    }

private:
    void onOnlineGift(const OnlineGiftReply&) {
        cache::Player().updateProperty(property_index::ATT_40914, 1);  // its entries go
        showGotItems({.items = onlineGift().awards, .firstCharge = true});
    }
    void onLevelTask(const LevelTaskReply& reply) {
        showGotItems({.items = reply.items, .sure = [] {
                          if (levelTask()) openLevelTask();
                      }});
    }
};

LISTENER(WelcomeProxy)
