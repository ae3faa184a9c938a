/*
 * Builds the large picture of an item as one image in the middle of a node of the same size. The
 * item's type picks the address: its own sign, the card of its fighter, or for other types the
 * card of a fixed fallback model.
 */
#include "game/things/pet_ui.hpp"

#include "game/conf/cards_conf.hpp"
#include "game/conf/item_conf.hpp"

namespace {

constexpr int width = 260;
constexpr std::int32_t unknownFighter = 631709901;

// The fourth digit of a model's id is its quality.
std::string fighter(std::int32_t model) {
    const CardRow* card = model ? conf::Card().getCard(model) : nullptr;
    // The quality below is then read from the fallback too: 631709901 / 100000 is 6317, so 7.
    if (!card) model = unknownFighter;
    return text("card:", card ? card->icon : toText(model), "?quality=", model / 100'000 % 10, "&size=", width);
}

std::string pictureOf(ItemId id, const PropertyMap& propertys) {
    const ItemConf& items = conf::Item();
    const std::int32_t type = items.getType(id);
    if (type == pack_type::PRO) return text("sign:", items.getIcon(id), "?size=", width);
    return fighter(type == pack_type::SPRITE ? items.getModel(id, propertys) : 0);
}

}  // namespace

PetUi::PetUi(const std::string& picture) : node_(add<Image>(picture)) {
    setSize(node_->size());
    setAnchor({0.5F, 0.5F});
    node_->setPosition({size().width / 2, size().height / 2});
}

PetUi::PetUi(ItemId mId, const PropertyMap& propertys) : PetUi(pictureOf(mId, propertys)) {}

std::shared_ptr<PetUi> PetUi::ofModel(std::int32_t model) { return std::shared_ptr<PetUi>(new PetUi(fighter(model))); }

bool PetUi::isColl(Point world) const {
    const Point centre = toWorld(node_->position());
    // Three eighths to either side keep the middle three quarters: 97.5 each way for a width of
    // 260.
    return std::abs(world.x - centre.x) <= size().width * 3 / 8 &&
           std::abs(world.y - centre.y) <= size().height * 3 / 8;
}
