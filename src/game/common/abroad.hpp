#pragma once
// Names from abroad carry the town before the first point: "盐镇.守灯人老穆".
#include <string>

struct NameAbroad {
    std::string town, name;
};
inline NameAbroad partsOf(const std::string& crossName) {
    const auto point = crossName.find('.');
    if (point == crossName.npos) return {"", crossName};
    return {crossName.substr(0, point), crossName.substr(point + 1)};
}
