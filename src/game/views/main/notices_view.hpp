#pragma once
// The notices that come with the game. When the player has read them, his day begins.
#include "game/manager/view.hpp"

class NoticesView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void showNotices();
};

// The banner that offers the first recharge: once a day, on the second and third day of a role.
void setFirstRachange();
