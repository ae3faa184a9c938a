#pragma once
// Activities. So far: the gift for staying a while, and the modes of the trial hub.
#include "game/base/conf.hpp"

struct OnLineGiftRow {
    std::int32_t id{};
    std::int64_t limit_time{};  // seconds online
    FIELDS(OnLineGiftRow, id, limit_time);
};

struct FubenRow {
    std::int32_t id{};  // see trials.hpp
    std::string name, src, desc1, desc2;
    std::int32_t lv{}, isopen{}, sort{};
    std::string show_tips;  // why it is closed, in place of the level
    FIELDS(FubenRow, id, name, src, desc1, desc2, lv, isopen, sort, show_tips);
};

class ActiveConf : public BaseConf {
public:
    ActiveConf() : BaseConf("activeConf") {}
    const OnLineGiftRow* getOnLineGift(std::int32_t id = 1) const { return onLineGifts_.find(id); }
    std::vector<const FubenRow*> getallFuben() const;

private:
    Table<FubenRow> trials_{"fuben_active"};
    Table<OnLineGiftRow> onLineGifts_{"act_first_onlinegift"};
};

namespace conf {
ActiveConf& active();
}
