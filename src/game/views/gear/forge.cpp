/*
 * Animates the anvil. Laying down a different kind of piece changes its picture and lets it spring
 * up; the hammer, words and gains are short-lived nodes that remove themselves when their actions
 * end. They are placed relative to the piece and share one parent, so clear() can end them all
 * early.
 */
#include "game/views/gear/forge.hpp"

#include "game/common/show_effect.hpp"
#include "game/conf/item_conf.hpp"
#include "platform/tones.hpp"

namespace {

constexpr const char* sparks = "404804";
constexpr Point grip{118, 10};  // of the hammer, from the piece

std::string hex(Color color) {
    // Six digits and the terminating zero. Red 255, green 128, blue 0 becomes "ff8000".
    std::array<char, 7> digits{};
    std::snprintf(digits.data(), digits.size(), "%02x%02x%02x", color.r, color.g, color.b);
    return digits.data();
}

}  // namespace

Forge::Forge(Node& place)
    : place_(&place),
      shows_(place.find("shows")),
      piece_(place.find<Image>("Image_piece")),
      halo_(place.find<Image>("halo")) {
    showEffect(*place.find("hearth"), "smithy");
    showEffect(*place.find("anvil"), sparks, 1, -1);
}

void Forge::show(const PackItem& piece) {
    // Stores the new id while comparing the old one, so redrawing the same kind of piece does not
    // replay its entrance.
    if (std::exchange(shown_, piece.mId) == piece.mId) return;
    const Color color = COLOR(conf::Item().getItemQuality(piece.mId));
    piece_->setPicture(text("sign:", conf::Item().getIcon(piece.mId), "?size=120&color=", hex(color)));
    halo_->setTint(color);
    // A scaling still under way would work against the new one, which grows from 0.6 to full size.
    piece_->stopActions();
    piece_->setScale(0.6F);
    piece_->run(action::scaleTo(0.25F, 1, action::backOut));
}

Point Forge::above() const { return piece_->position() + Point{0, 30}; }

// It swings down, the piece gives way, and everything trembles a little.
void Forge::strike() {
    using namespace action;
    const Point piece = piece_->position();
    auto* hammer = shows_->add<Image>("sign:flat-hammer?size=130&color=d8c9b0");
    hammer->setMirrored(true);
    hammer->setAnchor({0.85F, 0.1F});
    hammer->setPosition(piece + grip);
    hammer->setRotation(40);
    // Runs later, at the bottom of the swing, so the position is captured by value. The forge
    // itself is captured by pointer and must stay where it is until then.
    const auto hit = [this, piece] {
        Node* light = shows_->add<Node>();
        light->setPosition(piece);
        showEffect(*light, sparks);
        light->run(sequence(delay(1), removeSelf()));
        piece_->run(sequence(scaleTo(0.04F, 1.12F, 0.8F), scaleTo(0.2F, 1, backOut)));
        // The three moves add up to zero (-7 + 10 - 3), so the place ends where it began, even
        // when strikes overlap.
        place_->run(sequence(moveBy(0.03F, {0, -7}), moveBy(0.05F, {0, 10}), moveBy(0.04F, {0, -3})));
    };
    // The blow lands after 0.09 s; the rebound and the fade take 0.12 s each, so the hammer is
    // gone after 0.33 s.
    hammer->run(
        sequence(rotateTo(0.09F, -42, sineIn), call(hit), rotateTo(0.12F, -15, sineOut), fadeOut(0.12F), removeSelf()));
}

void Forge::say(const std::string& word, float speed) {
    using namespace action;
    auto* sign = shows_->add<Image>(text("word:", word, "?look=gold&size=40"));
    sign->setPosition(piece_->position() + Point{-165, -60});
    sign->setScale(0.8F);
    // Speed divides each duration and so must be above zero; at 2 the word is held for 0.4 s
    // instead of 0.8 s.
    sign->run(sequence(scaleTo(0.15F / speed, 1.5F, backOut), delay(0.8F / speed), scaleTo(0.1F / speed, 0.1F),
                       removeSelf()));
}

void Forge::rise(const std::vector<std::string>& gains) {
    using namespace action;
    float height = 0;
    // Built from the last line upwards, so the list reads from top to bottom: three gains sit at
    // heights 40, 5 and -30 from the piece.
    for (auto gain = gains.rbegin(); gain != gains.rend(); ++gain, height += 35) {
        auto* words = shows_->add<Label>(*gain, TextStyle{.size = 24, .color = tone::good, .outline = 2});
        words->setPosition(piece_->position() + Point{150, height - 30});
        words->run(sequence(spawn(moveBy(1.25F, {0, 50}, sineOut), fadeOut(1.25F)), removeSelf()));
    }
}

// Ends only what hangs under the shows; the piece's own scaling and the trembling of the place run
// on.
void Forge::clear() const {
    shows_->stopActions();
    shows_->removeChildren();
}
