#pragma once
// The ladder of the arena, as the server told it last, and how the screen drew it. Attempts are the role's.
#include "game/base/cache.hpp"
#include "message/arena.hpp"

class ArenaCache : public BaseCache {
public:
    void init() override;

    LadderList ladder;
    std::int64_t badges{};  // that a victory is worth at the player's rank

    // What was drawn last: after a battle it tells who stood where.
    void setJJCData(LadderList drawn) { drawn_ = std::move(drawn); }
    const LadderList& getJJCData() const { return drawn_; }

    // The two sides of the stairs: 1 or 2, for the one on which the lowest rank stands. They change when somebody at an
    // odd place was beaten, so that the player moves on to the other side.
    int getJJCFlag() const { return flag_; }
    void updateJJCFlag(int index);

private:
    LadderList drawn_;
    int flag_{1};
};

const LadderEntry* ownEntry(const LadderList& ladder);  // none: he does not stand in it

namespace cache {
ArenaCache& Arena();
}
