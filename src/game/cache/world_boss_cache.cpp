/*
 * Keeps the last boss state and lets it run on between replies. A fight changes only the fields
 * that its reply carries and adds its damage to the total. Counting down in pass() is not
 * announced; its result tells the caller.
 */
#include "game/cache/world_boss_cache.hpp"

#include "message/rules/world_boss.hpp"
#include "message/steps.hpp"

FEATURE(cache, Boss, BossCache)

void BossCache::setData(const BossStateReply& state) {
    data_ = state;
    announce(BossChanged{});
}

void BossCache::setBossValue(const BossFightReply& fight) {
    data_.curHpPercent = fight.curHpPercent.value_or(data_.curHpPercent);
    data_.attackCount = fight.attackCount.value_or(data_.attackCount);
    data_.addAttackCount = fight.addAttackCount.value_or(data_.addAttackCount);
    data_.attackRemainTime = fight.attackRemainTime.value_or(data_.attackRemainTime);
    for (const BossFightReply::Result& result : fight.fightResultList) data_.hurt += result.totalHurt;
    announce(BossChanged{});
}

bool BossCache::pass(std::int64_t seconds) {
    const auto ends = [seconds](std::int64_t& left) {
        // Only a clock that was running can end, so each end is told once: 3 left and 5 passed
        // give 0 and true, the next call false.
        const bool ran = left > 0;
        left = std::max<std::int64_t>(0, left - seconds);
        return ran && left == 0;
    };
    // A single | moves both clocks; || would leave the second standing whenever the first ends.
    const bool bossEnds = ends(data_.remainTime) | ends(data_.startToEndTime);
    // The && keeps this clock still unless fewer attacks are left than the rules grant.
    const bool attackCame = attacksLeft() < worldBossRules().attacks && ends(data_.attackRemainTime);
    if (attackCame) --data_.attackCount;
    return bossEnds || attackCame;
}

std::int32_t BossCache::attacksLeft() const {
    return leftOf(std::int64_t{worldBossRules().attacks} + data_.addAttackCount, data_.attackCount);
}
