/*
 * Keeps the last replies about the tournament, and lets the smaller ones for sign-up, praise and
 * thanks alter a few fields of those already stored. News of the contest's state is announced,
 * while groups, champion and days change silently.
 */
#include "game/cache/tournament_cache.hpp"

#include "platform/engine.hpp"

FEATURE(cache, Contest, ContestCache)

void ContestCache::init() {
    state_ = {};
    group_ = {};
    page_ = videoPage = 1;
    videosOf = {};
    champion_ = {};
    noChampion_ = false;
    days_ = {};
}

void ContestCache::keepContest(const TournamentReply& state) {
    state_ = state;
    heardAt_ = engine().wallTime();
    announce(ContestChanged{});
}

std::int64_t ContestCache::secondsLeft() const {
    // Counted from the moment of the reply, so nothing has to tick: 90 seconds told and 30.4 gone
    // by leave 60. It stops at 0.
    return std::max<std::int64_t>(0, state_.lastTime - std::llround(engine().wallTime() - heardAt_));
}

void ContestCache::updateInfo() {
    state_.dsState = tournament::signedUp;
    announce(ContestChanged{});
}

void ContestCache::keepGroup(const TournamentGroupReply& page, std::int32_t number) {
    // Taken out before the new page overwrites the group. For page 1 the list starts empty; later,
    // a member whose roleId is known keeps the earlier entry and place.
    const auto known = number > 1 ? std::move(group_.vqntArrays) : std::vector<TournamentGroupReply::Member>();
    page_ = number;
    group_ = page;
    group_.vqntArrays = known;
    for (const auto& member : page.vqntArrays)
        if (!std::ranges::count(known, member.roleId, &TournamentGroupReply::Member::roleId))
            group_.vqntArrays.push_back(member);
}

void ContestCache::keepWinnerMsg(const ChampionReply& champion) {
    champion_ = champion;
    noChampion_ = false;
}

void ContestCache::resetWinnerMsg(const PraiseChampionReply& praise) {
    champion_.isZan = praise.isZan;
    champion_.zanCount = praise.zanCount;
    champion_.zanType = praise.zanType;
}

// A day that has passed without a choice was thanked in the plainest way.
void ContestCache::keepSetMsg(const ChampionDaysReply& days) {
    constexpr std::int32_t plain = 1;
    days_ = days;
    for (auto& [day, thanks] : days_.awards)
        if (day < days_.currDay && thanks == 0) thanks = plain;
}

void ContestCache::resetSetMsg(const ChooseThanksReply& choice) {
    // The choice goes to the day that the reply names, which may be later than the one stored.
    days_.currDay = choice.today;
    days_.awards[choice.today] = choice.zanType;
}
