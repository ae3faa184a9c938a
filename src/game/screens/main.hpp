#pragma once
// What the screens of the main scene are opened with.
#include <cstdint>

struct ArtifactInUse {};  // WUQI_SYS: shows that one first
struct LevelReached {     // LEVEL_TASK
    std::int32_t level{};
};
