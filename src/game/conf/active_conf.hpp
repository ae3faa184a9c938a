#pragma once
// Activities. So far: the gift for staying a while.
#include "game/base/conf.hpp"

struct OnLineGiftRow {
    std::int32_t id{};
    std::int64_t limit_time{};  // seconds online
    FIELDS(OnLineGiftRow, id, limit_time);
};

class ActiveConf : public BaseConf {
public:
    ActiveConf() : BaseConf("activeConf") {}
    const OnLineGiftRow* getOnLineGift(std::int32_t id = 1) const { return onLineGifts_.find(id); }

private:
    Table<OnLineGiftRow> onLineGifts_{"act_first_onlinegift"};
};

namespace conf {
ActiveConf& active();
}
