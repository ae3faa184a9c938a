/*
 * Turns the one list in view_names.def into constants and an array, by including it twice with
 * different meanings of VIEW. The array is checked for equal keys at compile time and searched by
 * findView at run time.
 */
#include "game/base/view_names.hpp"

#include <algorithm>
#include <array>

namespace view {
#define VIEW(constant, ...) constexpr ViewName constant = viewName(#constant, __VA_ARGS__);
#include "game/base/view_names.def"
#undef VIEW
}  // namespace view

namespace {
constexpr auto names = std::to_array<ViewName>({
#define VIEW(constant, ...) view::constant,
#include "game/base/view_names.def"
#undef VIEW
});

constexpr bool keysDiffer() {
    auto sorted = names;
    // Sorting puts equal keys side by side, where adjacent_find meets them, as ViewName compares
    // by key alone.
    std::ranges::sort(sorted, {}, &ViewName::key);
    return std::ranges::adjacent_find(sorted) == sorted.end();
}
static_assert(keysDiffer(), "two screens have the same key");
}  // namespace

std::span<const ViewName> allViewNames() { return names; }

const ViewName* findView(std::string_view constantOrKey) {
    auto found = std::ranges::find_if(
        names, [&](const ViewName& name) { return name.constant == constantOrKey || name.key == constantOrKey; });
    // The pointer leads into the static array and stays valid for the whole run.
    return found == names.end() ? nullptr : &*found;
}
