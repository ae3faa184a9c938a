// The older choice of a head: those that the player's VIP level brings.
#include "game/cache/player_cache.hpp"
#include "game/common/head_code.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/head_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/head_proxy.hpp"
#include "game/screens/role.hpp"

namespace {

// Lists the heads that conf::head gives for the player's VIP level and asks the server for the one
// that is tapped. The list is read once, on opening, and fill draws each cell from its table row.
class SelectHeadView : public BaseView {
public:
    void init() override;

private:
    void fill(Node& cell, const HeadRow& head);

    std::vector<const HeadRow*> heads_;
};

UNOPENED(HEAD_LIST)

}  // namespace

VIEW(HEAD_LIST, SelectHeadView)

void SelectHeadView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    // A player with VIP 0 gets the list of VIP 1.
    heads_ = conf::head().getHeadsByVip(std::max(1, cache::Player().getVip()));
    find<TableView>("ListView_1")->setList(heads_, [this](Node& cell, const auto& one) { fill(cell, *one); });
}

void SelectHeadView::fill(Node& cell, const HeadRow& head) {
    const std::int64_t code = packHead({.sex = cache::Player().getRoleSex(), .icon = head.id});
    cell.find<Image>("Image_head")->setPicture(G_GetHeadIcon(code));
    // Whole division gives a new frame every three levels: 0 to 2 give frame 1, 3 to 5 give frame
    // 2, and 12 or more stay at frame 5.
    cell.find<Image>("FRAME")->setPicture(text("theme:frame-", std::min(1 + head.lv / 3, 5), "?size=124"));
    cell.find<Image>("VIP")->setPicture(text("word:VIP", head.lv, "?look=gold&size=22"));
    cell.find<Label>("Text_desc")->setText(head.desc);
    cell.find("frame")->onTap([this, code] {
        // Sends the same packed code that the picture was made from, not the bare id, and closes
        // without waiting for an answer.
        proxy::head().reqGetHead(static_cast<std::int32_t>(code));
        closeSelfView();
    });
}
