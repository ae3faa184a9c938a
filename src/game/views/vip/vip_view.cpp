// What each VIP level brings, page by page, and how near the next one is.
#include "game/common/entrances.hpp"
#include "game/common/vip_progress.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/vip.hpp"
#include "game/widgets/parts.hpp"

namespace {

class VipView : public BaseView {
public:
    void init() override;

private:
    void showHeader();
    void addPage(std::int32_t vip);
    void turn(int pages);
    void recharge();
};

std::string levelPicture(std::int32_t vip, int size) { return text("word:VIP", vip, "?look=gold&size=", size); }

// The first row of each kind says what it is about.
void addRow(Node& page, std::string_view kind, bool isFirst, const std::string& words) {
    Node* row = addCopy(*page.find(kind), *page.find("list"));
    row->find("heading")->setVisible(isFirst);
    if (Node* line = row->child("line")) line->setVisible(isFirst);
    row->find<Label>("text")->setText(words);
}

}  // namespace

VIEW(VIP, VipView)
ENTRANCE(VIP, {.isOver = true})

void VipView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CLICK_TO_CENTER;
    addSelfView();
    find("Button_recharge")->onTap([this] { recharge(); });
    find("Button_left")->onTap([this] { turn(-1); });
    find("Button_right")->onTap([this] { turn(1); });
    showHeader();
    for (std::int32_t vip = 1; vip <= conf::Recharge().getVipcount(); ++vip) addPage(vip);
    find<PageView>("pages")->showPage(static_cast<std::size_t>(vipProgress().level - 1), 0);
}

void VipView::showHeader() {
    const VipProgress vip = vipProgress();
    find<Image>("Image_vip")->setPicture(levelPicture(vip.level, 40));
    showVipBar(*find("Panel_bar"), vip.exp, vip.need);
    showIf(!vip.isTop, *find("next"));
    find<Label>("missing")->setText(uiText("SHOP_RECHARGE_num", {vip.missing()}));
    find<Image>("next_icon")->setPicture(levelPicture(vip.next, 24));
}

void VipView::addPage(std::int32_t vip) {
    Node& page = *find<PageView>("pages")->addPage(find("page")->clone());
    page.find<Image>("icon")->setPicture(levelPicture(vip, 54));
    const auto& headlines = conf::Recharge().getDec(vip);
    for (const std::string& words : headlines) addRow(page, "headline", &words == &headlines.front(), words);
    std::int32_t category = 0;
    for (const VipPrivilege& privilege : conf::Recharge().getDec_2(vip)) {
        const bool isFirst = std::exchange(category, privilege.category) != privilege.category;
        addRow(page, text("privilege_", privilege.category), isFirst, privilege.text);
    }
}

void VipView::turn(int pages) {
    PageView& strip = *find<PageView>("pages");
    const auto to = static_cast<std::int64_t>(strip.page()) + pages;
    if (to >= 0 && to < static_cast<std::int64_t>(strip.count())) strip.showPage(static_cast<std::size_t>(to), 0.5F);
}

// The recharge screen may lie below.
void VipView::recharge() {
    if (!mgr::ViewMgr().isOpen(view::RECHARGEVIEW)) goTo(view::RECHARGEVIEW);
    closeSelfView();
}
