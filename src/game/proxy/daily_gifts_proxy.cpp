// What levels and days have brought. Most of their marks are the server's.
#include <ranges>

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
        add<DayGiftReply>();
        add<LaddersReply>();
        add<LoginDaysReply>();
        add(&DailyGiftsProxy::onLevelGifts);
        add(&DailyGiftsProxy::onLevelGift);
        add(&DailyGiftsProxy::onDayGift);
        add(&DailyGiftsProxy::onLadder);
        add(&DailyGiftsProxy::onLoginDay);
        add(&DailyGiftsProxy::onOpeningDays);
    }

private:
    void onLevelGifts(const LevelGiftsReply& reply) {
        // The number is set anew and not added to, so the same reply twice does no harm: 3 awards
        // give 3, an empty list gives 0.
        cache::Player().updateProperty(REAND_DENGJIJL, std::ssize(reply.awards));
    }
    void onLevelGift(const LevelGiftReply& reply) {
        // A level without a row in the table brings no items here, so the pointer is followed only
        // where there is one.
        if (const LevelGiftRow* gift = levelGift(reply.level)) received(gift->gifts);
    }
    void onDayGift(const DayGiftClaimReply& reply) {
        cache::Player().addToProperty(READND_TTHL_REDP, -1);
        received(reply.items);
    }
    void onLadder(const LadderClaimReply& reply) {
        // Judged by the signs that came with the claim: one step still waiting keeps the property
        // at 1, and with none left it goes to 0.
        const bool waits = std::ranges::count(reply.signMap | std::views::values, ladder_sign::waiting) > 0;
        cache::Player().updateProperty(READND_TTHL_NEW, waits);
        received(reply.items);
    }
    void onLoginDay(const LoginDayReply& reply) { received(reply.items); }

    void onOpeningDays(const OpeningDaysReply& reply) {
        // Either source keeps something waiting: an entry in the VIP list, or a day whose state is
        // 0. With days 1:1 and 2:0, day 2 does.
        const bool waits = !reply.vipNotGetAwardList.empty() ||
                           std::ranges::any_of(reply.dayStateMap, [](const auto& day) { return day.second == 0; });
        // This handler only clears the property and never sets it.
        if (!waits) cache::Player().updateProperty(ACTIVE_SIGN, 0);
        const SignInRow* day = dailyGifts().opening.find(reply.index);
        // A mere look at the state has no items to show, and without a row there is no VIP level
        // to compare. The property above is settled before this return.
        if (reply.type == OpeningDaysAsk::state || !day) return;
        GotItems got{.items = reply.isDoubleAward ? doubled(merged(reply.itemList)) : reply.itemList};
        // The hint names the level that was missed: at VIP 2, a day with vip_lvl 3 gets it, one
        // with vip_lvl 2 doesn't.
        if (!reply.isDoubleAward && day->vip_lvl > cache::Player().getVip()) {
            got.second = GotItems::Second::recharge;
            got.hint = uiText("ACTIVE_SIGN_DESC_2", {day->vip_lvl});
        }
        showGotItems(got);
    }
};

LISTENER(DailyGiftsProxy)

}  // namespace
