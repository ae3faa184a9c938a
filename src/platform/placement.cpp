/*
 * Gives nodes their size and place in the room of their parent, by the rules of their Placement.
 * Downwards, placeIn sets one node, and placeChildren arranges children as a row, a column, a grid
 * or each on its own. Upwards, needs adds up what children take, fit gives a node that size, and
 * rearrangeAround carries a change from a child to its parents. Children must be sized before
 * needs runs, since it reads their present sizes. y grows upwards, so the low end of a y axis is
 * the bottom.
 */
#include "platform/placement.hpp"

#include "platform/layout.hpp"
#include "platform/widgets.hpp"

namespace {

using Kind = Arrangement::Kind;

constexpr Length none{};
const Axis stretched{.low = none, .high = none};

const Placement& ruleOf(const Node& node) {
    static const Placement upperLeft{.x = {.low = none}, .y = {.high = none}};
    return node.placement() ? *node.placement() : upperLeft;
}

const Arrangement& arrangementOf(const Node& node) { return ruleOf(node).children; }

bool isStretched(const Axis& axis, bool fills) {
    // A size or fits of its own wins over fills and over margins on both sides.
    return !axis.size && !axis.fits && (fills || (axis.low && axis.high));
}

float lengthOn(const Axis& axis, bool fills, float own, float room) {
    if (axis.size) return std::max(0.0F, axis.size->of(room));
    if (!isStretched(axis, fills)) return own;
    // With margins of 20 and 30 in a room of 300, 250 are left.
    return std::max(0.0F, room - axis.low.value_or(none).of(room) - axis.high.value_or(none).of(room));
}

// Where its lower end stands.
float startOn(const Axis& axis, float length, float anchor, float room) {
    // Here the anchor point is what stands at the given place: at 150, a length of 100 with anchor
    // 0.5 starts at 100.
    if (axis.at) return axis.at->of(room) - anchor * length;
    float low = axis.low.value_or(none).of(room), high = axis.high.value_or(none).of(room);
    if (axis.low && !axis.high) return low;
    if (axis.high && !axis.low) return room - high - length;
    // Both ends or neither: centred between the margins. Room 300, margins 20 and 60, length 100:
    // 20 + 120 / 2 = 80.
    return low + (room - low - high - length) / 2;
}

// The point that stays in place when the length changes: at the edge it stands at.
float fixedPoint(const Axis& axis) {
    if (axis.low.has_value() == axis.high.has_value()) return 0.5F;
    return axis.low ? 0.0F : 1.0F;
}

float partOf(Align align) { return align == Align::left ? 0.0F : align == Align::right ? 1.0F : 0.5F; }

// A text keeps its own size in the box that the rules give it. Returns the box.
Size placeText(TextNode& text, const Placement& rule, const Axis& x, const Axis& y, const Rect& room) {
    bool boxed = x.size || isStretched(x, false), boxedUp = y.size || isStretched(y, false);
    Size box;
    box.width = lengthOn(x, false, text.size().width, room.width);
    // The width has to come first: the text gets its room here, and its size is read again for the
    // height below.
    if (boxed) text.setRoom(box.width, rule.shrinks);
    if (!boxed) box.width = text.size().width;
    box.height = lengthOn(y, false, text.size().height, room.height);

    Point anchor = text.anchor();
    // In a box the anchor follows the alignment: a right-aligned text in a box from 50 to 250 is
    // set at 250 with anchor 1. Without a box, the anchor is the edge that the text stands at.
    if (!rule.anchored && !x.at) anchor.x = boxed ? partOf(text.align()) : fixedPoint(x);
    if (!rule.anchored && !y.at) anchor.y = boxedUp ? 0.5F : fixedPoint(y);
    if (rule.staysPut) return box;
    text.setAnchor(anchor);
    text.setPosition({room.x + startOn(x, box.width, anchor.x, room.width) + anchor.x * box.width,
                      room.y + startOn(y, box.height, anchor.y, room.height) + anchor.y * box.height});
    return box;
}

struct Asked {
    bool width, height;
};
Size needs(const Node& node, Asked asked);

float atMost(const Axis& axis, float need, float room) {
    // A room of 0 means a parent without a size, or no parent, so the limit is left out.
    return axis.most && room > 0 ? std::min(need, axis.most->of(room)) : need;
}

void fit(Node& node, const Axis& x, const Axis& y) {
    if (!x.fits && !y.fits) return;
    if (node.size() == Size{}) placeChildren(node);  // otherwise they have their place already
    Size size = node.size(), need = needs(node, {x.fits, y.fits});
    const Size room = node.parent() ? node.parent()->size() : Size();
    if (x.fits) size.width = atMost(x, need.width, room.width);
    if (y.fits) size.height = atMost(y, need.height, room.height);
    node.setSize(size);
}

Size place(Node& node, const Axis& x, const Axis& y, const Rect& room) {
    const Placement& rule = ruleOf(node);
    if (auto* text = dynamic_cast<TextNode*>(&node)) return placeText(*text, rule, x, y, room);
    // Size before position: fit may still change the size, and where the anchor point lands
    // depends on the final one.
    node.setSize({lengthOn(x, rule.fills, node.size().width, room.width),
                  lengthOn(y, rule.fills, node.size().height, room.height)});
    fit(node, x, y);
    Size size = node.size();
    Point anchor = node.anchor();
    if (!rule.staysPut)
        node.setPosition({room.x + startOn(x, size.width, anchor.x, room.width) + anchor.x * size.width,
                          room.y + startOn(y, size.height, anchor.y, room.height) + anchor.y * size.height});
    return size;
}

Rect roomInside(const Node& parent) {
    const Slices& padding = arrangementOf(parent).padding;
    return {padding.left, padding.bottom, parent.size().width - padding.left - padding.right,
            parent.size().height - padding.top - padding.bottom};
}

std::vector<Node*> shownIn(const Node& parent) {
    std::vector<Node*> shown;
    for (const auto& child : parent.children())
        if (child->visible()) shown.push_back(child.get());
    return shown;
}

// Hidden ones have their size, but take no room; neither do those that code has put somewhere.
std::vector<Node*> toArrange(const Node& parent) {
    for (const auto& child : parent.children())
        if (!child->visible()) placeIn(*child, roomInside(parent));
    std::vector<Node*> shown = shownIn(parent);
    std::erase_if(shown, [](const Node* child) { return ruleOf(*child).staysPut; });
    return shown;
}

float shareOf(const Node& child, bool across) {
    const Placement& rule = ruleOf(child);
    // The weight by which a child takes free length; 0 keeps its own length. grow wins, and a
    // child that just fills counts as 1.
    if (rule.grow > 0) return rule.grow;
    const Axis& along = across ? rule.x : rule.y;
    return rule.fills && !along.size && !along.fits ? 1.0F : 0.0F;
}

Size placeInLine(Node& child, bool across, const Axis& along, const Rect& room) {
    const Placement& rule = ruleOf(child);
    return across ? place(child, along, rule.y, room) : place(child, rule.x, along, room);
}

// Rows run to the right, columns downwards. Children that grow share what the others leave.
void arrangeLine(Node& parent, const Arrangement& how) {
    const bool across = how.kind == Kind::row;
    const Rect room = roomInside(parent);
    const auto children = toArrange(parent);
    const auto gaps = children.empty() ? 0.0F : static_cast<float>(children.size() - 1);

    // In a room of 300 with gaps of 10, children of 50 and 80 leave 300 - 20 - 130 = 150 to a
    // third that grows.
    float shares = 0, free = (across ? room.width : room.height) - how.gap * gaps;
    std::vector<float> lengths;
    for (Node* child : children) {
        const float share = shareOf(*child, across);
        shares += share;
        // Children that don't grow are first put at the start of the line, left or top, to learn
        // their length; the second pass only shifts them. Their own margins and place along the
        // line are dropped, while those across it hold.
        Axis atStart = across ? ruleOf(*child).x : ruleOf(*child).y;
        (across ? atStart.low : atStart.high) = none;
        (across ? atStart.high : atStart.low) = atStart.at = std::nullopt;
        const Size size = share > 0 ? Size{} : placeInLine(*child, across, atStart, room);
        lengths.push_back(across ? size.width : size.height);
        free -= lengths.back();
    }
    free = std::max(0.0F, free);

    // pack is the part of the free length that goes in front: 0.5 centres the children. Growing
    // children use up the free length, so nothing is left to pack or spread.
    float gap = how.gap, from = shares > 0 || how.spread ? 0.0F : free * how.pack;
    // 60 free among 4 children widens each of the 3 gaps by 20.
    if (how.spread && gaps > 0 && shares == 0) gap += free / gaps;
    for (std::size_t i = 0; i < children.size(); ++i) {
        Node& child = *children[i];
        if (const float share = shareOf(child, across); share > 0) {
            // With 150 free, a share of 2 and a share of 1 get 100 and 50.
            lengths[i] = free * share / shares;
            const Rect slot = across ? Rect{room.x + from, room.y, lengths[i], room.height}
                                     : Rect{room.x, room.y + room.height - from - lengths[i], room.width, lengths[i]};
            placeInLine(child, across, stretched, slot);
        } else {
            child.setPosition(child.position() + (across ? Point{from, 0} : Point{0, -from}));
        }
        from += lengths[i] + gap;
    }
}

// Equal columns. A line is as high as its highest child, or has its share of the height if a child fills it.
void arrangeGrid(Node& parent, const Arrangement& how) {
    const Rect room = roomInside(parent);
    const auto children = toArrange(parent);
    const auto columns = static_cast<std::size_t>(std::max(1, how.columns));
    // Rounded up: 7 children in 3 columns make 3 lines.
    const auto lines = static_cast<float>((children.size() + columns - 1) / columns);
    const float width = (room.width - how.gap * static_cast<float>(columns - 1)) / static_cast<float>(columns);
    const float share = (room.height - how.gap * (lines - 1)) / lines;

    float top = room.y + room.height;
    for (std::size_t first = 0; first < children.size(); first += columns) {
        std::size_t end = std::min(first + columns, children.size());
        float height = 0;
        // Two passes for a line: the first finds its height, the second places the children in
        // cells of that height. A stretched child counts with the whole share, since its size
        // lacks its margins.
        for (std::size_t i = first; i < end; ++i) {
            const Placement& rule = ruleOf(*children[i]);
            Size size = place(*children[i], rule.x, rule.y, {room.x, room.y, width, share});
            height = std::max(height, isStretched(rule.y, rule.fills) ? share : size.height);
        }
        for (std::size_t i = first; i < end; ++i)
            placeIn(*children[i],
                    {room.x + static_cast<float>(i - first) * (width + how.gap), top - height, width, height});
        top -= height + how.gap;
    }
}

// Only the points count, because the room that of() would need is what is being worked out.
float marginsOf(const Axis& axis) { return axis.low.value_or(none).points + axis.high.value_or(none).points; }

// What a child needs for itself, whatever room it has now.
Size wants(const Node& child, Asked asked) {
    const Placement& rule = ruleOf(child);
    Size own = child.size();
    // A stretched child's size only mirrors the room it had, so its own children are asked
    // instead. Otherwise a panel that fits would just find its old size again.
    const Asked inside{asked.width && isStretched(rule.x, rule.fills), asked.height && isStretched(rule.y, rule.fills)};
    if ((inside.width || inside.height) && !dynamic_cast<const TextNode*>(&child)) {
        const Size needed = needs(child, inside);
        if (inside.width) own.width = needed.width;
        if (inside.height) own.height = needed.height;
    }
    return {own.width + marginsOf(rule.x), own.height + marginsOf(rule.y)};
}

// The size that just holds the children: what is asked of it.
Size needs(const Node& node, Asked asked) {
    const Arrangement& how = arrangementOf(node);
    const auto children = shownIn(node);
    const std::size_t perLine = how.kind == Kind::row    ? std::max<std::size_t>(1, children.size())
                                : how.kind == Kind::grid ? static_cast<std::size_t>(std::max(1, how.columns))
                                                         : 1;
    Size all, line;
    for (std::size_t i = 0; i < children.size(); ++i) {
        Size child = wants(*children[i], asked);
        if (how.kind == Kind::none) {
            all = {std::max(all.width, child.width), std::max(all.height, child.height)};
            continue;
        }
        bool begins = i % perLine == 0;
        line = begins ? child : Size{line.width + how.gap + child.width, std::max(line.height, child.height)};
        // The gap is added for each line but the first: heights 40 and 30 in a column with gap 10
        // make 40 + 30 + 10 = 80.
        if (i % perLine == perLine - 1 || i + 1 == children.size())
            all = {std::max(all.width, line.width), all.height + line.height + (i >= perLine ? how.gap : 0)};
    }
    return {all.width + how.padding.left + how.padding.right, all.height + how.padding.top + how.padding.bottom};
}

}  // namespace

void placeIn(Node& node, const Rect& room) {
    const Placement& rule = ruleOf(node);
    place(node, rule.x, rule.y, room);
}

std::shared_ptr<const Placement> childrenPlacedByCode() {
    auto rule = std::make_shared<Placement>();
    // The node itself is left where it is as well, not just its children.
    rule->staysPut = true;
    rule->children.kind = Kind::byCode;
    return rule;
}

void placeChildren(Node& parent) {
    const Arrangement& how = arrangementOf(parent);
    if (how.kind == Kind::byCode) return;
    if (how.kind == Kind::row || how.kind == Kind::column) return arrangeLine(parent, how);
    if (how.kind == Kind::grid) return arrangeGrid(parent, how);
    const auto children = parent.children();
    // Here a child without a rule is left alone; in a row or grid it gets the upper left one.
    for (const auto& child : children)
        if (child->placement()) placeIn(*child, roomInside(parent));
}

// Panels that fill what is around them pass on what they need.
void refitAround(Node& node) {
    Node* inside = &node;
    bool wide = true, high = true;
    for (Node* around = node.parent(); around && (wide || high); inside = std::exchange(around, around->parent())) {
        const Placement& rule = ruleOf(*around);
        if ((wide && rule.x.fits) || (high && rule.y.fits)) return rearrangeAround(*inside);
        // A side that isn't stretched doesn't take its length from around it, so the need stops
        // there on that side. The walk ends when both sides have stopped, or at the first panel
        // that fits on a side still open.
        wide &= isStretched(rule.x, rule.fills);
        high &= isStretched(rule.y, rule.fills);
    }
}

void rearrangeAround(Node& node) {
    Node* parent = node.parent();
    if (!parent || !parent->placement()) return;
    const Placement& rule = *parent->placement();
    // Siblings first: in a row, column or grid a changed child can move or resize them, and fit
    // then reads their sizes.
    if (rule.children.kind != Kind::none) placeChildren(*parent);
    if (!rule.x.fits && !rule.y.fits) return;

    const Size before = parent->size();
    const Point stood = parent->position();
    fit(*parent, rule.x, rule.y);
    Size now = parent->size();
    if (now == before) return;
    if (!rule.staysPut) {
        Point anchor = parent->anchor();
        // Keeps the pinned edge still. Pinned on the left with anchor 0.5 and growing from 100 to
        // 140, it moves (0 - 0.5) * (100 - 140) = 20 to the right, and the left edge stays.
        parent->setPosition(stood + Point{(fixedPoint(rule.x) - anchor.x) * (before.width - now.width),
                                          (fixedPoint(rule.y) - anchor.y) * (before.height - now.height)});
    }
    // To its own parent, this one is now the child that changed.
    rearrangeAround(*parent);
}
