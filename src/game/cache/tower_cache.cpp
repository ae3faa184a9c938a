/*
 * Works out from the stored state and the message settings what the player may still do in the
 * tower, and keeps the treasures on offer. The server's offers come as strings of numbers and get
 * an end time on arrival; reading them leaves out those that have ended. The last functions give
 * floors and blessings their texts.
 */
#include "game/cache/tower_cache.hpp"

#include "game/base/client.hpp"
#include "message/steps.hpp"
#include "platform/engine.hpp"

FEATURE(cache, Tower, TowerCache)

namespace {
std::int32_t setting(std::int32_t id) { return static_cast<std::int32_t>(getMsgById(id).integer()); }
}  // namespace

std::int64_t TowerTreasure::secondsLeft() const {
    // Rounded up, so an offer with 0.2 seconds left still counts as 1 and drops out only at its
    // very end.
    return static_cast<std::int64_t>(std::ceil(std::max(0.0, endsAt - engine().wallTime())));
}

void TowerCache::init() {
    state = {};
    cur_eliteId = 0;
    isTreasures = true;
    treasures_.clear();
}

std::int32_t TowerCache::livesLeft() const { return leftOf(setting(tower_setting::lives), state.life); }

bool TowerCache::canSweep() const {
    // Equal floors leave nothing to sweep, however many lives are left.
    return TowerFloor::at(state.maxSweepFbId).floor > TowerFloor::at(state.passFbId).floor && livesLeft() > 0;
}

std::int32_t TowerCache::eliteFightsLeft() const {
    // bossVipCount raises the limit, and the sum is made in 64 bits so that it cannot overflow.
    return leftOf(std::int64_t{setting(tower_setting::eliteFights)} + state.bossVipCount, state.bossCount);
}

PropertyMap TowerCache::blessings() const {
    PropertyMap values;
    // Texts with fewer than two numbers are passed over; of two for the same property the later
    // one counts.
    for (const std::string& blessing : state.buffList)
        if (const auto numbers = numbersIn(blessing); numbers.size() > 1) values[numbers[0]] = numbers[1];
    return values;
}

void TowerCache::setTreasures(const Joined& list) {
    treasures_.clear();
    for (const std::string& offer : list) {
        const auto numbers = numbersIn(offer);
        if (numbers.size() < 4) continue;
        // The fourth number is the seconds from now: 600 told at 1000 gives an end at 1600.
        treasures_.push_back({static_cast<std::int32_t>(treasures_.size()),
                              {numbers[0], numbers[1]},
                              numbers[2],
                              engine().wallTime() + numbers[3]});
    }
    // Asks the filtered list, so offers that came with no time left do not raise the flag.
    state.treasureFlag = !treasures().empty();
    announce(TowerChanged{});
}

std::vector<TowerTreasure> TowerCache::treasures() const {
    std::vector<TowerTreasure> left;
    std::ranges::copy_if(treasures_, std::back_inserter(left), [](const auto& one) { return one.secondsLeft() > 0; });
    return left;
}

const TowerFloorRow* towerFloorRow(std::int32_t id) { return getTowerInfo(id, inReview()); }

std::string towerFloorName(int floor) { return formatText(uiTexts("CLIMB_DLG_STR")[9][1].text(), {floor}); }

std::string blessingName(std::int32_t property) { return uiTexts("CLIMB_BUFF_STR")[toText(property)].text(); }

std::string percentOf(std::int64_t hundredths) {
    // Zero is written apart, as the format would make it "+0.00%".
    return hundredths == 0 ? "+0%" : formatText("+%.2f%%", {static_cast<double>(hundredths) / 100});
}
