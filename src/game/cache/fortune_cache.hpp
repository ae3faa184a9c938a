#pragma once
// What the player can spend, by money type.
#include "game/base/cache.hpp"
#include "message/player.hpp"

struct MoneyChanged {
    std::int32_t type{};
    std::int64_t before{}, now{};
};

class FortuneCache : public BaseCache {
public:
    FortuneCache();
    void init() override;

    void setFortuneInfo(const MoneyAtLogin& money);
    void updateFortuneInfo(std::int32_t type, std::int64_t amount);
    std::int64_t getMoneyByType(std::int32_t type) const;  // an unknown one: 0, so nothing in it can be paid
    const Money& getFortuneInfo() const { return money_; }
    // War jade isn't told of by every server. Then only the server knows what can be paid with it.
    bool isKnown(std::int32_t type) const { return type != money::warJade || knowsJade_; }

    void setGonggao(std::vector<std::string> notices) { notices_ = std::move(notices); }
    const std::vector<std::string>& getGonggao() const { return notices_; }

private:
    Money money_;
    bool knowsJade_{};
    std::vector<std::string> notices_;
};

namespace cache {
FortuneCache& Fortune();
}
