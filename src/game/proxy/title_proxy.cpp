/*
 * Keeps titles and heads in step with the server and counts the titles that wait to be worn. A
 * full list is cached and counted afresh; single pushes only shift the count and change one title.
 * Every second the cached titles are checked for those that have run out. Heads are listed in one
 * of two windows, and a new one goes to the player cache.
 */
#include "game/proxy/title_proxy.hpp"

#include "game/cache/player_cache.hpp"
#include "game/cache/title_cache.hpp"
#include "game/common/head_code.hpp"
#include "game/common/in_town.hpp"
#include "game/common/main_events.hpp"
#include "game/common/tips.hpp"
#include "game/common/title_tips.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/map.hpp"
#include "game/screens/role.hpp"

FEATURE(proxy, Title, TitleProxy)

namespace {

// How the number of titles that nobody wears changes.
int unwornBy(const TitlePush& push) {
    // A fightSeq of 0 means that the title is not worn. One won with fightSeq 0 adds 1, one won
    // with fightSeq 2 adds 0. Losing a worn title also gives 0, since it was not in the count.
    // knownAndShown falls to the default, as the title is not new.
    switch (push.changeType) {
        case TitlePush::won:
        case TitlePush::wonAndShown: return push.fightSeq == 0 ? 1 : 0;
        case TitlePush::lost: return push.fightSeq == 0 ? -1 : 0;
        case TitlePush::worn: return -1;
        case TitlePush::takenOff: return 1;
        default: return 0;
    }
}

}  // namespace

TitleProxy::TitleProxy() {
    add(&TitleProxy::onTitles);
    add(&TitleProxy::onWorn);
    add(&TitleProxy::onChange);
    add(&TitleProxy::onHeads, &TitleProxy::onHeadRefused);
    add(&TitleProxy::onHead, &TitleProxy::onHeadRefused);
    askWith<FirstEntry>([this] { reqTitle1(); });
    hear<SecondPassed>([this](const auto&) { endTitles(); });
}

// --- titles ---

void TitleProxy::onTitles(const TitleListReply& reply) {
    // Must come before countUnworn, which reads the titles from the cache.
    cache::Title().setTitles(reply.titles);
    countUnworn();
    G_is_Tips(reply.titles);
    G_setHonorTipView();
}

// Those that have run out call nobody any more.
void TitleProxy::countUnworn() {
    // Sets the property from a full count and so replaces whatever onChange has summed up. Of
    // three unworn titles with one run out, 2 are counted.
    cache::Player().updateProperty(property_index::TITLE_RED,
                                   std::ranges::count_if(cache::Title().getTitles(), [](const auto& one) {
                                       return one.second.fightSeq == 0 && !TitleCache::isOver(one.second);
                                   }));
}

void TitleProxy::endTitles() {
    const auto over = std::ranges::count_if(cache::Title().getTitles(),
                                            [](const auto& one) { return TitleCache::isOver(one.second); });
    // Stores the new number and leaves if it equals the old one, so listeners aren't called every
    // second. When one title runs out, over_ goes from 0 to 1 and the change is announced; a
    // second later 1 meets 1 and nothing happens.
    if (std::exchange(over_, over) == over) return;
    countUnworn();
    announce(TitlesChanged{});
}

void TitleProxy::onWorn(const WearTitleReply& reply) {
    const bool on = reply.opType == WearTitleAsk::wear;
    G_TipsOfstr(uiText(on ? "TITLE_TEXT20" : "TITLE_TEXT21"));
    // Taking off is written as wearing at place 0, whatever fightSeq the reply holds.
    cache::Title().wear(reply.titleId, on ? reply.fightSeq : 0);
}

void TitleProxy::onChange(const TitlePush& push) {
    // Id and place come from the push, the time from the server clock in the player cache.
    const Title title{push.titleId, push.fightSeq, cache::Player().getSeverTime()};
    // unwornBy reads only the push, so it doesn't matter that the cache still holds the old titles
    // here.
    cache::Player().addToProperty(property_index::TITLE_RED, unwornBy(push));
    switch (push.changeType) {
        case TitlePush::worn:
        case TitlePush::takenOff: return cache::Title().wear(push.titleId, push.fightSeq);
        case TitlePush::lost: return cache::Title().remove(push.titleId);
        // Both branches add the title first. This one leaves the telling to keepTitleOfFight,
        // while those to be shown go through whenInTown.
        case TitlePush::won: cache::Title().add(title); return keepTitleOfFight(title);
        case TitlePush::wonAndShown:
        case TitlePush::knownAndShown: cache::Title().add(title); return whenInTown(view::HONORVIEW, TitleWon{title});
        default: return;
    }
}

// --- heads ---

void TitleProxy::onHeads(const HeadListReply& reply, const HeadListAsk& asked) {
    // The same reply serves two windows; an existing world map decides for its own.
    const bool onWorldMap = mgr::ViewMgr().get(view::DWORLD_SELF) != nullptr;
    mgr::ViewMgr().showAnswer(onWorldMap ? view::DWORLD_ROLE_MSG : view::SELECT_HEAD, asked.opens, reply);
}

void TitleProxy::onHead(const ReplaceHeadReply& reply) {
    PlayerCache& player = cache::Player();
    // The head is kept as one number of sex and icon. The reply names only the icon, so the sex is
    // taken from the player.
    player.setHead(static_cast<std::int32_t>(packHead({.sex = player.getRoleSex(), .icon = reply.headId})));
    G_TipsOfstr(uiText("HEAD_TIPS1"));
}
