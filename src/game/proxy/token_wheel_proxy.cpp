// Wheels for tokens: their screens tell what was won, once they stand still.
#include "game/manager/proxy.hpp"
#include "message/token_wheel.hpp"

namespace {

class TokenWheelProxy : public BaseProxy {
public:
    TokenWheelProxy() {
        add<LimitedWheel::Reply>();
        add<LimitedWheel::DrawReply>();
        add<FestivalWheel::Reply>();
        add<FestivalWheel::DrawReply>();
    }
};

LISTENER(TokenWheelProxy)

}  // namespace
