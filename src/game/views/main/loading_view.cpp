// Covers the screen while the client waits.
#include "game/common/loading.hpp"
#include "game/manager/app.hpp"
#include "game/manager/view.hpp"
#include "game/screens/main.hpp"

namespace {

class LoadingView : public BaseView {
public:
    void init() override;

private:
    void show(const LoadingStyle& style);
    void loadEnd(const LoadingEnd& end);
    void finish(std::function<void()> then);

    bool ready_{};  // it has been seen
    std::function<void()> then_;
};

constexpr double shownAtLeast = 1;
constexpr const char* spinner = "404825";

}  // namespace

VIEW(LOADING_VIEW, LoadingView)

void LoadingView::init() {
    showtype = view_show_type::GUIDE;
    addSelfView();
    takes(&LoadingView::show);
    takes(&LoadingView::loadEnd);
    // An answer that comes in the first second leaves its follow-up in then_, and this timer runs
    // it. Without one the cover stays up until loadEnd closes it.
    after(shownAtLeast, [this] {
        ready_ = true;
        if (then_) finish(std::move(then_));
    });
}

void LoadingView::show(const LoadingStyle& style) {
    setTouchable(!style.quiet);
    // A quiet wait lets touches through and draws no ring.
    if (style.quiet) return;
    Node* cover = find("cover");
    const std::shared_ptr<Armature> ring = app().armatures.create(spinner);
    ring->setPosition({size().width / 2, size().height / 2});
    ring->playAsMade(0);
    cover->addChild(ring);
    cover->run(action::sequence(action::delay(0.2F), action::fadeIn(0.2F)));  // most replies are there before
}

void LoadingView::loadEnd(const LoadingEnd& end) {
    // With a follow-up, an answer after 0.3 s is held until the full second, and one after 1.4 s
    // is finished at once. An answer without a follow-up closes the cover even in the first
    // second.
    if (end.then && !ready_) then_ = end.then;
    else finish(end.then);
}

void LoadingView::finish(std::function<void()> then) {
    // The view closes before the follow-up runs. The parameter owns the function, so the call does
    // not depend on the member then_.
    closeSelfView();
    if (then) then();
}
