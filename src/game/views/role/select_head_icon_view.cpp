// The player chooses a head among those it owns.
#include "game/cache/player_cache.hpp"
#include "game/common/head_code.hpp"
#include "game/conf/head_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/title_proxy.hpp"
#include "game/screens/role.hpp"
#include "message/title.hpp"
#include "platform/tones.hpp"

namespace {

// Joins the table of heads with the states that the server reports and lets the player put on an
// owned one. Opening the page sends a HeadListAsk; setData turns the reply into the sorted heads_,
// and fill draws one cell from each entry. A tap on the button only sends the wish to change. The
// page closes when the ReplaceHeadReply arrives.
class SelectHeadIconView : public BaseView {
public:
    void init() override;

private:
    struct Head {
        const HeadRow* row;
        std::int32_t state;
    };

    void setData(const HeadListReply& reply);
    void fill(Node& cell, const Head& head);

    std::vector<Head> heads_;
};

// The limit is inclusive: in review head 11 is still listed and head 12 is not.
constexpr std::int32_t lastInReview = 11;

// Gives the rank for sorting: the head in use, then the owned ones, then all others. A state not
// named here ranks with the locked ones.
int placeOf(std::int32_t state) {
    switch (state) {
        case HeadListReply::used: return 0;
        case HeadListReply::owned: return 1;
        default: return 2;
    }
}

}  // namespace

VIEW(SELECT_HEAD, SelectHeadIconView)

void SelectHeadIconView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&SelectHeadIconView::setData);
    hear<ReplaceHeadReply>([this](const ReplaceHeadReply&) { closeSelfView(); });
    askAgain([] { request(HeadListAsk{}); });
}

void SelectHeadIconView::setData(const HeadListReply& reply) {
    heads_.clear();
    for (const HeadRow* row : conf::head().getData()) {
        if (inReview() && row->id > lastInReview) continue;
        const auto state = reply.headImgs.find(row->id);
        // A head that the reply does not mention counts as locked.
        heads_.push_back({row, state == reply.headImgs.end() ? HeadListReply::locked : state->second});
    }
    // The sort is stable, so heads of the same rank keep the order of the table.
    std::ranges::stable_sort(heads_, {}, [](const Head& head) { return placeOf(head.state); });
    find<TableView>("ListView_1")->setList(heads_, [this](Node& cell, const auto& one) { fill(cell, one); });
}

void SelectHeadIconView::fill(Node& cell, const Head& head) {
    const std::int32_t id = head.row->id;
    const bool used = head.state == HeadListReply::used, owned = head.state == HeadListReply::owned;
    const bool locked = !used && !owned;
    cell.find<Label>("Text_desc")->setText(head.row->desc);
    auto* picture = cell.find<Image>("Image_head");
    picture->setPicture(G_GetHeadIcon(packHead({.sex = cache::Player().getRoleSex(), .icon = id})));
    picture->setFilter(locked ? Filter::grey : Filter::none);
    cell.find("light")->setVisible(used);
    cell.find("locked")->setVisible(locked);
    cell.find("Button_use")->setVisible(owned);
    // The handler copies the id and so does not depend on the entry in heads_, which the next
    // reply replaces.
    cell.find("Button_use")->onTap([id] { proxy::Title().reqReplaceHead(id); });
    // Button and text exclude each other: an owned head offers the button, while the others say
    // that they are in use or how to get them.
    cell.find("Text_state")->setVisible(!owned);
    cell.find<Label>("Text_state")->setText(used ? uiText("HSUI_DESC33") : wayToHead(*head.row));
    cell.find<Label>("Text_state")->setColor(used ? tone::good : tone::faint);
}
