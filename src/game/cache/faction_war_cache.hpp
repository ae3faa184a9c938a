#pragma once
// The war between the camps, as the server told of it last.
#include "game/base/cache.hpp"
#include "message/faction_war.hpp"

struct CampChanged {};

class CampCache : public BaseCache {
public:
    void init() override { state_ = {}; }
    void setData(const CampState& state) {
        state_ = state;
        announce(CampChanged{});
    }
    const CampState& getData() const { return state_; }
    bool fights() const { return state_.selfUserInfo.camp != faction_war::none && state_.timeStatu == 1; }

private:
    CampState state_;
};

namespace cache {
CampCache& Camp();
}
