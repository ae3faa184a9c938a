// So many of a material are sold for gold.
#include "game/cache/material_cache.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/orchard_proxy.hpp"
#include "game/screens/orchard.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/steps.hpp"
#include "message/pack.hpp"

namespace {

// An item comes with the opening message or, failing that, from showFirst(). Every change of the
// number goes through change(), which keeps number, cost and labels in step.
class FruitSellView : public BaseView {
public:
    void init() override;

private:
    void setData(const MaterialForSale& sale);
    void showFirst();  // of what there is, while nobody has said more
    void change(std::int64_t by);
    void sellSucc();

    PackItem item_;
    std::int64_t num_{1}, cost_{};
};

// The most that one request can sell.
constexpr std::int64_t most = 99;

}  // namespace

VIEW(FRUIT_COMPOSE_SELL, FruitSellView)

void FruitSellView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    takes(&FruitSellView::setData);
    onSteps(*widget(), 10, [this](std::int32_t by) { change(by); });
    // Asks for more than can be allowed and lets change() cut it down to what is held.
    find("all")->onTap([this] { change(most); });
    find("Button_sell")->onTap([this] {
        // An index of 0 means that no item has been chosen yet, so nothing is sent.
        if (item_.index) proxy::Fruit().reqSellPro(item_.index, static_cast<std::int32_t>(num_));
    });
    hear<SellMaterialReply>([this](const auto&) { sellSucc(); });
    hear<MaterialReply>([this](const auto&) { showFirst(); });
    after(0, [this] { showFirst(); });
}

void FruitSellView::showFirst() {
    const PackSlots& materials = cache::Material().getMaterialData();
    // An item already chosen is kept, so later replies do not replace it.
    if (!item_.index && !materials.empty()) setData({*materials.begin()->second});
}

void FruitSellView::setData(const MaterialForSale& sale) {
    item_ = sale.item;
    showItem(*find("Button_frame"), conf::Item().look(item_.mId));
    showItemName(*find<Label>("Text_name"), item_.mId);
    rearrangeAround(*find("Text_name"));
    // A step of 0 fits the number to the new item and works out the cost afresh.
    change(0);
}

void FruitSellView::change(std::int64_t by) {
    // From 1, a step of 99 gives 30 if 30 are held and 99 if 500 are. The inner clamp keeps the
    // upper bound at 1 or more, since clamp needs bounds in order; with nothing held the number is
    // 1.
    num_ = std::clamp<std::int64_t>(num_ + by, 1, std::clamp<std::int64_t>(item_.amount, 1, most));
    cost_ = num_ * conf::Item().getPrice(item_.mId);
    find<Label>("Text_count")->setText(toText(num_));
    find<Label>("Text_gold")->setText(toText(cost_));
    rearrangeAround(*find("Text_gold"));
}

void FruitSellView::sellSucc() {
    // Reports the cost from the last change().
    G_TipsOfstr(uiText("FRUIT_DESC17", {cost_}));
    closeSelfView();
}
