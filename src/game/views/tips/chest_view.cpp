// What is in a chest.
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/lucky_star.hpp"
#include "game/screens/science_core.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/tasks.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"

namespace {

// Shows the rewards in a chest, what is still needed for it, and a button to claim them. The same
// class is registered under several view names, because whoever opens it passes in a ChestSeen
// with the items, the state and the function that claims.
class ChestView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView("ChestView");
        takes(&ChestView::show);
    }

private:
    void show(const ChestSeen& seen) {
        showRewards(*find("items"), seen.items);
        showText(*this, "Text_needed", seen.needs);
        auto* claim = find<Button>("Button_get");
        // Without a claim function the button is hidden, so the empty function is not called by a
        // tap.
        showIf(static_cast<bool>(seen.claim), *claim);
        claim->setEnabled(seen.state == ChestSeen::waiting);
        if (seen.state == ChestSeen::opened) claim->setTitle(uiText("MAILVIEW_GET_OVER"));
        // The function is copied, as the tap comes after show has returned and seen may be gone.
        claim->onTap([this, claim = seen.claim] {
            claim();
            closeSelfView();
        });
    }
};

// The constant exists for its initialiser, which registers the names during static initialisation.
const bool built = [] {
    for (const ViewName* name :
         {&view::TASK_GET_HY, &view::GUIILD_REWARAD, &view::GUILD_TASK_GET, &view::GUILD_REDBAG_WELFARE,
          &view::DEVOURREWARD, &view::LUCKY_STAR_AWARD, &view::LUCKY_STAR_AWARD2, &view::LUCKY_STAR_AWARD3})
        registerView(*name, []() -> std::shared_ptr<BaseView> { return std::make_shared<ChestView>(); });
    return true;
}();

}  // namespace
