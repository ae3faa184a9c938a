// The cores of the stars: their screens ask. What comes out of them is shown here.
#include "game/common/got_items.hpp"
#include "game/manager/proxy.hpp"
#include "message/science_core.hpp"

namespace {

class ScienceCoreProxy : public BaseProxy {
public:
    ScienceCoreProxy() {
        add<CoresReply>();
        add<CoreFeedReply>();
        add(&ScienceCoreProxy::show<CoreBoxReply>);
        add(&ScienceCoreProxy::show<CoreTakeBackReply>);
        add(&ScienceCoreProxy::show<StarRewardReply>);
    }

private:
    template <class Reply>
    void show(const Reply& reply) {
        showGotItems({.items = reply.items});
    }
};

}  // namespace

LISTENER(ScienceCoreProxy)
