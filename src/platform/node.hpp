#pragma once
// The scene graph. A parent owns its children; everything else holds a node through `Ref`.
#include <any>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/action.hpp"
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
};

// A weak handle. A node that is gone counts as absent; using it raises an error, which ends only the handler.
template <class T = Node>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* node) : node_(node), alive_(node ? node->weak_from_this() : std::weak_ptr<Node>()) {}
    template <class Other>
        requires std::is_convertible_v<Other*, T*>
    Ref(const std::shared_ptr<Other>& node) : Ref(node.get()) {}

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

class Node : public std::enable_shared_from_this<Node> {
public:
    Node() = default;
    virtual ~Node();
    Node& operator=(const Node&) = delete;

    // --- the tree ---
    template <class T, class... Arguments>
    T* add(Arguments&&... arguments) {
        auto child = std::make_shared<T>(std::forward<Arguments>(arguments)...);
        T* raw = child.get();
        addChild(std::move(child));
        return raw;
    }
    void addChild(std::shared_ptr<Node> child);  // out of its old parent first
    void addChild(std::shared_ptr<Node> child, int depth);
    std::shared_ptr<Node> detach();  // out of its parent, alive while the result is held
    void remove();                   // out of its parent; gone when the frame ends, unless somebody holds it
    void removeChildren();
    Node* parent() const { return parent_; }
    const std::vector<std::shared_ptr<Node>>& children() const { return children_; }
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
    void setSkew(float x, float y);
    int depth() const { return depth_; }
    void setDepth(int depth);  // draw order among siblings, then order of adding; below 0: behind the parent's own picture
    Rect box() const;          // in the parent's space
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
    void setOpacity(float opacity) { opacity_ = opacity; }  // 0 to 255
    void setCascades(bool cascades) { cascades_ = cascades; }  // whether children take part in its opacity
    bool clips() const { return clips_; }
    void setClips(bool clips) { clips_ = clips; }  // children are cut at its edges

    // --- its time: runs while it is on stage, in scene time ---
    Timers::Handle every(double seconds, std::function<void()> callback);
    Timers::Handle after(double seconds, std::function<void()> callback);
    void eachFrame(std::function<void(float seconds)> callback);
    void run(Action action, int actionTag = 0);
    void stopActions();
    void stopActions(int actionTag);
    bool acting() const { return !actions_.empty(); }

    // --- touches ---
    bool touchable() const { return touchable_; }
    void setTouchable(bool touchable) { touchable_ = touchable; }
    void setSwallows(bool swallows) { swallows_ = swallows; }  // on by default: nodes behind it get no touch it takes
    void onTouch(std::function<void(TouchPhase, const Touch&)> callback);  // makes it touchable
    void onTap(std::function<void()> callback);                            // released on it

    // For subclasses.
    virtual void draw(Renderer&) const {}
    virtual bool hits(Point world) const;
    virtual void touched(TouchPhase phase, const Touch& touch);
    // True makes it the only one to get the rest of the touch; what it took from others ends there as cancelled.
    virtual bool takesOver(const Touch&) { return false; }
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
    void sortChildren() const;
    void act(float seconds);
    void reportMissing(std::string_view name) const;

    Node* parent_{};
    mutable std::vector<std::shared_ptr<Node>> children_;
    std::string name_;
    int tag_{};
    Point position_, anchor_{0, 0};
    Size size_;
    float scaleX_{1}, scaleY_{1}, rotation_{}, skewX_{}, skewY_{}, opacity_{255};
    int depth_{};
    bool visible_{true}, cascades_{true}, clips_{}, touchable_{}, swallows_{true}, onStage_{};
    mutable bool unsorted_{}, worldKnown_{};
    mutable Transform world_;
    std::shared_ptr<const Placement> placement_;
    std::vector<Timers::Handle> timers_;
    std::vector<std::shared_ptr<Running>> actions_;
    std::function<void(float)> eachFrame_;
    std::function<void(TouchPhase, const Touch&)> onTouch_;
    std::function<void()> onTap_;
};

// Lets a node class take part in `clone`. Stands in the class's public part; needs the copy constructor.
#define CLONES(Type) \
    std::shared_ptr<Node> copy() const override { return std::make_shared<Type>(*this); }
