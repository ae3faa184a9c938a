// What there is to know about an item, and where to find it.
#include "game/base/colors.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/item_rules.hpp"
#include "game/common/name_color.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/orchard.hpp"
#include "game/screens/pack.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/way_rows.hpp"
#include "message/pack.hpp"
#include "message/property_index.hpp"
#include "platform/tones.hpp"

namespace {

// setData empties all the fields and then goes one of three ways: the double card, a jump to the
// dialog for boxes with a choice, or a normal item. For a normal item showItemOf decides by type
// which of the count, progress, stock and attribute parts are filled in, and findWays adds the
// list of sources.
class ProMessageView : public BaseView {
public:
    void init() override;
    void setData(const ItemTips& tips);

private:
    void clear();
    void showDoubleCard();
    void showItemOf(const ItemRow& row, const ItemTips& tips);
    void showHeld(const ItemRow& row);
    void showStock();
    void showProgress(const ItemRow& row);
    void showAttributes(const ItemRow& row);
    void showWhole(ItemId id);
    void findWays(ItemId id);

    WayRows ways_;
    // 0 unless a material is shown. showStock checks it, so a MaterialReply that comes while
    // another item is shown changes nothing.
    ItemId material_{};  // that is shown
};

}  // namespace

VIEW(PRO_TIPS, ProMessageView)

void ProMessageView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CLICK_TO_CENTER;
    addSelfView();
    takes(&ProMessageView::setData);
    // The stock may be unknown when the item opens, so it is written again when the reply comes.
    hear<MaterialReply>([this](const auto&) { showStock(); });
}

// --- the item ---

void ProMessageView::setData(const ItemTips& tips) {
    // Comes first because the branches below fill in just what they need. Anything left from the
    // last item would stay in sight.
    clear();
    if (tips.mId == ItemTips::doubleCard) return showDoubleCard();
    ItemTips shown = tips;
    // On request the item is swapped for the one getDj_id names. A result of 0 keeps the item
    // itself, and the copy keeps the other tips either way.
    const ItemId fragment = tips.suipian ? conf::Item().getDj_id(tips.mId) : 0;
    if (fragment) shown.mId = fragment;
    const ItemRow* row = conf::Item().getItemConf(shown.mId);
    if (!row) return print("找不到ID", shown.mId, "物品！");
    // Such a box is better shown by its contents, so this view gives way to the reward dialog and
    // nothing is filled in here.
    if (row->args.arg_type == ItemArgs::choice) {
        closeSelfView();
        mgr::ViewMgr().showView(view::GET_REWARD_VIEW, ChoiceBox{.mId = shown.mId});
        return;
    }
    showItemOf(*row, shown);
    findWays(shown.mId);
}

void ProMessageView::clear() {
    material_ = 0;
    find<ListView>("ListView_way")->clear();
    for (const char* name : {"Text_name", "Text_count", "Text_need", "Text_describe"}) showText(*this, name, "");
    find<Label>("Text_count")->setColor(tone::soft);
    // Hidden by default; the methods that have something to put in them show them again.
    for (const char* name : {"Panel_Attribute", "Button_xaingxi", "Button_sell", "Panel_way"})
        find(name)->setVisible(false);
    rearrangeAround(*find("Panel_way"));
    showItem(*find("Button_frame"), {});
    showStars(*find("Panel_star"), 0);
}

void ProMessageView::showDoubleCard() {
    const ItemLook card = conf::Item().look(ItemTips::doubleCard);
    showItem(*find("Button_frame"), card, [] {});
    showText(*this, "Text_name", uiText("ACTIVE_LUCK_STAR_21"));
    find<Label>("Text_name")->setColor(nameColor(card.quality));
    showText(*this, "Text_describe", uiText("ACTIVE_LUCK_STAR_23"));
    showStars(*find("Panel_star"), card.quality);
}

void ProMessageView::showItemOf(const ItemRow& row, const ItemTips& tips) {
    const ItemConf& items = conf::Item();
    const bool fragment = G_isSui(row.id);
    // The std::function is spelled out because two different lambdas have no common type for the
    // conditional. The id is copied, since the row is a mere reference here.
    const auto tap = fragment ? std::function<void()>([this, id = row.id] { showWhole(id); }) : [] {};
    showItem(*find("Button_frame"), items.look(row.id, 0, tips.propertys), tap);
    showText(*this, "Text_name", items.getName(row.id, tips.propertys));
    find<Label>("Text_name")->setColor(nameColor(row.color));
    showStars(*find("Panel_star"), row.color);
    find("Button_xaingxi")->setVisible(fragment);
    find("Button_xaingxi")->onTap(tap);

    // These two kinds get neither the count of showHeld nor attributes, and so end up with their
    // description. Materials get their count from showStock.
    const bool described = row.type == pack_type::MATERIAL || row.type == pack_type::BAOSHI;
    if (row.type == pack_type::MATERIAL) {
        material_ = row.id;
        showStock();
        // The cached stock is shown at once, and the server is asked only if the cache is empty.
        if (cache::Material().getMaterialData().empty()) request(MaterialAsk{1});
    }
    if (fragment) showProgress(row);
    else if (!described) showHeld(row);
    if (row.type != pack_type::PRO && !fragment && !described && !tips.formation) showAttributes(row);
    // The description takes the place of the attributes, so this has to come after showAttributes.
    // clear has hidden the panel for the items that skip it.
    if (!find("Panel_Attribute")->visible()) showText(*this, "Text_describe", row.describe);
}

void ProMessageView::showHeld(const ItemRow& row) {
    // Some items stand for a kind of money, which is counted in the fortune cache. 0 means an
    // ordinary item, counted in the bag.
    const std::int32_t money = moneyOfItem(row.id);
    const std::int64_t held =
        money ? cache::Fortune().getMoneyByType(money) : cache::Pack().getItemAmountByMid(row.type, row.id);
    showText(*this, "Text_count", text(uiText("RES_RES_08"), ":", G_transFormMoney_w(held)));
}

// Of the materials, which the bag doesn't show. What is left over can be sold.
void ProMessageView::showStock() {
    const MaterialCache& materials = cache::Material();
    if (!material_) return;
    showText(*this, "Text_count", text(uiText("RES_RES_08"), ":", materials.getAmount(material_)));
    const auto heap = materials.getMaterialData().find(materials.getItemIdx(material_));
    // Without a heap there is nothing to sell, and the button stays hidden as clear left it.
    if (heap == materials.getMaterialData().end()) return;
    showIf(true, *find("Button_sell"));
    // Takes a copy of the heap's item, so the tap doesn't depend on the cache entry still being
    // there.
    find("Button_sell")->onTap([this, item = *heap->second] {
        closeSelfView();
        mgr::ViewMgr().showView(view::FRUIT_COMPOSE_SELL, MaterialForSale{item});
    });
}

void ProMessageView::showProgress(const ItemRow& row) {
    const std::int64_t held = cache::Pack().getItemAmountByMid(row.type, row.id);
    showText(*this, "Text_count", text(uiText("RES_RES_08"), ":", held));
    showText(*this, "Text_need", text("/", row.hc_cost_count));
    // 30 held of 50 needed reads 30/50 in the bad tone; from 50 on it turns good.
    find<Label>("Text_count")->setColor(held >= row.hc_cost_count ? tone::good : tone::bad);
}

void ProMessageView::showAttributes(const ItemRow& row) {
    // Fills in one attribute and tells whether it is above 0. One that isn't gets hidden.
    const auto show = [&](std::string_view name, std::int32_t property) {
        const std::int64_t value = valueIn(row.att, property);
        Node* place = find(name);
        place->setVisible(value > 0);
        place->find<Label>("value")->setText(toText(value));
        return value > 0;
    };
    // Both are called before the results are joined. Inside the || below, a found attack would
    // skip the second call and leave the life picture as it was.
    const bool attack = show("Image_att_1", property_index::ATK), life = show("Image_att_2", property_index::MAX_HP);
    find("Panel_Attribute")->setVisible(attack || life);
}

// What the fragments make.
void ProMessageView::showWhole(ItemId id) {
    // Looked up before the view closes and opened after. If the fragment makes nothing known, the
    // view just closes.
    const ItemId whole = conf::Item().getHcid(id);
    closeSelfView();
    if (whole) G_openItem(whole);
}

// --- where to find it ---

void ProMessageView::findWays(ItemId id) {
    // The callback lets a row close this view.
    const std::size_t count = ways_.show(*find<ListView>("ListView_way"), id, [this] { closeSelfView(); });
    find("Panel_way")->setVisible(count > 0);
    const auto rows = static_cast<float>(std::min<std::size_t>(count, 3));  // the rest is scrolled
    // Each row takes 88, less the gap of 8 after the last: two rows need 168, and three or more
    // get 256.
    find("Panel_list")->setSize({500, rows * 88 - 8});
    // From the inside out: the list has just changed its size, and the panel around it follows.
    rearrangeAround(*find("Panel_list"));
    rearrangeAround(*find("Panel_way"));
}
