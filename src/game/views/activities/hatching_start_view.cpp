// An egg: what may be in it, and the way into the nest or out of it.
#include "game/cache/pack_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/hatching.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/item_kinds.hpp"
#include "message/tables.hpp"

namespace {

// Equal bounds give a single number, different ones a range such as "5-10".
std::string rangeOf(std::int64_t least, std::int64_t most) {
    return least == most ? G_transFormMoney_w(least) : G_transFormMoney_w(least) + "-" + G_transFormMoney_w(most);
}

class HatchStartView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        takes(&HatchStartView::show);
        // Either reply ends the business of this window. The nest page hears the same replies and
        // asks for the new state itself.
        hear<HatchStartReply>([this](const auto&) { closeSelfView(); });
        hear<HatchClaimReply>([this](const auto&) { closeSelfView(); });
    }

private:
    void show(const HatchEgg& chosen) {
        // Points into eggs_, which is a member for that reason. An id that the table doesn't know
        // closes the window before anything is drawn from it.
        egg_ = eggs_.find(chosen.egg);
        if (!egg_) return closeSelfView();
        now_ = chosen.now;
        // Egg ids start at 1 and the texts at 0, so egg 1 takes text 0; its picture has quality 2.
        find<Label>("Text_title")->setText(uiTexts("ACT_HATCH_EGGS")[egg_->id - 1].text());
        find<Image>("egg")->setPicture(text("theme:egg?quality=", egg_->id + 1, "&size=110"));
        std::size_t at = 0;
        for (const auto& place : find("rewards")->children()) {
            place->setVisible(at < egg_->expect_reward.size());
            if (!place->visible()) continue;
            // Each reward holds three numbers in order: the item's id, the least amount and the
            // greatest.
            const auto& reward = egg_->expect_reward[at++];
            ItemLook look = rewardLook({.mId = static_cast<ItemId>(reward.at(0))});
            look.badge = rangeOf(reward.at(1), reward.at(2));
            showItem(*place, look);
        }
        rearrangeAround(*find("rewards")->children().front());
        const bool isFree = egg_->cost_item.empty();
        // Only the first cost is named here, though press checks every one of them.
        showText(*this, "cost",
                 isFree ? ""
                        : uiText("ACT_HATCH_DESC8",
                                 {conf::Item().getName(egg_->cost_item.front().mId), egg_->cost_item.front().amount}));
        showButton();
    }

    void showButton() {
        auto* button = find<Button>("Button_start");
        // The button shows when the nest is empty or holds this very egg. With egg 2 in the nest,
        // the window of egg 3 has no button; egg 2 has one, disabled until it has hatched.
        const bool isInside = now_.eggId == egg_->id;
        button->setVisible(now_.state == HatchingReply::idle || isInside);
        button->setEnabled(now_.state != HatchingReply::hatching);
        button->setTitle(uiText(now_.state == HatchingReply::idle       ? "ACT_HATCH_START"
                                : now_.state == HatchingReply::hatching ? "ACT_HATCH_DESC3"
                                                                        : "ACT_HATCH_DESC4"));
        button->onTap([this] { press(); });
        auto& left = *find<Label>("left");
        // This method runs again for the same label, so a countdown from an earlier call must stop
        // before the text is cleared, or it could write into it again.
        stopCountDown(left);
        left.setText("");
        if (now_.state == HatchingReply::hatching && isInside)
            countDown(left, {.seconds = now_.finishTime,
                             .over =
                                 [this] {
                                     // At zero the state is changed in the window's own copy and
                                     // the button drawn anew, so the egg can be claimed without
                                     // reopening the window.
                                     now_.state = HatchingReply::hatched;
                                     showButton();
                                 },
                             .write = G_getTimeStr});
    }

    void press() const {
        // A hatched egg is claimed at once, with no look at the costs. Otherwise each cost must be
        // covered by the pack before the start is requested; a free egg has an empty list and
        // passes straight through.
        if (now_.state == HatchingReply::hatched) return request(HatchClaimAsk{egg_->id});
        for (const ItemEntry& cost : egg_->cost_item)
            if (cache::Pack().getItemAmountByMid(pack_type::PRO, cost.mId) < cost.amount)
                return G_TipsOfstr(uiText("ACT_HATCH_DESC5"));
        request(HatchStartAsk{egg_->id});
    }

    const Table<HatchRow> eggs_;
    const HatchRow* egg_{};
    // A copy of the nest's state as it was when the window opened. Its finishTime holds the
    // seconds still left, not a point in time.
    HatchingReply now_;
};

}  // namespace

VIEW(ACTIVITYHATCHSTART, HatchStartView)
