// What the guild has prayed together.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/manager/proxy.hpp"
#include "message/guild_prayer.hpp"

namespace {

class PrayerProxy : public BaseProxy {
public:
    PrayerProxy() {
        add(&PrayerProxy::takeFigures<PrayersReply>);
        add(&PrayerProxy::takeFigures<PrayReply>);
        add<PrayerChestReply>();
    }

private:
    // One body serves both replies, as each carries the same prayers block. Level and experience
    // belong to the guild and go into its cache; the points are held as a kind of money, so they
    // go into the fortune cache.
    template <class Reply>
    void takeFigures(const Reply& reply) {
        cache::Guild().change([&](GuildInfo& info) {
            info.guildLevel = reply.prayers.guildLevel;
            info.guildExp = reply.prayers.guildExp;
        });
        cache::Fortune().updateFortuneInfo(money::guildPoints, reply.prayers.guildPoint);
    }
};

LISTENER(PrayerProxy)

}  // namespace
