#pragma once
// What the screens of the bag are opened with: showView(view::PRO_TIPS, ItemTips{.mId = id}).
#include <functional>

#include "game/base/view_name.hpp"
#include "game/screens/shared.hpp"
#include "message/rules/lucky_star.hpp"

VIEW_NAME(CAHNGENAME, "pack.Changename")
VIEW_NAME(GET_REWARD_VIEW, "pack.GetRewardView")
VIEW_NAME(PACK, "pack.PackView")
VIEW_NAME(PACKGETITEM, "pack.GetItemView")
VIEW_NAME(PACK_MAP, "pack.mapView")
VIEW_NAME(PRO_TIPS, "pack.ProMessageView")

// PRO_TIPS: props, materials, gems, fragments.
struct ItemTips {
    static constexpr ItemId doubleCard = StarPrize::doubleCard;
    ItemId mId{};
    PropertyMap propertys{};  // of a thing that the player owns
    bool suipian{};           // its fragment in place of the item
    bool formation{};         // its description in place of its attributes
};

// GET_REWARD_VIEW: a box of which the player chooses one thing.
struct ChoiceBox {
    ItemId mId{};
    std::int32_t index{};   // the slot of the boxes
    std::int32_t amount{};  // how many to open; 0: only to look
};

namespace bag_tab {  // of PACK
enum : int { props = 1, equipment, cards, cardFragments, gems, spiritGear, equipmentFragments };
}
struct AtlasPage {  // PACK_MAP: 1 props, 2 cards, 3 equipment, 4 spirit gear
    int page{1};
};

// CAHNGENAME, beside a renaming card: a guild whose leader renames it without one. Whoever gets the guild's reply
// closes the dialog.
struct GuildRenaming {
    std::string oldName;
    std::function<void(const std::string& name)> send;
};
