#pragma once
#include <cstdint>

#include "game/base/view_name.hpp"

VIEW_NAME(WUQI_SYS, "main.WuqiMainView")

struct ArtifactChosen {  // WUQI_SYS shows it first
    std::int32_t id{};
};
