// What the next levels of a place will ask for.
#include "game/cache/material_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/awakening.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/pack.hpp"
#include "message/rules/awakening.hpp"
#include "message/rules/constants.hpp"
#include "platform/tones.hpp"

namespace {

class JuXinCaiLiaoPreSee : public BaseView {
public:
    void init() override;
    void updateUi() override;  // how much of it there is

private:
    void setData(const AwakeningLevel& first);
    void showMaterial(Node& place, const ItemEntry& material);

    // Remembers which node shows which material, so updateUi can write new amounts without
    // building the list again. The node is tested before use.
    std::vector<std::pair<Ref<Node>, ItemEntry>> materials_;
};

}  // namespace

VIEW(JX_CL_SEE, JuXinCaiLiaoPreSee)

void JuXinCaiLiaoPreSee::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    takes(&JuXinCaiLiaoPreSee::setData);
    find("Button_sure")->onTap([this] { closeSelfView(); });
    redrawOn<MaterialReply, StoreChanged>();
}

void JuXinCaiLiaoPreSee::setData(const AwakeningLevel& first) {
    auto* list = find<ListView>("ListView");
    const Node* model = find("level");
    list->clear();
    // Goes together with the list: the entries refer to nodes that were just removed from it.
    materials_.clear();
    // Both ends count: from level 5 with a gate of 3, levels 5 to 8 are gone through, the present
    // one included.
    const auto last = first.level + static_cast<std::int32_t>(gate("huoban_jx_max").integer());
    for (std::int32_t level = first.level; level <= last; ++level) {
        const AwakeningRow* row = awakeningTables().levels.find(level);
        // Hole 1 stands for the whole level: without it, or without a row, the level is left out
        // and the next one is still tried.
        if (!row || !holeAt(level, 1)) continue;
        Node* shown = addCopy(*model, *list);
        shown->find<Label>("title")->setText(text(level, uiText("RES_TEAM_77")));
        // A player exactly at limitelv is not too early, the same as for the awaken button.
        const bool tooEarly = cache::Player().getLevel() < row->limitelv;
        shown->find<Label>("limit")->setText(tooEarly ? uiText("CARD_81", {row->limitelv}) : "");
        // A hole without a row adds no entry, so updateUi leaves its node as the model has it.
        for (std::int32_t hole = 1; hole <= holesOfLevel; ++hole)
            if (const HoleRow* wish = holeAt(level, hole))
                materials_.emplace_back(shown->find(text("material_", hole)), wish->fill_id);
    }
    updateUi();
}

void JuXinCaiLiaoPreSee::updateUi() {
    for (const auto& [place, material] : materials_)
        if (place) showMaterial(*place, material);
}

void JuXinCaiLiaoPreSee::showMaterial(Node& place, const ItemEntry& material) {
    const std::int64_t held = cache::Material().getAmount(material.mId);
    ItemLook look = conf::Item().look(material.mId);
    // None held shows the material grey and with quality 1; a single one brings back its own look.
    // The amount that the hole asks for plays no part here.
    look.grey = held == 0;
    if (look.grey) look.quality = 1;
    showItem(*place.find("frame"), look,
             [id = material.mId] { mgr::ViewMgr().showView(view::JX_CL_HC, MaterialToMake{id}); });
    place.find<Label>("caption")->setColor(held ? tone::plain : tone::faint);
    place.find<Label>("count")->setText(toText(held));
    place.find<Label>("count")->setColor(held ? tone::good : tone::faint);
}
