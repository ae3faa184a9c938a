// The wheel of the limited hub.
#include "game/screens/token_wheel.hpp"
#include "game/utils/user_default.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/token_wheel.hpp"
#include "message/token_wheel.hpp"

namespace {

// Joins the shared TokenWheel to the messages of LimitedWheel. The wheel gets a callback that
// requests a draw; the answer comes back through DrawReply and tells it where to stop. The
// handlers are registered before the first Ask goes out.
ACTIVITY(3007, {view::ACT2LUCKY})

class Act2LuckyView : public ActivityPage {
    using Wheel = LimitedWheel;

public:
    void init() override {
        open("Act2LuckyView");
        tell(uiText("ACT2_LUCKY_DESC1"));
        wheel_.showIn(*this, {Wheel::event, user_default_keys::ACT2_CHOU_CHECK,
                              [](bool many) { request(Wheel::DrawAsk{many}); }});
        hear<Wheel::Reply>([this](const auto& reply) {
            lasts(reply.leftTime);
            wheel_.showTokens();
        });
        // The server picks the prize; the wheel is merely brought to a halt at gotIndex.
        hear<Wheel::DrawReply>([this](const auto& reply) { wheel_.stopAt(reply.gotIndex, reply.items); });
        ask(Wheel::Ask{});
    }

private:
    TokenWheel wheel_;
};

}  // namespace

VIEW(ACT2LUCKY, Act2LuckyView)
