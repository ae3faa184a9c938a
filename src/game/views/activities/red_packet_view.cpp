// The red packet: what is in it rolls up, digit by digit.
#include "game/base/events.hpp"
#include "game/screens/red_packet.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/rolling_digits.hpp"
#include "message/red_packet.hpp"
#include "message/rules/constants.hpp"

namespace {

ACTIVITY(3014, {view::ACTIVENEWARED})

class ActiveNewRed : public ActivityPage {
public:
    void init() override {
        open("ActiveNewRed");
        digits_.showIn(*find("digits"));
        find("Button_open")->onTap([this] { draw(); });
        hear(&ActiveNewRed::setData);
        hear(&ActiveNewRed::setSvrData);
        // A refusal ends the rolling that draw began: the digits return to the last known sum, and
        // the button comes back if the count allows it.
        hear<Refused<RedPacketOpenReply>>([this](const auto&) { showState(); });
        // Nothing is known yet, so this shows 0 and switches the button off until the first reply.
        showState();
        ask(RedPacketAsk{});
    }

private:
    void setData(const RedPacketReply& reply) {
        state_ = reply;
        lasts(reply.remainTime);
        showState();
    }
    // Also after a draw whose answer was lost: then it shows what was won.
    void showState() {
        digits_.show(state_ ? state_->diamond : 0);
        // With a limit of 3 the button is on for counts 0 to 2.
        find<Button>("Button_open")->setEnabled(state_ && state_->count < setting("act_red_packet", "count").integer());
    }
    void draw() {
        // Switched off before the request, so that a second tap cannot send another while the
        // digits roll.
        find<Button>("Button_open")->setEnabled(false);
        digits_.roll();
        request(RedPacketOpenAsk{});
    }
    void setSvrData(const RedPacketOpenReply& reply) {
        // Stored at once and not when the digits stop, so a showState in between already has the
        // new sum and count.
        state_ = {.diamond = reply.diamond, .count = reply.count};
        // The reply is copied, because the lambda runs after this call. The diamonds are announced
        // there, so as not to give away the sum early.
        watch(digits_.stopAt(reply.diamond), [this, reply] {
            digits_.show(reply.diamond);
            received(inDiamonds(reply.diamond));
        });
    }

    RollingDigits digits_;
    std::optional<RedPacketReply> state_;
};

}  // namespace

VIEW(ACTIVENEWARED, ActiveNewRed)
