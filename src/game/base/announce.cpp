/*
 * Keeps listeners by weak pointer and calls those whose key fits; dropping a Hearing is enough to
 * end one.
 */
#include "game/base/announce.hpp"

#include "platform/console.hpp"

Hearing Announcements::add(Key key, Ear ear) {
    auto shared = std::make_shared<Ear>(std::move(ear));
    ears_.emplace_back(key, shared);
    return Hearing(std::move(shared));
}

void Announcements::tell(Key key, const void* event) {
    ++telling_;
    // A listener may add others while it runs, which can move the vector: hence indices and a
    // count taken beforehand.
    const std::size_t count = ears_.size();
    for (std::size_t i = 0; i < count; ++i) {
        if (ears_[i].first != key) continue;
        if (auto ear = ears_[i].second.lock()) guarded("announcement", [&] { (*ear)(event); });
    }
    // Announcements can nest; only the outermost erases, or the indices of the outer loops would
    // shift.
    if (--telling_ == 0) std::erase_if(ears_, [](const auto& entry) { return entry.second.expired(); });
}
