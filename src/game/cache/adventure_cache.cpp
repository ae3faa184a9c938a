/*
 * Holds the encounters of the adventure and keeps the role's QIYU_RED property in step with them.
 * A new list discards the old endings, takes the fought boss back in and sets the count afresh.
 * Until the next list, end and countEncounters change that count by steps.
 */
#include "game/cache/adventure_cache.hpp"

#include "game/base/client.hpp"
#include "game/cache/player_cache.hpp"

FEATURE(cache, Adventure, AdventureCache)

using property_index::QIYU_RED;

void AdventureCache::init() {
    bossId = 0;
    txCount = 0;
    met.reset();
    encounters.clear();
    fought.reset();
    endings_.clear();
}

void AdventureCache::setEncounters(std::vector<Encounter> listed) {
    encounters = std::move(listed);
    endings_.clear();
    met.reset();  // nobody has to be announced who has been seen here
    if (fought) {
        // The search needs the ids in falling order. With 9, 7, 4 listed and boss 5 fought, it
        // stops at 4, and 5 is inserted before it.
        const auto place =
            std::ranges::lower_bound(encounters, fought->advenId, std::ranges::greater(), &Encounter::advenId);
        if (place == encounters.end() || place->advenId != fought->advenId) encounters.insert(place, *fought);
    }
    // A boss without time left does not count, which leaves out the copy that fight made.
    const auto waits = [](const Encounter& one) { return one.advenType != encounter::boss || one.invalidTime > 0; };
    cache::Player().updateProperty(QIYU_RED, std::ranges::count_if(encounters, waits));
}

void AdventureCache::fight(std::int32_t encounter) {
    if (const Encounter* boss = find(encounter)) {
        // A copy, because the next list replaces the vector that find points into.
        fought = *boss;
        fought->invalidTime = 0;
    }
}

Encounter* AdventureCache::find(std::int32_t encounter) {
    const auto found = std::ranges::find(encounters, encounter, &Encounter::advenId);
    return found == encounters.end() ? nullptr : &*found;
}

AdventureCache::Ending AdventureCache::endingOf(std::int32_t encounter) const {
    const auto found = endings_.find(encounter);
    return found == endings_.end() ? Ending::open : found->second;
}

void AdventureCache::end(std::int32_t encounter, Ending how) {
    endings_[encounter] = how;
    // A missed encounter is recorded too, but leaves the count as it is.
    if (how == Ending::used) countEncounters(-1);
    announce(EncountersChanged{});
}

void AdventureCache::practise(std::int32_t encounter, std::int64_t until) {
    if (Encounter* practice = find(encounter)) practice->useStopTime = until;
    announce(EncountersChanged{});
}

void countEncounters(std::int64_t more) {
    const std::int64_t waiting = cache::Player().getProperty(QIYU_RED);
    // Stops at 0: with 1 waiting, a step of -2 gives 0 and not -1.
    cache::Player().updateProperty(QIYU_RED, std::max<std::int64_t>(0, waiting + more));
}
