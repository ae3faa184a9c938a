// The tournament: what it answers is kept, and leads to where it is shown.
#include "game/cache/player_cache.hpp"
#include "game/cache/tournament_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/status_codes.hpp"
#include "game/common/tips.hpp"
#include "game/conf/tournament_conf.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/view_mgr.hpp"
#include "message/tournament.hpp"

namespace {

// Sets a badge property to 0, once what it pointed at is done.
void nothingWaits(std::int32_t property) { cache::Player().updateProperty(property, 0); }

// Answers about the tournament go to the contest cache, to a battle or to a tip. Refusals that
// carry a meaning, such as a missing champion, are sorted out before the general error tip.
class TournamentProxy : public BaseProxy {
public:
    TournamentProxy() {
        add(&TournamentProxy::onState);
        add(&TournamentProxy::onSignedUp);
        add(&TournamentProxy::onGroup);
        add<TournamentVideosReply>();
        // Replays, the champion and purchases have refusal handlers of their own, because some of
        // their statuses need other words or a change in the cache.
        add(&TournamentProxy::onReplay, &TournamentProxy::onReplayRefused);
        add<TournamentOddsReply>();
        add(&TournamentProxy::onBet);
        add(&TournamentProxy::onChampion, &TournamentProxy::onChampionRefused);
        add(&TournamentProxy::onDays);
        add(&TournamentProxy::onThanksChosen);
        add(&TournamentProxy::onPraised);
        add<TournamentRanksReply>();
        add<TournamentShopReply>();
        add(&TournamentProxy::onBought, &TournamentProxy::onBuyRefused);
    }

private:
    void onState(const TournamentReply& reply) { cache::Contest().keepContest(reply); }
    void onSignedUp(const SignUpReply&) {
        nothingWaits(property_index::REAND_XUNSHOUBAOMING);
        // Called after the badge is cleared, and without the reply, which holds nothing that is
        // read here.
        cache::Contest().updateInfo();
        G_TipsOfstr(uiText("CONTEST_DEC24"));
    }
    void onGroup(const TournamentGroupReply& reply, const TournamentGroupAsk& asked) {
        // The page is taken from the ask, so a late reply is still filed under the page it was
        // asked for.
        cache::Contest().keepGroup(reply, asked.pageIndex);
    }
    // A recorded fight takes the same path as a fresh battle; the type contestVideo tells them
    // apart.
    void onReplay(const TournamentReplayReply& reply) { battleCame(reply, fight_vs_type::contestVideo); }
    void onReplayRefused(int status) {
        // A replay that is no longer kept has its own text.
        if (status == tournament::forgotten) G_TipsOfstr(uiText("CONTEST_DEC15"));
        else G_TipsError(status);
    }
    void onBet(const TournamentBetReply&) { G_TipsOfstr(uiText("CONTEST_DEC32")); }

    // --- the champion ---

    void onChampion(const ChampionReply& reply) { cache::Contest().keepWinnerMsg(reply); }
    void onChampionRefused(int status) {
        // Having no champion is a state and not an error: the cache is told so, and no tip
        // appears.
        if (status == tournament::noChampion) cache::Contest().keepWinnerNullMsg();
        else G_TipsError(status);
    }
    void onDays(const ChampionDaysReply& reply) { cache::Contest().keepSetMsg(reply); }
    void onThanksChosen(const ChooseThanksReply& reply) {
        cache::Contest().resetSetMsg(reply);
        // The badge goes out only when `today` has reached tournament::reign; on earlier days it
        // stays as it was.
        if (reply.today >= tournament::reign) nothingWaits(property_index::REAND_XUNSHOUWANGSET);
        G_TipsOfstr(uiText("CONTEST_DEC39"));
    }
    void onPraised(const PraiseChampionReply& reply) {
        // Praise clears the champion's badge, which is another property than the one for choosing
        // thanks.
        nothingWaits(property_index::REAND_XUNSHOUWANG);
        cache::Contest().resetWinnerMsg(reply);
    }

    // --- the shops ---

    void onBought(const TournamentBuyReply&, const TournamentBuyAsk&) { G_TipsOfstr(uiText("BUY_SUCCESS")); }
    // What has no words of its own means that the shop is for others, too.
    void onBuyRefused(int status, const TournamentBuyReply&, const TournamentBuyAsk& asked) {
        // The reply to a refusal is not read, so the goods are found by the index that was asked
        // for. An unknown index gives null, which is checked before shopid is read.
        const TournamentGoodsRow* goods = conf::Contest().getShopItemById(asked.shop_index);
        // The order matters. Goods bought already are told first; then forOthers, or a status
        // unknown to statusCode, names the owners of the shop, provided the goods were found.
        // Whatever remains gets the general tip.
        if (status == tournament::boughtAlready) G_TipsOfstr(uiText("DEC_ERR_13"));
        else if (goods && (status == tournament::forOthers || !statusCode(status)))
            G_TipsOfstr(ownersOf(goods->shopid));
        else G_TipsError(status);
    }
};

}  // namespace

// Stands outside the unnamed namespace, which is closed just above.
LISTENER(TournamentProxy)
