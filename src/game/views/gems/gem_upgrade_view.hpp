#pragma once
// A gem in its socket grows by what it is fed with, or is taken out.
#include "game/manager/view.hpp"
#include "game/screens/gems.hpp"
#include "message/gems.hpp"

class GemUpgradeView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    static constexpr std::int32_t slots = 5;
    using Gem = std::shared_ptr<PackItem>;

    void setData(const GemPlace& socket);
    void onGrown(const Gem& gem);
    void showTarget(const PackItem& gem);
    void showSlots(const PackItem& gem);
    void preview(const PackItem& gem);

    Gem target() const;
    Gem inSlot(std::int32_t slot) const;
    std::int32_t emptySlots() const { return slots - static_cast<std::int32_t>(placed_.size()); }
    std::int64_t placedWorth() const;
    PackItems eligible(const PackItem& gem) const;  // the best first
    bool isStoneUpgrade(const PackItem& gem) const;

    void touchSlot(std::int32_t slot);
    void showChangeStone(const Gem& gem, std::int32_t slot);
    void addAll();
    void buy(const PackItem& gem, std::int32_t count = 1) const;
    void feed();
    void send();
    void takeOut();

    GemPlace socket_;
    std::vector<std::pair<std::int32_t, Gem>> placed_;  // by slot, in the order in which they came
    std::int64_t power_{};                              // of the player
};
