// What new players are given comes into sight, wherever they are by then.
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
    void onOnlineGift(const OnlineGiftReply&) { showGotItems({.items = onlineGift().awards, .firstCharge = true}); }
    void onLevelTask(const LevelTaskReply& reply) {
        showGotItems({.items = reply.items, .sure = [] {
                          if (levelTask()) openLevelTask();
                      }});
    }
};

LISTENER(Active, WelcomeProxy)
