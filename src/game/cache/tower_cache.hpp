#pragma once
// The player's way up the tower, as far as the server has told it.
#include "game/base/cache.hpp"
#include "message/rules/tower.hpp"
#include "message/tower.hpp"

struct TowerChanged {};  // floor, lives, courage, stars, blessings or treasures

struct TowerTreasure {
    std::int32_t index{};  // by which it is bought
    ItemEntry item;
    std::int64_t price{};
    double endsAt{};  // by the device's clock

    std::int64_t secondsLeft() const;
};

class TowerCache : public BaseCache {
public:
    void init() override;

    TowerState state;
    std::int32_t cur_eliteId{};  // the boss that was looked at last
    bool isTreasures{true};      // the next treasures, which are the first, open their list

    // Floors count from 1.
    std::int32_t currentFloor() const { return TowerFloor::at(state.passFbId).floor + 1; }
    std::int32_t livesLeft() const;
    bool canSweep() const;
    std::int32_t eliteFightsLeft() const;
    PropertyMap blessings() const;  // in hundredths of a percent

    void setTreasures(const Joined& list);
    std::vector<TowerTreasure> treasures() const;  // that can still be bought

private:
    std::vector<TowerTreasure> treasures_;
};

const TowerFloorRow* towerFloorRow(std::int32_t id);  // in store review, a smaller one
std::string towerFloorName(int floor);
std::string blessingName(std::int32_t property);
std::string percentOf(std::int64_t hundredths);  // "+1.50%", "+0%"

namespace cache {
TowerCache& Tower();
}
