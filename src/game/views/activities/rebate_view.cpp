// The fire that gives back what was recharged before.
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/common/vip_progress.hpp"
#include "game/screens/rebate.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rebate.hpp"
#include "message/rules/constants.hpp"

namespace {

ACTIVITY(1008, {view::COMEBACK})

class ComeBackView : public ActivityPage {
public:
    void init() override {
        open("ComeBackView");
        find("vip")->setVisible(!inReview());
        take("diamonds", RebateClaimAsk::diamonds);
        take("award", RebateClaimAsk::award);
        hear(&ComeBackView::createItems);
        // The answer to a claim is not read. The state is asked for again, and createItems sets
        // the buttons from that.
        hear<RebateClaimReply>([](const auto&) { request(RebateAsk{}); });
        ask(RebateAsk{});
        lastsAsPlanned();
    }

private:
    void take(const char* button, std::int32_t type) {
        // Stays off until the first RebateReply tells what has been taken.
        find<Button>(button)->setEnabled(false);
        find(button)->onTap([type] {
            // Claims are held back only if the constant exists and is 0. If it is missing, they go
            // through.
            if (const Value& isOpen = constant("fdhk_kg"); isOpen && isOpen.integer() == 0)
                return G_TipsOfstr(uiText("COMEBACK_TIPS1"));
            request(RebateClaimAsk{type});
        });
    }

    void createItems(const RebateReply& reply) {
        find<Label>("recharged")->setText(toText(reply.czZs));
        // Bounds the amount before it is multiplied, so that the product cannot run away. A
        // negative amount counts as 0; the label above still shows it as it came.
        constexpr std::int64_t most = 1'000'000'000'000;
        find<Label>("rebate")->setText(text("×", rebateTimes * std::clamp<std::int64_t>(reply.czZs, 0, most)));
        const VipProgress vip = vipProgress();
        find<Image>("level")->setPicture(text("word:VIP", vip.level, "?look=gold&size=30"));
        showVipBar(*find("bar_of_vip"), vip.exp, vip.need);

        ItemEntries awards;
        for (const auto& [item, amount] : reply.awards) awards.push_back({.mId = item, .amount = amount});
        showRewards(*find("awards"), awards);
        find("nothing")->setVisible(awards.empty());
        // gotSign holds one bit for each gift, so both can be taken independently and each button
        // tests its own.
        showButton("diamonds", (reply.gotSign & RebateReply::diamonds) != 0);
        // With no awards there is nothing that could have been taken, so the title stays
        // HSUI_DESC1.
        showButton("award", (reply.gotSign & RebateReply::award) != 0 && !awards.empty());
        // Has to follow showButton, which has just enabled the button because it does not count as
        // taken.
        if (awards.empty()) find<Button>("award")->setEnabled(false);
    }
    // Sets the state and the title together, so a button that is off because of a claim also says
    // so.
    void showButton(const char* name, bool isTaken) {
        auto* button = find<Button>(name);
        button->setEnabled(!isTaken);
        button->setTitle(uiText(isTaken ? "HSUI_DESC2" : "HSUI_DESC1"));
    }
};

}  // namespace

VIEW(COMEBACK, ComeBackView)
