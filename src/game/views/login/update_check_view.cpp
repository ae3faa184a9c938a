// The first thing the login scene shows: brings the data up to date, then hands over to the login screen.
#include "game/common/tips.hpp"
#include "game/manager/app.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/login.hpp"
#include "game/utils/update_checker.hpp"
#include "game/views/login/dusk.hpp"
#include "platform/engine.hpp"
#include "platform/tones.hpp"

namespace {

// Serves as the screen of the update check: init() builds an UpdateChecker around this view,
// entered() starts the check one step later, and the UpdateScreen overrides let the checker show
// its state here. Two displays take turns, a line of text in the middle (setWordMiddle) and a
// panel with a progress bar (updateIng). init() has to come first, because the other methods use
// the nodes it looks up without testing them for null.
class UpdateCheckView : public BaseView, public UpdateScreen {
public:
    void init() override;
    void entered() override;
    // The checker was given this view as its screen, so it goes when the view leaves.
    // startChecking() needs it and belongs between init() and left().
    void left() override { updater_.reset(); }

    void setWordMiddle(const std::string& text, const std::string& suffix = "") override;
    void updateIng(const std::string& text, float percent) override;
    void ask(const std::string& text, const std::string& answer, std::function<void()> then) override;
    void startChecking() override;
    void restartCheck() override;

private:
    std::unique_ptr<UpdateChecker> updater_;
    Node* panelUpdate_{};
    Label *lab_middel_{}, *lab_{}, *info_{};
    ProgressBar* bar_{};
};

}  // namespace

VIEW(UPDATE_VIEW, UpdateCheckView)

void UpdateCheckView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    enliven(*find("sky"));
    panelUpdate_ = find("panelUpdate");
    info_ = find<Label>("info");
    bar_ = find<ProgressBar>("bar");
    lab_middel_ = find<Label>("middle");
    lab_ = find<Label>("waiting");
    // Blinks without end: the fades take no time, so the label is gone for half a second, then
    // there for half a second.
    lab_->run(action::forever(
        action::sequence(action::fadeTo(0, 0), action::delay(0.5F), action::fadeTo(0, 255), action::delay(0.5F))));
    updater_ = std::make_unique<UpdateChecker>(*this);
}

void UpdateCheckView::entered() {
    BaseView::entered();
    after(0, [this] { startChecking(); });  // it may replace this screen, which has to be there for that
}

// Also part of UpdateScreen, so a check can be begun again from outside, and the waiting text is
// set anew each time.
void UpdateCheckView::startChecking() {
    setWordMiddle(uiText("UPDATE_DEC12"));
    // On win32 g_win_update has to be set as well; other platforms need just an update_url. With
    // an empty update_url, or on win32 without the flag, the check is skipped and the app restarts
    // straight away.
    const bool checks = vars().platform != "win32" || vars().g_win_update;
    if (checks && !vars().update_url.empty()) return updater_->checkCurrentServerVersion();
    updateIng("游戏初始化,加载不需要流量哦！", 0);
    app().restart();  // nothing of who played before stays
}

// --- what the player sees ---

void UpdateCheckView::setWordMiddle(const std::string& text, const std::string& suffix) {
    lab_middel_->setVisible(true);
    lab_middel_->setText(text + suffix);
    // Compares the text without its suffix, so the blinking label stays while a suffix changes
    // behind the waiting text, and goes for other words.
    lab_->setVisible(text == uiText("UPDATE_DEC12"));
}

void UpdateCheckView::updateIng(const std::string& text, float percent) {
    // The middle text and the blinking label give way to the panel.
    lab_middel_->setVisible(false);
    lab_->setVisible(false);
    panelUpdate_->setVisible(true);
    info_->setText(text);
    bar_->setPercent(percent);
}

void UpdateCheckView::ask(const std::string& text, const std::string& answer, std::function<void()> then) {
    showTips({.richtext = text, .sure = whileOpen(std::move(then)), .surestr = answer, .mustBeAnswered = true});
}

// Nothing else leads on: the new files want a client that starts from its beginning.
void UpdateCheckView::restartCheck() {
    // Added to the scene and not to this view, as large as the screen, so a tap anywhere on it
    // counts. That tap quits the engine.
    auto* layer = mgr::SceneMgr().getNowShowScene()->add<ColorLayer>(tone::black, 220.0F);
    layer->setSize(engine().screen());
    layer->setDepth(255);
    layer->onTap([] { engine().quit(); });
    auto* prompt = layer->add<Label>("请点击屏幕重启后继续游戏", TextStyle{.size = 30});
    prompt->setPosition({layer->size().width / 2, layer->size().height / 2});
}
