// Who has won most for his camp.
#include "game/common/compare.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/faction_war.hpp"
#include "game/views/faction_war/factions.hpp"
#include "game/widgets/rank_row.hpp"

namespace {

// The caller leaves out camp 0 because campName has just two answers and would put anything but
// the sun under the moon.
void fill(Node& row, const CampRank& one) {
    showRankRow(row, {.place = one.rank,
                      .head = one.roleIcon,
                      .name = one.roleName,
                      .below = one.camp ? campName(one.camp) : "",
                      .value = toText(one.score)});
    // The tap comes long after this call, so the id is copied into the handler and no reference to
    // the entry is kept.
    row.find("look")->onTap([who = one.roleId] { compareWith(who); });
}

class CampRankView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        find<TableView>("ranks")->setList(ranks_, fill);
        hear(&CampRankView::setData);
        // Sent last, when the listener and the list are in place for the reply.
        ask(CampRankAsk{});
    }

private:
    void setData(const CampRankReply& reply) {
        ranks_ = reply.ranks;
        find<TableView>("ranks")->reload(true);
        // A rank of 0 means the player has no place.
        find<Label>("own")->setText(reply.selfRank ? toText(reply.selfRank) : uiText("NOT_RANKED"));
    }

    std::vector<CampRank> ranks_;
};

VIEW(CAMP_RANK, CampRankView)

}  // namespace
