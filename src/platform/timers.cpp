/*
 * Runs callbacks from a map sorted by due time, then creation number, as step() moves the clock
 * on. The queue owns the entries; handles hold weak references and reach the queue through the
 * entry's owner. A paused timer stays queued under an infinite due time.
 */
#include "platform/timers.hpp"

#include <cmath>
#include <limits>

#include "platform/console.hpp"

namespace {
constexpr double never = std::numeric_limits<double>::infinity();
constexpr double rounding = 1e-6;  // thirty steps of a thirtieth make a second
constexpr double atOnce = 0.0001;  // shorter delays mean the next step
}  // namespace

struct Timers::Entry {
    Timers& owner;
    std::function<void()> callback;
    Key key;
    double period;  // below 0: fires once
    double rest{};  // while it is paused

    // Does nothing for an entry outside the queue, as a timer that fires once is during its own
    // callback.
    void move(double due) {
        auto node = owner.queue_.extract(key);
        if (node.empty()) return;
        key.first = node.key().first = due;
        owner.queue_.insert(std::move(node));
    }
};

Timers::~Timers() {
    const auto ending = std::exchange(queue_, {});  // what callbacks hold may end other timers as it goes
}

Timers::Handle Timers::every(double seconds, std::function<void()> callback) {
    return add(seconds, true, std::move(callback));
}

Timers::Handle Timers::after(double seconds, std::function<void()> callback) {
    return add(seconds, false, std::move(callback));
}

Timers::Handle Timers::add(double delay, bool repeats, std::function<void()> callback) {
    const Key key{dueAfter(delay), ++created_};
    auto entry = std::make_shared<Entry>(Entry{*this, std::move(callback), key, repeats ? std::max(0.0, delay) : -1});
    queue_.emplace(key, entry);
    return Handle(entry);
}

// A short delay lands just beyond reached_, so the loop of the running step leaves it alone.
double Timers::dueAfter(double delay) const { return delay < atOnce ? std::nextafter(reached_, never) : now_ + delay; }

void Timers::step(double seconds) {
    const double end = now_ + seconds;
    stepLength_ = seconds;
    // Grows even in a step of 0 seconds, so what dueAfter() put just beyond the old value falls
    // due now.
    reached_ = std::max(end + rounding, std::nextafter(reached_, never));
    while (!queue_.empty() && queue_.begin()->first.first <= reached_) {
        const auto entry = queue_.begin()->second;
        now_ = std::clamp(entry->key.first, now_, end);
        // Queued anew before the callback, which may then stop or pause it. Counting from the due
        // time, a period of 0.5 fires four times in a first step of 2.
        if (entry->period < 0) queue_.erase(entry->key);
        else entry->move(entry->period < atOnce ? dueAfter(0) : entry->key.first + entry->period);
        guarded("a timer", entry->callback);
    }
    now_ = end;
}

void Timers::Handle::stop() {
    if (const auto entry = entry_.lock()) entry->owner.queue_.erase(entry->key);
}

void Timers::Handle::pause() {
    const auto entry = entry_.lock();
    if (!entry || entry->key.first == never) return;
    entry->rest = entry->key.first - entry->owner.now_;
    entry->move(never);
}

void Timers::Handle::resume() {
    const auto entry = entry_.lock();
    if (entry && entry->key.first == never) entry->move(entry->owner.dueAfter(entry->rest));
}

bool Timers::Handle::running() const {
    const auto entry = entry_.lock();
    return entry && entry->owner.queue_.contains(entry->key);
}
