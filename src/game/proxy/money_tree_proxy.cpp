// The money tree: its screen tells what has fallen.
#include "game/manager/proxy.hpp"
#include "message/money_tree.hpp"

namespace {

class MoneyTreeProxy : public BaseProxy {
public:
    MoneyTreeProxy() {
        add<MoneyTreeReply>();
        add<ShakeReply>();
    }
};

LISTENER(zhaocai, MoneyTreeProxy)

}  // namespace
