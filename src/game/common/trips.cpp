#include "game/common/trips.hpp"

#include "game/common/navigation.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/awakening.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/pack.hpp"
#include "message/item_kinds.hpp"

namespace {

constexpr int trialsPage = 5;
constexpr PackTab fragments{4}, gems{5};

void give(BaseView* view, const std::any& data) {
    if (view) view->setData(data);
}

void openLineUp(BaseScene& main, bool evolving = false) {
    const auto& card = cache::Material().getCard_pos();
    const auto slot = card ? static_cast<int>(card->property(item_property::TEAM_SLOT)) : 0;
    BaseView* lineUp = main.changeView(0, &view::FORMATION);
    if (slot > 0) give(lineUp, LineUpSlot{slot, evolving});
}

CardToAwaken cardToAwaken(const GoView& trip) {
    const MaterialCache& materials = cache::Material();
    return {materials.getCard_pos(), trip.fromView == GoView::awakening ? materials.getjxValue() : 0};
}

void showChain(const GoView& trip) {
    if (!trip.list4.empty()) mgr::ViewMgr().showView(view::JX_CL_HC, MaterialChain{trip.list4});
}

void refresh(const GoView& trip) {
    ViewMgr& views = mgr::ViewMgr();
    switch (trip.fromView) {
        case GoView::compose:
        case GoView::awakening: give(views.get(view::JX_MAIN), cardToAwaken(trip)); return showChain(trip);
        case GoView::atlas: return give(views.get(view::PACK), gems);
        case GoView::bag: return give(views.get(view::PACK), fragments);
        default: break;
    }
}

void reopen(BaseScene& main, const GoView& trip) {
    ViewMgr& views = mgr::ViewMgr();
    switch (trip.fromView) {
        case GoView::compose:
        case GoView::awakening:
            openLineUp(main);
            views.showView(view::JX_MAIN, cardToAwaken(trip));
            return showChain(trip);
        case GoView::atlas:
            give(main.changeView(0, &view::PACK), gems);
            views.showView(view::PACK_MAP, AtlasPage{});
            return;
        case GoView::bag: return give(main.changeView(0, &view::PACK), fragments);
        case GoView::island:
            main.changePageView(trialsPage);
            main.changeView(0, &view::DIG_MIAN);
            views.showView(view::DIG_INNER_MAIN);
            return;
        case GoView::cardAttributes:
            openLineUp(main);
            views.showView(view::PET_ADD_VIEW, GrowingItem{cache::Material().getCard_pos()});
            return;
        case GoView::cardLevel: return openLineUp(main, true);
        case GoView::lineUp: return openLineUp(main);
        default: return G_mainView();
    }
}

}  // namespace

// A trip that nobody can make must not be left behind: the next battle would end at its screen.
void G_GotoChapter(GoView trip) {
    if (!isOpenYet(view::COPY)) return;
    cache::Material().setGoView(std::move(trip));
    announce(TripWanted{});
}

bool G_BackToMaterial(bool inPlace) {
    const std::optional<GoView> trip = cache::Material().getGoView();
    if (!trip) return false;
    cache::Material().setGoView({});
    if (inPlace) refresh(*trip);
    else if (BaseScene* main = mgr::SceneMgr().getMainScene()) reopen(*main, *trip);
    return true;
}
