/*
 * Clears the stage and puts one gift on it: a fighter as a breathing figure with its feet 20 above
 * the lower edge, any other item as a picture in the middle.
 */
#include "game/things/spotlight.hpp"

#include "game/conf/item_conf.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/item_kinds.hpp"

void showInLight(Node& stage, ItemId id) {
    stage.removeChildren();
    const ItemRow* row = conf::Item().getItemConf(id);
    // An id without a row goes the other way too.
    if (row && row->type == pack_type::SPRITE) {
        const auto hero = std::make_shared<StandingFigure>(id, PropertyMap(), 290);
        hero->setPosition({stage.size().width / 2, 20});
        stage.addChild(hero);
    } else {
        Node& place = *stage.add<Node>();
        place.setSize({190, 190});
        place.setAnchor({0.5F, 0.5F});
        place.setPosition({stage.size().width / 2, stage.size().height / 2});
        showItem(place, conf::Item().look(id));
    }
}
