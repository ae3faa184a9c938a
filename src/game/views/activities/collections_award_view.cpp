// What each place among the collectors is worth, and who stands there.
#include "game/manager/view.hpp"
#include "game/screens/collections.hpp"
#include "game/widgets/rank_row.hpp"
#include "message/collections.hpp"

namespace {

class CollectAwardView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&CollectAwardView::showPrizes);
        find<TableView>("ranks")->setList(rows_, showRankRow);
    }

private:
    void showPrizes(const CollectorsReply& state) {
        // Without this, another state would add its places below the old ones.
        rows_.clear();
        // Places run from 1 to the first one without a row, so a gap in the table would end the
        // list there.
        for (std::int32_t place = 1; const CollectorsPrizeRow* prize = prizes_.find(place); ++place) {
            RankRow& row = rows_.emplace_back(RankRow{.place = place, .items = prize->itemList});
            const auto holder = std::ranges::find(state.ranking, place, &Collector::ranking);
            // A place that nobody holds still shows its prize, without name or value.
            if (holder == state.ranking.end()) continue;
            row.name = holder->roleName;
            row.below = toText(holder->value);
        }
        // Row 0 is never met by the loop, which starts at 1. It has no place and goes below all
        // the others.
        if (const CollectorsPrizeRow* others = prizes_.find(0))
            rows_.push_back({.name = uiText("COLLECT_ANYBODY"), .items = others->itemList});
        find<TableView>("ranks")->reload();
    }

    Table<CollectorsPrizeRow> prizes_;
    std::vector<RankRow> rows_;
};

}  // namespace

VIEW(COLLECTAWARDVIEW, CollectAwardView)
