// The championship of all towns: how it stands is kept, the rest is shown where it was asked for.
#include "game/cache/championship_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"

namespace {

// Keeps the state and the pages of groups and videos in the championship cache, and starts
// replays. The replies added by type alone, such as bets and worship, touch nothing here.
class ChampionshipProxy : public BaseProxy {
public:
    ChampionshipProxy() {
        add(&ChampionshipProxy::onState);
        add(&ChampionshipProxy::onGroup);
        add(&ChampionshipProxy::onVideos);
        add<MatchVideosReply>();
        add(&ChampionshipProxy::onReplay, &ChampionshipProxy::onReplayRefused);
        add<PairReply>();
        add<ChampionshipBetReply>();
        add<DeclareReply>();
        add<WorshippedReply>();
        add<WorshipReply>();
    }

private:
    // Replaces the whole state; nothing of the previous reply is left.
    void onState(const ChampionshipReply& reply) { cache::Championship().state = reply; }
    void onGroup(const ChampionshipGroupReply& page, const ChampionshipGroupAsk& asked) {
        // The question goes along with the page, so that the cache can tell which page this is.
        cache::Championship().groups.keep(page, asked);
    }
    void onVideos(const ChampionshipVideosReply& page, const ChampionshipVideosAsk& asked) {
        cache::Championship().videos.keep(page, asked);
    }
    // Plays as a video of the championship, not as a fight of the player's own.
    void onReplay(const ChampionshipReplayReply& reply) { battleCame(reply, fight_vs_type::kingVideo); }
    void onReplayRefused(int status) {
        // A replay no longer kept gets its own text, other refusals the general one.
        if (status == championship::forgotten) G_TipsOfstr(uiText("DEC_ERR_60"));
        else G_TipsError(status);
    }
};

LISTENER(ChampionshipProxy)

}  // namespace
