#pragma once
// A fighter in battle: a card, and the figure that steps out of it and breathes. Its origin is its middle.
#include <array>

#include "platform/node.hpp"
#include "platform/picture.hpp"

int qualityOf(std::int32_t model);
std::string portraitOf(std::int32_t model, int width = 340);  // the figure alone. It is dear to paint

class FighterCard : public Node {
public:
    enum class Look { plain, flash, blurAcross, blurDown };

    explicit FighterCard(std::int32_t model, int width = 128);

    float height() const;  // as it is shown
    void show(Look look, float seconds);
    std::shared_ptr<Node> broken() const;  // falls into pieces and removes itself

    void draw(Renderer& renderer) const override;
    CLONES(FighterCard)

private:
    using Pictures = std::array<PictureRef, 2>;  // card, figure
    void draw(Renderer& renderer, const Pictures& pictures, float opacity) const;

    Pictures plain_, overlay_;
    Look look_{};
    double until_{};  // when it looks plain again
    float phase_;     // no two breathe together
};
