#pragma once
// What each VIP level brings, page by page, and how near the next one is.
#include "game/manager/view.hpp"

class VipView : public BaseView {
public:
    void init() override;

private:
    void showHeader();
    void addPage(std::int32_t vip);
    void turn(int pages);
    void recharge();
};
