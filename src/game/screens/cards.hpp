#pragma once
// What the screens about single cards are opened with. PROMOTE_LV takes a `GrowingItem`.
#include <functional>

#include "game/base/view_name.hpp"
#include "game/screens/shared.hpp"

VIEW_NAME(COLOR_GOVIEW, "promote.PetTips6")
VIEW_NAME(DEVOUR_MATERIAL, "promote.DevourMaterialListView")
VIEW_NAME(ONEKEYLVUP, "promote.SpriteOnekeyLvUpView")
VIEW_NAME(ONEKEYLVUP_BUY, "promote.SpirteLvUpAutobuyView")
VIEW_NAME(PETDETAIL, "promote.PetDetailView")
VIEW_NAME(PETSKILL, "promote.PetSkillView")
VIEW_NAME(PETSPECIALVIEW, "promote.PetSpecialView")
VIEW_NAME(PET_ADD_VIEW, "promote.PetProAddView")
VIEW_NAME(PET_COLOR_SELECT, "promote.DevourCardView")
VIEW_NAME(PROMOTE_LV, "promote.SpirteLvUpView")
VIEW_NAME(SPRITE7SCAD, "promote.Sprite7sView")

struct CardsToRead {  // PETDETAIL, PETSKILL: leafs through them, from one of them on
    PackItems cards;
    int place{1};
    bool helping{};  // in a helper's slot: it can be exchanged there, and does not grow
};

struct SpiritTalents {  // PETSPECIALVIEW: those that wake in a card by its spirit gear
    PackItem card;
    ItemId wanted{};  // it has none for that part yet: where this piece is got. 0: it has just woken
};

// --- what a card grows by: the caller gets back what the player has chosen ---

struct FoodWanted {  // DEVOUR_MATERIAL: experience for a card
    PackItem card;
    PackItems cards;                   // that could be given beside the stones in the bag
    std::vector<std::int32_t> chosen;  // as `LevelUpAsk` names them
    std::size_t most{5};
    std::function<void(const std::vector<std::int32_t>&)> done;
};
struct SparesToGive {  // PET_COLOR_SELECT, for gear SELECT_EQUIPMENT: what evolution uses up
    PackItems candidates;
    std::shared_ptr<PackItems> chosen;
    std::size_t most{1};
    bool grownToo{};     // otherwise one that has grown is taken back first
    std::string needed;  // what to say where there is none; "": what the screen says
};
struct LevelsWanted {  // ONEKEYLVUP
    std::int64_t now{}, most{};
    std::function<void(std::int64_t level)> look, take;  // what it would be like; the player wants it
};
struct StonePurchase {  // ONEKEYLVUP_BUY
    ItemId mId{};
    std::int64_t amount{};
    std::function<void(bool ticked)> sure;
};
struct LastForm {  // SPRITE7SCAD: the card that is to take it
    PackItem card;
};
