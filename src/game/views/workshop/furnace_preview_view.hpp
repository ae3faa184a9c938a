#pragma once
// What the furnace will give: the last chance to think better of it.
#include "game/manager/view.hpp"
#include "game/views/workshop/workshop.hpp"

class FenjiegetView : public BaseView {
public:
    void init() override;

private:
    void setData(const Melting& melting);
    void showGains();
    void melt();

    Melting melting_;
};
