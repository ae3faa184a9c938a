// The best eight of the last tournament.
#include "game/common/compare.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/tournament.hpp"
#include "game/widgets/rank_row.hpp"
#include "message/tournament.hpp"

namespace {

// Asks for the ranking when it opens and lists the reply by rank, with a button in each row to
// compare oneself with that player. The handler is registered before the request goes out. The
// rows are copied into ranks_, because the reply is const and sorting works in place.
class Contest_WinnerRank : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        hear(&Contest_WinnerRank::setData);
        ask(TournamentRanksAsk{});
    }

private:
    void setData(const TournamentRanksReply& reply) {
        ranks_ = reply.ranks;
        find("frame")->setVisible(true);
        std::ranges::sort(ranks_, {}, &TournamentRanksReply::Row::rank);
        find<TableView>("ranks")->setList(ranks_, [](Node& row, const TournamentRanksReply::Row& one) {
            showRankRow(row, {.place = one.rank,
                              .head = one.sex,
                              .name = one.roleName,
                              .below = one.guildName.empty() ? uiText("COPY_DESC_GHW") : one.guildName});
            // Captures the id by value, so a later tap does not depend on the row data.
            row.find("look")->onTap([who = one.roleId] { compareWith(who); });
        });
    }

    std::vector<TournamentRanksReply::Row> ranks_;
};

}  // namespace

VIEW(CONTEST_WIN_RANK, Contest_WinnerRank)
