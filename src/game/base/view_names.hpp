#pragma once
// The names of all screens, so that any feature can open any screen without including it.
#include <span>
#include <string_view>

struct ViewName {
    std::string_view constant;   // in data tables: "PACK"
    std::string_view key;        // opens, finds and closes the screen: "pack.PackView"
    std::string_view className;  // names its layout, and the screen in guide steps: "PackView"

    constexpr bool operator==(const ViewName& other) const { return key == other.key; }
};

constexpr ViewName viewName(std::string_view constant, std::string_view key, std::string_view className = {}) {
    return {constant, key, className.empty() ? key.substr(key.rfind('.') + 1) : className};
}

namespace view {
#define VIEW(constant, ...) extern const ViewName constant;
#include "game/base/view_names.def"
#undef VIEW
}  // namespace view

std::span<const ViewName> allViewNames();
const ViewName* findView(std::string_view constantOrKey);  // none for an unknown name
