// Four eggs in a row: three digits, and how many times they come.
#include "game/common/dialogs.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/screens/eggs.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/eggs.hpp"
#include "message/rules/constants.hpp"

namespace {

using namespace property_index;

// Plays a row of eggs that are struck one after the other, where the first three give digits and
// the last a multiplier. Two activities share the view and are told apart by activity() in each
// request. A tap goes through hit to the server, its reply makes the page ask for the whole state,
// and setData then either animates the egg just struck or redraws the row. struck_ links these
// steps and blocks further blows until the state arrives or the hit is refused.
ACTIVITY(1047, {view::ACT_EGG_VIEW, countOf<HIT_EGG_1>})
ACTIVITY(1048, {view::ACT_EGG_VIEW, countOf<HIT_EGG_2>})

class ActiveEggView : public ActivityPage {
public:
    void init() override {
        constexpr std::int32_t rules = 45;
        open("ActiveEggView");
        for (std::int32_t number = 1; number <= eggsInARow; ++number)
            egg(number).onTap([this, number] { hit(number); });
        find("rules")->onTap([] { showRules(rules); });
        hear(&ActiveEggView::setData);
        // The answer to a hit does not change the eggs itself. struck_ stays set while the new
        // state is fetched, so that setData knows which egg to animate.
        hear<EggHitReply>([this](const auto&) { askAgain(); });
        // After a refusal no new state is requested, so the lock has to be released here or no egg
        // could be struck again.
        hear<Refused<EggHitReply>>([this](const auto&) { struck_ = 0; });
        hear<Refused<EggsReply>>([this](const auto& refused) {
            struck_ = 0;
            if (refused.status == EggsReply::isOver) leaveEnded();
        });
        onRecharge([this] { askAgain(); });
        ask([this] {
            // Asking from the start drops a blow that is still waiting, so a lost answer cannot
            // keep the eggs locked.
            struck_ = 0;
            askAgain();
        });
    }

private:
    Node& egg(std::int32_t number) { return *find(text("egg_", number)); }
    void askAgain() const { request(EggsAsk{activity()}); }
    // Status 1 marks an egg that can be struck now. An egg missing from the map counts as not
    // ready, which also covers the time before the first reply.
    bool isNext(std::int32_t number) const {
        const auto state = state_.eggStatusMap.find(number);
        return state != state_.eggStatusMap.end() && state->second == 1;
    }

    void hit(std::int32_t number) {
        // The second condition ignores taps while a blow is under way, so a quick double tap sends
        // one request.
        if (!isNext(number) || struck_) return;
        struck_ = number;
        request(EggHitAsk{EggHitAsk::hit, activity(), number});
    }

    void setData(const EggsReply& reply) {
        state_ = reply;
        // The end is a point in server time and is turned into a remaining span: an end of 5000 at
        // time 4400 leaves 600 seconds.
        lasts(std::max<std::int64_t>(0, reply.actEndTime) - cache::Player().getSeverTime());
        // Reading the number also clears it, so a later reply does not play the same blow again. 0
        // is no egg's number, and a reply without a blow goes straight to show.
        const std::int32_t number = std::exchange(struck_, 0);
        if (reply.eggHisValue.contains(number)) strike(number);
        else show();
    }

    void strike(std::int32_t number) {
        Node& place = egg(number);
        Node* mallet = place.find("mallet");
        mallet->stopActions();
        mallet->setRotation(0);
        // The blow lands after 0.4 seconds, and just this egg is turned over then. The digits and
        // the next mallet wait for show, which stops the mallets and must not cut the swing short.
        mallet->run(action::sequence(action::rotateTo(0.3F, 50, action::sineOut), action::rotateTo(0.1F, -50),
                                     action::call([this, &place, number] {
                                         mgr::Sound().playQianghua();
                                         showEffect(*place.find("burst"), "404891");
                                         showEgg(number);
                                     }),
                                     action::rotateTo(0.3F, 0)));
        watch(1.2F, [this, number] {
            show();
            // The last egg but one completes the digits, so the tip with the full number comes
            // after it.
            if (number == eggsInARow - 1) showTips({.richtext = uiText("ACT_EGG_8", {digits()})});
        });
    }

    // --- what is known ---

    std::string digit(std::int32_t number) const {
        const auto value = state_.eggHisValue.find(number);
        return value == state_.eggHisValue.end() ? "?" : toText(value->second);
    }
    // An egg still whole gives a question mark: 4 and 0 with the third unbroken read "40?".
    std::string digits() const { return digit(1) + digit(2) + digit(3); }

    void showEgg(std::int32_t number) {
        const bool isBroken = state_.eggHisValue.contains(number);
        Node& place = egg(number);
        place.find("whole")->setVisible(!isBroken);
        place.find("broken")->setVisible(isBroken);
        // The last egg holds the multiplier and gets the sign in front, so a 5 reads "×5" there
        // and "5" on the others.
        place.find<Label>("value")->setText(!isBroken ? "" : (number == eggsInARow ? "×" : "") + digit(number));
    }
    void show() {
        for (std::int32_t number = 1; number <= eggsInARow; ++number) {
            showEgg(number);
            find<Label>(text("digit_", number))->setText(digit(number));
            Node* mallet = egg(number).find("mallet");
            mallet->stopActions();
            mallet->setRotation(0);
            mallet->setVisible(isNext(number));
            using namespace action;
            if (isNext(number)) mallet->run(forever(sequence(rotateTo(0.5F, 30), rotateTo(0.5F, 0))));
        }
        showClaim();
    }
    void showClaim() {
        const bool areBroken = state_.eggHisValue.contains(eggsInARow);
        // The edition supplies the key of the sum needed. It is used without a check for the end,
        // so each activity registered for this view must have an entry in eggEditions.
        const auto edition = std::ranges::find(eggEditions, activity(), &EggEdition::activity);
        const std::string needed = yuan(eventValue(edition->needs).integer());
        find<Label>("hint")->setText(areBroken ? uiText("ACT_EGG_5", {needed, digit(eggsInARow)})
                                               : uiText("ACT_EGG_12", {needed}));
        auto* button = find<Button>("claim");
        button->setVisible(areBroken);
        button->setEnabled(state_.czFlag != EggsReply::taken);
        const bool isReady = state_.czFlag == EggsReply::ready;
        button->setTitle(uiText(state_.czFlag == EggsReply::taken ? "MAILVIEW_GET_OVER"
                                : isReady                         ? "HSUI_DESC1"
                                                                  : "RECHARGE"));
        // The button has two uses once the last egg is broken: it claims if the reward is ready
        // and otherwise leads to the recharge. The handler keeps the state it was made with and is
        // set anew at each redraw.
        button->onTap([this, isReady] {
            if (isReady) request(EggHitAsk{EggHitAsk::claim, activity(), eggsInARow});
            else G_GoReCharge();
        });
    }

    EggsReply state_;
    std::int32_t struck_{};  // the egg for which the server is asked; 0: none
};

}  // namespace

VIEW(ACT_EGG_VIEW, ActiveEggView)
