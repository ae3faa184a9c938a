#include "platform/changes.hpp"

#include <cmath>

namespace {

// On whole pixels, with the soft edge that turned pictures have.
Rect covering(const Rect& part) {
    constexpr float edge = 2;
    const float x = std::floor(part.x) - edge, y = std::floor(part.y) - edge;
    return {x, y, std::ceil(part.x + part.width) + edge - x, std::ceil(part.y + part.height) + edge - y};
}

Rect around(const Rect& a, const Rect& b) {
    const float x = std::min(a.x, b.x), y = std::min(a.y, b.y);
    return {x, y, std::max(a.x + a.width, b.x + b.width) - x, std::max(a.y + a.height, b.y + b.height) - y};
}

float areaOf(const Rect& part) { return part.width * part.height; }

}  // namespace

// Two parts are drawn as one where that costs no more.
void Parts::add(Rect part) {
    constexpr float another = 2000;  // as many pixels take as long as one more look at all that could be drawn
    constexpr std::size_t many = 60;
    if (part.width <= 0 || part.height <= 0) return;
    part = covering(part);
    const auto joins = [&](const Rect& other) {
        return parts_.size() >= many || areaOf(around(part, other)) <= areaOf(part) + areaOf(other) + another;
    };
    for (auto other = std::ranges::find_if(parts_, joins); other != parts_.end();
         other = std::ranges::find_if(parts_, joins)) {
        part = around(part, *other);
        parts_.erase(other);
    }
    parts_.push_back(part);
}

// What both frames drew in the same order stays as it is.
void addChanges(Parts& parts, const std::vector<Stroke>& before, const std::vector<Stroke>& now) {
    constexpr std::ptrdiff_t reach = 200;
    auto next = now.begin();
    for (const Stroke& old : before) {
        const auto end = next + std::min(reach, now.end() - next);
        const auto same = std::find(next, end, old);
        if (same == end) {
            parts.add(old.seen);
            continue;
        }
        for (; next != same; ++next) parts.add(next->seen);
        ++next;
    }
    for (; next != now.end(); ++next) parts.add(next->seen);
}
