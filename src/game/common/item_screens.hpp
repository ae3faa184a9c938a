#pragma once
// What the screens about a single item are opened with: showView(view::PRO_TIPS, ItemTips{.mId = id}).
#include "message/item.hpp"

// PRO_TIPS: props, materials, gems, fragments.
struct ItemTips {
    static constexpr ItemId doubleCard = -2;  // of the lucky star
    ItemId mId{};
    PropertyMap propertys{};  // of a thing that the player owns
    bool suipian{};           // its fragment in place of the item
    bool formation{};         // its description in place of its attributes
};

// EQUIPMENT_MESSAGE, LINGTIMSG, PETDETAIL, RUNE_MSG: to read about it, with no way to change it.
struct ItemSeen {
    PackItem item;
    bool own{};  // with its owner's growth; otherwise as the tables describe it
};

// GET_REWARD_VIEW: a box of which the player chooses one thing.
struct ChoiceBox {
    ItemId mId{};
    std::int32_t index{};   // the slot of the boxes
    std::int32_t amount{};  // how many to open; 0: only to look
};

// EQUIPMENT_QH, PROMOTE_LV: a thing that can grow, and the page for it.
struct GrowingItem {
    std::shared_ptr<PackItem> item;
    int page{1};
};

// SEND_REDBAG, CAHNGENAME: the thing in the bag that is used up there.
struct ItemInUse {
    ItemId mId{};
    std::int32_t index{};
};

struct PackTab {  // PACK: 1 props, 2 equipment, 3 cards, 4 fragments, 5 gems, 6 spirit gear, 7 fragments of equipment
    int tab{1};
};
struct AtlasPage {  // PACK_MAP: 1 props, 2 cards, 3 equipment, 4 spirit gear
    int page{1};
};

struct TimedThing {};  // OPEN_FUNC: how long a certain thing in the bag has to wait, in place of a new function
