// Refills stamina, at the prices of the table of purchases. Of other attempts it only uses what is in the bag.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/proxy/radio_proxy.hpp"
#include "game/screens/tips.hpp"
#include "game/views/tips/refill_view.hpp"
#include "message/rules/extras.hpp"

namespace {

// Offers to use an item from the bag or, for stamina alone, to buy or recharge. chooseshow decides
// in that order, lets show fill the dialog, and then sets the button through offer and the
// sentence through one of the say methods. A BuyStaminaReply runs the same choice again for
// stamina.
class BuyTiliView : public RefillView {
public:
    void init() override;

private:
    void chooseshow(const Attempts& kind);
    void offerPurchase();
    void offerRecharge();
    void offer(const char* label, std::function<void()> action);
};

}  // namespace

VIEW(ROLE_BUY_TILI, BuyTiliView)

using namespace property_index;

void BuyTiliView::init() {
    showtype = view_show_type::GUIDE;
    takes(&BuyTiliView::chooseshow);
    hear<BuyStaminaReply>([this](const auto&) { chooseshow(Attempts::stamina); });
}

void BuyTiliView::chooseshow(const Attempts& kind) {
    const ItemId inBag = heldThing(kind);
    // Only stamina can be bought here, so another kind without an item closes before anything is
    // shown.
    if (!inBag && kind != Attempts::stamina) return closeSelfView();
    const std::int64_t left = cache::Player().getProperty(TILI_BUY);
    show(kind, inBag ? inBag : firstThing(kind), left);
    find("use")->setVisible(false);
    // Made visible each time, because an earlier run of offerRecharge may have hidden it.
    find("cancel")->setVisible(true);
    find("cancel")->onTap([this] { closeSelfView(); });
    if (inBag) {
        offer("PACK_USE", [this] { use(); });
        sayUse();
    } else if (left > 0) {
        offerPurchase();
    } else {
        offerRecharge();
    }
}

void BuyTiliView::offerPurchase() {
    // With 2 purchases made, this is the price of the third. The tap uses the price fixed here,
    // the same one that sayBuy shows.
    const std::int64_t price = priceOf(Extra::stamina, cache::Player().buyCount + 1);
    offer("BUY", [price] {
        // The request is sent only if G_BuyAnything returns true for the price, and it carries the
        // gain of the first stamina item.
        if (G_BuyAnything(money::diamonds, price))
            proxy::Radio().send101005(TILI, conf::Item().getExp(firstThing(Attempts::stamina)));
    });
    sayBuy(price);
}

void BuyTiliView::offerRecharge() {
    // At the highest VIP level, or with banshu set, recharging leads nowhere: cancel is hidden and
    // the remaining button only closes. If both hold, the banshu text wins.
    const bool atTop = cache::Player().getVip() >= conf::Recharge().getVipcount();
    const bool leadsOn = !atTop && !vars().banshu;
    find("cancel")->setVisible(leadsOn);
    if (leadsOn) {
        offer("RECHARGE", G_GoReCharge);
        say({{.text = uiText("ROLE_BUY_TILI_MORE")}});
    } else {
        offer("SURE", [] {});
        say({{.text = uiText(vars().banshu ? "ROLE_BUY_TILI_OVER" : "ROLE_BUY_TILI_MAX_VIP")}});
    }
}

void BuyTiliView::offer(const char* label, std::function<void()> action) {
    auto* button = find<Button>("buy");
    button->setTitle(uiText(label));
    button->onTap([this, action = std::move(action)] {
        closeSelfView();
        action();
    });
}
