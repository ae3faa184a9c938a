#pragma once
// Things of C libraries, released with their owner: Owned<FILE, fclose>.
#include <memory>

template <auto release>
struct Release {
    template <class Thing>
    void operator()(Thing* thing) const {
        release(thing);
    }
};

template <class Thing, auto release>
using Owned = std::unique_ptr<Thing, Release<release>>;
