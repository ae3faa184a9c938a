// The money tree: its screen tells what has fallen.
#include "game/cache/player_cache.hpp"
#include "game/manager/proxy.hpp"
#include "message/money_tree.hpp"

namespace {

class MoneyTreeProxy : public BaseProxy {
public:
    MoneyTreeProxy() {
        add<MoneyTreeReply>();
        add(&MoneyTreeProxy::onShaken);
    }

private:
    void onShaken(const ShakeReply& reply) {
        cache::Player().updateProperty(property_index::REAND_ZHAOCAI, reply.zCount);
    }
};

LISTENER(MoneyTreeProxy)

}  // namespace
