#pragma once
// What a piece has from certain levels on, and which of it it has already.
#include "game/manager/view.hpp"
#include "game/screens/gear.hpp"

class surpassSoulView : public BaseView {
public:
    void init() override;

private:
    void setData(const GiftsWanted& wanted);
};
