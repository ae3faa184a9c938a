// Prizes that are won one a day: their screens tell what came, once the light has stopped.
#include "game/manager/proxy.hpp"
#include "message/prize_days.hpp"

namespace {

class PrizeDaysProxy : public BaseProxy {
public:
    PrizeDaysProxy() {
        add<LimitedPrizeDays::Reply>();
        add<LimitedPrizeDays::DrawReply>();
        add<FestivalPrizeDays::Reply>();
        add<FestivalPrizeDays::DrawReply>();
    }
};

LISTENER(RichRank, PrizeDaysProxy)

}  // namespace
