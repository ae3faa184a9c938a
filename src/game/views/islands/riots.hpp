#pragma once
// Who makes trouble on the islands.
#include "game/base/ui_text.hpp"

inline std::string riotFigure(std::int32_t kind) { return kind == 1 ? "404842" : "404843"; }
inline std::string riotName(std::int32_t kind) { return uiTexts("DIG_DEC_BOSS1")[kind - 1].text(); }
