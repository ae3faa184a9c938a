#pragma once
// The tournament, as the server described it last.
#include "game/base/cache.hpp"
#include "message/tournament.hpp"

struct ContestChanged {};  // how it stands

struct VideosOf {  // a fighter: he may be out of the tournament already
    Id64 who;
    std::string name{};
};

class ContestCache : public BaseCache {
public:
    void init() override;

    void keepContest(const TournamentReply& state);
    const TournamentReply& getContest() const { return state_; }
    std::int64_t secondsLeft() const;  // of what goes on
    void updateInfo();                 // the player has signed up

    // The first page begins anew, the others follow it. Whoever has moved from one to the next is listed once.
    void keepGroup(const TournamentGroupReply& page, std::int32_t number);
    const TournamentGroupReply& getGroupInfo() const { return group_; }
    std::int32_t getCurpage() const { return page_; }
    std::int32_t getMaxPage() const { return group_.maxPage; }

    VideosOf videosOf;          // whose matches were watched last
    std::int32_t videoPage{1};  // from which one of them is played

    void keepWinnerMsg(const ChampionReply& champion);
    void keepWinnerNullMsg() { champion_ = {}, noChampion_ = true; }
    void resetWinnerMsg(const PraiseChampionReply& praise);
    const ChampionReply& getWinnerMsg() const { return champion_; }
    bool getIswinnernull() const { return noChampion_; }
    bool getIsWinner() const { return champion_.flag == 1; }

    void keepSetMsg(const ChampionDaysReply& days);
    void resetSetMsg(const ChooseThanksReply& choice);
    const ChampionDaysReply& getSetMsg() const { return days_; }

private:
    TournamentReply state_;
    double heardAt_{};
    TournamentGroupReply group_;
    std::int32_t page_{1};
    ChampionReply champion_;
    bool noChampion_{};
    ChampionDaysReply days_;
};

namespace cache {
ContestCache& Contest();
}
