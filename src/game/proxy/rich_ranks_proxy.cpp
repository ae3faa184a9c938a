// Who has recharged most today, and what praise for them brings.
#include "game/common/activities.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/rich_ranks.hpp"
#include "message/activities.hpp"
#include "message/item_kinds.hpp"
#include "message/rich_ranks.hpp"

namespace {

// Praise is booked in two ways: the limited ranks count a property down, while the opening ranks
// take over the number that the server sends.
class RichRanksProxy : public BaseProxy {
public:
    RichRanksProxy() {
        add<LimitedRichRank::Reply>();
        add(&RichRanksProxy::onLimitedPraised);
        add(&RichRanksProxy::onOpeningRanks);
        add(&RichRanksProxy::onOpeningPraised);
        add(&RichRanksProxy::onYesterday);
    }

private:
    void onLimitedPraised(const LimitedRichRank::PraiseReply& reply) {
        // Each reply lowers the count by one, so it must be handled just once.
        cache::Player().addToProperty(property_index::RICHRANKNUM, -1);
        received(inDiamonds(reply.awardZs));
    }
    void onOpeningRanks(const OpeningRichRank::Reply& reply) {
        // Set and not added to, so a repeated reply does no harm. The praise below writes the same
        // property, and the latest todayZan stands.
        cache::Player().updateProperty(property_index::OPEN_ACT_PRAISE, reply.todayZan);
    }
    void onOpeningPraised(const OpeningRichRank::PraiseReply& reply) {
        cache::Player().updateProperty(property_index::OPEN_ACT_PRAISE, reply.todayZan);
        // The reply holds a bare number of diamonds; inDiamonds() makes of it what received() can
        // show.
        received(inDiamonds(reply.awardZs));
    }
    void onYesterday(const YesterdayReply& reply) {
        // With nobody in yesterday's list a tip takes the place of the screen.
        if (reply.preList.empty()) return G_TipsOfstr(uiText("OPEN_ACT_PRAISE_DESC7"));
        mgr::ViewMgr().showView(view::OPEN_YESTERDAY_RANK, reply);
    }
};

LISTENER(RichRanksProxy)

}  // namespace
