#pragma once
// Timers on one clock. They fire in the order in which they fall due, also when several do within one slow frame.
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <utility>

class Timers {
public:
    struct Entry;

    // Weak: ending a timer that is gone does nothing. A timer can be ended inside its own callback.
    class Handle {
    public:
        Handle() = default;
        void stop();
        void pause();  // the rest of its time is kept
        void resume();
        bool running() const;

    private:
        friend class Timers;
        explicit Handle(std::weak_ptr<Entry> entry) : entry_(std::move(entry)) {}
        std::weak_ptr<Entry> entry_;
    };

    Timers() = default;
    ~Timers();
    Timers(const Timers&) = delete;
    Timers& operator=(const Timers&) = delete;

    Handle every(double seconds, std::function<void()> callback);  // 0: once in each step
    Handle after(double seconds, std::function<void()> callback);  // 0: in the next step

    void step(double seconds);
    double now() const { return now_; }                // inside a callback: when it fell due
    double stepLength() const { return stepLength_; }  // of the step that runs, or ran last
    std::size_t count() const { return queue_.size(); }

private:
    using Key = std::pair<double, std::uint64_t>;  // when it is due, then the order of creation
    Handle add(double delay, bool repeats, std::function<void()> callback);
    double dueAfter(double delay) const;

    double now_{}, reached_{}, stepLength_{};
    std::uint64_t created_{};
    std::map<Key, std::shared_ptr<Entry>> queue_;
};

// Ends its timer when it goes, so a member of this type makes a timer end with its owner.
class Timer {
public:
    Timer() = default;
    Timer(Timers::Handle handle) : handle_(std::move(handle)) {}
    ~Timer() { handle_.stop(); }
    Timer(Timer&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    Timer& operator=(Timer&& other) noexcept {
        handle_.stop();
        handle_ = std::exchange(other.handle_, {});
        return *this;
    }
    void stop() { handle_.stop(); }
    bool running() const { return handle_.running(); }

private:
    Timers::Handle handle_;
};
