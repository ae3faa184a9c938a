// The month cards: what they have brought today is told wherever the player is by then.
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
    void onTaken(const MonthCardClaimReply& reply) { G_TipsOfzs(uiText("DUI_DEC_81"), reply.gotZs); }
};

LISTENER(Active, MonthCardsProxy)

}  // namespace
