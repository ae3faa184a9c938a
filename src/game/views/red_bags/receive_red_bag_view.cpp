// What the player has got out of a red bag.
#include "game/cache/player_cache.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/red_bags_proxy.hpp"
#include "game/screens/red_bags.hpp"
#include "game/views/red_bags/red_bag_screen.hpp"
#include "game/widgets/parts.hpp"

namespace {

class ReceiveRedBagView : public RedBagScreen {
public:
    void init() override {
        addRedBag();
        takes(&ReceiveRedBagView::setData);
        auto* hides = find<CheckBox>("hides");
        // The box says the opposite of the cached setting: checked means that red bags aren't
        // shown. It is set before onChange is attached, so the first state isn't taken for a
        // choice.
        hides->setChecked(!cache::Player().getShowRedbag());
        hides->onChange(RedBagProxy::hideForToday);
    }

private:
    void setData(const RedBagRecord& record) {
        showSender(record);
        find<Image>("money")->setPicture(moneyOf(record, 52));
        countUp(*find<Label>("amount"), 0, record.got.moneyZs, 0.2F);
        // The record is captured by value for a tap that comes later. closeSelfView is called
        // directly, so the announcement in RedBagScreen::onCloseSelfView is left out on this way.
        find("Button_look")->onTap([this, record] {
            mgr::ViewMgr().showView(view::REDBAG_DETAIL, record, {.layer = ViewOptions::topmost});
            closeSelfView();
        });
    }
};

}  // namespace

VIEW(RECEIVE_REDBAG, ReceiveRedBagView)
