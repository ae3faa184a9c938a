/*
 * Sends the code from its text field as a redeem request when the button is tapped, from a view
 * that adds itself to the UI layer.
 */
#include "game/views/activities/gift_pack_code_view.hpp"

#include "game/common/trimmed.hpp"
#include "game/common/unopened.hpp"
#include "game/proxy/gift_pack_code_proxy.hpp"

VIEW(GIFTPACKCODE, GiftPackCodeView)

namespace {

const Unopened listed{view::GIFTPACKCODE};

}  // namespace

void GiftPackCodeView::init() {
    showtype = view_show_type::UI;
    addSelfView();
    setTouchable(false);  // the hub around it goes on working
    find("Button_ok")->onTap([this] {
        proxy::GiftPackCode().reqGetGift(trimmed(find<TextField>("TextField_code")->text()));
    });
}
