// The strategy book. Its three pages look alike and lie on each other: topics, questions, answers. Each row leads on:
// to the next page, or out of the book to the place that it speaks of.
#include "game/common/gates.hpp"
#include "game/common/main_events.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/strategy_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/orchard.hpp"
#include "game/screens/strategy.hpp"

namespace {

// Holds what the three views of the book share: open() sets up the common screen, and show() fills
// its list with the rows of one page and group. A tap hands the row to follow(), which each view
// answers in its own way, by opening another view with that row or by leaving for a place. The
// second and third views take the tapped row in setData() and use its id as the group to show.
class StrategyPage : public BaseView {
protected:
    void open();
    void show(int page, std::int32_t group);  // the rows that belong to one of the page before
    virtual void follow(const StrategyRow& row) = 0;
};

class StrategyView : public StrategyPage {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void follow(const StrategyRow& row) override;
};

class StrategyView_2 : public StrategyPage {
public:
    void init() override;

private:
    void setData(const StrategyRow& topic) { show(2, topic.id); }
    void follow(const StrategyRow& row) override;
};

class StrategyView_3 : public StrategyPage {
public:
    void init() override;

private:
    void setData(const StrategyRow& question) { show(3, question.id); }
    void follow(const StrategyRow& row) override;
};

}  // namespace

VIEW(STRATEGY, StrategyView)
ENTRANCE(STRATEGY, {.admits = [] { return !isClosed("strategy"); }})
VIEW(STRATEGY_2, StrategyView_2)
VIEW(STRATEGY_3, StrategyView_3)

void StrategyPage::open() {
    showtype = view_show_type::UI;
    ShowAll = ShowBottom = true;
    // The screen is named because three views share it.
    addSelfView("StrategyPage");
}

void StrategyPage::show(int page, std::int32_t group) {
    constexpr int sliding = 5;
    auto* list = find<ListView>("list");
    for (const StrategyRow* row : conf::strategy().getPageData(page, group)) {
        // A row without a title leaves the heading alone; if several have one, the last stays.
        if (!row->title.empty()) find<Label>("Text_title")->setText(row->title);
        Node* shown = addCopy(*find("row"), *list);
        shown->find<Image>("icon")->setPicture(text("sign:", row->iconSrc, "?size=54&color=e0862a"));
        shown->find<Label>("content")->setText(row->content);
        // This picks only the sign on the row. Where a tap leads is decided in follow().
        const bool leadsOut = static_cast<bool>(row->viewid);
        shown->find("go")->setVisible(leadsOut);
        shown->find("more")->setVisible(!leadsOut);
        shown->onTap([this, row] { follow(*row); });
        shown->find("go")->onTap([this, row] { follow(*row); });
        // The count already includes this row, so places start at 1. The first slides in from -600
        // and the fifth from -1400 in the same half second; later rows are simply there.
        if (const auto place = static_cast<float>(list->count()); place <= sliding)
            shown->slideIn({-400 - 200 * place, 0}, 0.5F);
    }
    list->arrange();
}

// --- topics ---

void StrategyView::init() {
    announce(PageBarWish{.shown = false});
    open();
    // Topics have no page before them, hence group 0.
    show(1, 0);
    mgr::ViewMgr().closeOpen({view::FRUIT_COMPOSE_PAGE});
}

void StrategyView::onCloseSelfView() { G_mainView(); }

void StrategyView::follow(const StrategyRow& row) {
    if (row.res_type == StrategyRow::introduction) mgr::ViewMgr().showView(view::STRATEGY_INTRO, row);
    else mgr::ViewMgr().showView(view::STRATEGY_2, row);
}

// --- questions ---

void StrategyView_2::init() {
    open();
    takes(&StrategyView_2::setData);
}

void StrategyView_2::follow(const StrategyRow& row) {
    // A row with a next page opens it without a look at its level; the level is checked only on
    // the way out of the book.
    if (row.hasNext == 1) mgr::ViewMgr().showView(view::STRATEGY_3, row);
    else if (!closedUntil(row.limited_LV, "SYS_DEC8")) G_GoToView(ViewWay::from(row.viewid));
}

// --- answers ---

void StrategyView_3::init() {
    open();
    takes(&StrategyView_3::setData);
}

void StrategyView_3::follow(const StrategyRow& row) {
    // No page follows this one, so a row without a place gets a tip. The test comes first because
    // the way is built from viewid.
    if (!row.viewid) G_TipsOfstr(uiText("SYS_DEC8"));
    else if (!closedUntil(row.limited_LV, "STRATEGY_TIPS1")) G_GoToView(ViewWay::from(row.viewid));
}
