// Whoever has a gift code writes it here.
#include "game/common/trimmed.hpp"
#include "game/proxy/gift_codes_proxy.hpp"
#include "game/screens/gift_codes.hpp"
#include "game/views/activities/activity_page.hpp"

namespace {

ACTIVITY(1004, {view::GIFTPACKCODE})

class GiftPackCodeView : public ActivityPage {
public:
    // The tap handler reads the field at the moment of the tap, so later edits count, and passes
    // the text through trimmed before it becomes a request.
    void init() override {
        open("GiftPackCodeView");
        find("Button_ok")->onTap([this] {
            proxy::GiftPackCode().reqGetGift(trimmed(find<TextField>("TextField_code")->text()));
        });
    }
};

}  // namespace

VIEW(GIFTPACKCODE, GiftPackCodeView)
