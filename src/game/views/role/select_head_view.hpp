#pragma once
// The older choice of a head: those that the player's VIP level brings.
#include "game/conf/head_conf.hpp"
#include "game/manager/view.hpp"

class SelectHeadView : public BaseView {
public:
    void init() override;

private:
    void fill(Node& cell, const HeadRow& head);

    std::vector<const HeadRow*> heads_;
};
