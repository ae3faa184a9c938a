// Coupons that came, and what they have bought.
#include "game/common/activities.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/god_cards.hpp"

namespace {

class GodCardsProxy : public BaseProxy {
public:
    GodCardsProxy() {
        add(&GodCardsProxy::onState, &GodCardsProxy::onRefused);
        add(&GodCardsProxy::onTaken);
    }

private:
    void onState(const GodCardReply&) {}
    void onRefused(int status) {
        if (status != GodCardReply::isOver) return G_TipsError(status);
        G_mainView();
        G_TipsOfstr(uiText("ACT_CARD_12"));
    }
    void onTaken(const GodCardTakeReply& reply, const GodCardTakeAsk& asked) {
        const bool isFirst = asked.actId == godCards[0].activity;
        const std::int32_t mark = isFirst ? property_index::OPEN_CARD_1 : property_index::OPEN_CARD_2;
        received(reply.items, asked.type == GodCardTakeAsk::daily ? mark : 0);
        if (asked.type == GodCardTakeAsk::daily) G_TipsOfstr(uiText("ACT_CARD_15"));
    }
};

LISTENER(Active, GodCardsProxy)

}  // namespace
