/*
 * The tree of things on the screen: who holds whom, where each stands, what runs on it and which
 * touches it takes. Parents own their children, and a child points back without owning. Being on
 * stage spreads down from the parent and decides whether timers and actions go on. Places are
 * worked out when asked for and kept until something moves. Callbacks may change the tree at
 * nearly any point, so loops go over a list that stays the same, and state is checked again after
 * foreign code has run.
 */
#include "platform/node.hpp"

#include <cmath>
#include <numbers>

#include "platform/engine.hpp"
#include "platform/layout.hpp"

// An action on its way. `since` is the scene time at which `run` was called.
struct Node::Running {
    Action action;
    int tag{};
    double since{};
    bool started{}, busy{}, ended{};

    void end() {
        // An action may stop itself from within its own step. It must then outlive that step, so
        // `act` calls this again afterwards to let go of it.
        ended = true;
        if (!busy) action = {};
    }
};

std::weak_ptr<Node> lifeOf(Node* node) { return node ? node->weak_from_this() : std::weak_ptr<Node>(); }
// For a node fresh from `new`, and once only: a second owner made this way would delete it twice.
std::shared_ptr<Node> owned(Node* fresh) { return std::shared_ptr<Node>(fresh); }

// Parent, children, timers, actions, callbacks and shift are not taken over: the copy starts alone
// and off stage, and its callbacks have to be set anew.
Node::Node(const Node& other)
    : std::enable_shared_from_this<Node>(),
      payload(other.payload),
      name_(other.name_),
      tag_(other.tag_),
      position_(other.position_),
      anchor_(other.anchor_),
      size_(other.size_),
      scaleX_(other.scaleX_),
      scaleY_(other.scaleY_),
      rotation_(other.rotation_),
      skewX_(other.skewX_),
      skewY_(other.skewY_),
      turn_(other.turn_),
      opacity_(other.opacity_),
      depth_(other.depth_),
      visible_(other.visible_),
      cascades_(other.cascades_),
      clips_(other.clips_),
      touchable_(other.touchable_),
      closed_(other.closed_),
      swallows_(other.swallows_),
      placement_(other.placement_) {}

Node::Node() = default;

Node::~Node() {
    for (auto& timer : timers_) timer.stop();
    // Children that someone else still holds live on as roots, and their place in the world no
    // longer counts this node in.
    for (const auto& child : children()) {
        child->parent_ = nullptr;
        child->moved();
    }
}

std::shared_ptr<Node> Node::clone() const {
    auto twin = copy();
    // The children come in their sorted order and are numbered anew, so the twin draws alike.
    // `cloned` runs once they are all there.
    for (const auto& child : children()) twin->addChild(child->clone());
    twin->cloned();
    return twin;
}

// --- the tree ---

Children Node::children() const {
    static const auto none = std::make_shared<const Children::List>();
    // The caller shares the list itself. Whoever changes the tree meanwhile gets a new one from
    // `ownChildren`, so a loop over the result sees neither gaps nor newcomers, and its nodes stay
    // alive.
    sortChildren();
    return Children(children_ ? children_ : none);
}

Children::List& Node::ownChildren() const {
    if (!children_) children_ = std::make_shared<Children::List>();
    else if (children_.use_count() > 1) children_ = std::make_shared<Children::List>(*children_);
    return *children_;
}

void Node::sortChildren() const {
    if (!std::exchange(unsorted_, false)) return;
    // `order_` differs among siblings, so equal depths keep the order of adding.
    std::ranges::sort(ownChildren(), {}, [](const auto& child) { return std::pair(child->depth_, child->order_); });
}

void Node::addChild(std::shared_ptr<Node> child, int depth) {
    // Before the adding, which compares depths to see whether the list is still sorted.
    if (child) child->setDepth(depth);
    addChild(std::move(child));
}

void Node::addChild(std::shared_ptr<Node> child) {
    if (!child) fail("nothing to add to \"", name_, "\"");
    // A node within itself would make a ring, and each walk up to the root would go on for ever.
    for (const Node* node = this; node; node = node->parent_)
        if (node == child.get()) fail("\"", child->name_, "\" cannot be added to itself");
    // Comes before `ownChildren`, since the child may leave this same parent, which changes the
    // list or replaces it.
    child->detach();
    auto& list = ownChildren();
    // Behind a last child of depth 5, another 5 stays in order, as it has the highest number; a 0
    // calls for sorting.
    unsorted_ = unsorted_ || (!list.empty() && list.back()->depth_ > child->depth_);
    list.push_back(child);
    child->parent_ = this;
    child->order_ = ++childOrder_;
    child->moved();
    if (onStage_) child->enter();
}

std::shared_ptr<Node> Node::detach() {
    // Taken first: the parent may be the last owner, and the node would be gone after the erasing.
    auto self = weak_from_this().lock();
    if (parent_) leave();
    if (!parent_) return self;  // also when `left` has done it
    std::erase(parent_->ownChildren(), self);
    parent_ = nullptr;
    moved();
    // The node may be in the middle of its own callback, so it is kept a little longer.
    if (Engine::current_) Engine::current_->keepUntilFrameEnds(self);
    return self;
}

void Node::removeChildren() {
    if (!children_) return;
    const auto leaving = children();
    // All leave while they still have their parent. `left` may take a child elsewhere, which the
    // next loop then passes over; what it adds here stays.
    for (const auto& child : leaving) child->leave();
    for (const auto& child : leaving) {
        if (child->parent_ != this) continue;
        child->parent_ = nullptr;
        child->moved();
        if (Engine::current_) Engine::current_->keepUntilFrameEnds(child);
    }
    // One sweep for all, where `detach` would search the list for each child.
    std::erase_if(ownChildren(), [](const auto& child) { return !child->parent_; });
}

Node* Node::child(std::string_view name) const {
    for (const auto& child : children())
        if (child->name_ == name) return child.get();
    return nullptr;
}

Node* Node::child(int tag) const {
    for (const auto& child : children())
        if (child->tag_ == tag) return child.get();
    return nullptr;
}

Node* Node::seek(std::string_view name) const {
    // Goes level by level, so the nearest node of that name wins, and among siblings the first in
    // order. The node itself is not looked at. An index is used because the vector grows during
    // the loop.
    std::vector<const Node*> level{this};
    for (std::size_t i = 0; i < level.size(); ++i) {
        if (Node* found = level[i]->child(name)) return found;
        for (const auto& child : level[i]->children()) level.push_back(child.get());
    }
    return nullptr;
}

void Node::reportMissing(std::string_view name) const {
    std::string place = name_;
    // Nodes without a name are left out of the path, as in "BagView/list/cell".
    for (const Node* node = parent_; node; node = node->parent_)
        if (!node->name_.empty()) place = text(node->name_, "/", place);
    mistake(place, "it has no \"", name, "\" of the kind asked for");
}

void Node::enter() {
    if (std::exchange(onStage_, true)) return;
    for (auto& timer : timers_) timer.resume();
    // Actions begun or left unfinished off stage are taken up here.
    if (acting()) engine().setActing(this);
    // Children enter first, so `entered` finds them on stage. Each may take itself, a sibling or
    // this node away, hence the checks.
    for (const auto& child : children())
        if (onStage_ && child->parent_ == this) child->enter();
    if (onStage_) guarded("entering the stage", [this] { entered(); });
}

void Node::leave() {
    if (!std::exchange(onStage_, false)) return;
    // Here the parent comes first: its children are still on stage during `left`. A timer begun in
    // there is paused at once by `keep`, as `onStage_` is already false.
    guarded("leaving the stage", [this] { left(); });
    for (auto& timer : timers_) timer.pause();
    for (const auto& child : children()) child->leave();
}

// --- where it is ---

void Node::setPosition(Point position) {
    if (position == position_) return;
    position_ = position;
    moved();
}

void Node::setShift(Point shift) {
    // Added to the position without changing it, so a movement can end at zero and the node stands
    // where its layout put it.
    shift_ = shift;
    moved();
}

void Node::setSize(Size size) {
    if (size == size_) return;
    size_ = size;
    // The anchor is a part of the size, so another size also moves the lower left corner. The
    // children come last, after `resized`.
    moved();
    resized();
    if (children_) placeChildren(*this);
}

void Node::setAnchor(Point anchor) {
    anchor_ = anchor;
    moved();
}

void Node::setScale(float x, float y) {
    scaleX_ = x;
    scaleY_ = y;
    moved();
}

void Node::setRotation(float degrees) {
    rotation_ = degrees;
    moved();
}

void Node::setSkew(float x, float y) {
    skewX_ = x;
    skewY_ = y;
    moved();
}

void Node::setTurn(float degrees) {
    turn_ = degrees;
    moved();
}

void Node::setDepth(int depth) {
    // Sorting waits until the children are next asked for, so many changes cost one sort.
    if (std::exchange(depth_, depth) != depth && parent_) parent_->unsorted_ = true;
}

Rect Node::box() const { return toParent().apply(Rect{0, 0, size_.width, size_.height}); }

Transform Node::toParent() const {
    constexpr float degree = std::numbers::pi_v<float> / 180;
    Transform result{scaleX_, 0, 0, scaleY_, 0, 0};
    // A turn about the upright axis only narrows the picture: at 60 degrees to half its width,
    // beyond 90 it is mirrored.
    if (turn_ != 0) result.a *= std::cos(turn_ * degree);
    if (rotation_ != 0 || skewX_ != 0 || skewY_ != 0) {
        const float across = (rotation_ + skewY_) * degree, up = (rotation_ + skewX_) * degree;
        result = {result.a * std::cos(across),
                  -result.a * std::sin(across),
                  scaleY_ * std::sin(up),
                  scaleY_ * std::cos(up),
                  0,
                  0};
    }
    // Where the anchor lands while there is no shift in the matrix yet. For 100x40 with anchor
    // 0.5,0.5 and scale 2 that is 100,40; at position 300,200 the corner comes to 200,160, and the
    // anchor stands exactly on the position.
    const Point pivot = result.apply(Point{anchor_.x * size_.width, anchor_.y * size_.height});
    result.x = position_.x + shift_.x - pivot.x;
    result.y = position_.y + shift_.y - pivot.y;
    return result;
}

const Transform& Node::toWorld() const {
    if (!worldKnown_) {
        // Asking the parent makes all nodes above known as well. `moved` relies on this: below a
        // node that is unknown, nothing is known, and it can stop there.
        world_ = parent_ ? parent_->toWorld() * toParent() : toParent();
        worldKnown_ = true;
    }
    return world_;
}

// Nobody in a node knows its place while the node itself does not, so each node is told once.
void Node::moved() {
    if (!std::exchange(worldKnown_, false) || !children_) return;
    for (const auto& child : *children_) child->moved();
}

// --- its time ---

Timers::Handle Node::keep(Timers::Handle timer) {
    // Finished timers are cleared away with each new one, so the list doesn't grow for ever.
    std::erase_if(timers_, [](const auto& old) { return !old.running(); });
    if (!onStage_) timer.pause();
    return timers_.emplace_back(std::move(timer));
}

Timers::Handle Node::every(double seconds, std::function<void()> callback) {
    return keep(engine().sceneTime().every(seconds, std::move(callback)));
}

Timers::Handle Node::after(double seconds, std::function<void()> callback) {
    return keep(engine().sceneTime().after(seconds, std::move(callback)));
}

void Node::eachFrame(std::function<void(float seconds)> callback) {
    // A node has one such callback: a new one replaces it, an empty one just ends it.
    eachFrame_.stop();
    if (!callback) return;
    eachFrame_ =
        every(0, [callback = std::move(callback)] { callback(static_cast<float>(engine().sceneTime().stepLength())); });
}

void Node::run(Action action, int actionTag) {
    if (!action) return;
    actions_.push_back(std::make_shared<Running>(
        Running{.action = std::move(action), .tag = actionTag, .since = engine().sceneTime().now()}));
    if (onStage_) engine().setActing(this);
}

void Node::slideIn(Point from, float seconds, float delay) {
    // Shifted at once, so the node is already away during the delay. From 0,-200 it is at 0,-100
    // when `part` is 0.5; `backOut` runs past 1, and 1.1 puts it 20 beyond its place before it
    // settles.
    setShift(from);
    run(action::sequence(
        action::delay(delay),
        action::each(
            seconds, [from](Node& node, float part) { node.setShift(from * (1 - part)); }, action::backOut)));
}

void Node::stopActions() {
    // They are only marked, not erased, as `act` may be going through the list right now. It
    // clears them at its end.
    for (const auto& running : actions_) running->end();
}

void Node::stopActions(int actionTag) {
    for (const auto& running : actions_)
        if (running->tag == actionTag) running->end();
}

bool Node::acting() const {
    return std::ranges::any_of(actions_, [](const auto& running) { return !running->ended; });
}

void Node::act(float seconds) {
    const double now = engine().sceneTime().now();
    const std::size_t count = actions_.size();  // those that begin meanwhile have their turn in the next frame
    for (std::size_t i = 0; i < count && onStage_; ++i) {
        // The vector may grow during the step, but the `Running` itself stays where it is.
        Running& running = *actions_[i];
        if (running.ended) continue;
        running.busy = true;
        const bool fine = guarded("an action", [&] {
            float time = seconds;
            if (!std::exchange(running.started, true)) {
                // The first step counts only from `run`: with a step of 0.05 and a start 0.02 ago
                // it gets 0.02, and doesn't jump ahead.
                time = std::min(seconds, static_cast<float>(now - running.since));
                running.action->start(*this);
            }
            // A negative result means that the action goes on.
            if (running.action->advance(*this, time) >= 0) running.ended = true;
        });
        running.busy = false;
        if (running.ended || !fine) running.end();
    }
    std::erase_if(actions_, [](const auto& running) { return running->ended; });
}

// --- touches ---

void Node::setTouchable(bool touchable) {
    touchable_ = touchable;
    // Remembers a refusal, so that setting a callback later doesn't open the node again.
    closed_ = !touchable;
}

void Node::onTouch(std::function<void(TouchPhase, const Touch&)> callback) {
    onTouch_ = std::move(callback);
    touchable_ = !closed_;
}

void Node::onTap(std::function<void()> callback) {
    onTap_ = std::move(callback);
    touchable_ = !closed_;
    ++tasks_;
}

bool Node::hits(Point world) const {
    // A node scaled to nothing has no way back from world to own coordinates, so it is ruled out
    // first.
    return toWorld().area() != 0 && Rect{0, 0, size_.width, size_.height}.contains(toOwn(world));
}

bool Node::reachable() const {
    if (!onStage_ || !touchable_) return false;
    for (const Node* node = this; node; node = node->parent_)
        if (!node->visible_) return false;
    return true;
}

bool Node::reachedAt(Point world) const {
    for (const Node* node = parent_; node; node = node->parent_)
        if (node->clips_ && !node->worldBox().contains(world)) return false;
    return hits(world);
}

// A finger that kept still is on the node, also where the node shrank under it. What was closed meanwhile takes no tap.
bool Node::endsHere(const Touch& touch) const { return touchable_ && (!touch.moved() || reachedAt(touch.position)); }

void Node::touched(TouchPhase phase, const Touch& touch) {
    // Decided before any callback runs: if `onTouch_` closes the node at the end of a touch, the
    // tap still follows. A cancelled touch gives none.
    if (phase == TouchPhase::ended && !endsHere(touch)) phase = TouchPhase::cancelled;
    guarded("a touch", [&] { onTouch_(phase, touch); });
    if (phase == TouchPhase::ended) guarded("a tap", [this] { onTap_(); });
}
