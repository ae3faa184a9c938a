/*
 * Answers how much the player holds of each money type. Most amounts are kept here, set at login
 * and then updated one type at a time. Two are counters of the role: they are read from the player
 * cache, and their property changes are passed on as money changes.
 */
#include "game/cache/fortune_cache.hpp"

#include "game/cache/player_cache.hpp"

FEATURE(cache, Fortune, FortuneCache)

FortuneCache::FortuneCache() {
    // Two currencies are counters of the role.
    hear<PropertyChanged>([](const PropertyChanged& change) {
        if (change.id == property_index::TILI) announce(MoneyChanged{money::tili, change.before, change.now});
        if (change.id == property_index::ATHLETICS_COUT)
            announce(MoneyChanged{money::arenaAttempts, change.before, change.now});
    });
}

void FortuneCache::init() {
    money_ = {};
    knowsJade_ = false;
    notices_.clear();
}

// The cast assigns just the part that login tells of; the other fields of the money keep their
// values, and nothing is announced.
void FortuneCache::setFortuneInfo(const MoneyAtLogin& money) { static_cast<MoneyAtLogin&>(money_) = money; }

void FortuneCache::updateFortuneInfo(std::int32_t type, std::int64_t amount) {
    // Noted before the early return, since an update that changes no amount still shows that the
    // server tells of jade.
    knowsJade_ |= type == money::warJade;
    std::int64_t* held = money_.ofType(type);
    if (!held || *held == amount) return;
    const std::int64_t before = std::exchange(*held, amount);
    announce(MoneyChanged{type, before, amount});
}

std::int64_t FortuneCache::getMoneyByType(std::int32_t type) const {
    if (type == money::tili) return cache::Player().getProperty(property_index::TILI);
    if (type == money::arenaAttempts) return cache::Player().getProperty(property_index::ATHLETICS_COUT);
    return money_.amountOf(type);
}
