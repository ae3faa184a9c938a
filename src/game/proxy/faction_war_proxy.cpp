// The war between the camps. Whoever has joined one sees the field, others see what there is to join.
#include "game/cache/faction_war_cache.hpp"
#include "game/common/battles.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/faction_war.hpp"

namespace {

class CampProxy : public BaseProxy {
public:
    CampProxy() {
        add(&CampProxy::onState);
        add(&CampProxy::onJoined);
        add<CampRankReply>();
        add(&CampProxy::onFight);
    }

private:
    void onState(const CampReply& reply, const CampAsk& asked) { show(reply.state, asked.opens); }
    void onJoined(const CampJoinReply& reply) { show(reply.state, false); }

    // One of the two screens takes the place of the other.
    void show(const CampState& state, bool opens) {
        cache::Camp().setData(state);
        const bool fights = cache::Camp().fights();
        const ViewName &wanted = fights ? view::CAMP_MIAN : view::CAMP_FIRSTR,
                       &other = fights ? view::CAMP_FIRSTR : view::CAMP_MIAN;
        const bool turns = mgr::ViewMgr().isOpen(other);
        mgr::ViewMgr().closeOpen({other});
        if (opens || turns) mgr::ViewMgr().showView(wanted);
    }

    void onFight(const CampReplayReply& reply, const CampReplayAsk& asked) {
        const auto& matches = cache::Camp().getData().matches;
        const auto match = std::ranges::find(matches, asked.rId, &CampMatch::rId);
        CampReplayReply battle = reply;
        if (match != matches.end()) battle.match = *match;
        battleCame(battle, fight_vs_type::campVideo);
    }
};

LISTENER(CampProxy)

}  // namespace
