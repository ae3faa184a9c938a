/*
 * Plays the knock at the door over the current scene, then shows the guests. They are sorted
 * first, because the best one picks the animation. A layer over the scene holds the effect and a
 * white light, and the events of the effect reach both through feel. One function, show, ends it
 * all: it removes the layer and opens the list of what was got.
 */
#include "game/views/tavern/card_reveal.hpp"

#include "game/common/got_items.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/effect_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/widgets/shake.hpp"
#include "platform/tones.hpp"

namespace {

using namespace action;

constexpr std::int32_t door = 404823;
constexpr float white = 0.23F;

// Of the effect: three, four and five stars.
std::size_t animationFor(const ItemEntry& guest) {
    // Quality 3, 4 and 5 give animation 0, 1 and 2; a 2 is raised to 0 and a 6 lowered to 2.
    return static_cast<std::size_t>(std::clamp(conf::Item().getItemQuality(guest.mId), 3, 5) - 3);
}

void feel(const std::string& event, Node& night, Node& light) {
    if (event == "knock") {
        mgr::Sound().playSound("jiuguan_qiaomen");
        shake(night, 0.8F);
    }
    if (event == "omen") mgr::Sound().playSound("jiuguan_guike");
    if (event == "UP") light.run(fadeTo(white, 255));
}

}  // namespace

void revealCards(ItemEntries guests, const std::string& price) {
    BaseScene* scene = mgr::SceneMgr().getNowShowScene();
    // The sorted list's front is read below, so it must not be empty.
    if (!scene || guests.empty()) return;
    constexpr int aboveAll = 10000;
    guests = bestFirst(std::move(guests));

    const auto night = std::make_shared<ColorLayer>();
    night->setSize(scene->size());
    night->setTouchable(true);
    scene->addChild(night, aboveAll);
    auto* light = night->add<ColorLayer>(tone::white, 0.0F);
    light->setSize(scene->size());
    // Higher than the door's depth of 3, so the light covers the door when it fades in.
    light->setDepth(10);

    // Guests and price are captured by copy, as this runs after revealCards has returned.
    const auto show = [guests, price, layer = Ref<Node>(night)] {
        if (layer) layer->remove();
        showGotItems({.items = guests,
                      .title = uiText("LUCKY_GUESTS"),
                      .grand = true,
                      .second = GotItems::Second::drawAgain,
                      .hint = price});
    };
    const Ref<Armature> shown =
        mgr::effect().playEffect({.id = door,
                                  .addTo = night.get(),
                                  .at = Point{scene->size().width / 2, scene->size().height / 2},
                                  .depth = 3,
                                  .playIndex = animationFor(guests.front()),
                                  .retain = true,
                                  .triggerFun = [night = Ref<Node>(night), light = Ref<Node>(light)](
                                                    const std::string& event) { feel(event, *night, *light); },
                                  .endCallFunc = show});
    // Without an effect there is no end to wait for; the layer would stay and the guests would
    // never be shown.
    if (!shown) show();
}
