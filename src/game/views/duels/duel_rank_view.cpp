// The first ten of the player's group, and what their places bring when the season is over.
#include "game/cache/player_cache.hpp"
#include "game/common/abroad.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/duels.hpp"
#include "game/widgets/rank_row.hpp"
#include "message/duels.hpp"
#include "message/rules/duels.hpp"

namespace {

// Lists the places that bring awards, with the leaders who hold them now, and the player's own
// place below. The rows come from the award table and not from the reply; setRankData fits the
// leaders into them by place. awardsOf serves the player's own row and gives an empty list when
// his rank has no award.
ItemEntries awardsOf(std::int32_t rank) {
    const DuelRankRow* award = duelRankAward(rank);
    return award ? award->awards : ItemEntries();
}

class CrossRankView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        find<TableView>("ranks")->setList(ranks_, showRankRow);
        hear(&CrossRankView::setRankData);
        ask(DuelRankAsk{});
    }

private:
    void setRankData(const DuelRankReply& reply) {
        // Built from scratch on each reply, so leaders of an earlier one don't linger.
        ranks_.clear();
        for (const DuelRankRow& award : Table<DuelRankRow>()) {
            const auto place = static_cast<std::size_t>(award.rank_range.front());
            RankRow row{.place = award.rank_range.front(), .items = award.awards};
            // Places count from 1, so place 1 is groupTopList[0]. With 7 leaders, the row for
            // place 8 keeps its number and awards but has no name or score.
            if (place <= reply.groupTopList.size()) {
                const DuelLeader& one = reply.groupTopList[place - 1];
                row.name = partsOf(one.crossRoleName).name;
                row.below = partsOf(one.crossRoleName).town;
                row.value = toText(one.duelScore);
            }
            ranks_.push_back(std::move(row));
        }
        find<TableView>("ranks")->reload();
        // The player's row is filled from myInfo, so it shows even when he is not among the
        // leaders.
        const DuelSelf& own = reply.myInfo;
        showRankRow(*find("own"), {.place = own.rank,
                                   .name = cache::Player().getName(),
                                   .below = partsOf(own.crossRoleName).town,
                                   .value = toText(own.duelScore),
                                   .items = awardsOf(own.rank)});
    }

    std::vector<RankRow> ranks_;
};

VIEW(CROSS_RANK, CrossRankView)

}  // namespace
