// A new VIP level is celebrated.
#include "game/common/show_effect.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/vip.hpp"
#include "game/widgets/parts.hpp"

namespace {

class VipTipsView : public BaseView {
public:
    void init() override;

private:
    void show(const VipReached& reached);
    void drop(std::string_view part);
    void showPrivileges(std::int32_t vip);
};

}  // namespace

VIEW(VIP_TIPS, VipTipsView)

void VipTipsView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&VipTipsView::show);
}

void VipTipsView::show(const VipReached& reached) {
    mgr::Sound().playRoleLevelUp();
    const std::string level = toText(reached.vip);
    find<DigitLabel>("digit_1")->setText(level.substr(0, 1));
    find<DigitLabel>("digit_2")->setText(level.substr(1));
    for (const char* part : {"word", "digit_1", "digit_2"}) find(part)->setVisible(false);
    Node& sky = *find("sky");
    sky.removeChildren();
    showEffect(sky, "404086", 0, 1);
    showEffect(sky, "404846", 0, 2)->onEvent([this](const std::string& event) {
        if (event == "a1") drop("word"), drop("digit_1");
        if (event == "a2") drop("digit_2");
    });
    showPrivileges(reached.vip);
}

// It falls and settles.
void VipTipsView::drop(std::string_view part) {
    Node& falling = *find(part);
    falling.setVisible(true);
    const Point rest{falling.position().x, find("sky")->position().y};
    const auto to = [rest](float seconds, float above) { return action::moveTo(seconds, rest + Point{0, above}); };
    falling.setPosition(rest + Point{0, 110});
    falling.run(action::sequence(to(0.08F, -20), to(0.12F, 50), to(0.05F, -10), to(0.1F, 20), to(0.05F, 0)));
}

// What is new with this level; how it is reached is no news any more.
void VipTipsView::showPrivileges(std::int32_t vip) {
    Node& panel = *find("news");
    panel.find("lines")->removeChildren();
    const auto& headlines = conf::Recharge().getDec(vip);
    for (std::size_t line = 1; line < headlines.size(); ++line)
        addCopy(*panel.find("line"), *panel.find("lines"))->find<Label>("text")->setText(headlines[line]);
}
