/*
 * Carries a screen through its life: it loads the layout and animates the opening, hands data to
 * the taker for its type, repeats the server questions after a break, and tidies up on closing or
 * hiding. A screen that wants to go asks the view manager, which calls back `close` or `onHide`.
 * The cover of a show is added to the scene and not to the screen, so the screen holds it in
 * `cover_` and has to end it when it leaves.
 */
#include "game/manager/view.hpp"

#include "game/base/player_events.hpp"
#include "game/common/show_effect.hpp"
#include "game/manager/view_mgr.hpp"
#include "platform/engine.hpp"
#include "platform/tones.hpp"

namespace {

// Keeps touches from what lies beneath until the first of its ends comes: the timer, a lost line
// or, where an `end` was given, a tap.
class Cover : public Node {
public:
    explicit Cover(float atMost, std::function<void()> end = {}) : end_(std::move(end)) {
        constexpr int aboveAll = 1'000'000;
        setSize(engine().screen());
        setDepth(aboveAll);
        setTouchable(true);
        if (end_) onTap([this] { finish(); });
        run(action::sequence(action::delay(atMost), action::call([this] { finish(); })));
    }

    // Its screen goes. What it was about to tell comes all the same, over the page that follows.
    void outlive(std::shared_ptr<Node> screen) {
        if (!end_) return remove();
        // The callback now holds the screen as well, which keeps the screen alive after its
        // removal until `end` has run.
        end_ = [end = std::move(end_), screen = std::move(screen)] { end(); };
        stopActions();
        run(action::call([this] { finish(); }));
    }

private:
    void finish() {
        // Timer, tap and lost line can all lead here. Emptying `end_` first lets the callback run
        // only once, and the local copy outlasts the removal of this node.
        const auto end = std::exchange(end_, {});
        remove();
        if (end) end();
    }

    std::function<void()> end_;
    Hearing trouble_{::hear<ConnectionTrouble>([this](const auto&) { finish(); })};
};

void showFireflies(const Node& layout) {
    constexpr std::size_t everywhere = 4;
    if (Node* air = layout.seek("fireflies")) showEffect(*air, "404826", everywhere);
}

void endShow(Ref<>& cover, Node& screen) {
    // `left` calls `uncover`, which would remove the cover and its untold end with it. With the
    // reference emptied beforehand it finds nothing.
    const Ref<> shown = std::exchange(cover, {});
    if (auto* show = dynamic_cast<Cover*>(shown.get())) show->outlive(screen.shared_from_this());
}

}  // namespace

BaseView::BaseView() = default;
BaseView::~BaseView() = default;

void BaseView::setData(const std::any& data) {
    if (!data.has_value()) return;
    // The type has to match exactly: an `int` does not reach a taker for `long`. The first taker
    // that fits is the only one called.
    for (const auto& [type, take] : takers_)
        if (type == std::type_index(data.type())) return take(data);
    mistake(getClassName(), "it takes no data of this kind");
}

void BaseView::closeSelfView() {
    if (ColseType == view_close_type::HIDE) mgr::ViewMgr().hideView(key_);
    else mgr::ViewMgr().closeView(key_);
}

void BaseView::close() {
    guarded("closing a view", [this] { onCloseHandler(); });
    announce(ViewGone{viewName_});
    endShow(cover_, *this);
    // Has to come before the closing action is run, which would otherwise be stopped too.
    stopActions();
    hearNoMore();
    if (closeAction_) run(action::sequence(std::move(closeAction_), action::removeSelf()));
    else remove();
}

// Unlike `close`, this keeps the hearers, so a hidden screen still reacts to events.
void BaseView::onHide() {
    endShow(cover_, *this);
    stopActions();
    detach();
    announce(ViewGone{viewName_});
}

void BaseView::ask(std::function<void()> question) {
    question();
    askAgain(std::move(question));
}

void BaseView::askAgain(std::function<void()> question) {
    // One set of hearers serves all questions. Another set for each question would send every one
    // of them several times.
    if (questions_.empty()) {
        hear<ReconnectReply>([this](const auto&) { askAnew(); });
        hear<DayChanged>([this](const auto&) { askAnew(); });
        hear<TimeJumped>([this](const auto&) { askAnew(); });
    }
    questions_.push_back(std::move(question));
}

void BaseView::askAnew() const {
    if (!onStage()) return;  // it asks when it comes back
    for (const auto& question : questions_) question();
}

// The hearers keep a reference to `other`, so pass a name that outlives this view, such as a
// constant.
void BaseView::hideWhile(const ViewName& other) {
    hear<ViewShown>([this, &other](const ViewShown& shown) {
        if (*shown.name == other) setVisible(false);
    });
    hear<ViewGone>([this, &other](const ViewGone& gone) {
        if (*gone.name == other) setVisible(true);
    });
}

void BaseView::endWithLine() {
    hear<ReconnectReply>([this](const auto&) { closeSelfView(); });
}

void BaseView::cover(float atMost) {
    uncover();
    if (Node* scene = engine().scene()) cover_ = scene->add<Cover>(atMost);
}

void BaseView::watch(float seconds, std::function<void()> end) {
    uncover();
    if (Node* scene = engine().scene()) cover_ = scene->add<Cover>(seconds, std::move(end));
}

void BaseView::uncover() {
    // Removal does not call `end`, so a new `cover` or `watch` drops the callback of the one
    // before.
    if (cover_) cover_->remove();
}

void BaseView::redrawSoon() {
    if (std::exchange(redrawing_, true)) return;
    after(0, [this] {
        // Cleared before the update, so that a change made during `updateUi` can order another
        // redraw.
        redrawing_ = false;
        updateUi();
    });
}

void BaseView::entered() {
    // `showView` adds the view to the scene before it calls `setData`. Waiting a frame lets the
    // questions use that data.
    if (mgr::ViewMgr().entered(*this)) after(0, [this] { askAnew(); });  // once it knows what it shows
}

Node* BaseView::addSelfView(const std::string& layout) {
    const Size screen = engine().screen();
    std::shared_ptr<Node> root = loadLayout(layout, screen);
    widget_ = root;
    setSize(root->size());
    setTouchable(true);  // screens beneath get no touches
    addChild(root);
    for (const char* wayOut : {"Button_close", "Button_cancel", "outside"})
        if (Node* found = root->seek(wayOut)) found->onTap([this] { onCloseSelfView(); });
    showFireflies(*root);
    addWinAction(*root);
    return root.get();
}

// Reads `actionType` and `bBackGround`, so a screen has to set them before it calls `addSelfView`.
void BaseView::addWinAction(Node& layout) {
    // Holds for one opening: the flag is cleared here even if this view has no animation.
    const bool suppressed = std::exchange(vars().noAction, false);
    if (actionType == openWinAction::NONE || suppressed) return;

    const Size screen = engine().screen();
    auto* backdrop = add<ColorLayer>(tone::black, bBackGround ? 0.0F : 150.0F);
    backdrop->setSize(screen);
    backdrop->setDepth(-1);

    // Anchor and position name the same point, so a layout as large as the screen grows from there
    // and ends up filling it. With a click at (300, 400) on a 1200 by 800 screen the anchor is
    // (0.25, 0.5).
    Point from{screen.width / 2, screen.height / 2};
    Point anchor{0.5F, 0.5F};
    if (actionType == openWinAction::BOTTOM_TO_CENTER) {
        from.y = screen.height / 5;
        anchor.y = 0.2F;
    } else if (actionType == openWinAction::CLICK_TO_CENTER) {
        from = vars().g_click;
        anchor = {from.x / screen.width, from.y / screen.height};
    }
    layout.setAnchor(anchor);
    layout.setPosition(from);
    layout.setScale(0.001F);
    layout.run(action::sequence(action::delay(0.05F), action::scaleTo(0.3F, 1, action::backOut)));
}
