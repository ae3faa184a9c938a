// One hole of a fruit tree: what grows there, and what it takes.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/item_details.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/orchard_proxy.hpp"
#include "game/screens/orchard.hpp"
#include "game/views/orchard/fruit_picture.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/pack.hpp"
#include "message/rules/orchard.hpp"
#include "platform/tones.hpp"

namespace {

// setData() keeps the hole and draws what is fixed about its fruit, while updateUi() draws what
// depends on the player's stock and runs again whenever that changes. press() only sends the
// request; the view closes when GrowFruitReply arrives.
class FruitComposeView : public BaseView {
public:
    void init() override;
    void updateUi() override;  // what is held

private:
    void setData(const FruitHole& hole);
    void showGifts(const FruitRow& fruit);
    void press();

    // The fruit is looked up by this id each time instead of keeping a pointer. Before setData()
    // has run there may be no such row, so updateUi() and press() return early then.
    FruitHole hole_;
};

// In the order in which FRUIT_ATTR_DESC names them; its last entry is power.
constexpr std::int32_t attributes[] = {102, 105, 103, 116, 106, 108, 110, 109, 120, 119, 107, 125, 122, 123, 124, 121};
// The attributes listed below the power, and the nodes part_1 to part_4 of the layout.
constexpr std::size_t mostGifts = 3, mostParts = 4;

std::string giftLine(std::size_t name, std::int64_t value) {
    return text(uiTexts("FRUIT_ATTR_DESC")[static_cast<int>(name)].text(), "+", value);
}

}  // namespace

VIEW(FRUIT_COMPOSE, FruitComposeView)

void FruitComposeView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    takes(&FruitComposeView::setData);
    find("Button_grow")->onTap([this] { press(); });
    hear<GrowFruitReply>([this](const auto&) { closeSelfView(); });
    endWithLine();
    redrawOn<MaterialReply, StoreChanged, MoneyChanged>();
}

void FruitComposeView::setData(const FruitHole& hole) {
    // A hole without a fruit in the tables closes the view before hole_ is touched.
    const FruitRow* fruit = fruitTables().holes.find(hole.id);
    if (!fruit) return closeSelfView();
    hole_ = hole;
    // Both jie and the page count from 1 and the texts from 0, so neither may be 0.
    const std::string step = uiTexts("FRUIT_STEP_NUM")[fruit->jie - 1].text();
    const std::string tree = uiTexts("FRUIT_PAGE_TYPE")[pageOfFruit(fruit->id) - 1].text();
    // The name of the tree is a template that takes the step.
    find<Label>("Text_title")->setText(formatText(tree, {step}));
    find<Image>("Image_fruit")->setPicture(fruitPicture(*fruit, 108));
    auto* button = find<Button>("Button_grow");
    button->setTitle(uiText(hole.state == FruitState::grown ? "FRUIT_DESC9" : "FRUIT_DESC7"));
    // Only an open hole can be grown; a grown one also gets another title.
    button->setEnabled(hole.state == FruitState::open);
    showGifts(*fruit);
    updateUi();
}

void FruitComposeView::showGifts(const FruitRow& fruit) {
    // The 16 attributes use the names 0 to 15, so their count, 16, is the index of the name for
    // power.
    std::string gifts = giftLine(std::size(attributes), fruit.power);
    std::size_t shown = 0;
    // Follows the order of the attributes array, not that of the fruit. The counter rises only for
    // attributes the fruit has, so the first three are listed and further ones dropped.
    for (std::size_t at = 0; at < std::size(attributes); ++at)
        if (fruit.att.contains(attributes[at]) && shown++ < mostGifts)
            gifts += text("\n", giftLine(at, fruit.att.at(attributes[at])));
    find<Label>("Text_gifts")->setText(gifts);
}

void FruitComposeView::updateUi() {
    const FruitRow* fruit = fruitTables().holes.find(hole_.id);
    if (!fruit) return;
    for (std::size_t at = 0; at < mostParts; ++at) {
        Node* part = find(text("part_", at + 1));
        // Places beyond the fruit's materials are hidden, and the next line skips them before cons
        // is read past its end.
        part->setVisible(at < fruit->cons.size());
        if (!part->visible()) continue;
        const ItemEntry& material = fruit->cons[at];
        const std::int64_t held = cache::Material().getAmount(material.mId);
        showItem(*part->find("frame"), conf::Item().look(material.mId),
                 [id = material.mId] { G_OpenMaterial({.mId = id}); });
        part->find<Label>("held")->setText(G_transFormMoney_w(held));
        part->find<Label>("held")->setColor(held < material.amount ? tone::bad : tone::white);
        part->find<Label>("needed")->setText(text("/", material.amount));
        // The number held changes in width, so its neighbours have to be moved after each redraw.
        rearrangeAround(*part->find("held"));
    }
    placeChildren(*find("parts"));
    // Having exactly the price is enough, as in press().
    const bool paid = cache::Fortune().getMoneyByType(money::gold) >= fruit->cost_jb;
    find<Label>("Text_price")->setText(G_transFormMoney(fruit->cost_jb));
    find<Label>("Text_price")->setColor(paid ? tone::white : tone::bad);
    rearrangeAround(*find("Text_price"));
}

// Checks the stock anew at the moment of the tap. Materials come before gold, and the first lack
// ends it with one tip and no request.
void FruitComposeView::press() {
    const FruitRow* fruit = fruitTables().holes.find(hole_.id);
    if (!fruit) return;
    for (const ItemEntry& part : fruit->cons)
        if (cache::Material().getAmount(part.mId) < part.amount) return G_TipsOfstr(uiText("FRUIT_DESC14"));
    if (cache::Fortune().getMoneyByType(money::gold) < fruit->cost_jb) return G_TipsOfstr(uiText("FRUIT_DESC15"));
    proxy::Fruit().reqFluitCompose(hole_.id, hole_.place);
}
