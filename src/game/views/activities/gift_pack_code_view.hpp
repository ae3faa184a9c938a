#pragma once
// The activity in which gift codes are redeemed.
#include "game/manager/view.hpp"

class GiftPackCodeView : public BaseView {
public:
    void init() override;
};
