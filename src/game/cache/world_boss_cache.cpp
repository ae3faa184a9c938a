#include "game/cache/world_boss_cache.hpp"

#include "message/rules/world_boss.hpp"
#include "message/steps.hpp"

FEATURE(cache, Boss, BossCache)

void BossCache::setData(const BossStateReply& state) {
    data_ = state;
    announce(BossChanged{});
}

void BossCache::setBossValue(const BossFightReply& fight) {
    data_.curHpPercent = fight.curHpPercent;
    data_.attackCount = fight.attackCount;
    data_.addAttackCount = fight.addAttackCount;
    data_.attackRemainTime = fight.attackRemainTime;
    for (const BossFightReply::Result& result : fight.fightResultList) data_.hurt += result.totalHurt;
    announce(BossChanged{});
}

// At the end of the time an attack has come back. The next one waits for word from the server.
bool BossCache::pass(std::int64_t seconds) {
    for (std::int64_t* left : {&data_.remainTime, &data_.startToEndTime})
        *left = std::max<std::int64_t>(0, *left - seconds);
    if (data_.attackRemainTime <= 0 || attacksLeft() >= worldBossRules().attacks) return false;
    data_.attackRemainTime = std::max<std::int64_t>(0, data_.attackRemainTime - seconds);
    if (data_.attackRemainTime > 0) return false;
    --data_.attackCount;
    return true;
}

std::int32_t BossCache::attacksLeft() const {
    return leftOf(std::int64_t{worldBossRules().attacks} + data_.addAttackCount, data_.attackCount);
}
