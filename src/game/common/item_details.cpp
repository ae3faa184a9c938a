/*
 * Picks the detail screen for an item and fills in what it shows. An item known by its id gets a
 * record made up by bareEquip or bareCard, with own = false; a player's record is passed on as it
 * is, with own = true. Materials go as ItemTips straight to the view manager.
 */
#include "game/common/item_details.hpp"

#include "game/conf/cards_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/gear.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/runes.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"
#include "message/worn.hpp"

namespace {

PackItem bareEquip(ItemId id) {
    return {.mId = id, .propertys = {{item_property::STRENGTHEN, 0}, {item_property::REFINE, 0}}};
}

// At level 1, in its first stage.
PackItem bareCard(ItemId id) {
    using namespace property_index;
    // What a card shows of itself, and the columns that two of these values stand in.
    constexpr std::int32_t shown[] = {ATK, DEF, MAX_HP, CRIT, CRIT_RESISTANCE, DODGE, HIT, PIERCING, POWER};
    const auto column = [](std::int32_t property) {
        return property == POWER ? 114 : property == PIERCING ? 115 : property;
    };

    PackItem card{.mId = id, .propertys = {{LV, 1}}};
    const CardRow* row = conf::Card().getCard(conf::Item().getCardId(id, 1));
    // Without a table row each shown property still gets an entry, with 0, so the card opens all
    // the same.
    for (const std::int32_t property : shown) card.propertys[property] = row ? valueIn(row->att, column(property)) : 0;
    // Needs POWER, so it has to follow the loop.
    card.propertys[INITIATIVE] = initiativeOf(card.property(POWER));
    return card;
}

// Over the page where it was touched, which may tell of another one.
void show(const ViewName& screen, const PackItem& item, bool own) {
    mgr::ViewMgr().showView(screen, ItemSeen{item, own}, {.duplicate = true});
}

void showEquip(const PackItem& item, bool own) {
    // Parts from firstSpiritPart upwards are spirit gear and have a screen of their own.
    const bool spiritGear = conf::Item().getItemPart(item.mId) >= firstSpiritPart;
    show(spiritGear ? view::LINGTIMSG : view::EQUIPMENT_MESSAGE, item, own);
}

}  // namespace

void G_openItem(ItemId id) {
    // This special id is taken before the lookup, so it needs no row in the item table.
    if (id == ItemTips::doubleCard) return G_OpenMaterial({.mId = id});
    const ItemRow* item = conf::Item().getItemConf(id);
    if (!item) return;
    switch (item->type) {
        case pack_type::EQUIPMENT: return G_OpenEquip(id);
        // Shows the equipment that hc_id names, not the item itself.
        case pack_type::HUNLING: return G_OpenEquip(item->hc_id);
        case pack_type::SPRITE: return G_OpenCard(id);
        case pack_type::PRO:
        case pack_type::RUNE:
        case pack_type::MATERIAL: return G_OpenMaterial({.mId = id});
        default: break;
    }
}

void G_openItem(const PackItem& own) {
    const ItemRow* item = conf::Item().getItemConf(own.mId);
    // Only the kinds named here keep their own growth; the rest goes by id. A card with isexpcard
    // 1 is therefore shown at level 1, whatever its record says.
    if (item && item->type == pack_type::EQUIPMENT) G_OpenEquip(own);
    else if (item && item->type == pack_type::SPRITE && item->isexpcard != 1) G_OpenCard(own);
    else G_openItem(own.mId);
}

void G_OpenEquip(ItemId id) { showEquip(bareEquip(id), false); }
void G_OpenEquip(const PackItem& own) { showEquip(own, true); }

void G_OpenCard(ItemId id) { show(view::PETDETAIL, bareCard(id), false); }
void G_OpenCard(const PackItem& own) { show(view::PETDETAIL, own, true); }

void G_OpenMaterial(const PackItem& item) {
    mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = item.mId, .propertys = item.propertys});
}
// G_openItem doesn't come here: it shows runes through G_OpenMaterial.
void G_OpenRun(const PackItem& rune) { mgr::ViewMgr().showView(view::RUNE_MSG, ItemSeen{rune, true}); }
