#pragma once
// Timers on one clock. They fire in the order in which they fall due, also when several do within one slow frame.
#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

class Timers {
public:
    struct Entry;

    // Weak: ending a timer that is gone does nothing. A timer can be ended inside its own callback.
    class Handle {
    public:
        Handle() = default;
        void stop();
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

    Handle every(double seconds, std::function<void()> callback);
    Handle after(double seconds, std::function<void()> callback);  // 0: in the next step

    void step(double seconds);
    double now() const { return now_; }
    std::size_t count() const;

    // For nodes that leave the stage and come back: the rest of the time is kept.
    void pause(const Handle& handle);
    void resume(const Handle& handle);

private:
    using Shared = std::shared_ptr<Entry>;
    Handle add(double delay, double period, std::function<void()> callback);
    void push(Shared entry);

    double now_{};
    std::uint64_t order_{};
    std::vector<Shared> heap_;
    std::size_t stopped_{};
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
