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
    void* find(const Format& format);

    std::map<const Format*, std::shared_ptr<void>> records_;
    Value saved_;  // also of types that nobody has asked for yet
};
