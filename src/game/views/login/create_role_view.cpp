// Who sets out: a boy or a girl, and a name.
#include "game/cache/player_cache.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/role_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/login_proxy.hpp"
#include "game/screens/login.hpp"
#include "game/views/login/dusk.hpp"
#include "game/widgets/hero.hpp"
#include "message/rules/words.hpp"
#include "platform/chance.hpp"

namespace {

// Lets the player pick one of two heroes and a name, then asks the server for the role. Taps on a
// hero or its plate go through tochangemodel(), which stores the choice in roleSex and redraws
// both figures. The name lives in the label; the text field holds it just while it is typed, and
// createAccount() reads the label alone.
class CreateRoleView : public BaseView {
public:
    void init() override;

private:
    // The numbers are part of the node names, such as hero_1 and hero_2, and are also what the
    // server is sent.
    enum Sex { boy = 1, girl };

    void showHero(Sex sex);
    void tochangemodel(Sex sex);
    void RoleChangeAction();
    void onName(TextField::Event event);
    void onbtnRandomcallbcak();
    void createAccount();

    Sex roleSex{boy};
    TextField* lab_name{};
    Label* label{};
};

}  // namespace

VIEW(CREATE_ROLE, CreateRoleView)

void CreateRoleView::init() {
    showtype = view_show_type::UI;
    addSelfView();
    enliven(*find("sky"));
    label = find<Label>("label");
    lab_name = find<TextField>("lab_name");
    lab_name->onEvent([this](TextField::Event event) { onName(event); });
    find("random")->onTap([this] { onbtnRandomcallbcak(); });
    // Needs label and lab_name, so it follows their lookup; the screen thus opens with a name
    // already filled in.
    onbtnRandomcallbcak();
    showHero(boy);
    showHero(girl);
    find("create")->onTap([this] { createAccount(); });
    showEffect(*find("create"), "404821");

    // Both heroes must have been shown by now, because RoleChangeAction() looks up the armature of
    // each.
    tochangemodel(chance(100) < 49 ? girl : boy);
    after(0.1, [this] { showEffect(*find("ground"), "404817")->setName("effofname"); });
}

// --- the heroes ---

void CreateRoleView::showHero(Sex sex) {
    Node* figure = find(text("hero_", static_cast<int>(sex)));
    figure->onTap([this, sex] { tochangemodel(sex); });
    find(text("plate_", static_cast<int>(sex)))->onTap([this, sex] { tochangemodel(sex); });
    // RoleChangeAction() finds the effect again by this name. The index passed is 0 for the boy
    // and 1 for the girl.
    showEffect(*figure, "404831", sex - 1, -1)->setName("armature");
    letWindBlow(*figure);
}

void CreateRoleView::tochangemodel(Sex sex) {
    roleSex = sex;
    RoleChangeAction();
    constexpr std::int32_t his = 13, hers = 14;
    G_PlaySoundByid(sex == boy ? his : hers);
}

void CreateRoleView::RoleChangeAction() {
    constexpr float small = 0.72F, large = 0.92F;
    for (const Sex sex : {boy, girl}) {
        const bool chosen = sex == roleSex;
        Node* figure = find(text("hero_", static_cast<int>(sex)));
        figure->find("armature")->setVisible(chosen);
        // Ends a scaling still under way, so that quick taps don't leave two of them pulling at
        // one figure.
        figure->stopActions();
        figure->run(action::scaleTo(0.2F, chosen ? large : small, action::backOut));
        for (const char* part : {"spr_big", "wind_"})
            figure->find<Image>(text(part, static_cast<int>(sex)))->setTint(chosen ? Color{} : Color{120, 105, 150});
    }
}

// --- the name ---

// While it is typed it stands in the field, else in the label.
void CreateRoleView::onName(TextField::Event event) {
    if (event == TextField::Event::began) {
        lab_name->setText(label->text());
        label->setText("");
    } else if (event == TextField::Event::ended) {
        // The typed text passes through readable() before it becomes the name.
        label->setText(readable(lab_name->text()));
        lab_name->setText("");
    }
}

void CreateRoleView::onbtnRandomcallbcak() {
    lab_name->setText("");
    label->setText(conf::Role().getName());
}

void CreateRoleView::createAccount() {
    const std::string& name = label->text();
    // Also the answer while the name is being typed, since the label is empty then.
    if (readable(name).empty()) return G_TipsOfstr(uiText("COPY_6"));
    cache::Player().setRoleSex(roleSex);
    cache::Player().setPlayerName(name);
    // Career and sex carry the same number here: 1 for the boy, 2 for the girl.
    proxy::Login().reqCreateRole({.career = roleSex, .roleSex = roleSex, .roleName = name});
}
