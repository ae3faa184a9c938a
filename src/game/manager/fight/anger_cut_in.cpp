/*
 * Builds the picture for an anger skill and plays it over the stage. angerCutIn gathers the
 * darkness, band, fighter and name under one node in the middle of the screen; the last three are
 * timed to be gone 1.45 seconds in. playAngerCutIn hangs this node into the cover layer and plays
 * two effects inside it. The end of the speed lines, not the picture's own actions, removes it and
 * calls then.
 */
#include "game/manager/fight/anger_cut_in.hpp"

#include "game/things/fighter_card.hpp"
#include "game/things/figure.hpp"
#include "platform/engine.hpp"
#include "platform/font.hpp"
#include "platform/text.hpp"
#include "platform/tones.hpp"

namespace {

using namespace action;

constexpr std::int32_t speedLines = 404871;  // and, as its first animation, the light behind the fighter
// Shared by the picture's own parts and the two effects, whose depths put them between the band
// and the fighter.
enum Depth { band = 1, lines = 10, light = 20, fighter = 30, name = 40 };
constexpr float stays = 1.25F, leaves = 0.2F;

// From one side through the picture and out at the other, slower while it is looked at.
Action passThrough(Point middle, float side, float wait) {
    // The drift lasts stays - wait - 0.18, so the exit starts at 1.25 for whatever wait; one above
    // 1.07 would make it negative. For side 1 it runs from 23 right of the middle to 23 left of
    // it.
    const Point drift{-side * 46, 0};
    return sequence(delay(wait), moveTo(0.18F, middle - drift * 0.5F, sineOut), moveBy(stays - wait - 0.18F, drift),
                    moveBy(leaves, {-side * 900, 0}, sineIn));
}

void addBand(Node& to, std::int32_t model, float side) {
    auto* made = to.add<Image>(text("theme:cutin?quality=", qualityOf(model)));
    made->setDepth(band);
    made->setPosition({side * 640, 0});
    // 0.12 + 1.23 + 0.1 = 1.45, so the band is folded flat just when fighter and name are out.
    made->run(sequence(moveTo(0.12F, {}, sineOut), delay(stays - 0.02F), scaleTo(0.1F, 1, 0.0F)));
}

void addFighter(Node& to, std::int32_t model, float side) {
    const auto hero = std::make_shared<Figure>(portraitOf(model));
    hero->setScale(1.35F);
    hero->setPosition({side * 640, 44});
    hero->run(passThrough({side * 40, 44}, side, 0.06F));
    to.addChild(hero, fighter);
}

// One character after the other, as if with a brush.
void addName(Node& to, std::string_view skillName, float side) {
    const auto count = static_cast<float>(countCharacters(skillName));
    // Long names shrink to a width of 580: four characters keep 112, ten get 58. The lower bound
    // of 1 keeps an empty name from dividing by zero.
    const float size = std::min(112.0F, 580 / std::max(count, 1.0F));
    Node* line = to.add<Node>();
    line->setDepth(name);
    line->setPosition({0, -172});
    // Centres the line: four characters at 112 stand at -168, -56, 56 and 168, and start at 0.28,
    // 0.35, 0.42 and 0.49.
    float at = -size * (count - 1) / 2, wait = 0.28F;
    for (; !skillName.empty(); at += size, wait += 0.07F) {
        const std::string character = firstCharacters(skillName, 1);
        // Goes on by the bytes of the character, which can be more than one.
        skillName.remove_prefix(character.size());
        auto* written =
            line->add<Figure>(text("word:", character, "?look=gold&font=brush&size=", static_cast<int>(size)));
        written->setPosition({at, 0});
        written->setScale(2.6F);
        written->setOpacity(0);
        written->run(sequence(delay(wait), spawn(fadeIn(0.06F), scaleTo(0.1F, 1, sineIn))));
    }
    line->run(sequence(delay(stays), moveBy(leaves, {-side * 900, 0}, sineIn)));
}

}  // namespace

std::shared_ptr<Node> angerCutIn(std::int32_t model, std::int32_t slot, const std::string& skillName) {
    const Size screen = engine().screen();
    const float side = isOpponent(slot) ? 1 : -1;  // where the fighter comes from
    auto picture = std::make_shared<Node>();
    picture->setPosition({screen.width / 2, screen.height / 2});
    auto* darkness = picture->add<ColorLayer>(tone::black, 0.0F);
    darkness->setSize(screen);
    darkness->setAnchor({0.5F, 0.5F});
    darkness->run(fadeTo(0.1F, 200));
    addBand(*picture, model, side);
    addFighter(*picture, model, side);
    addName(*picture, skillName, side);
    return picture;
}

void playAngerCutIn(BattleStage& stage, const BattleUnit& unit, const std::string& skillName,
                    std::function<void()> then) {
    const std::shared_ptr<Node> picture = angerCutIn(unit.getCardId(), unit.getPlayPos(), skillName);
    stage.getCoverLayer()->addChild(picture);

    const EffectRequest behind{.id = speedLines, .addTo = picture.get(), .at = Point{}, .depth = light};
    EffectRequest around = behind;
    // Copied before the callbacks are set, so the light does not trigger itself again.
    around.depth = lines;
    around.playIndex = 1;
    // addTo in behind is a plain pointer to the picture, so the picture must still be there when
    // the light is asked for.
    around.triggerFun = [alive = Ref<Node>(picture), stage = Ref<BattleStage>(&stage), behind](const std::string&) {
        if (alive && stage) stage->playEffect(behind);
    };
    const auto over = [picture = Ref<Node>(picture), then = std::move(then)] {
        if (picture) picture->remove();
        then();
    };
    around.endCallFunc = over;
    // Nothing shown means no end to wait for, so the battle goes on from here.
    if (!stage.playEffect(around)) over();
}
