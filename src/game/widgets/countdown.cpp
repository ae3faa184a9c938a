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
    Clock(Label& label, Countdown countdown, const Clock* before)
        : label_(label),
          countdown_(std::move(countdown)),
          end_(engine().wallTime() + static_cast<double>(countdown_.seconds)) {
        // A server that goes on saying that nothing is left is asked more and more seldom.
        if (before && before->left() <= 0 && countdown_.seconds <= 0) end_ = before->end_, pause_ = before->pause_;
        setName(clockName);
        every(0.2, [this] { tick(); });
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
    double end_, pause_{rounding};  // seconds after the end at which `over` is called next
};

}  // namespace

void countDown(Label& label, Countdown countdown) {
    auto* before = dynamic_cast<Clock*>(label.child(clockName));
    label.add<Clock>(label, std::move(countdown), before);
    if (before) before->remove();
}

void stopCountDown(Label& label) {
    if (Node* clock = label.child(clockName)) clock->remove();
}
