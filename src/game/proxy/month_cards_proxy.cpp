// The month cards: what they have brought today is told wherever the player is by then.
#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/month_cards.hpp"

namespace {

class MonthCardsProxy : public BaseProxy {
public:
    MonthCardsProxy() {
        add<MonthCardsReply>();
        add(&MonthCardsProxy::onTaken);
    }

private:
    void onTaken(const MonthCardClaimReply& reply) {
        using property_index::READND_MONTH_SHOW;
        if (cache::Player().getProperty(READND_MONTH_SHOW) != monthCardsNowhere)
            cache::Player().addToProperty(READND_MONTH_SHOW, -1);
        G_TipsOfzs(uiText("DUI_DEC_81"), reply.gotZs);
    }
};

LISTENER(MonthCardsProxy)

}  // namespace
