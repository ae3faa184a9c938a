// Prizes that are won one a day: their screens tell what came, once the light has stopped.
#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/prize_days.hpp"

namespace {

class PrizeDaysProxy : public BaseProxy {
public:
    PrizeDaysProxy() {
        add<LimitedPrizeDays::Reply>();
        add(&PrizeDaysProxy::onDrawn<LimitedPrizeDays>, &PrizeDaysProxy::onRefused<LimitedPrizeDays>);
        add<FestivalPrizeDays::Reply>();
        add(&PrizeDaysProxy::onDrawn<FestivalPrizeDays>, &PrizeDaysProxy::onRefused<FestivalPrizeDays>);
    }

private:
    template <class Days>
    void onDrawn(const typename Days::DrawReply&) {
        cache::Player().addToProperty(Days::mark, -1);
    }
    template <class Days>
    void onRefused(int status) {
        if (status == Days::DrawReply::nothingWaits) G_TipsOfstr(uiText("ACT2_SIGN_DESC3"));
        else G_TipsError(status);
    }
};

LISTENER(PrizeDaysProxy)

}  // namespace
