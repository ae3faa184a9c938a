// Coupons that came, and what they have bought.
#include "game/common/activities.hpp"
#include "game/common/in_town.hpp"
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
        // Any status but isOver is only told. Once the offer is over, the player is also taken
        // back to the main view.
        if (status != GodCardReply::isOver) return G_TipsError(status);
        withNews(G_mainView);
        G_TipsOfstr(uiText("ACT_CARD_12"));
    }
    void onTaken(const GodCardTakeReply& reply, const GodCardTakeAsk& asked) {
        received(reply.items);
        // The items are received for every type, but only a daily take counts a property down and
        // brings the tip.
        if (asked.type != GodCardTakeAsk::daily) return;
        // The activity of the first entry in godCards belongs to OPEN_CARD_1; any other activity
        // is counted as the second card, without a check against the table.
        const bool isFirst = asked.actId == godCards[0].activity;
        cache::Player().addToProperty(isFirst ? property_index::OPEN_CARD_1 : property_index::OPEN_CARD_2, -1);
        G_TipsOfstr(uiText("ACT_CARD_15"));
    }
};

LISTENER(GodCardsProxy)

}  // namespace
