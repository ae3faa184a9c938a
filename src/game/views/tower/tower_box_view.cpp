// A box of stars. The first one of a day is a surprise: whoever has opened it knows what the others hold.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/tower_cache.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/effect_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/tower_proxy.hpp"
#include "game/screens/tower.hpp"
#include "game/widgets/item_cell.hpp"
#include "platform/layout.hpp"

namespace {

// Sells boxes of stars for diamonds, one or ten at a time. The number left comes with the opening
// StarBoxes or with a TowerStarsReply, and both go through offer(), which decides what may be seen
// and then sets the prices. A purchase changes nothing here by itself: it sends a request, and the
// view is drawn anew when a reply brings the new number.
class TowerBuyAlert : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        showRewards(*find("items"), towerBox().items);
        takes(&TowerBuyAlert::offer);
        hear<TowerStarsReply>([this](const TowerStarsReply& reply) { offer({reply.canBuyCount}); });
        // The number of boxes is not touched by a change of money, so the price lines are enough.
        hear<MoneyChanged>([this](const auto&) { showPrices(); });
        askAgain([] { request(TowerStarsAsk{}); });
    }

private:
    void offer(const StarBoxes& boxes) {
        left_ = boxes.canBuyCount;
        // Fewer left than the full count means that one has been opened. With a count of 20, 20
        // left is still the surprise, and 19 shows the items and the way to buy ten.
        const bool known = left_ != towerBox().count;
        find("surprise")->setVisible(!known);
        find("items")->setVisible(known);
        find("way_10")->setVisible(known);
        find<Image>("chest")->setPicture(
            text("sign:", known ? "open-treasure-chest" : "locked-chest", "?size=150&color=star"));
        find("way_1")->find<Button>("buy")->setTitle(known ? uiText("CLIMB_DESC26", {1}) : uiText("CLIMB_DESC27"));
        find("way_10")->find<Button>("buy")->setTitle(uiText("CLIMB_DESC26", {10}));
        showPrices();
    }

    void showPrices() {
        // The number of boxes also names the node, way_1 or way_10. Each call sets the tap handler
        // again with its own copies of number and price.
        for (const auto& [times, price] : {std::pair{1, towerBox().price}, {10, towerBox().price10}}) {
            Node& way = *find(text("way_", times));
            way.find<Label>("amount")->setText(toText(price));
            way.find<Label>("held")->setText(text("/", cache::Fortune().getMoneyByType(money::diamonds)));
            placeChildren(*way.find("price"));
            way.find("buy")->onTap([this, times, price] { buy(times, price); });
        }
        rearrangeAround(*find("way_1"));
    }

    void buy(std::int32_t times, std::int64_t price) {
        // An optional without a value is not equal to 0, so a number that has not arrived yet is
        // not taken for sold out.
        if (left_ == 0) {
            G_TipsOfstr(uiText("CLIMB_TIPS7"));
            return closeSelfView();
        }
        // A refusal ends it here, before the effect, the sound and the request.
        if (!G_BuyAnything(money::diamonds, price)) return;
        Node* box = find("box");
        mgr::effect().playEffect(
            {.id = 404804, .addTo = box, .at = Point{box->size().width / 2, box->size().height / 2}, .scale = 2});
        mgr::Sound().playQianghua();
        request(TowerStarsAsk{times});
    }

    std::optional<std::int32_t> left_;
};

}  // namespace

VIEW(TOWER_BOX, TowerBuyAlert)
