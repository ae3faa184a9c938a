// One hole: the material that fills it, what it gives, and the next thing to do about it.
#include "game/cache/material_cache.hpp"
#include "game/common/item_details.hpp"
#include "game/common/item_ways.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/awakening_proxy.hpp"
#include "game/screens/awakening.hpp"
#include "game/views/awakening/gifts.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/awakening.hpp"

namespace {

class JuXinCaiLiaoItem : public BaseView {
public:
    void init() override;

private:
    void setData(const HoleToFill& hole);
    void showButtons();
    void fill();
    void compose();
    void search();

    // A copy of what the opener passed, its state included. The state is not worked out again
    // while the view is open.
    HoleToFill hole_;
    ItemId material_{};
};

}  // namespace

VIEW(JX_CL, JuXinCaiLiaoItem)

void JuXinCaiLiaoItem::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    takes(&JuXinCaiLiaoItem::setData);
    find("Button_search")->onTap([this] { search(); });
}

void JuXinCaiLiaoItem::setData(const HoleToFill& hole) {
    const HoleRow* row = holeAt(hole.level, hole.hole);
    // An unknown hole closes the view before hole_ or material_ is touched.
    if (!row) return closeSelfView();
    hole_ = hole;
    material_ = row->fill_id.mId;
    const ItemConf& items = conf::Item();
    showItem(*find("Button_frame"), items.look(material_), [this] { search(); });
    showItemName(*find<Label>("Text_name"), material_);
    find<Label>("Text_count")->setText(text(uiText("PACK_DEC_02"), ":", cache::Material().getAmount(material_)));
    // The line for a gift is found by its property type, so the layout needs a node "gift_" plus
    // that number, with a caption and a value in it.
    for (const Property& gift : row->props) {
        Node* line = find(text("gift_", gift.type));
        line->find<Label>("caption")->setText(propertyName(gift.type));
        line->find<Label>("value")->setText(text("+", giftValue(gift)));
    }
    showButtons();
}

void JuXinCaiLiaoItem::showButtons() {
    const auto* recipe = awakeningTables().materials.find(material_);
    // A row without cost_items counts as not made: such a material can only be looked for.
    const bool isMade = recipe && !recipe->cost_items.empty();
    // The action is copied into the tap handler, which outlives this call. It runs before the view
    // closes, so fill and compose still read hole_ and material_ from an open view.
    const auto confirm = [this](const char* caption, auto action) {
        auto* button = find<Button>("Button_sure");
        button->setTitle(uiText(caption));
        button->onTap([this, action] {
            action();
            closeSelfView();
        });
    };
    switch (hole_.state) {
        case HoleState::ready: confirm("RES_TEAM_80", [this] { fill(); }); break;
        case HoleState::makeable: confirm("RES_TEAM_81", [this] { compose(); }); break;
        case HoleState::filled: confirm("SURE", [] {}); break;
        // With a recipe the button leads to the making view even though parts are lacking; without
        // one it does the same as search.
        case HoleState::empty: confirm("RES_TEAM_82", [this, isMade] { isMade ? compose() : search(); }); break;
    }
    showIf(hole_.state == HoleState::makeable && !waysTo(material_).empty(), *find("Button_search"));
}

void JuXinCaiLiaoItem::fill() {
    // An index of 0 is taken as not in the bag, and no request goes out. The view closes all the
    // same, because confirm closes it after the action.
    if (const std::int32_t index = cache::Material().getItemIdx(material_))
        proxy::Juexing().send_jx(FillHoleAsk{hole_.place, hole_.hole, index});
}

void JuXinCaiLiaoItem::compose() { mgr::ViewMgr().showView(view::JX_CL_HC, MaterialToMake{material_}); }

void JuXinCaiLiaoItem::search() { G_openItem(material_); }
