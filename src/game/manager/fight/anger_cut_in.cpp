#include "game/manager/fight/anger_cut_in.hpp"

#include "game/things/pet_ui.hpp"
#include "platform/engine.hpp"

namespace {

constexpr std::int32_t cutIn = 404871;
constexpr int aboveLights = 45000;
constexpr float nameHeight = 350;

Ref<Node> addFighter(Node& layer, std::int32_t model, Size screen) {
    const auto fighter = PetUi::ofModel(model);
    const Point middle{screen.width / 2, screen.height / 2};
    fighter->setScale(0.1F);
    fighter->setPosition({middle.x, -50});
    layer.addChild(fighter, aboveLights);
    using namespace action;
    fighter->run(sequence(spawn(moveTo(0.2F, middle), scaleTo(0.2F, 2)), moveTo(1, middle + Point{0, 50})));
    return fighter;
}

void addName(Node& layer, const std::string& skillName, Size screen) {
    auto* name = layer.add<Image>(text("word:", skillName, "?look=gold&size=64"));
    name->setDepth(aboveLights);
    name->setScale(1.4F);
    name->setPosition({-300, nameHeight});
    using namespace action;
    name->run(sequence(delay(0.1F), moveTo(0.5F, {screen.width / 2, nameHeight}, backOut), delay(0.8F),
                       moveTo(0.1F, {screen.width + 300, nameHeight}), removeSelf()));
}

}  // namespace

void playAngerCutIn(BattleStage& stage, std::int32_t model, const std::string& skillName, std::function<void()> then) {
    const Size screen = engine().screen();
    Node& layer = *stage.getTopLayer();
    Ref<Node> darkness = layer.add<ColorLayer>(Color{0, 0, 0}, 200.0F);
    darkness->setSize(screen);
    darkness->setPosition(layer.toOwn({0, 0}));
    const EffectRequest second{
        .id = cutIn, .addTo = &layer, .at = Point{screen.width / 2, screen.height / 2}, .depth = 50000};
    EffectRequest first = second;
    first.depth = 40000;
    first.playIndex = 1;
    first.triggerFun = [stage = Ref<BattleStage>(&stage), second](const std::string&) {
        if (stage) stage->playEffect(second);
    };
    const auto lighten = [darkness, fighter = addFighter(layer, model, screen), then = std::move(then)] {
        if (darkness) darkness->remove();
        if (fighter) fighter->run(action::sequence(action::fadeOut(0.2F), action::removeSelf()));
        then();
    };
    first.endCallFunc = lighten;
    if (!skillName.empty()) addName(layer, skillName, screen);
    if (!stage.playEffect(first)) lighten();
}
