#pragma once
// Gems for diamonds: as many as the player wants.
#include "game/manager/view.hpp"
#include "game/screens/gems.hpp"

class GemPurchaseView : public BaseView {
public:
    void init() override;

private:
    void setData(const GemPurchase& purchase);
    void setChangeStoneNum(std::int32_t count);
    void step(std::int32_t by);
    void buy();
    std::int64_t price(std::int32_t count) const;

    GemPurchase purchase_;
    std::int64_t diamonds_{};
    bool isFirstStep_{true};
};
