#pragma once
// How far the player's arcane trees have grown, as the server has told it.
#include "game/base/cache.hpp"
#include "message/rules/arcane.hpp"

struct ArcaneChanged {
    std::int32_t tree{};  // whose nodes are known anew; 0: none
};

class AracaneCache : public BaseCache {
public:
    void init() override { data_ = {}; }

    void keepData(const ArcaneState& state, std::int32_t tree);
    void resetTree() { data_.mfTree.clear(); }
    const ArcaneState& getData() const { return data_; }  // with the nodes of all trees that were asked about
    std::int64_t getCostMl() const;                       // points spent in all trees

    bool isOpen(std::int32_t tree) const;
    bool isFree(const ArcaneNodeRow& node) const;  // it can grow, for who has the points
    bool isDoorReady() const;

private:
    ArcaneState data_;
};

namespace cache {
AracaneCache& Arcane();
}
