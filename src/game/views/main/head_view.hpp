#pragma once
// The bar across the top of the main scene: who plays, and what he can spend.
#include "game/manager/view.hpp"

class HeadView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void wireButtons();
    void updateRole();
    void updateMoney();
};
