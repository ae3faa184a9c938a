/*
 * Moves the cached server time, countdowns and counters on by the device time that has passed,
 * once a second between `start` and `stop`. A tick updates the cache before it tells the
 * listeners, and looks for a new date last. When the device's clock went back or jumped by more
 * than a minute, the server is asked for the role's figures anew.
 */
#include "game/manager/game_clock.hpp"

#include "game/base/player_events.hpp"
#include "game/cache/player_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/utils/user_default.hpp"
#include "message/welcome.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"

FEATURE(mgr, Clock, GameClock)

namespace {

void regenerate(PlayerCache& player, const RoleCounter& counter, std::int64_t elapsed) {
    Regeneration state = Regeneration::of(counter);
    if (counter.waits && state.interval == 0) return;
    state.pass(elapsed);
    player.updateProperty(counter.countdown, state.countdown);
    player.updateProperty(counter.count, state.count);
}

}  // namespace

Regeneration Regeneration::of(const RoleCounter& counter) {
    const auto value = [](std::int32_t id) {  // within what can be reckoned with, whatever the server says
        // The bound also keeps untilFull within 64 bits: its product is at most about 2e9 times
        // 1e9.
        constexpr std::int64_t most = 1'000'000'000;
        return std::clamp(cache::Player().getProperty(id), -most, most);
    };
    return {value(counter.count), value(counter.cap), value(counter.countdown), value(counter.interval)};
}

std::int64_t Regeneration::untilFull() const {
    // A countdown of 0 means that a whole interval lies ahead. With cap 10, count 7, interval 300
    // and countdown 120 it is 2 * 300 + 120 = 720 seconds.
    return (cap - count - 1) * interval + (countdown == 0 ? interval : countdown);
}

void Regeneration::pass(std::int64_t elapsed) {
    if (count >= cap) return;
    const std::int64_t left = std::max<std::int64_t>(0, (countdown == 0 ? interval : countdown) - elapsed);
    // Gives one at most, however much time has passed. The countdown then rests at 0, and the next
    // call begins a new interval from there.
    if (left == 0) count = std::min(count + 1, cap);
    countdown = left;
}

void GameClock::start() {
    lastTick_ = 0;
    lastSeen_ = cache::Player().getSeverTime();
    timer_ = engine().realTime().every(1, [this] { G_onesecond(); });
}

void GameClock::stop() {
    timer_.stop();
    lastTick_ = 0;
}

void GameClock::G_onesecond() {
    const auto now = static_cast<std::int64_t>(engine().wallTime());
    const std::int64_t elapsed = lastTick_ == 0 ? 1 : now - lastTick_;
    // Stored before the early returns, so after a clock set back the next tick measures from the
    // new time.
    lastTick_ = now;
    if (elapsed < 0) return askAnew();  // the device's clock was set back
    if (elapsed == 0) return;

    PlayerCache& player = cache::Player();
    const std::int64_t serverTime = player.getSeverTime() + elapsed;
    player.updateProperty(property_index::SEVER_TIME, serverTime);
    for (const RoleCounter& counter : {counters::stamina, counters::adventure, counters::arena})
        regenerate(player, counter, elapsed);
    player.addToProperty(property_index::ATT_40794, -elapsed);
    mgr::NetMgr().unasked([&] { announce(SecondPassed{elapsed, serverTime}); });
    if (elapsed > aMinute) askAnew();  // after a sleep more has come back than a tick gives
    // `lastSeen_` is the time at the previous full tick, so a server time that was corrected in
    // between is noticed too.
    rollover(std::exchange(lastSeen_, serverTime), serverTime);
}

void GameClock::askAnew() {
    mgr::NetMgr().unasked([] {
        mgr::NetMgr().send(RoleInfoAsk{});
        announce(TimeJumped{});
    });
}

// Once for each date: a second after midnight, when the server has turned the page, too; when the device awakes; or
// when the server says that it is later than we thought.
void GameClock::rollover(std::int64_t before, std::int64_t serverTime) {
    // Shifted by a second, midnight itself still belongs to the old day, and the date changes one
    // second later.
    if (serverTime <= before || sameDay(before - 1, serverTime - 1)) return;
    const std::int64_t last = MyUserDefault::getIntegerForKey(user_default_keys::TODAY);
    // The stored time outlives a restart, so a date that was already announced is not announced
    // again.
    if (last != 0 && sameDay(last, serverTime)) return;
    MyUserDefault::setIntegerForKey(user_default_keys::TODAY, serverTime);
    cache::Player().addToProperty(property_index::ATT_40790, 1);
    mgr::NetMgr().unasked([] { announce(DayChanged{}); });
}
