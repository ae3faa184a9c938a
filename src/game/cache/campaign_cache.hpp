#pragma once
// How far the player has come in the campaign.
#include <set>

#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"
#include "message/campaign.hpp"
#include "message/stage_row.hpp"

struct ChapterChanged {  // its stages, stars or boxes; 0: the boxes of any
    std::int32_t chapter{};
};

struct ChapterInfo {
    std::vector<std::shared_ptr<StageEntry>> fbInfo;  // those that the player has come to
    std::vector<std::int32_t> gotStars;               // see `ChapterReply`

    std::shared_ptr<StageEntry> find(std::int32_t stage) const;
    std::int32_t stars() const;
};

class CopyCache : public BaseCache {
public:
    CopyCache();
    void init() override;

    // --- chapters, as far as somebody has asked for them ---
    const ChapterInfo* getData(std::int32_t chapter) const;  // none: not asked for yet
    void initData(std::int32_t chapter, const ChapterReply& reply);
    void forgetChapters();  // after a lost line who knows what was won meanwhile, and each day brings new battles
    std::shared_ptr<StageEntry> getStage(std::int32_t stage) const;
    bool isFirstFight(std::int32_t stage) const;  // it was not won yet
    bool Iswanmei(std::int32_t chapter) const;    // all of its stars are won

    // --- what the server grants ---
    void updateData(const StageFightReply& fight);  // to be seen after the battle: nobody is told
    void updateCopyTimes(const SweepReply& sweep);
    void resetBuy(const ResetStageReply& reset);
    void set30Award(std::int32_t chapter, std::int32_t stars);  // a box was opened

    // --- the furthest stages ---
    std::int32_t getFbMax(std::int32_t difficulty) const;  // 0: none
    std::int32_t getBaseFbMax() const { return getFbMax(difficulty::normal); }

    // --- boxes that wait ---
    void refreshHongdian(const std::map<std::int32_t, std::int32_t>& boxesByChapter);
    std::int32_t getRedPoint(std::int32_t chapter) const;

    // --- what the map remembers ---
    std::int32_t curHardLevel{difficulty::normal};
    bool hasFinish{};               // the last stage of a chapter has just been won for the first time
    bool cachecopy{}, cachewuqi{};  // the artifact's introduction: its guardian waits; it was beaten

    bool tellsFirst(std::int32_t plot) {
        return told_.insert(plot).second;
    }  // lines are told once, not at each attempt

private:
    void setZjInfo(const std::map<std::int32_t, std::int32_t>& furthest);
    void reach(std::int32_t stage);
    void setBoxes(const std::map<std::int32_t, std::int32_t>& byChapter);

    std::map<std::int32_t, ChapterInfo> chapters_;
    std::map<std::int32_t, std::int32_t> furthest_, stars_, boxes_;
    std::set<std::int32_t> told_;
};

namespace cache {
CopyCache& Copy();
}
