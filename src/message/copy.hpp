#pragma once
// Messages about the campaign.
#include "message/record.hpp"

// How often stages can still be played today.
struct StageTimesAsk {
    static constexpr int id = 107010;
    std::vector<std::int32_t> fbIds;
    FIELDS(StageTimesAsk, fbIds);
};
struct StageTimesReply {
    static constexpr int id = 507010;
    std::map<std::int32_t, std::int32_t> fbSureCount;
    FIELDS(StageTimesReply, fbSureCount);
};

// The chapters with boxes to claim.
struct ChapterMarksAsk {
    static constexpr int id = 107006;
    FIELDS(ChapterMarksAsk);
};
struct ChapterMarksReply {
    static constexpr int id = 507006;
    std::map<std::int32_t, std::int32_t> chapterRedMap;  // how many, by chapter
    FIELDS(ChapterMarksReply, chapterRedMap);
};
