#include "server/states.hpp"

void* States::find(const Format& format) {
    State& state = states_[format.name];
    if (!state.record) {
        state = {&format, format.make()};
        if (const Value& saved = saved_[format.name]) fromValue(format, state.record.get(), saved);
    }
    return state.record.get();
}

Value States::save() const {
    Value all = saved_;
    for (const auto& [name, state] : states_) all.set(std::string(name), toValue(*state.format, state.record.get()));
    return all;
}
