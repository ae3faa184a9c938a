// Counts the player's power from what it was to what it is. Touches pass through.
#include "game/manager/view.hpp"
#include "game/screens/line_up.hpp"
#include "platform/tones.hpp"

namespace {

// Runs in three stages: setData stores the numbers and starts the spring, the end of that action
// calls showChange, and its timer calls count until shown_ meets after_. The view then closes by
// itself.
class PowerChangeView : public BaseView {
public:
    void init() override;

private:
    void setData(const PowerChange& change);
    void count();
    void showChange();

    // change_ keeps its sign, while step_ is a size without one; count takes the direction from
    // change_.
    std::int64_t shown_{}, after_{}, step_{}, change_{};
    Timer counting_;
};

}  // namespace

VIEW(POWER_CHANGE, PowerChangeView)

void PowerChangeView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    setTouchable(false);
    takes(&PowerChangeView::setData);
}

// The old number springs up, then it runs to the new one.
void PowerChangeView::setData(const PowerChange& change) {
    constexpr std::int64_t steps = 5;
    shown_ = change.before;
    after_ = change.after;
    change_ = after_ - shown_;
    // Rounded up, so that any change is done in five steps at most and a small one still moves. A
    // change of 11 gives (11 + 4) / 5 = 3; without the rounding, a change of 3 would give a step
    // of 0 and never arrive.
    step_ = (std::abs(change_) + steps - 1) / steps;
    find<DigitLabel>("now")->setText(toText(shown_));
    find("change")->setVisible(false);
    Node* show = find("show");
    show->setVisible(true);
    show->setScale(1, 0.1F);
    show->run(action::sequence(action::scaleTo(0.15F, 1, 2), action::scaleTo(0.1F, 1, 1), action::delay(0.2F),
                               action::call([this] { showChange(); })));
}

void PowerChangeView::showChange() {
    const bool rises = change_ > 0;
    const char* tone = rises ? "9ae86f" : "ff7a6a";
    find<Image>("arrow")->setPicture(text("sign:upgrade?size=40&color=", tone));
    find<Image>("arrow")->setRotation(rises ? 0 : 180);
    find<Label>("sign")->setText(rises ? "+" : "-");
    find<Label>("sign")->setColor(rises ? tone::good : tone::bad);
    auto* amount = find<DigitLabel>("amount");
    amount->setStrip(text("digits:", rises ? "green" : "red", "?cell=22x36"), {22, 36}, '.');
    amount->setText(toText(std::abs(change_)));
    find("change")->setVisible(true);
    rearrangeAround(*find("change"));
    counting_ = every(0.05, [this] { count(); });
}

void PowerChangeView::count() {
    constexpr double seen = 1.5;
    // Equality is enough as a test because the step below cannot pass after_. The timer stops
    // first, or each further tick would plan another closing.
    if (shown_ == after_) {
        counting_.stop();
        after(seen, [this] { closeSelfView(); });
        return;
    }
    // The last step is cut short at the goal: from 100 to 111 by 3 it shows 103, 106, 109 and then
    // 111, not 112.
    shown_ = change_ > 0 ? std::min(after_, shown_ + step_) : std::max(after_, shown_ - step_);
    find<DigitLabel>("now")->setText(toText(shown_));
}
