// The two pages of a craft, and the bar that leads from one to the other: what nobody needs is melted, and what has
// grown is taken back.
#include "game/common/bag_checks.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/gems.hpp"
#include "game/screens/workshop.hpp"
#include "game/views/workshop/workshop.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "message/texts.hpp"

namespace {

class FenjieTopView : public BaseView {
public:
    void init() override;
    void onCloseHandler() override;

private:
    enum Page { melting = 1, rebirth };

    void setCraft(const CraftPage& craft);
    void setRebirth(const Rebirth& thing);
    void show(craft::Kind kind, Page page);
    bool openPage(int page);

    PageButton tabs_;
    craft::Kind kind_{craft::cards};
    std::int32_t thing_{};  // the slot of what is to be taken back
};

}  // namespace

VIEW(FENJIE_TOP, FenjieTopView)

void FenjieTopView::init() {
    showtype = view_show_type::TIPS;
    withHead = true;
    addSelfView();
    setTouchable(false);  // the page beneath takes the touches
    hideWhile(view::STONE_SYSTEM);
    takes(&FenjieTopView::setCraft);
    takes(&FenjieTopView::setRebirth);
    for (const Page page : {melting, rebirth}) tabs_.addButton(find<Button>(text("tab_", static_cast<int>(page))));
    tabs_.setBtnCallBack([this](int page, bool) { return openPage(page); });
}

void FenjieTopView::setCraft(const CraftPage& craft) {
    kind_ = craft.kind;
    thing_ = 0;
    show(kind_, isMeltingOpen(kind_) ? melting : rebirth);
}

void FenjieTopView::setRebirth(const Rebirth& thing) {
    thing_ = thing.index;
    show(static_cast<craft::Kind>(thing.kind), rebirth);
}

// Gear can only be taken back here.
void FenjieTopView::show(craft::Kind kind, Page page) {
    kind_ = kind;
    const Value& titles = uiTexts("RES_TEAM_44")[static_cast<std::size_t>(kind - 1)];
    for (const Page tab : {melting, rebirth})
        tabs_.button(tab)->setTitle(titles[static_cast<std::size_t>(tab - 1)].text());
    showIf(kind != craft::gear, *tabs_.button(melting));
    tabs_.setSelectButton(0);
    tabs_.initClick(kind == craft::gear ? rebirth : page);
}

bool FenjieTopView::openPage(int page) {
    if (page == melting && !isMeltingOpen(kind_)) {
        const std::string text = uiTexts("COPY_4")[static_cast<std::size_t>(kind_ - 1)].text();
        const MeltingGate gate = meltingGate(kind_);
        G_TipsOfstr(formatText(text, {gate.level, gate.vip}));
        return false;
    }
    mgr::ViewMgr().closeOpen({view::FENJIE_5FENJIE, view::FENJIE_TUIHUA});
    if (page == melting) mgr::ViewMgr().showView(view::FENJIE_5FENJIE, CraftPage{kind_});
    else mgr::ViewMgr().showView(view::FENJIE_TUIHUA, Rebirth{static_cast<Rebirth::Kind>(kind_), thing_});
    return true;
}

void FenjieTopView::onCloseHandler() { mgr::ViewMgr().closeOpen({view::FENJIE_5FENJIE, view::FENJIE_TUIHUA}); }
