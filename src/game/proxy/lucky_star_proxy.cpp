// The lucky stars: their screens tell what came, once the light has stopped.
#include "game/manager/proxy.hpp"
#include "message/lucky_star.hpp"

namespace {

class LuckyStarProxy : public BaseProxy {
public:
    LuckyStarProxy() {
        expect<LuckyStar1>();
        expect<LuckyStar2>();
        expect<LuckyStar3>();
    }

private:
    template <class Star>
    void expect() {
        add<typename Star::Reply>();
        add<typename Star::DrawReply>();
        add<typename Star::RanksReply>();
        add<typename Star::PraiseReply>();
        add<typename Star::ChestReply>();
    }
};

LISTENER(Active, LuckyStarProxy)

}  // namespace
