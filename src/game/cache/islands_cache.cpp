/*
 * Holds the islands of one player, the user himself or a friend, in order of their ids. Edits
 * change the held list and end in a common step that first updates the count of waiting islands
 * among the player's properties and then announces the change. Questions about the islands are
 * answered from the same list.
 */
#include "game/cache/islands_cache.hpp"

#include "game/base/client.hpp"
#include "game/cache/player_cache.hpp"
#include "message/rules/islands.hpp"

FEATURE(cache, Dig, DigCache)

void DigCache::init() { data_ = {}; }

void DigCache::setData(IslandsReply reply) {
    data_ = std::move(reply);
    // Without a list, blank islands stand for those passed: 3 passed give the ids 1, 2 and 3, and
    // island::count is the upper bound.
    if (data_.islandList.empty())
        for (std::int32_t number = 1; number <= std::min(data_.passIslandCount, island::count); ++number)
            data_.islandList.push_back({.islandId = number});
    // getOpenDaoId takes the last entry for the highest island, so the list must be in order.
    std::ranges::sort(data_.islandList, {}, &Island::islandId);
    changed();
}

void DigCache::setDaodetail(const Island& island) {
    const auto found = std::ranges::find(data_.islandList, island.islandId, &Island::islandId);
    if (found != data_.islandList.end()) *found = island;
    changed();
}

void DigCache::setDaoZero(const std::vector<std::int32_t>& collected) {
    // A collected island is reset whole but for its id, so it keeps its place and the order holds.
    for (Island& one : data_.islandList)
        if (std::ranges::count(collected, one.islandId)) one = {.islandId = one.islandId};
    changed();
}

void DigCache::endRiot(std::int32_t island) {
    for (Island& one : data_.islandList)
        if (one.islandId == island) one.riotState = 0;
    changed();
}

void DigCache::setHelpCount(std::int32_t count) {
    data_.myHelpCount = std::max(0, count);
    changed();
}

// Data without a role id counts as the player's own.
bool DigCache::getIsSelf() const { return !data_.roleId || data_.roleId == cache::Player().getRoleId(); }

std::int32_t DigCache::getOpenDaoId() const { return data_.islandList.empty() ? 1 : data_.islandList.back().islandId; }

const Island* DigCache::find(std::int32_t island) const {
    const auto found = std::ranges::find(data_.islandList, island, &Island::islandId);
    // This points into the held list, so it must not be kept across the next setData or init.
    return found == data_.islandList.end() ? nullptr : &*found;
}

bool DigCache::isMid(ItemId card) const { return std::ranges::count(data_.islandList, card, &Island::cardId) > 0; }

std::vector<std::int32_t> DigCache::finished() const {
    std::vector<std::int32_t> islands;
    for (const Island& one : data_.islandList)
        if (isPracticeOver(one, cache::Player().getSeverTime())) islands.push_back(one.islandId);
    return islands;
}

std::int64_t DigCache::waiting() const {
    if (!getIsSelf()) return 0;
    const std::int64_t now = cache::Player().getSeverTime();
    return std::ranges::count_if(data_.islandList, [now](const Island& one) { return waitsForPlayer(one, now); });
}

// A friend's islands say nothing about it.
void DigCache::countWaiting() const {
    // getIsSelf is also true without a role id, so the id is asked for separately: without one,
    // the property stays as it is.
    if (data_.roleId && getIsSelf()) cache::Player().updateProperty(property_index::REAND_DIG, waiting());
}

void DigCache::changed() const {
    // The count comes first, so that the property is updated before listeners hear of the change.
    countWaiting();
    announce(IslandsChanged{});
}
