/*
 * Scales an owned card by the picture it has at its current stage.
 */
#include "game/common/card_scale.hpp"

#include "game/conf/item_conf.hpp"

float G_GardChange(const PackItem& card) { return G_CardScale(conf::Item().getSrc(card.mId, card.propertys)); }
