// All blessings of this way up.
#include "game/cache/tower_cache.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/tower_proxy.hpp"
#include "game/screens/tower.hpp"
#include "game/views/tower/blessing_rows.hpp"

namespace {

class TowerBuffInfo : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        takes(&TowerBuffInfo::tellWhoChose);
        find("Text_swept")->setVisible(false);
        hear<TowerChanged>([this](const auto&) { show(); });
        show();
    }
    // Behind the last floor of a sweep there may be others, which the player chooses himself.
    void onCloseSelfView() override {
        const bool swept = find("Text_swept")->visible();
        closeSelfView();
        if (swept) proxy::Tower().askOffers();
    }

private:
    void show() { showBlessingRows(*find("rows"), cache::Tower().blessings()); }
    void tellWhoChose(const BlessingsOfSweep&) { find("Text_swept")->setVisible(true); }
};

}  // namespace

VIEW(TOWER_BUFFINFO, TowerBuffInfo)
