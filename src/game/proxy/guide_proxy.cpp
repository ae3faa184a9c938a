/*
 * Tells the player what money his answers brought, one tip for each such entry; an item for which
 * moneyOfItem gives zero is passed over in silence.
 */
#include "game/proxy/guide_proxy.hpp"

#include "game/base/ui_text.hpp"
#include "game/common/tips.hpp"
#include "message/player.hpp"

FEATURE(proxy, guide, GuideProxy)

void GuideProxy::onAnswered(const PlotAnswersReply& reply) {
    for (const ItemEntry& gained : reply.itemList)
        if (const std::int32_t money = moneyOfItem(gained.mId))
            G_TipsOfzs(uiText("COPY_71"), gained.amount, text("money:", money, "?size=34"));
}
