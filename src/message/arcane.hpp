#pragma once
// The arcane trees, which make all fighters of the line-up stronger.
#include "message/record.hpp"

struct ArcaneAsk {
    static constexpr int id = 129101;
    std::int32_t mfType{1};  // the tree that is looked at
    std::int32_t view_type{};
    FIELDS(ArcaneAsk, mfType, view_type);
};
struct ArcaneReply {
    static constexpr int id = 529101;
    std::map<std::int32_t, std::int32_t> mfTreeLevMap;  // how far each tree has grown
    FIELDS(ArcaneReply, mfTreeLevMap);
};
