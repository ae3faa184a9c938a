// What levels and days have brought, and one mark less. The server has the last word on those.
#include "game/common/activities.hpp"
#include "game/common/got_items.hpp"
#include "game/manager/proxy.hpp"
#include "message/daily_gifts.hpp"
#include "message/rules/daily_gifts.hpp"

namespace {

using namespace property_index;

class DailyGiftsProxy : public BaseProxy {
public:
    DailyGiftsProxy() {
        add<LevelGiftsReply>();
        add<DayGiftReply>();
        add<LaddersReply>();
        add<LoginDaysReply>();
        add(&DailyGiftsProxy::onLevelGift);
        add(&DailyGiftsProxy::onDayGift);
        add(&DailyGiftsProxy::onLadder);
        add(&DailyGiftsProxy::onLoginDay);
        add(&DailyGiftsProxy::onOpeningDays);
    }

private:
    void onLevelGift(const LevelGiftReply& reply) {
        if (const LevelGiftRow* gift = levelGift(reply.level)) received(gift->gifts, REAND_DENGJIJL);
    }
    void onDayGift(const DayGiftClaimReply& reply) { received(reply.items, READND_TTHL_REDP); }
    void onLadder(const LadderClaimReply& reply) { received(reply.items); }
    void onLoginDay(const LoginDayReply& reply) { received(reply.items, READND_DLYL_REDP); }

    void onOpeningDays(const OpeningDaysReply& reply) {
        const SignInRow* day = dailyGifts().opening.find(reply.index);
        if (reply.type == OpeningDaysAsk::state || !day) return;
        cache::Player().addToProperty(ACTIVE_SIGN, -1);
        GotItems got{.items = reply.isDoubleAward ? doubled(merged(reply.itemList)) : reply.itemList};
        if (!reply.isDoubleAward && day->vip_lvl > cache::Player().getVip()) {
            got.second = GotItems::Second::recharge;
            got.buyVip = uiText("ACTIVE_SIGN_DESC_2", {day->vip_lvl});
        }
        showGotItems(got);
    }
};

LISTENER(EveryDayGift, DailyGiftsProxy)

}  // namespace
