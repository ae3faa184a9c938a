#pragma once
// Which daily dungeons are open today, and how often the player has been there.
#include <optional>

#include "game/base/cache.hpp"
#include "message/dungeons.hpp"

struct DungeonsChanged {
    bool anew{};  // the whole list
};

class DayFubenCache : public BaseCache {
public:
    void init() override { data_.reset(); }

    const std::optional<DailyDungeonsReply>& getData() const { return data_; }
    void keepData(const DailyDungeonsReply& reply);
    const OpenDungeon* find(std::int32_t dungeon) const;  // none: closed today
    void setplayCount(std::int32_t dungeon, std::int32_t battles);
    void setVipBuyCount(std::int32_t dungeon, std::int32_t bought);

    int getCurPage() const { return page_; }
    void keepPage(int page) { page_ = page; }

private:
    OpenDungeon* edit(std::int32_t dungeon) { return const_cast<OpenDungeon*>(find(dungeon)); }

    std::optional<DailyDungeonsReply> data_;
    int page_{1};  // that was seen last, from 1
};

namespace cache {
DayFubenCache& DayFuben();
}
