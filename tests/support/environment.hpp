#pragma once
// Numbers that somebody sets who wants a test to go on for longer, or differently.
#include <cstdint>
#include <cstdlib>

inline std::uint32_t numberOf(const char* name, std::uint32_t otherwise) {
    const char* given = std::getenv(name);
    return given ? static_cast<std::uint32_t>(std::strtoul(given, nullptr, 10)) : otherwise;
}
