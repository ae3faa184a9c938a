/*
 * Drives the program frame by frame and passes touches to the current scene. Each step changes the
 * scene if one is waiting, moves the clocks on, lets the listed nodes act and then lets go of what
 * has left. run() repeats this against the real clock and draws to the window; without a window, a
 * caller can step through time by itself. The newest engine is the current one until it is
 * destroyed, and then the one before it is again.
 */
#include "platform/engine.hpp"

#include <chrono>
#include <cstdlib>
#include <thread>

#include "platform/chance.hpp"
#include "platform/memory.hpp"
#include "platform/spare_time.hpp"
#include "platform/touches.hpp"
#include "platform/widgets.hpp"
#include "platform/window.hpp"

namespace {

std::filesystem::path userFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    // A variable that is set but empty counts as not set.
    if (data && *data) return std::filesystem::path(data) / "card-battle";
    return std::filesystem::path(home ? home : ".") / ".local/share/card-battle";
}

double systemTime() {
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

// Without a window time begins here: what is tested or drawn doesn't depend on the hour.
double someMorning() {
    // Months count from 0 and years from 1900: 2 is March and 127 is 2027.
    std::tm nine{.tm_hour = 9, .tm_mday = 10, .tm_mon = 2, .tm_year = 127, .tm_isdst = -1};
    return static_cast<double>(std::mktime(&nine));
}

// How long every frame is worth being shown, in milliseconds.
constexpr std::uint64_t afterTouch = 6000, afterStart = 1500;

}  // namespace

Engine* Engine::current_{};

Engine::Engine(EngineOptions options)
    : before_(std::exchange(current_, this)),
      options_(std::move(options)),
      wallTime_(someMorning()),
      files_(options_.writable.empty() ? userFolder() : options_.writable),
      touches_(std::make_unique<Touches>()) {
    keepFreeMemory();
    const auto shipped = options_.shipped.empty() ? std::filesystem::path(PROJECT_DIR) : options_.shipped;
    for (const auto& folder : {shipped / "res", shipped / "res/made", shipped}) files_.searchLast(folder);
    // Without a window the dice keep their default seed, so that runs can be repeated.
    if (!options_.window) return;
    window_ = std::make_unique<Window>(options_.screen);
    dice().seed(std::random_device()());
    SpareTime::isMeasured = true;
}

Engine::~Engine() {
    // The scene leaves and is released while this engine is still the current one, so nodes can
    // reach it as they go. current_ is put back last for that reason.
    if (scene_) scene_->leave();
    nextScene_.reset();
    scene_.reset();
    endFrame();
    current_ = before_;
}

Engine& Engine::current() {
    if (!current_) fail("the engine has not started");
    return *current_;
}

// --- frames ---

void Engine::step(double seconds) {
    // A new scene comes first, so it acts in the same frame. Clearing comes last, so nodes that
    // left while others acted outlive the acting.
    changeScene();
    wallTime_ += seconds;
    realTime_.step(seconds);
    // The time scale bends scene time and actions; the wall clock and real time run on unscaled.
    sceneTime_.step(seconds * timeScale_);
    act(static_cast<float>(seconds * timeScale_));
    endFrame();
}

void Engine::run() {
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::duration<double> frame(1.0 / framesPerSecond);
    constexpr double longest = 0.25;  // after a pause the game goes on where it was
    running_ = true;
    auto last = Clock::now(), next = last;
    while (running_) {
        if (window_) window_->listen(*this);
        const auto now = Clock::now();
        // After a break of ten seconds only 0.25 are played. The exchange sets last to now in the
        // same go, so the remainder is dropped and not made up later.
        step(std::min(longest, std::chrono::duration<double>(now - std::exchange(last, now)).count()));
        if (window_ && timeScale_ != 1) window_->stir(afterTouch);  // a battle
        if (window_ && window_->wantsFrame()) draw();
        // A late frame moves the schedule to now. Otherwise several frames would follow without a
        // pause to catch up.
        next = std::max(next + std::chrono::duration_cast<Clock::duration>(frame), now);
        std::this_thread::sleep_until(next);
    }
}

void Engine::draw() {
    if (window_ && scene_) window_->draw(*scene_);
}

Bitmap Engine::capture() {
    // Made at the first capture and used again for later ones.
    if (!offscreen_) offscreen_ = std::make_unique<Offscreen>(options_.screen, Renderer::Use::still);
    return scene_ ? offscreen_->capture(*scene_) : Bitmap();
}

void Engine::showStatistics(bool on) {
    if (window_) window_->showStatistics(on);
}

void Engine::setActing(Node* node) {
    // listed_ keeps a node from standing in the list twice, which would let it act twice in a
    // frame. The list holds weak pointers and so keeps no node alive.
    if (std::exchange(node->listed_, true)) return;
    acting_.push_back(node->weak_from_this());
    if (window_) window_->stir(afterStart);
}

void Engine::act(float seconds) {
    // Counted by index, because a node that acts may add others and the vector may move. The
    // locked pointer keeps a node alive through its own turn, even if it removes itself.
    const std::size_t count = acting_.size();  // those that begin meanwhile have their turn in the next frame
    for (std::size_t i = 0; i < count; ++i)
        if (const auto node = acting_[i].lock(); node && node->onStage_) node->act(seconds);
    // The assignment inside the condition clears listed_ for nodes that drop out, so that
    // setActing can list them again.
    std::erase_if(acting_, [](const std::weak_ptr<Node>& listed) {
        const auto node = listed.lock();
        return !node || !(node->listed_ = node->onStage_ && !node->actions_.empty());
    });
}

// The list is swapped out before it is cleared, since destroying a node may add to leaving_, and a
// vector must not grow while it is being cleared.
void Engine::endFrame() {
    touches_->endUnreachable();
    while (!leaving_.empty()) std::exchange(leaving_, {}).clear();  // those that go may take others along
}

// --- the scene ---

void Engine::replaceScene(std::shared_ptr<Node> scene) { nextScene_ = std::move(scene); }

// replaceScene merely notes the next scene. Of several in one frame the last one wins, and a
// handler of the old scene can finish before it leaves.
void Engine::changeScene() {
    if (!nextScene_) return;
    const auto next = std::exchange(nextScene_, nullptr);
    if (next == scene_) return;
    next->detach();
    if (scene_) {
        scene_->leave();
        // Handed over before scene_ is overwritten, which would drop this reference to the old
        // scene at once.
        keepUntilFrameEnds(scene_);
    }
    scene_ = next;
    scene_->enter();
}

// With a window the system's clock counts, and setWallTime does not change what this returns.
double Engine::wallTime() const { return window_ ? systemTime() : wallTime_; }
void Engine::setWallTime(double seconds) { wallTime_ = seconds; }

// --- input ---

void Engine::touch(TouchPhase phase, Point position, int id) {
    if (window_) window_->stir(afterTouch);
    TextField* field = typingInto();
    // A touch that begins outside the field ends typing before the scene hears of it. It is
    // guarded by itself, so the touch still arrives if that fails.
    if (field && phase == TouchPhase::began && !field->worldBox().contains(position))
        guarded("a text field", [&] { field->unfocus(); });
    if (scene_) guarded("a touch", [&] { touches_->handle(*scene_, phase, position, id); });
}

void Engine::tap(Point position) {
    touch(TouchPhase::began, position);
    touch(TouchPhase::ended, position);
}

Point Engine::lastTouch() const { return touches_->last(); }

void Engine::startTyping(TextField& field) {
    // The new field is noted before the old one loses focus. If that leads to endTyping for the
    // old field, it no longer matches and the new field goes on typing.
    const auto before = std::exchange(typingInto_, Ref<TextField>(&field));
    if (before && before.get() != &field) before->unfocus();
    if (window_) window_->startTyping(field.worldBox());
}

void Engine::endTyping(const TextField& field) {
    if (typingInto_.get() != &field) return;
    typingInto_ = {};
    if (window_) window_->stopTyping();
}
