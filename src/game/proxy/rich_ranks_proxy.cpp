// Who has recharged most today, and what praise for them brings.
#include "game/common/activities.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/view_mgr.hpp"
#include "message/item_kinds.hpp"
#include "message/rich_ranks.hpp"

namespace {

class RichRanksProxy : public BaseProxy {
public:
    RichRanksProxy() {
        add<LimitedRichRank::Reply>();
        add<OpeningRichRank::Reply>();
        add(&RichRanksProxy::onPraised<LimitedRichRank::PraiseReply>);
        add(&RichRanksProxy::onPraised<OpeningRichRank::PraiseReply>);
        add(&RichRanksProxy::onYesterday);
    }

private:
    template <class Reply>
    void onPraised(const Reply& reply) {
        received(inDiamonds(reply.awardZs));
    }
    void onYesterday(const YesterdayReply& reply) {
        if (reply.preList.empty()) return G_TipsOfstr(uiText("OPEN_ACT_PRAISE_DESC7"));
        mgr::ViewMgr().showView(view::OPEN_YESTERDAY_RANK, reply);
    }
};

LISTENER(OpenAct, RichRanksProxy)

}  // namespace
