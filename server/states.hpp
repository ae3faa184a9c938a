#pragma once
// What the server remembers: one record of each type that somebody asked for. All of them are saved together.
#include "message/record.hpp"

class States {
public:
    template <Described T>
    T& of() {
        (void)Kind<T>::known;
        return *static_cast<T*>(find(T::format()));
    }
    Value save() const;
    // `fault` hears of what doesn't fit any more: the next save is without it.
    void load(const Value& saved, const Fault& fault);

private:
    static bool enlist(const Format& (*kind)());
    template <class T>
    struct Kind {
        static inline const bool known = enlist(&T::template format<>);
    };
    void* find(const Format& format);

    std::map<const Format*, std::shared_ptr<void>> records_;
};
