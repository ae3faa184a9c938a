#pragma once
// What a screen is called. Each is named in its feature's header below `screens`, and whoever opens it includes that:
//     VIEW_NAME(MAILVIEW, "mail.MailView")
//     showView(view::MAILVIEW);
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

// A third argument is the class that the screen declares, where that differs from the last part of the key.
#define VIEW_NAME(constant, ...)                                           \
    namespace view {                                                       \
    inline constexpr ViewName constant = viewName(#constant, __VA_ARGS__); \
    }
