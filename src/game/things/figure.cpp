#include "game/things/figure.hpp"

#include "game/conf/card_conf.hpp"
#include "platform/engine.hpp"
#include "platform/renderer.hpp"

Figure::Figure(const std::string& picture) : picture_(engine().pictures().get(picture)) {}

void Figure::draw(Renderer& renderer) const {
    if (picture_) renderer.sprite(*picture_, {}, 1, tint_);
}

// The fourth digit of a model's id is its quality.
std::string fighterPicture(std::int32_t model, int width) {
    const CardRow* card = conf::Card().getCard(model);
    return text("theme:fighter?figure=", card && !card->icon.empty() ? card->icon : toText(model),
                "&quality=", std::max(model / 100'000 % 10, 1), "&size=", width);
}
