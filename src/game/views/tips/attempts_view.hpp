#pragma once
// Refills attempts. The tavern sells what does it, some of it each day.
#include "game/views/tips/refill_view.hpp"
#include "message/tavern.hpp"

class BuyComView_Fuck : public RefillView {
public:
    void init() override;

private:
    void sendByIndex(const Attempts& kind);
    void askCount();
    void setData(const LuckyCountReply& reply);
    void buy();

    Attempts kind_{};
    std::int32_t buyCount_{};
};
