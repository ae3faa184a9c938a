/*
 * Moves an inner node within a clipping area, by finger, by its own momentum or by program.
 * `takesOver` claims a touch, `touched` drags the content with it, and `released` hands the
 * finger's speed to `glide`, which slides on frame by frame until `settled`. The changes of offset
 * made here pass through `move`, which tells subclasses and the callback. As y grows upwards, the
 * start of high content is a negative offset, and `start_` remembers it so that a change of size
 * can keep the distance from it.
 */
#include "platform/scrolling.hpp"

#include "platform/engine.hpp"

namespace {

constexpr float takeOverDistance = 12;
constexpr float friction = 3, brake = 25, pullBack = 12;  // per second
constexpr float slowest = 20, fastest = 6000;             // points per second
constexpr double memory = 0.1;                            // seconds of the finger's way that tell its speed
constexpr float resistance = 0.4F;                        // beyond the edge the content follows less

// `low` must not exceed `high`, as `std::clamp` demands; `limited` gives them in that order.
struct Limits {
    float low, high;
    float nearest(float at) const { return std::clamp(at, low, high); }
};

// Slides on, slows down, and comes back from beyond an edge.
float slideAxis(float at, float& speed, Limits limits, bool bounces, float seconds) {
    const float edge = limits.nearest(at);
    if (at == edge) {
        // Within the limits the speed falls to about 5% in a second. With bouncing a step may end
        // beyond the edge, and the next one then takes the branch below.
        at += speed * seconds;
        speed *= std::exp(-friction * seconds);
        if (bounces || at == limits.nearest(at)) return at;
        speed = 0;
        return limits.nearest(at);
    }
    speed *= std::exp(-brake * seconds);
    // Beyond the edge the gap shrinks to about 82% in a step of 1/60 second, so 10 points become
    // 8.2, plus what is left of the speed. The last half point is skipped, as the curve alone
    // would never quite arrive.
    at = edge + (at - edge) * std::exp(-pullBack * seconds) + speed * seconds;
    if (std::abs(at - edge) > 0.5F) return at;
    speed = 0;
    return edge;
}

}  // namespace

// Tells the area when it gets another size, whoever sets it.
class ScrollArea::Content : public Node {
public:
    CLONES(Content)

private:
    void resized() override {
        if (auto* area = dynamic_cast<ScrollArea*>(parent())) area->keepPlace();
    }
};

ScrollArea::ScrollArea() {
    setClips(true);
    setTouchable(true);
    inner_ = add<Content>();
}

// The copy needs its own content node, found among its own children, and takes over neither a drag
// nor a glide.
void ScrollArea::cloned() {
    inner_ = nullptr;
    for (const auto& child : children())
        if (dynamic_cast<Content*>(child.get())) inner_ = child;
    finger_ = -1;
    gliding_ = false;
}

Point ScrollArea::start() const { return {0, size().height - innerSize().height}; }

// Content 1000 high in an area of 400 may move from -600 to 0. Content only 300 high has both
// limits at 100, which holds it at the top.
Point ScrollArea::limited(Point offset) const {
    const float left = std::min(0.0F, size().width - innerSize().width), top = start().y;
    return {std::clamp(offset.x, left, 0.0F), std::clamp(offset.y, top, std::max(top, 0.0F))};
}

// When that content grows to 1200, the start goes from -600 to -800 and an offset of -500 becomes
// -700, still 100 from the start. During a drag or glide the result is not limited, so content
// beyond an edge does not jump back.
void ScrollArea::keepPlace() {
    if (!inner_) return;
    const Point distance = offset() - std::exchange(start_, start());
    move(gliding_ || finger_ >= 0 ? start_ + distance : limited(start_ + distance));
}

// Limits nothing itself; that is up to the callers. The position is set first, so `scrolled` and
// the callback read the new offset.
void ScrollArea::move(Point offset) {
    inner_->setPosition(offset);
    scrolled();
    onScroll_();
}

void ScrollArea::setOffset(Point offset) {
    // A glide still running would overwrite the new offset in the next frame.
    stopGliding();
    move(limited(offset));
}

void ScrollArea::scrollTo(float percent, float seconds) {
    const float part = std::clamp(percent, 0.0F, 100.0F) / 100;
    // With y from -600 to 0, 50 percent gives -300. The axis that the direction excludes keeps its
    // offset.
    const Point first = start(), last = limited({-innerSize().width, 0});
    const Point to{direction_ == Direction::vertical ? offset().x : last.x * part,
                   direction_ == Direction::horizontal ? offset().y : first.y + (last.y - first.y) * part};
    if (seconds > 0) return glideTo(to, seconds);
    setOffset(to);
}

void ScrollArea::follow(Point way) {
    if (std::abs(way.x) + std::abs(way.y) < 0.01F) return;
    // The grip shifts as well, or the next move of the finger would undo the correction.
    grip_ = grip_ + way;
    move(limited(offset() + way));
}

// --- the finger ---

// The gesture's direction decides between areas that lie in each other.
bool ScrollArea::follows(Point way) const {
    const float across = std::abs(way.x), up = std::abs(way.y);
    const bool wide = innerSize().width > size().width, high = innerSize().height > size().height;
    const bool follows = direction_ == Direction::both         ? wide || high
                         : direction_ == Direction::horizontal ? wide && across > up
                                                               : high && up >= across;
    return follows && std::max(across, up) > takeOverDistance;
}

bool ScrollArea::takesOver(const Touch& touch) {
    if (!scrolling_ || finger_ >= 0) return false;
    // A finger that stops the moving content taps nothing in it.
    if (!gliding_ && !follows(touch.position - touch.start)) return false;
    stopGliding();
    finger_ = touch.id;
    // Keeps the content under the finger without a jump: offset -500 and finger at 200 give -700,
    // so a finger at 230 leads to -470.
    grip_ = offset() - touch.position;
    lately_ = {{engine().realTime().now(), touch.position}};
    onDrag_(TouchPhase::began, offset());
    return true;
}

void ScrollArea::touched(TouchPhase phase, const Touch& touch) {
    if (touch.id != finger_) {
        if (phase == TouchPhase::ended && endsHere(touch)) tapped(touch.position);
        return Node::touched(phase, touch);
    }
    const bool ends = phase == TouchPhase::ended || phase == TouchPhase::cancelled;
    if (phase == TouchPhase::moved) {
        const double now = engine().realTime().now();
        std::erase_if(lately_, [&](const Moment& moment) { return moment.time < now - memory; });
        lately_.push_back({now, touch.position});
        Point to = touch.position + grip_;
        if (direction_ == Direction::vertical) to.x = offset().x;
        if (direction_ == Direction::horizontal) to.y = offset().y;
        const Point edge = limited(to);
        // With bouncing, 50 points beyond the edge show as 20; without it the content stops at the
        // edge.
        move(edge + (to - edge) * (bounces_ ? resistance : 0));
    }
    if (ends) {
        // Cleared before `released`, so that what starts there no longer counts as a drag.
        finger_ = -1;
        released(speedOfFinger());
    }
    // `takesOver` has already announced the beginning.
    if (phase != TouchPhase::began) onDrag_(phase, offset());
    Node::touched(ends ? TouchPhase::cancelled : phase, touch);
}

// A finger that rested for more than 0.1 seconds before it lifted has no recent moments and gives
// no speed. The time counts as at least one frame, which avoids dividing by zero; 30 points in
// 0.05 seconds make 600 per second.
Point ScrollArea::speedOfFinger() const {
    const double now = engine().realTime().now();
    const auto first = std::ranges::find_if(lately_, [&](const Moment& moment) { return moment.time >= now - memory; });
    if (first == lately_.end()) return {};
    const double seconds = std::max(now - first->time, 1.0 / Engine::framesPerSecond);
    const Point speed = (lately_.back().finger - first->finger) * static_cast<float>(1 / seconds);
    return {std::clamp(speed.x, -fastest, fastest), std::clamp(speed.y, -fastest, fastest)};
}

// --- moving by itself ---

void ScrollArea::stopGliding() {
    gliding_ = false;
    inner_->eachFrame(nullptr);
}

// `advance` returns false when the move is over. The glide is stopped before `settled`, so a new
// one started there is not stopped with it.
void ScrollArea::eachFrameWhileGliding(std::function<bool(float seconds)> advance) {
    gliding_ = true;
    inner_->eachFrame([this, advance = std::move(advance)](float seconds) {
        if (advance(seconds)) return;
        stopGliding();
        settled();
    });
}

void ScrollArea::glide(Point speed) {
    speed_ = {direction_ == Direction::vertical ? 0 : speed.x, direction_ == Direction::horizontal ? 0 : speed.y};
    if (!slides()) return settled();
    eachFrameWhileGliding([this](float seconds) { return slide(seconds); });
}

bool ScrollArea::slides() const {
    // The second condition brings content back that was let go slowly beyond an edge.
    return std::max(std::abs(speed_.x), std::abs(speed_.y)) > slowest || offset() != limited(offset());
}

bool ScrollArea::slide(float seconds) {
    const Point low = limited({-1e9F, -1e9F}), high = limited({1e9F, 1e9F});
    Point at = offset();
    constexpr float stepLength = 1.0F / 60;  // the same way at every frame rate
    // A frame of 0.04 seconds is taken as two full steps and a shorter rest.
    for (float left = seconds; left > 0; left -= stepLength) {
        const float now = std::min(left, stepLength);
        at.x = slideAxis(at.x, speed_.x, {low.x, high.x}, bounces_, now);
        at.y = slideAxis(at.y, speed_.y, {low.y, high.y}, bounces_, now);
    }
    move(at);
    return slides();
}

// Does not limit `to`. With no time it jumps at once, and the next frame still ends the move
// through `settled`.
void ScrollArea::glideTo(Point to, float seconds) {
    const Point from = offset();
    if (seconds <= 0) move(to);
    eachFrameWhileGliding([this, from, to, seconds, gone = 0.0F](float frame) mutable {
        gone += frame;
        const float rest = gone < seconds ? 1 - gone / seconds : 0;
        // Fast at first, then gentle: after half the time only an eighth of the way is left.
        move(to + (from - to) * (rest * rest * rest));
        return rest > 0;
    });
}
