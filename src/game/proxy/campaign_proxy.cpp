/*
 * Handles replies about chapters, stages, sweeps and stars, and plays the campaign's battles. What
 * the server tells goes into the campaign cache first; screens, tips and the guide follow. It also
 * leads a trip for a material: the goal lies in the material cache, its chapter is fetched if it
 * is not known, and then the stage is entered. Wherever a trip cannot go on, the goal is cleared,
 * so that a later chapter reply does not pick it up again.
 */
#include "game/proxy/campaign_proxy.hpp"

#include "game/cache/campaign_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/got_items.hpp"
#include "game/common/main_events.hpp"
#include "game/common/stages.hpp"
#include "game/common/tips.hpp"
#include "game/conf/campaign_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/campaign.hpp"

FEATURE(proxy, copy, CopyProxy)

CopyProxy::CopyProxy() {
    add(&CopyProxy::onFight);
    add(&CopyProxy::onReplay, &CopyProxy::onNoReplay);
    add(&CopyProxy::onChapter, &CopyProxy::onChapterRefused);
    add(&CopyProxy::onBox);
    add(&CopyProxy::onSweep, &CopyProxy::onSweepRefused);
    add(&CopyProxy::onStarRank);
    add(&CopyProxy::onStarAward);
    add(&CopyProxy::onFreshStart);
    add<StageTimesReply>();
    add(&CopyProxy::onMarks);
    askWith<FirstEntry>([this] { send_107006(); });
    hear<ReconnectReply>([this](const auto&) {
        // Chapters known from before the connection broke are dropped, to be asked for anew.
        cache::Copy().forgetChapters();
        // The goal of a trip survives a reconnect only while the stage's entry screen or the sweep
        // screen is there.
        if (!mgr::ViewMgr().get(view::COPY_ENTER_FIGHT_VIEW) && !mgr::ViewMgr().get(view::COPY_WIPE))
            cache::Material().setGoView({});
    });
    // The same on a new day, but here the goal of a trip is left alone.
    hear<DayChanged>([](const auto&) { cache::Copy().forgetChapters(); });
    hear<TripWanted>([this](const auto&) { beginTrip(); });
}

// --- battles ---

// Some first victories are told by a scripted battle, which is always won with three stars.
void CopyProxy::onFight(const StageFightReply& reply) {
    const StageRow* stage = conf::Copy().getFbInfo(reply.sId);
    // Must be asked before updateData() below hands this result to the cache. A battle is told
    // only if the stage has a script, the fight was won and it is the first.
    const bool isTold =
        stage && !stage->plotfight.empty() && reply.fightReport.start > 0 && cache::Copy().isFirstFight(reply.sId);
    // The reply is const, so the three stars are set on a copy; from here on the copy is used, so
    // that cache and battle agree.
    StageFightReply won = reply;
    if (isTold) won.fightReport.start = 3;
    cache::Fight().setData(won, fight_vs_type::copy);
    if (isTold) {
        // The second script is for sex 2, if the stage has one. The bool serves as index 0 or 1,
        // and the size check keeps it within the list.
        const bool hers = cache::Player().getRoleSex() == 2 && stage->plotfight.size() > 1;
        // Set after setData(), which has just put the server's battle in place.
        cache::Fight().setScript(stage->plotfight[hers], fight_vs_type::copy);
    }
    cache::Copy().updateData(won);
    playBattle();
    if (won.fightReport.start <= 0) return;  // a lost stage is still before him
    mgr::Guide().stageWon(reply.sId);
    mgr::Guide().continueGuide__("copyproxy2");
}

void CopyProxy::onReplay(const FightReplay& reply) { battleCame(reply, fight_vs_type::bigWorldVideo); }
void CopyProxy::onNoReplay(int status) {
    if (status == FightReplay::forgotten) G_TipsOfstr(uiText("DEC_ERR_60"));
    else G_TipsError(status);
}

// --- chapters ---

void CopyProxy::onChapter(const ChapterReply& reply, const ChapterAsk& asked) {
    cache::Copy().initData(asked.cId, reply);
    // Stars already taken from boxes mean that this step of the guide is behind him.
    if (!reply.gotStars.empty()) mgr::Guide().wasDone("copyproxy1");
    const std::optional<GoView> trip = cache::Material().getGoView();
    // The reply may answer another question: only one that was asked to open, and for the trip's
    // own chapter, carries the trip on.
    if (trip && asked.opens && trip->zid == asked.cId) goOnTrip(*trip);
}

void CopyProxy::onChapterRefused(int status) {
    // The trip cannot reach its stage without the chapter, so it ends here.
    cache::Material().setGoView({});
    G_TipsError(status);
}

void CopyProxy::onMarks(const ChapterMarksReply& reply) { cache::Copy().refreshHongdian(reply.chapterRedMap); }

void CopyProxy::onBox(const BoxReply& reply, const BoxAsk& asked) {
    G_TipsOfstr(uiText("COPY_11"));
    // The reply does not say which box it was, so the type is taken from the question.
    cache::Copy().set30Award(asked.stype, reply.cStar);
    mgr::Guide().continueGuide__("copyproxy1");
}

// --- stages ---

void CopyProxy::onSweep(const SweepReply& reply, const SweepAsk& asked) {
    cache::Copy().updateCopyTimes(reply);
    mgr::ViewMgr().showAnswer(view::COPY_WIPE, asked.opens, reply);
}

// What was swept before still leads back.
void CopyProxy::onSweepRefused(int status) {
    // With the sweep screen open, an earlier sweep has results there, and the goal is kept for the
    // way back.
    if (!mgr::ViewMgr().get(view::COPY_WIPE)) cache::Material().setGoView({});
    G_TipsError(status);
}

void CopyProxy::onFreshStart(const ResetStageReply& reply) {
    G_TipsOfstr(uiText("COPY_9"));
    cache::Copy().resetBuy(reply);
}

// --- stars ---

void CopyProxy::onStarRank(const StarRankReply& reply, const StarRankAsk& asked) {
    mgr::ViewMgr().showAnswer(view::COPY_RANK, asked.opens, reply);
}

void CopyProxy::onStarAward(const StarAwardReply& reply) {
    if (!reply.items.empty()) showGotItems({.items = reply.items, .onlyOne = true});
    // One award taken means one fewer waiting, so the count goes down rather than to zero.
    cache::Player().addToProperty(property_index::RED_COPY_RANK, -1);
}

// --- trips for a material ---

void CopyProxy::beginTrip() {
    const std::optional<GoView> trip = cache::Material().getGoView();
    if (!trip) return;
    // A known chapter needs no question. Otherwise opens marks the request as part of the trip,
    // and onChapter() takes over.
    if (cache::Copy().getData(trip->zid)) goOnTrip(*trip);
    else send(ChapterAsk{.cId = trip->zid, .opens = true});
}

// The trip goes on only where the stage can be fought.
void CopyProxy::goOnTrip(const GoView& trip) {
    // A stage's id is made of chapter and number: chapter 3, stage 7 gives 307. This holds for
    // numbers below 100.
    const auto stage = cache::Copy().getStage(trip.zid * 100 + trip.jid);
    if (!stage || !enterStage(stage, Entering::byItsScreen)) cache::Material().setGoView({});
}
