#pragma once
// What the server remembers: one record of each type that somebody asked for. All of them are saved together.
#include "message/record.hpp"

class States {
public:
    template <Described T>
    T& of() {
        return *static_cast<T*>(find(T::format()));
    }
    Value save() const;
    void load(Value saved) { saved_ = std::move(saved); }

private:
    struct State {
        const Format* format;
        std::shared_ptr<void> record;
    };
    void* find(const Format& format);

    std::map<std::string_view, State> states_;
    Value saved_;  // also of types that nobody has asked for yet
};
