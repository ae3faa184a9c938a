#pragma once
#include <cstdint>

struct ArtifactChosen {  // WUQI_SYS shows it first
    std::int32_t id{};
};
