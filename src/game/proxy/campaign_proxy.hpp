/*
 * Declares the proxy of the campaign. Its handlers are private and run on replies and events; from
 * outside, only a chapter or the chapters' marks can be asked for here.
 */
#pragma once
// Requests about the campaign, and its battles. Those of other modes: common/battles.hpp.
#include "game/manager/proxy.hpp"
#include "message/campaign.hpp"

// Declared ahead only, as goOnTrip() takes it by reference and needs no more in this header.
struct GoView;

class CopyProxy : public BaseProxy {
public:
    CopyProxy();

    void askChapter(std::int32_t chapter) { send(ChapterAsk{chapter}); }
    // Also sent by the proxy itself on first entry.
    void send_107006() { send(ChapterMarksAsk{}); }

private:
    void onFight(const StageFightReply& reply);
    void onReplay(const FightReplay& reply);
    void onNoReplay(int status);
    void onChapter(const ChapterReply& reply, const ChapterAsk& asked);
    void onChapterRefused(int status);
    void onMarks(const ChapterMarksReply& reply);
    void onBox(const BoxReply& reply, const BoxAsk& asked);
    void onSweep(const SweepReply& reply, const SweepAsk& asked);
    void onSweepRefused(int status);
    void onStarRank(const StarRankReply& reply, const StarRankAsk& asked);
    void onStarAward(const StarAwardReply& reply);
    void onFreshStart(const ResetStageReply& reply);
    void beginTrip();
    void goOnTrip(const GoView& trip);
};

namespace proxy {
CopyProxy& copy();
}
