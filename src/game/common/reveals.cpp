/*
 * Lays a curtain over the current scene, plays an opening effect on it, and lets the boss and its
 * words slide in once that effect completes. The callbacks share one reference to the curtain and
 * their own copies of the boss's data. Without a current scene nothing is shown.
 */
#include "game/common/reveals.hpp"

#include "game/common/show_effect.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "platform/engine.hpp"

namespace {

constexpr const char *tearing = "404875", *glow = "404886";
constexpr float slide = 0.5F;

// From the right edge of the screen to its place.
void slideIn(Node& node, Point to) {
    // On a screen 1000 wide, a node 200 wide starts at x 1200.
    node.setPosition({engine().screen().width + node.size().width, to.y});
    node.run(action::moveTo(slide, to, action::sineOut));
}

void showBoss(Node& curtain, const Reveal& boss) {
    const Point centre{curtain.size().width / 2, curtain.size().height / 2};
    auto* picture = curtain.add<Image>(boss.picture);
    // Above the second effect, which plays at depth 1.
    picture->setDepth(2);
    slideIn(*picture, centre);

    auto* words = curtain.find<Label>("speak");
    words->setText(boss.speak);
    Node* bubble = curtain.find("bubble");
    bubble->setVisible(true);
    // The words and the bubble's visibility are set before the children are placed, and only then
    // is the bubble's position read as the end of its slide.
    placeChildren(curtain);
    slideIn(*bubble, bubble->position());
}

}  // namespace

void revealBoss(Reveal boss) {
    BaseScene* scene = mgr::SceneMgr().getNowShowScene();
    if (!scene) return;
    const std::shared_ptr<Node> curtain = loadLayout("BossReveal", engine().screen());
    curtain->setTouchable(true);
    scene->addChild(curtain);

    const Ref<Node> layer(curtain);
    Node* leave = curtain->find("leave");
    leave->setVisible(boss.canLeave);
    leave->onTap([layer] { layer->remove(); });
    curtain->find("fight")->onTap([layer, boss] {
        // A boss that can't be left keeps its curtain when the fight is called.
        if (boss.canLeave) layer->remove();
        if (boss.fight) boss.fight();
    });
    placeChildren(*curtain->find("buttons"));

    showEffect(*curtain, tearing, 0, 1)->onComplete([layer, boss] {
        showEffect(*layer, boss.canLeave ? tearing : glow, 1, 1);
        showBoss(*layer, boss);
    });
}

void G_FindEl() { announce(BossMoment{}); }

void G_FindEl_200203(std::function<void()> fight) {
    revealBoss({.picture = "sign:sword-altar?size=300&color=gold",
                .speak = uiText("COPY_73"),
                .fight = std::move(fight),
                .canLeave = false});
}
