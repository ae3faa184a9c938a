// What the player has won on the stairs, and where it is spent.
#include "game/cache/fortune_cache.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/duels.hpp"

namespace {

class CrossShopView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        find("go")->onTap([this] {
            closeSelfView();
            mgr::ViewMgr().showView(view::CROSS_XIN_DUIHUAN);
        });
        hear<MoneyChanged>([this](const auto&) { updateSh(); });
        updateSh();
    }

private:
    void updateSh() { find<Label>("souls")->setText(toText(cache::Fortune().getMoneyByType(money::warCoins))); }
};

VIEW(CROSS_SHOP_SH, CrossShopView)

}  // namespace
