#pragma once
// Strengthens what one fighter wears, one piece after the other, as long as gold and levels allow. Each reply leads on
// to the next piece; a refusal ends it.
#include <vector>

#include "message/gear.hpp"

class StrengthenAll {
public:
    void start(std::int32_t slot);
    void go(const StrengthenReply& done);
    void stop() { parts_.clear(); }

private:
    void next();

    std::int32_t slot_{};
    std::vector<std::int32_t> parts_;  // that are left, the next one last
};
