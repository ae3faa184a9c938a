/*
 * Keeps the list of artifacts and the one in use, and asks for the list again whenever it may have
 * grown: on entering, on a new day, after a month card property changes, or when a level is passed
 * that wins an artifact. Each answer is stored first, and only then are badges announced, since
 * the badge reads the cache. The hint tells how the next artifact is won.
 */
#include "game/proxy/artifacts_proxy.hpp"

#include "game/base/player_events.hpp"
#include "game/cache/artifacts_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/badges.hpp"
#include "game/conf/artifacts_conf.hpp"
#include "message/month_cards.hpp"

FEATURE(proxy, WuQi, WuQiProxy)

namespace {

// Picks the artifact with the lowest sort among those not owned; of equals the earlier row stays.
// Null when he owns them all.
const ArtifactRow* nextToWin() {
    const ArtifactRow* next = nullptr;
    for (const ArtifactRow& row : conf::WuQi().getAllItem())
        if (!cache::WuQi().getDataById(row.id) && (!next || row.sort < next->sort)) next = &row;
    return next;
}

std::string wayToNext() {
    const ArtifactRow* next = nextToWin();
    if (!next) return "";
    // Month cards give the row's own text, levels show progress from the present level; other ways
    // give no hint.
    switch (next->got_type) {
        case ArtifactRow::monthCard:
        case ArtifactRow::greatMonthCard: return next->getdec;
        case ArtifactRow::roleLevel: return text(cache::Player().getLevel(), "/", uiText("COPY_66", {next->got_arg}));
        default: return "";
    }
}

// One push can raise the player by several levels.
bool comesBetween(std::int64_t before, std::int64_t now) {
    // The old level is left out and the new one counts: from 29 to 31 passes a row at 30, from 30
    // to 31 does not. A falling level never matches.
    for (const ArtifactRow& row : conf::WuQi().getAllItem())
        if (row.got_type == ArtifactRow::roleLevel && before < row.got_arg && row.got_arg <= now) return true;
    return false;
}

HINT(artifacts, wayToNext)
BADGE(artifacts, []() -> std::int64_t {
    // Lit only when he owns at least one artifact and uses none.
    const bool unused = !cache::WuQi().getData().artifactList.empty() && !cache::WuQi().getUseData();
    return unused ? -1 : 0;
})

}  // namespace

WuQiProxy::WuQiProxy() {
    add(&WuQiProxy::onList);
    add(&WuQiProxy::onUsed);
    askWith<RoleEntering, DayChanged>([this] { send(ArtifactListAsk{}); });
    hear<PropertyChanged>([this](const PropertyChanged& changed) {
        using namespace property_index;
        const bool isCard = changed.id == READND_MONTH_BUY || changed.id == READND_MONTH_ALL;
        // The list is fetched only for levels that can win something, not for each level gained.
        if (isCard || (changed.id == LV && comesBetween(changed.before, changed.now))) send(ArtifactListAsk{});
    });
}

void WuQiProxy::onList(const ArtifactListReply& reply) {
    cache::WuQi().setData(reply);
    announce(BadgesChanged{});
}

void WuQiProxy::onUsed(const ArtifactUseReply& reply) {
    cache::WuQi().setUseData(reply);
    announce(BadgesChanged{});
}
