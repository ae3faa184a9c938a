// Who stood on the stage when yesterday was over.
#include "game/common/format.hpp"
#include "game/manager/view.hpp"
#include "game/screens/rich_ranks.hpp"
#include "game/widgets/rank_row.hpp"
#include "message/rich_ranks.hpp"

namespace {

// Draws a ranking from data handed to the view. The list is bound to places_ once in init; after
// that setData replaces the vector, sorts it and reloads the list, so the binding itself stays
// untouched.
class YesterdayRankView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&YesterdayRankView::setData);
        find<TableView>("ranks")->setList(places_, [](Node& row, const YesterdayReply::Place& rich) {
            showRankRow(row, {.place = rich.index,
                              .name = rich.roleName,
                              .below = uiText("OPEN_ACT_PRAISE_DESC3", {rich.dianZan}),
                              .value = uiText("RICH_RANK_DESC7", {G_transFormMoney_w(rich.czZs)})});
        });
    }

private:
    void setData(const YesterdayReply& reply) {
        places_ = reply.preList;
        // The row shows index as the place, so the order within the reply doesn't matter. Entries
        // with the same index may end up in either order.
        std::ranges::sort(places_, {}, &YesterdayReply::Place::index);
        find<TableView>("ranks")->reload();
    }

    std::vector<YesterdayReply::Place> places_;
};

}  // namespace

VIEW(OPEN_YESTERDAY_RANK, YesterdayRankView)
