#pragma once
// Runes: those that cards wear, by `RunePlace`, and those in the bag. Each has what it gives written on it.
#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"
#include "message/runes.hpp"

class RuneCache : public BaseCache {
public:
    RuneCache();
    void init() override {
        useinfo_.clear();
        packdata_.clear();
    }

    const PackSlots& getUseinfo() const { return useinfo_; }
    const PackSlots& getPackinfo() const { return packdata_; }
    std::map<std::int32_t, std::shared_ptr<PackItem>> getUseinfoOf(std::int32_t slot) const;  // of the card, by place
    std::shared_ptr<PackItem> getRuneAt(RunePlace place) const;
    std::optional<RunePlace> next(RunePlace from, int way) const;  // that holds a rune, round the line-up

    void change(const std::shared_ptr<PackItem>& rune);  // an amount of 0: it is gone

private:
    PackSlots useinfo_, packdata_;
};

namespace cache {
RuneCache& Rune();
}
