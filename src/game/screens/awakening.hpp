#pragma once
// What the screens where places of the line-up awaken are opened with.
#include <memory>
#include <vector>

#include "game/base/view_name.hpp"
#include "message/item.hpp"

VIEW_NAME(JX_CL, "juexing.JuXinCaiLiaoItem")
VIEW_NAME(JX_CL_HC, "juexing.JuXinCaiLiaoLastGo")
VIEW_NAME(JX_CL_SEE, "juexing.JuXinCaiLiaoPreSee")
VIEW_NAME(JX_MAIN, "juexing.JueXingMian")
VIEW_NAME(JX_TF_OPEN, "juexing.JuXinTianFu")

struct CardToAwaken {  // JX_MAIN
    std::shared_ptr<PackItem> card;
    ItemId material{};  // the one that was fetched; 0: none in particular
};
struct MaterialAtHand {  // announced by JX_CL_HC. JX_MAIN asks whether it is to fill the hole that takes it
    ItemId material{};
};

enum class HoleState { empty, makeable, ready, filled };  // ready: its material is there
struct HoleToFill {                                       // JX_CL
    std::int32_t place{}, level{}, hole{};
    HoleState state{};
};

struct MaterialToMake {  // JX_CL_HC
    ItemId id{};
};
struct MaterialChain {  // JX_CL_HC, as it was left for a stage: a material, and down to the one that was fetched
    std::vector<ItemId> ids;
};

struct AwakeningLevel {  // JX_CL_SEE, JX_TF_OPEN
    std::int32_t level{};
};
