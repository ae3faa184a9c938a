// Races for the highest level and the greatest power.
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/races.hpp"
#include "message/rules/constants.hpp"

namespace {

class RaceProxy : public BaseProxy {
public:
    RaceProxy() {
        add<RaceReply>();
        add(&RaceProxy::onPraised);
    }

private:
    void onPraised(const PraiseReply&) {
        // The reply is not read: the diamonds named in the tip come from the constant, so it has
        // to agree with what the server really gives.
        const std::int64_t thanks = constant("act_level_rank_praise_get_diamond").integer();
        G_TipsOfzs(uiText("ACTIVE_TEXT70"), thanks);
    }
};

LISTENER(RaceProxy)

}  // namespace
