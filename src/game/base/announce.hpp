#pragma once
// Who changes something announces it; whoever is interested hears it. Neither knows the other.
#include <functional>
#include <memory>
#include <vector>

// Ends with its owner: keep it as a member.
class Hearing {
public:
    Hearing() = default;
    explicit Hearing(std::shared_ptr<void> ear) : ear_(std::move(ear)) {}

private:
    std::shared_ptr<void> ear_;
};

class Announcements {
public:
    template <class Event, class Callback>
    [[nodiscard]] Hearing hear(Callback callback) {
        return add(key<Event>(), [callback = std::move(callback)](const void* event) mutable {
            callback(*static_cast<const Event*>(event));
        });
    }
    // Each listener runs in its own guard, in the order of hearing; those that begin meanwhile do not hear this one.
    template <class Event>
    void announce(const Event& event) {
        tell(key<Event>(), &event);
    }

private:
    using Ear = std::function<void(const void*)>;
    using Key = const void*;

    template <class Event>
    static Key key() {
        static const char unique{};
        return &unique;
    }
    Hearing add(Key key, Ear ear);
    void tell(Key key, const void* event);

    std::vector<std::pair<Key, std::weak_ptr<Ear>>> ears_;
    int telling_{};
};
