// A choice of three fighters to begin with. No screen leads here.
#include <array>

#include "game/common/show_effect.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/login_proxy.hpp"
#include "game/screens/login.hpp"
#include "game/things/pet_ui.hpp"
#include "game/views/login/dusk.hpp"
#include "game/widgets/swipes.hpp"
#include "message/item.hpp"
#include "message/item_kinds.hpp"

namespace {

// Shows three starters on pedestals and sends the career of the middle one when the create button
// is tapped. The state that changes is chosen_: choose() sets it, then arrange() moves the models
// and showInfo() refills the texts and the row of stages. init() has to fill models_ before the
// first arrange(), which uses each of them.
class CreatePetView : public BaseView {
public:
    void init() override;

private:
    static constexpr int count = 3;

    void choose(int starter);  // from 0, going round
    Point pedestal(int place, float above);
    void arrange(float seconds);
    void showInfo();
    void showStages(ItemId id);

    // Index into both starters and models_. Beginning with 1 puts the three on the pedestals in
    // the order of the table.
    int chosen_{1};
    std::array<Node*, count> models_{};
};

UNOPENED(CREATE_PET)

struct Starter {
    ItemId item;
    std::int32_t career;
    const char *name, *about, *remark;
};
// A row's index is not its career: row 0 sends 2, so it is the career field that goes to the
// server.
constexpr Starter starters[] = {{231005001, 2, "LOGIN_CARD2", "LOGIN_CARD7", "LOGIN_DEC_03"},
                                {231005003, 1, "LOGIN_CARD1", "LOGIN_CARD5", "LOGIN_DEC_01"},
                                {231005013, 3, "LOGIN_CARD3", "LOGIN_CARD6", "LOGIN_DEC_02"}};

}  // namespace

VIEW(CREATE_PET, CreatePetView)

void CreatePetView::init() {
    showtype = view_show_type::UI;
    addSelfView();
    enliven(*find("sky"));
    Node* stage = find("stage");
    for (std::size_t i = 0; i < count; ++i)
        models_[i] = stage->add<PetUi>(starters[i].item, PropertyMap{{item_property::STAGE, 0}});
    arrange(0);
    showInfo();

    // The side pedestals hold the neighbours of the chosen one, so the first is a step back and
    // the third a step forward.
    find("pedestal_1")->onTap([this] { choose(chosen_ - 1); });
    find("pedestal_3")->onTap([this] { choose(chosen_ + 1); });
    const Rect area = stage->worldBox();
    add<ScollLayer>(Swipe{.area = area,
                          .minLength = area.width / 3,
                          .left = [this] { choose(chosen_ - 1); },
                          .right = [this] { choose(chosen_ + 1); }});
    find("create")->onTap([this] { proxy::Login().sendChangeCarrer(starters[chosen_].career); });
    after(0.1, [this] { showEffect(*find("sky"), "404817", 1); });
}

void CreatePetView::choose(int starter) {
    // Adding count keeps the remainder from being negative: a step back from 0 gives (-1 + 3) % 3
    // = 2, a step forward from 2 gives 0.
    chosen_ = (starter + count) % count;
    arrange(0.2F);
    showInfo();
}

Point CreatePetView::pedestal(int place, float above) {
    return find(text("pedestal_", place + 1))->box().centre() + Point{0, above};
}

// The chosen one stands in the middle, the others beside it in their order.
void CreatePetView::arrange(float seconds) {
    for (int i = 0; i < count; ++i) {
        // With chosen_ at 2, starter 0 gets (0 - 2 + 1 + 3) % 3 = 2, starter 1 gets 0 and starter
        // 2 gets 4 % 3 = 1, the middle.
        const int place = (i - chosen_ + 1 + count) % count;
        const bool middle = place == 1;
        Node* model = models_[static_cast<std::size_t>(i)];
        model->setDepth(middle ? 1 : 0);
        model->run(action::spawn(action::moveTo(seconds, pedestal(place, middle ? 20 : 10)),
                                 action::scaleTo(seconds, middle ? 0.85F : 0.5F)));
    }
}

void CreatePetView::showInfo() {
    const Starter& starter = starters[chosen_];
    find<Label>("name")->setText(text(uiText(starter.name), ":", uiText("LOGIN_CARD4")));
    find<Label>("about")->setText(uiText(starter.about));
    find<Label>("remark")->setText(uiText(starter.remark));
    showStages(starter.item);
}

void CreatePetView::showStages(ItemId id) {
    const ItemRow* item = conf::Item().getItemConf(id);
    for (std::size_t i = 0; i < count; ++i) {
        Node* place = find(text("stage_", i + 1));
        place->removeChildren();
        // A stage needs both a source and a name: with three sources and two names, two places
        // show. If the item has no row, the null test comes first and hides all three.
        place->setVisible(item && i < std::min(item->srcs.size(), item->jienname.size()));
        if (!place->visible()) continue;
        auto* model = place->add<PetUi>(id, PropertyMap{{item_property::STAGE, static_cast<std::int64_t>(i)}});
        model->setScale(0.38F);
        model->node()->setMirrored(i == count - 1);
        model->setPosition({place->size().width / 2, 88});
        place->add<Label>(item->jienname[i], TextStyle{.size = 19})->setPosition({place->size().width / 2, 12});
    }
    // Comes last, once it is settled which places are visible.
    placeChildren(*find("stages"));
}
