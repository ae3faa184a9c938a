// Presents a title that was just won.
#include "game/common/attributes.hpp"
#include "game/common/entrances.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/line_up.hpp"
#include "message/title.hpp"
#include "platform/calendar.hpp"

namespace {

// init prepares the view and plays the entrance; setData fills in the texts of the title that it
// is given. The button closes the view by way of the line-up.
class HonorTipView : public BaseView {
public:
    void init() override;

private:
    void setData(const Title& title);
    void appear();
    void goToLineUp();
};

constexpr std::int32_t firstTitle = 305001;  // the guide leads on from it
constexpr int guideOfFirstTitle = 4200;

// Only the first # gives way to the quoted name: \"You are #!\" with the name Hero becomes \"You
// are “Hero”!\". A text without # stays as it is.
std::string congratulation(const TitleRow& title) {
    std::string words = title.h_desc;
    if (const auto place = words.find('#'); place != words.npos) words.replace(place, 1, text("“", title.name, "”"));
    return words;
}

// Three cases: no time given leaves the line empty, a time above 0 is told in days, and 0 or less
// has a text of its own.
std::string lastingText(const TitleRow& title) {
    if (!title.time) return "";
    return *title.time > 0 ? uiText("TITLE_TEXT10", {*title.time / aDay}) : uiText("TITLE_TEXT11");
}

std::string bonusText(const TitleRow& title) {
    std::string all;
    // The separator goes before each bonus but the first, so none is left over at the end.
    for (const AttributeLine& bonus : attributeLines(title.att))
        all += text(all.empty() ? "" : uiText("TITLE_TEXT15"), bonus.name, "+", bonus.value);
    return all;
}

}  // namespace

VIEW(HONORVIEWTIP, HonorTipView)

void HonorTipView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&HonorTipView::setData);
    find("Button_go")->onTap([this] { goToLineUp(); });
    appear();
}

void HonorTipView::setData(const Title& title) {
    const TitleRow* row = conf::Title().getDataById(title.titleId);
    if (!row) return closeSelfView();  // nothing to present
    find<Image>("icon")->setPicture(conf::Title().getIcon(row->id));
    find<Label>("name")->setText(row->name);
    find<Label>("words")->setText(congratulation(*row));
    find<Label>("bonus")->setText(bonusText(*row));
    find<Label>("time")->setText(lastingText(*row));
    // Other titles end here and leave the guide where it is.
    if (row->id != firstTitle) return;
    mgr::Guide().setGuideId(guideOfFirstTitle);
    mgr::Guide().triggerGuide(getClassName(), this);
}

void HonorTipView::appear() {
    mgr::Sound().playXingXing();
    // One full turn takes 24 seconds, which is 15 degrees a second, without end.
    find("rays")->run(action::forever(action::rotateBy(24, 360)));
    Node* card = find("card");
    card->setScale(0.5F);
    // backOut carries the card a little beyond full size before it settles.
    card->run(action::scaleTo(0.25F, 1, action::backOut));
}

void HonorTipView::goToLineUp() {
    // Going to the line-up can destroy this view. self is empty then, and closeSelfView must not
    // be called on what is gone.
    const Ref<HonorTipView> self = this;
    goTo(view::FORMATION);
    if (self) closeSelfView();
}
