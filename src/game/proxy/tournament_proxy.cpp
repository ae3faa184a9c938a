// The tournament: what it answers is kept, and leads to where it is shown.
#include "game/cache/player_cache.hpp"
#include "game/cache/tournament_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/view_mgr.hpp"
#include "message/property_index.hpp"

namespace {

void nothingWaits(std::int32_t property) { cache::Player().updateProperty(property, 0); }

class TournamentProxy : public BaseProxy {
public:
    TournamentProxy() {
        add(&TournamentProxy::onState);
        add(&TournamentProxy::onSignedUp);
        add(&TournamentProxy::onGroup);
        add(&TournamentProxy::onVideos);
        add(&TournamentProxy::onReplay, &TournamentProxy::onReplayRefused);
        add<TournamentOddsReply>();
        add(&TournamentProxy::onBet);
    }

private:
    void onState(const TournamentReply& reply) { cache::Contest().keepContest(reply); }
    void onSignedUp(const SignUpReply&) {
        nothingWaits(property_index::REAND_XUNSHOUBAOMING);
        cache::Contest().updateInfo();
        G_TipsOfstr(uiText("CONTEST_DEC24"));
    }
    void onGroup(const TournamentGroupReply& reply, const TournamentGroupAsk& asked) {
        cache::Contest().keepGroup(reply, asked.pageIndex);
    }
    void onVideos(const TournamentVideosReply& reply, const TournamentVideosAsk& asked) {
        cache::Contest().keepVideo(reply, asked.roleId);
    }
    void onReplay(const TournamentReplayReply& reply) { battleCame(reply, fight_vs_type::contestVideo); }
    void onReplayRefused(int status) {
        if (status == tournament::forgotten) G_TipsOfstr(uiText("CONTEST_DEC15"));
        else G_TipsError(status);
    }
    void onBet(const TournamentBetReply&) { G_TipsOfstr(uiText("CONTEST_DEC32")); }
};

}  // namespace

LISTENER(Contest, TournamentProxy)
