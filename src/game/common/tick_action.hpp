#pragma once
// What a confirm button does. Those who do not care for the box to tick leave the argument out.
#include <concepts>
#include <functional>

class TickAction {
public:
    TickAction() = default;
    template <class Action>
    requires(!std::same_as<std::remove_cvref_t<Action>, TickAction>) TickAction(Action action) {
        if constexpr (std::invocable<Action&, bool>) action_ = std::move(action);
        else action_ = [action = std::move(action)](bool) mutable { action(); };
    }
    explicit operator bool() const { return action_ != nullptr; }
    void operator()(bool ticked) const { action_(ticked); }

private:
    std::function<void(bool)> action_;
};
