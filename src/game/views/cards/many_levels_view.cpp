// How many levels at once? The screen below shows what becomes of the card.
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"
#include "game/widgets/steps.hpp"

namespace {

// Lets the player pick a number of levels to add. count_ is that number, not the level itself;
// each change calls `look` with the resulting level, and only `take` settles it.
class SpriteOnekeyLvUpView : public BaseView {
public:
    void init() override;

private:
    void setData(const LevelsWanted& wanted);
    void lvUpAndDown(std::int64_t by);
    void show();
    void take();

    LevelsWanted wanted_;
    std::int64_t count_{1};
};

}  // namespace

VIEW(ONEKEYLVUP, SpriteOnekeyLvUpView)

void SpriteOnekeyLvUpView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&SpriteOnekeyLvUpView::setData);
    onSteps(*widget(), 5, [this](std::int32_t by) { lvUpAndDown(by); });
    find("Button_sure")->onTap([this] { take(); });
}

void SpriteOnekeyLvUpView::setData(const LevelsWanted& wanted) {
    wanted_ = wanted;
    count_ = 1;
    show();
}

void SpriteOnekeyLvUpView::lvUpAndDown(std::int64_t by) {
    // The upper bound is kept at 1 or more, so the range stays valid. From level 12 to at most 20
    // the count runs from 1 to 8, and 6 plus 5 ends at 8 with a tip.
    const std::int64_t most = std::max<std::int64_t>(1, wanted_.most - wanted_.now);
    count_ = std::clamp<std::int64_t>(count_ + by, 1, most);
    if (by > 0 && count_ == most) G_TipsOfstr(uiText("PET_DEC_38"));
    if (by < 0 && count_ == 1) G_TipsOfstr(uiText("PET_DEC_39"));
    show();
}

void SpriteOnekeyLvUpView::show() {
    find<Label>("Text_count")->setText(toText(count_));
    wanted_.look(wanted_.now + count_);
}

void SpriteOnekeyLvUpView::take() {
    // Copied first, so that the callback and the level no longer depend on this view once it has
    // closed.
    const LevelsWanted wanted = wanted_;
    const std::int64_t level = wanted.now + count_;
    closeSelfView();
    wanted.take(level);
}
