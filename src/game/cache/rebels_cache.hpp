#pragma once
// The rebel bosses that the player knows of, and how often he can still attack one.
#include <optional>

#include "game/base/cache.hpp"
#include "message/rebels.hpp"

struct RebelsChanged {};  // also when one of them has fled, and when honour begins or ends to count twice

class XiangFuCache : public BaseCache {
public:
    void init() override;

    const RebelsReply& getData() const { return data_; }
    bool isTold() const { return isTold_; }
    void setData(const RebelsReply& reply);
    void setAttacks(std::int32_t count, std::int64_t secondsToNext);

    const RebelBoss* getMyData() const;  // that he has found himself. None: it is gone
    void setMyData(const RebelBoss& boss);
    void find(const RebelBoss& boss);
    bool takeFind();  // true once after each find

    const RebelBoss* getBoss(Id64 id) const;
    std::int64_t countThere() const;
    void setFightBoss(const RebelBoss& boss);  // as a fight has left it

    // --- where its fight began, and leads back to ---
    bool isFromRoad{};  // the campaign's map, not the camp

private:
    RebelsReply data_;
    std::optional<RebelBoss> own_;
    bool found_{}, isTold_{};
};

namespace cache {
XiangFuCache& XiangFu();
}
