/*
 * Routes each finger from its first contact to its end among the nodes beneath it. A new finger is
 * told to the nodes it hits, front to back, until one swallows it; each move is first offered to
 * those nodes and their ancestors, one of which may claim the finger alone. Nodes are held by Ref
 * and checked again before they are told, because a handler can remove or hide them. The end of a
 * finger may leave a tap behind, against which the next beginning is compared.
 */
#include "platform/touches.hpp"

#include "platform/engine.hpp"

namespace {

void tell(const Ref<>& node, TouchPhase phase, const Touch& touch) {
    if (const auto alive = node.lock()) guarded("a touch", [&] { alive->touched(phase, touch); });
}

bool reachable(const Ref<>& node) { return node && node->reachable(); }

}  // namespace

void Touches::handle(Node& scene, TouchPhase phase, Point position, int id) {
    last_ = position;
    std::optional<Finger> finger;  // out of the list meanwhile, so handlers may cause other touches
    const auto known = std::ranges::find(fingers_, id, [](const Finger& other) { return other.touch.id; });
    if (known != fingers_.end()) {
        finger = std::move(*known);
        fingers_.erase(known);
    }
    if (phase == TouchPhase::began) {
        if (finger) end(*finger, TouchPhase::cancelled);  // its end was lost
        begin(scene, {id, position, position, position});
    } else if (finger) {
        finger->touch.previous = std::exchange(finger->touch.position, position);
        if (phase != TouchPhase::moved) return end(*finger, phase);
        offer(*finger);
        for (const auto& node : finger->takers)
            if (reachable(node)) tell(node, phase, finger->touch);
        fingers_.push_back(std::move(*finger));
    }
}

void Touches::begin(Node& scene, const Touch& touch) {
    Finger finger{touch};
    std::vector<Ref<>> hit;
    collect(scene, touch.position, hit);
    // The finger is not stored, so its later moves and its end find no entry and reach nobody.
    if (const Node* taker = takerOf(hit); taker && isSecond(*taker, touch.position)) return;
    for (const auto& node : hit) {
        if (!reachable(node)) continue;
        finger.takers.push_back(node);
        tell(node, TouchPhase::began, touch);
        // A node that its own handler destroyed ends the walk too, as swallows_ can no longer be
        // read.
        if (!node || node->swallows_) break;
    }
    offer(finger);
    fingers_.push_back(std::move(finger));
}

Node* Touches::takerOf(const std::vector<Ref<>>& hit) {
    const auto taker = std::ranges::find_if(hit, [](const Ref<>& node) { return reachable(node) && node->swallows_; });
    return taker == hit.end() ? nullptr : taker->get();
}

bool Touches::isSecond(const Node& taker, Point place) const {
    // After a tap at (100, 100), a touch at (130, 90) 0.1 seconds later is near in both place and
    // time. It is refused if another node is now in front, or if the same one has a different
    // tasks_; an unchanged node gets its second tap.
    constexpr double pause = 0.3;
    constexpr float near = 40;
    return tap_ && engine().realTime().now() - tap_->at < pause && std::abs(place.x - tap_->place.x) < near &&
           std::abs(place.y - tap_->place.y) < near && (&taker != tap_->taker.get() || taker.tasks_ != tap_->task);
}

Node* Touches::taker(Node& scene, Point position, const Node& without) {
    std::vector<Ref<>> hit;
    collect(scene, position, hit);
    // Climbs until it meets `without` or passes the root, which leaves null.
    const auto isIn = [&](const Node* node) {
        while (node && node != &without) node = node->parent();
        return node != nullptr;
    };
    for (const auto& node : hit)
        if (node->swallows_ && !isIn(node.get())) return node.get();
    return nullptr;
}

// Front to back.
void Touches::collect(Node& node, Point position, std::vector<Ref<>>& hit) {
    if (!node.visible_) return;
    const auto children = node.children();
    const bool open = !node.clips_ || node.worldBox().contains(position);
    std::size_t next = children.size();
    // Needs children() in rising order of depth_. With depths -1, 0 and 2 the order of hits is 2,
    // 0, the node itself, then -1. A clipping node missed by the position hides its children only.
    for (; open && next > 0 && children[next - 1]->depth_ >= 0; --next) collect(*children[next - 1], position, hit);
    if (node.touchable_ && node.hits(position)) hit.push_back(&node);
    for (; open && next > 0; --next) collect(*children[next - 1], position, hit);
}

void Touches::offer(Finger& finger) {
    if (finger.owned) return;
    for (const auto& taker : finger.takers)
        for (Node* node = taker.get(); node; node = node->parent()) {
            bool takes = false;
            if (node->reachable()) guarded("a touch", [&] { takes = node->takesOver(finger.touch); });
            if (!takes) continue;
            // The claimer becomes the sole taker. The others are cancelled, and it is told of a
            // beginning only if it had none.
            const auto before = std::exchange(finger.takers, {Ref<>(node)});
            finger.owned = true;
            bool isNew = true;
            for (const auto& other : before)
                if (other.get() == node) isNew = false;
                else tell(other, TouchPhase::cancelled, finger.touch);
            if (isNew) tell(finger.takers.front(), TouchPhase::began, finger.touch);
            // The loops must not go on: the list they walk has just been replaced.
            return;
        }
}

void Touches::end(const Finger& finger, TouchPhase phase) {
    tap_.reset();
    // Noted before the takers are told, so a tasks_ that changes in their handlers differs from
    // the one kept here.
    if (Node* taker = takerOf(finger.takers); taker && phase == TouchPhase::ended && !finger.touch.moved())
        tap_ = {taker, taker->tasks_, finger.touch.position, engine().realTime().now()};
    for (const auto& node : finger.takers) tell(node, reachable(node) ? phase : TouchPhase::cancelled, finger.touch);
}

void Touches::endUnreachable() {
    // Gathered first and told afterwards, since a handler may cause touches that change fingers_
    // during the walk.
    std::vector<std::pair<Ref<>, Touch>> lost;
    for (auto& finger : fingers_)
        std::erase_if(finger.takers, [&](const Ref<>& node) {
            if (reachable(node)) return false;
            lost.emplace_back(node, finger.touch);
            return true;
        });
    for (const auto& [node, touch] : lost) tell(node, TouchPhase::cancelled, touch);
}
