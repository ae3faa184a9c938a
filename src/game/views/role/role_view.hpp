/*
 * Declares a page whose public overrides open, redraw and close it, while private steps each
 * refresh one part.
 */
#pragma once
// The player's own page.
#include "game/manager/view.hpp"

class RoleView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;

private:
    void wireButtons();
    void standHero();
    void updateRole();
    void updateExp();
    void updateTitle();
    void updateMoney();
    void updateCounters();
};
