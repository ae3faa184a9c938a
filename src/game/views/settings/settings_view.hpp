#pragma once
// The switches of this device, the account, and a box for gift codes.
#include "game/manager/view.hpp"

class SettingsView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void wireButtons();
    void hideWhatMayNotShow();
    void changMusicState();
    void changSoundState();
    void screenLock();
    void changeRedbag();
    void redeem();
};
