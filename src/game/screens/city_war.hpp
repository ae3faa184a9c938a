#pragma once
// What the screens of the city war are opened with.
#include <cstdint>

#include "game/base/view_name.hpp"

VIEW_NAME(KING_AREA, "king.KingAreaOperatingView")
VIEW_NAME(KING_BATTLE_FIELD, "king.KingBattlefieldView")
VIEW_NAME(KING_CHOOSE, "king.KingChooseView")
VIEW_NAME(KING_CHOOSE_SUCCESS, "king.KingChooseSuccessView")
VIEW_NAME(KING_MAIN, "king.KingContentionView")
VIEW_NAME(KING_MAIN_LM, "king.KingLingliCultivateView")
VIEW_NAME(KING_RANK, "king.KingRankView")
VIEW_NAME(KING_SHOP, "king.KingShop")
VIEW_NAME(PET_UP_DIAMOND, "king.PetDiamondUpView")

struct CityChosen {  // KING_AREA, KING_BATTLE_FIELD
    std::int32_t cityId{1001};
};
struct VeinGrowth {  // PET_UP_DIAMOND
    std::int32_t lmId{1001};
    bool isStore{};  // otherwise its speed
    std::int32_t level{1};
};
