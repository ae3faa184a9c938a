// Further attacks on the world boss: with what is in the bag, or for diamonds.
#include "game/cache/player_cache.hpp"
#include "game/cache/world_boss_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/proxy/world_boss_proxy.hpp"
#include "game/screens/tips.hpp"
#include "game/views/tips/refill_view.hpp"
#include "message/rules/extras.hpp"

// Makes one of three offers: use an item from the bag, buy an attack for diamonds, or, when no
// purchases are left, recharge or simply close. setData reads what it needs from the caches, which
// is why BossChanged can rerun it with an empty BuyTimes. The inherited show comes first, because
// it builds the widget that the later steps fill.
class BuyComView : public RefillView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        takes(&BuyComView::setData);
        hear<BossChanged>([this](const auto&) { setData({}); });  // after midnight there are more to buy
    }

private:
    void setData(const BuyTimes&) {
        const std::int64_t bought = cache::Boss().getBuycount();
        const std::int64_t left = mostOf(Extra::worldBoss, cache::Player().getVip()) - bought;
        const ItemId inBag = heldThing(Attempts::worldBoss);
        show(Attempts::worldBoss, inBag ? inBag : firstThing(Attempts::worldBoss), left);
        find("use")->setVisible(false);
        if (inBag) {
            sayUse();
            offer("PACK_USE", [this] { use(); });
        } else if (left > 0) {
            // Prices go by the number of the purchase: with 2 bought, this is the price of the
            // third.
            sayBuy(priceOf(Extra::worldBoss, bought + 1));
            offer("BUY", [] { proxy::Boss().buyAttack(); });
        } else {
            constexpr int highestVip = 17;
            bool isMoreAhead = false;
            // Recharging is offered only if some higher level allows more than was already bought.
            // From level 15 this tries 16 and 17; at 17 the loop does not run.
            for (int vip = cache::Player().getVip() + 1; vip <= highestVip; ++vip)
                isMoreAhead |= mostOf(Extra::worldBoss, vip) > bought;
            say({{.text = uiText(isMoreAhead ? "CARD_62" : "CARD_61")}});
            offer(isMoreAhead ? "RECHARGE" : "SURE", [isMoreAhead] {
                if (isMoreAhead) G_GoReCharge();
            });
        }
    }
    void offer(const char* label, std::function<void()> action) {
        auto* button = find<Button>("buy");
        button->setTitle(uiText(label));
        // The reference is tested after the action, so nothing is closed if the view has gone by
        // then.
        button->onTap([self = Ref<BuyComView>(this), action = std::move(action)] {
            action();
            if (self) self->closeSelfView();
        });
    }
};

VIEW(BUY_TIMES, BuyComView)
