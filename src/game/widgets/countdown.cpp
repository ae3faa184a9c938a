#include "game/widgets/countdown.hpp"

#include "game/manager/net_mgr.hpp"
#include "platform/engine.hpp"

namespace {

constexpr const char* clockName = "countdown";
constexpr double rounding = 1;  // a server that rounds down is there only then
constexpr double firstPause = 5, longestPause = 300;

// Lives in the label, and ends with it.
class Clock : public Node {
public:
    explicit Clock(Label& label) : label_(label) {
        setName(clockName);
        every(0.2, [this] { tick(); });
    }
    void begin(Countdown countdown) {
        const bool isNothingLeft = countdown.seconds <= 0 && end_ > 0 && left() <= 0;  // again: the pauses grow on
        countdown_ = std::move(countdown);
        if (!isNothingLeft) {
            end_ = engine().wallTime() + static_cast<double>(countdown_.seconds);
            pause_ = rounding;
        }
        show();
    }

private:
    double left() const { return end_ - engine().wallTime(); }
    void show() { label_.setText(countdown_.write(static_cast<std::int64_t>(std::ceil(std::max(0.0, left()))))); }

    void tick() {
        show();
        if (left() > -pause_ || !countdown_.over) return;
        pause_ = std::max(firstPause, std::min(pause_ * 2, pause_ + longestPause));
        mgr::NetMgr().unasked(std::function(countdown_.over));  // it may end this clock
    }

    Label& label_;
    Countdown countdown_;
    double end_{}, pause_{};  // seconds after the end at which `over` is called next
};

}  // namespace

void countDown(Label& label, Countdown countdown) {
    auto* clock = dynamic_cast<Clock*>(label.child(clockName));
    if (!clock) clock = label.add<Clock>(label);
    clock->begin(std::move(countdown));
}

void stopCountDown(Label& label) {
    if (Node* clock = label.child(clockName)) clock->remove();
}
