// The campaign.
#include "message/copy.hpp"
#include "server/server.hpp"

namespace {

// Every stage asked about is reported with the same ten times a day, and an ask for chapter marks
// gets a default-made reply.
constexpr std::int32_t timesADay = 10;

const Handlers campaign{
    on<StageTimesAsk>([](Session& s, const StageTimesAsk& ask) {
        StageTimesReply reply;
        for (const std::int32_t stage : ask.fbIds) reply.fbSureCount[stage] = timesADay;
        s.reply(reply);
    }),
    on<ChapterMarksAsk>([](Session& s, const ChapterMarksAsk&) { s.reply(ChapterMarksReply{}); }),
};

}  // namespace
