#pragma once
// What a widget calls when something happens to it. A copy of the widget starts without.
#include <functional>
#include <utility>

template <class... Arguments>
class Callback {
public:
    Callback() = default;
    Callback(const Callback&) {}
    Callback& operator=(const Callback&) = delete;
    Callback& operator=(std::function<void(Arguments...)> function) {
        function_ = std::move(function);
        return *this;
    }

    void operator()(Arguments... arguments) const {
        if (!function_) return;
        auto function = function_;  // it may be replaced while it runs
        function(arguments...);
    }

private:
    std::function<void(Arguments...)> function_;
};
