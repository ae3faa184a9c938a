/*
 * Stands a fighter on a shadow and stretches it a little with each breath. The constructor for
 * cards, ofModel() and ofPlayer() each work out a picture's address and a number for the phase,
 * and meet in the private constructor. draw() takes the breath from the scene's clock, so there is
 * nothing to update between frames.
 */
#include "game/things/standing_figure.hpp"

#include <numbers>

#include "game/common/head_code.hpp"
#include "game/conf/item_conf.hpp"
#include "game/things/fighter_card.hpp"
#include "message/texts.hpp"
#include "platform/engine.hpp"
#include "platform/renderer.hpp"

StandingFigure::StandingFigure(const std::string& picture, std::int32_t model)
    : picture_(engine().pictures().get(picture)), phase_(static_cast<float>(model % 1000) / 7) {
    setAnchor({0.5F, 0});
    // Has to come before the shadow, which is measured by it: a width of 300 gives one of 186 by
    // 48.
    if (picture_) setSize(picture_->size);
    auto* shadow = add<Image>("theme:shadow");
    shadow->fit({size().width * 0.62F, size().width * 0.16F});
    shadow->setPosition({size().width / 2, size().width * 0.03F});
    shadow->setDepth(-1);
}

StandingFigure::StandingFigure(ItemId card, const PropertyMap& propertys, int width)
    : StandingFigure(portraitOf(conf::Item().getModel(card, propertys), width),
                     conf::Item().getModel(card, propertys)) {}

std::shared_ptr<StandingFigure> StandingFigure::ofModel(std::int32_t model, int width) {
    return std::shared_ptr<StandingFigure>(new StandingFigure(portraitOf(model, width), model));
}

std::shared_ptr<StandingFigure> StandingFigure::ofPlayer(std::int64_t headCode, int width) {
    const HeadCode head = G_Split_Back(headCode);
    // Sex 2 and icon 7 give 207; a sex below 1 counts as 1.
    const std::string face = formatText("%d%02d", {std::max(1, head.sex), head.icon});
    return std::shared_ptr<StandingFigure>(
        new StandingFigure(text("theme:hero?figure=", face, "&list=portraits&size=", width), head.icon));
}

std::shared_ptr<StandingFigure> StandingFigure::ofNobody(int width, int sex) {
    constexpr Color shadow{38, 24, 78};
    auto figure = ofPlayer(packHead({.sex = sex}), width);
    figure->setTint(shadow);
    return figure;
}

// The feet stay where they are.
void StandingFigure::draw(Renderer& renderer) const {
    constexpr double breathTime = 2.6;
    if (!picture_) return;
    const auto time = static_cast<float>(std::fmod(engine().sceneTime().now(), breathTime) / breathTime);
    const float taller = 1 + 0.009F * std::sin(2 * std::numbers::pi_v<float> * time + phase_);
    // The middle rises with the stretch: 400 high at 1.009 is centred at 201.8, half its new
    // height, so the lower edge stays at 0.
    renderer.sprite(*picture_, {1, 0, 0, taller, size().width / 2, taller * size().height / 2}, 1, tint_);
}
