#pragma once
// The arcane trees, which make all fighters of the line-up stronger.
#include "message/record.hpp"

namespace property_index {
enum : std::int32_t { MIFA_RESET = 40779 };  // arcane skills
}

using ArcaneLevels = std::map<std::int32_t, std::int32_t>;  // by node, or by tree

struct ArcaneState {
    std::int32_t growthLev{};                            // how far the door is open
    ArcaneLevels mfTreeLevMap;                           // by tree: the levels of its nodes, all together
    ArcaneLevels mfTree;                                 // by node
    std::map<std::int32_t, std::int32_t> mfSignMap;      // by tree; 0: closed
    std::map<std::int32_t, std::int64_t> typeCostMlMap;  // by tree: the points spent there
    std::optional<std::int64_t> ml, costMlSum;           // points held, and spent in all
    FIELDS(ArcaneState, growthLev, mfTreeLevMap, mfTree, mfSignMap, typeCostMlMap, ml, costMlSum);
};
// Each answer tells all of it anew, with the nodes of the tree that it is about.
template <int answer>
struct ArcaneAnswer : ArcaneState {
    static constexpr int id = answer;
    FIELDS(ArcaneAnswer, growthLev, mfTreeLevMap, mfTree, mfSignMap, typeCostMlMap, ml, costMlSum);
};

struct ArcaneAsk {
    static constexpr int id = 129101;
    std::int32_t mfType{1};  // the tree that is looked at
    std::int32_t view_type{};
    FIELDS(ArcaneAsk, mfType, view_type);
};
using ArcaneReply = ArcaneAnswer<529101>;

struct ArcaneNodeAsk {  // one level more
    static constexpr int id = 129102;
    std::int32_t mfId{};
    FIELDS(ArcaneNodeAsk, mfId);
};
using ArcaneNodeReply = ArcaneAnswer<529102>;

struct ArcaneResetAsk {  // of all trees
    static constexpr int id = 129103;
    std::int32_t mfType{1};  // the one that is looked at
    FIELDS(ArcaneResetAsk, mfType);
};
using ArcaneResetReply = ArcaneAnswer<529103>;

struct ArcaneDoorAsk {  // one step further
    static constexpr int id = 129104;
    FIELDS(ArcaneDoorAsk);
};
using ArcaneDoorReply = ArcaneAnswer<529104>;
