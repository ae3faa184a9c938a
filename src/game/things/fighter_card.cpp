/*
 * Draws a fighter as two pictures, a still card and a larger figure that sways over it, both
 * fetched by the model's number. show() prepares a second pair, lightened or blurred, which draw()
 * lays over the plain pair until its time has run out. broken() flattens the plain pair into one
 * bitmap and hands it to Shards.
 */
#include "game/things/fighter_card.hpp"

#include <cmath>
#include <numbers>

#include "game/conf/cards_conf.hpp"
#include "game/things/shards.hpp"
#include "platform/canvas.hpp"
#include "platform/engine.hpp"
#include "platform/renderer.hpp"

namespace {

constexpr float outgrows = 1.22F;  // the figure its card
constexpr int rises = 9;           // and stands above its middle

std::string pictureOf(const char* kind, std::int32_t model, int width) {
    // Without a row, or with an empty icon, the model's own number goes into the address.
    const CardRow* card = conf::Card().getCard(model);
    return text("theme:", kind, "?figure=", card && !card->icon.empty() ? card->icon : toText(model),
                "&quality=", qualityOf(model), "&size=", width);
}

PictureRef asLight(const PictureRef& picture) {
    return std::make_shared<Picture>(picture->name, picture->bitmap(), Slices{}, true);
}

}  // namespace

// It is the fourth digit.
int qualityOf(std::int32_t model) { return std::max(model / 100'000 % 10, 1); }

std::string portraitOf(std::int32_t model, int width) { return pictureOf("hero", model, width); }

FighterCard::FighterCard(std::int32_t model, int width)
    : plain_{engine().pictures().get(pictureOf("fighter", model, width)),
             engine().pictures().get(pictureOf("hero", model, static_cast<int>(outgrows * static_cast<float>(width))))},
      phase_(static_cast<float>(model % 1000) / 7) {}

float FighterCard::height() const { return plain_[0] ? plain_[0]->size.height * scaleY() : 0; }

void FighterCard::show(Look look, float seconds) {
    look_ = look;
    until_ = engine().sceneTime().now() + seconds;
    // Starts from the plain pair each time, so a second look replaces the first and filters don't
    // pile up.
    overlay_ = plain_;
    for (PictureRef& picture : overlay_) {
        if (!picture) continue;
        if (look == Look::flash) picture = asLight(picture);
        if (look == Look::blurAcross) picture = engine().pictures().get(picture->name, Filter::blurAcross);
        if (look == Look::blurDown) picture = engine().pictures().get(picture->name, Filter::blurDown);
    }
}

void FighterCard::draw(Renderer& renderer) const {
    // Nothing resets look_ when the time is over; the clock alone ends the look.
    const bool changed = look_ != Look::plain && engine().sceneTime().now() < until_;
    // Under a blur the sharp pair is dimmed to 0.35 so that the smear is seen; under a flash it
    // stays full.
    const bool blurred = changed && look_ != Look::flash;
    draw(renderer, plain_, blurred ? 0.35F : 1);
    if (changed) draw(renderer, overlay_, 1);
}

// The figure rises and grows a little with each breath, so it seems to stand before its card.
void FighterCard::draw(Renderer& renderer, const Pictures& pictures, float opacity) const {
    constexpr double breathTime = 1.7;
    const auto time = static_cast<float>(std::fmod(engine().sceneTime().now(), breathTime) / breathTime);
    const float breath = std::sin(2 * std::numbers::pi_v<float> * time + phase_);
    const Transform pose{1 + 0.018F * breath, 0, 0, 1 + 0.028F * breath, 0, rises + 2 * breath};
    if (pictures[0]) renderer.sprite(*pictures[0], {}, opacity);
    if (pictures[1]) renderer.sprite(*pictures[1], pose, opacity);
}

std::shared_ptr<Node> FighterCard::broken() const {
    int width = 0, height = 0;
    for (const PictureRef& picture : plain_) {
        if (!picture) continue;
        width = std::max(width, picture->bitmap().width);
        // The figure is centred and then lifted by 9, so the whole needs 9 more on both sides. A
        // figure 200 high gives 218, and (218 - 200) / 2 - 9 = 0 puts its top on the first row.
        height = std::max(height, picture->bitmap().height + 2 * rises);
    }
    Bitmap whole(width, height);
    for (int raised = 0; const PictureRef& picture : plain_) {
        if (picture)
            place(whole, picture->bitmap(), (width - picture->bitmap().width) / 2,
                  (height - picture->bitmap().height) / 2 - raised);
        // Set even after a missing card, so that the figure is lifted either way.
        raised = rises;
    }
    const auto shards = std::make_shared<Shards>(whole);
    // Only the scale is carried over. The caller has to place the node and add it.
    shards->setScale(scaleX(), scaleY());
    return shards;
}
