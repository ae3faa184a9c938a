#pragma once
// How far the player's adventure has come, and whom he has met there. His attempts are properties of the role.
#include "game/base/cache.hpp"
#include "message/adventure.hpp"

struct EncountersChanged {};  // of those that were listed last

class AdventureCache : public BaseCache {
public:
    void init() override;

    std::int32_t bossId{};   // who stands there
    std::int64_t txCount{};  // what is left of his life

    std::optional<Encounter> met;       // not announced yet
    std::vector<Encounter> encounters;  // as they were listed last, the latest first
    std::optional<Encounter> fought;    // the boss of the last battle, until the list is shown again

    // The server forgets a boss with the battle; the player still sees him once.
    void setEncounters(std::vector<Encounter> listed);
    void fight(std::int32_t encounter);

    Encounter* find(std::int32_t encounter);  // none: it isn't listed
    enum class Ending { open, used, missed };
    Ending endingOf(std::int32_t encounter) const;
    void end(std::int32_t encounter, Ending how);
    void practise(std::int32_t encounter, std::int64_t until);

private:
    std::map<std::int32_t, Ending> endings_;
};

namespace cache {
AdventureCache& Adventure();
}

void countEncounters(std::int64_t more);  // of those that wait for the player
