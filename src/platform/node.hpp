#pragma once
// The scene graph. A parent owns its children; everything else holds a node through `Ref`.
#include <algorithm>
#include <any>
#include <cmath>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/action.hpp"
#include "platform/callback.hpp"
#include "platform/console.hpp"
#include "platform/geometry.hpp"
#include "platform/timers.hpp"

class Engine;
class Renderer;
class Node;
struct Placement;

enum class TouchPhase { began, moved, ended, cancelled };  // released outside the node counts as cancelled

struct Touch {
    int id{};
    Point start, previous, position;  // on the screen
    // A finger never holds quite still: up to 12 points along an axis it still means the place where it began.
    bool moved() const { return std::max(std::abs(position.x - start.x), std::abs(position.y - start.y)) > 12; }
};

std::weak_ptr<Node> lifeOf(Node* node);

// A weak handle. A node that is gone counts as absent; using it raises an error, which ends only the handler.
template <class T = Node>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* node) : node_(node), alive_(lifeOf(node)) {}
    template <class Other>
    requires std::is_convertible_v<Other*, T*> Ref(const std::shared_ptr<Other>& node) : Ref(node.get()) {}

    explicit operator bool() const { return !alive_.expired(); }
    T* get() const { return alive_.expired() ? nullptr : node_; }
    T* operator->() const {
        if (alive_.expired()) fail("a node is used that is gone");
        return node_;
    }
    T& operator*() const { return *operator->(); }
    std::shared_ptr<T> lock() const { return std::static_pointer_cast<T>(alive_.lock()); }

private:
    T* node_{};
    std::weak_ptr<Node> alive_;
};

// The children as they were when asked for: safe to go through while nodes come and go.
class Children {
public:
    using List = std::vector<std::shared_ptr<Node>>;
    explicit Children(std::shared_ptr<const List> list) : list_(std::move(list)) {}
    auto begin() const { return list_->begin(); }
    auto end() const { return list_->end(); }
    std::size_t size() const { return list_->size(); }
    bool empty() const { return list_->empty(); }
    const std::shared_ptr<Node>& operator[](std::size_t index) const { return (*list_)[index]; }
    const std::shared_ptr<Node>& front() const { return list_->front(); }
    const std::shared_ptr<Node>& back() const { return list_->back(); }

private:
    std::shared_ptr<const List> list_;
};

// `make_shared` is compiled anew for each class.
std::shared_ptr<Node> owned(Node* fresh);

class Node : public std::enable_shared_from_this<Node> {
public:
    Node();
    virtual ~Node();
    Node& operator=(const Node&) = delete;

    // --- the tree ---
    template <class T, class... Arguments>
    T* add(Arguments&&... arguments) {
        auto* child = new T(std::forward<Arguments>(arguments)...);
        addChild(owned(child));
        return child;
    }
    void addChild(std::shared_ptr<Node> child);  // out of its old parent first
    void addChild(std::shared_ptr<Node> child, int depth);
    std::shared_ptr<Node> detach();  // out of its parent; gone when the frame ends, unless somebody holds it
    void remove() { detach(); }
    void removeChildren();
    Node* parent() const { return parent_; }
    Children children() const;                 // in draw order
    Node* child(std::string_view name) const;  // a direct child, or none
    Node* child(int tag) const;
    Node* seek(std::string_view name) const;  // anywhere below, nearest first, or none
    template <class T>
    T* seek(std::string_view name) const {
        return dynamic_cast<T*>(seek(name));
    }
    // An element that a layout must have. A missing one is reported by name and replaced by an unseen one.
    template <class T = Node>
    T* find(std::string_view name) {
        if (T* found = seek<T>(name)) return found;
        reportMissing(name);
        T* standIn = add<T>();
        standIn->setVisible(false);
        standIn->setName(std::string(name));
        return standIn;
    }
    std::shared_ptr<Node> clone() const;  // deep; without callbacks, timers and actions
    bool onStage() const { return onStage_; }

    // --- what it is ---
    const std::string& name() const { return name_; }
    void setName(std::string name) { name_ = std::move(name); }
    int tag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }
    std::any payload;  // whatever the screen wants to find again on this node

    // --- where it is ---
    Point position() const { return position_; }
    void setPosition(Point position);
    // Besides its place: for what moves it a little while layouts go on placing it.
    Point shift() const { return shift_; }
    void setShift(Point shift);
    Size size() const { return size_; }
    void setSize(Size size);  // children with a placement are placed anew
    Point anchor() const { return anchor_; }
    void setAnchor(Point anchor);  // fractions of the size
    float scaleX() const { return scaleX_; }
    float scaleY() const { return scaleY_; }
    void setScale(float scale) { setScale(scale, scale); }
    void setScale(float x, float y);
    float rotation() const { return rotation_; }
    void setRotation(float degrees);
    void setSkew(float x, float y);  // turns each axis by itself; the same for both is a rotation
    void setTurn(float degrees);     // about its upright axis: 90 shows the edge, 180 the back
    int depth() const { return depth_; }
    // The draw order among siblings, then comes that of adding. Below 0: behind the parent's own picture.
    void setDepth(int depth);
    Rect box() const;  // in the parent's space
    const Transform& toWorld() const;
    Point toWorld(Point own) const { return toWorld().apply(own); }
    Point toOwn(Point world) const { return toWorld().inverse().apply(world); }
    Rect worldBox() const { return toWorld().apply(Rect{0, 0, size_.width, size_.height}); }
    const std::shared_ptr<const Placement>& placement() const { return placement_; }
    void setPlacement(std::shared_ptr<const Placement> placement) { placement_ = std::move(placement); }

    // --- how it looks ---
    bool visible() const { return visible_; }
    void setVisible(bool visible) { visible_ = visible; }
    float opacity() const { return opacity_; }
    void setOpacity(float opacity) { opacity_ = opacity; }     // 0 to 255
    void setCascades(bool cascades) { cascades_ = cascades; }  // whether children take part in its opacity
    bool clips() const { return clips_; }
    void setClips(bool clips) { clips_ = clips; }  // children are cut at its edges

    // --- its time: runs while it is on stage, in scene time ---
    Timers::Handle every(double seconds, std::function<void()> callback);
    Timers::Handle after(double seconds, std::function<void()> callback);
    // One for each node, so node classes use it for themselves; others take `every(0, ...)`.
    void eachFrame(std::function<void(float seconds)> callback);
    void run(Action action, int actionTag = 0);                       // begins with the next frame
    void slideIn(Point from, float seconds = 0.4F, float delay = 0);  // to its place, wherever a layout puts that
    void stopActions();
    void stopActions(int actionTag);
    bool acting() const;

    // --- touches ---
    bool touchable() const { return touchable_; }
    void setTouchable(bool touchable);                         // a "no" holds until a "yes", whoever listens
    void setSwallows(bool swallows) { swallows_ = swallows; }  // on by default: nodes behind it get no touch it takes
    void onTouch(std::function<void(TouchPhase, const Touch&)> callback);  // makes it touchable
    void onTap(std::function<void()> callback);                            // released on it

    // For subclasses.
    virtual void draw(Renderer&) const {}
    virtual bool hits(Point world) const;
    // Every touch begins with `began` and ends with `ended`, wherever the finger is then, or `cancelled`. It may set
    // `setSwallows` at `began`, to let some touches pass and others not. Calls `onTouch` and `onTap`.
    virtual void touched(TouchPhase phase, const Touch& touch);
    // Asked at the beginning and at each move, when the touch is on this node or on something in it. True makes it the
    // only one to get the rest of the touch; what it took from others ends there as cancelled.
    virtual bool takesOver(const Touch&) { return false; }
    bool reachable() const;                   // on stage, touchable, and neither it nor anything around it is hidden
    bool reachedAt(Point world) const;        // hit there, and not cut off by what clips it
    bool endsHere(const Touch& touch) const;  // a touch that ends now was not led away from it
    virtual void entered() {}
    virtual void left() {}

protected:
    Node(const Node& other);  // what it is and looks like, without children
    virtual std::shared_ptr<Node> copy() const { return std::shared_ptr<Node>(new Node(*this)); }
    virtual void cloned() {}  // its children are there too
    virtual void resized() {}
    void moved();

private:
    friend class Engine;
    friend class Renderer;
    friend class Touches;
    struct Running;

    void enter();
    void leave();
    void act(float seconds);
    void reportMissing(std::string_view name) const;
    Transform toParent() const;
    Timers::Handle keep(Timers::Handle timer);
    Children::List& ownChildren() const;
    void sortChildren() const;

    Node* parent_{};
    mutable std::shared_ptr<Children::List> children_;  // shared with those who go through it
    std::string name_;
    int tag_{};
    Point position_, shift_, anchor_{0, 0};
    Size size_;
    float scaleX_{1}, scaleY_{1}, rotation_{}, skewX_{}, skewY_{}, turn_{}, opacity_{255};
    int depth_{};
    std::uint64_t order_{}, childOrder_{};  // of adding
    std::uint32_t tasks_{};                 // how often it was told what a tap does
    bool visible_{true}, cascades_{true}, clips_{}, touchable_{}, closed_{}, swallows_{true}, onStage_{}, listed_{};
    mutable bool unsorted_{}, worldKnown_{};
    mutable Transform world_;
    std::shared_ptr<const Placement> placement_;
    std::vector<Timers::Handle> timers_;
    Timers::Handle eachFrame_;
    std::vector<std::shared_ptr<Running>> actions_;
    Callback<TouchPhase, const Touch&> onTouch_;
    Callback<> onTap_;
};

// Lets a node class take part in `clone`. Stands in the class's public part; needs the copy constructor.
#define CLONES(Type) \
    std::shared_ptr<Node> copy() const override { return owned(new Type(*this)); }
