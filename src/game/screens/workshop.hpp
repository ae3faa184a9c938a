#pragma once
// What the screens where things are taken apart are opened with.
#include <cstdint>

#include "game/base/view_name.hpp"

VIEW_NAME(FENJIE_5FENJIE, "fenjie.FenjieView")
VIEW_NAME(FENJIE_CHOOSE, "fenjie.FenjieChoose")
VIEW_NAME(FENJIE_MAIN, "fenjie.FeiJieMainView")
VIEW_NAME(FENJIE_ONE_KEY, "fenjie.FenjieOneKey")
VIEW_NAME(FENJIE_TOP, "fenjie.FenjieTopView")
VIEW_NAME(FENJIE_TUIHUA, "fenjie.FenjieTuihui")
VIEW_NAME(FENJIE_WILLGET, "fenjie.FenjiegetView")
VIEW_NAME(TUIVIEW, "formation.TuiView")

struct Rebirth {  // FENJIE_TOP, TUIVIEW
    enum Kind : std::int32_t { card = 1, gear, spiritGear } kind{};
    std::int32_t index{};  // the slot of the thing
};
