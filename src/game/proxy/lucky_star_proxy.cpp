// The lucky stars: their screens tell what came, once the light has stopped.
#include "game/cache/player_cache.hpp"
#include "game/manager/proxy.hpp"
#include "message/lucky_star.hpp"
#include "message/rules/constants.hpp"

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
        add(&LuckyStarProxy::onState<Star>);
        add<typename Star::DrawReply>();
        add<typename Star::RanksReply>();
        add<typename Star::PraiseReply>();
        add<typename Star::ChestReply>();
    }

    // A free draw, a praise or a chest: something waits there. Screens ask again after each of them.
    template <class Star>
    void onState(const typename Star::Reply& reply) {
        const auto rule = [](std::string_view name) { return setting(Star::table, name).integer(); };
        const bool canDraw = cache::Player().getLevel() >= rule("lucky_star_level_limit") &&
                             reply.freeTime < rule("free_time") + reply.praiseExFreeTime;
        const bool canOpen = std::ranges::any_of(reply.treasureStateList,
                                                 [](const auto& chest) { return chest.second == Star::Reply::ready; });
        const bool waits = canDraw || canOpen || reply.praiseTime < rule("praise_limit_time");
        cache::Player().updateProperty(Star::mark, waits && !reply.isShowType);
    }
};

LISTENER(LuckyStarProxy)

}  // namespace
