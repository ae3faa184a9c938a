// The switches of this device, the account, and a box for gift codes.
#include "game/cache/player_cache.hpp"
#include "game/common/trimmed.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/gift_codes_proxy.hpp"
#include "game/proxy/red_bags_proxy.hpp"
#include "game/screens/debug.hpp"
#include "game/screens/role.hpp"
#include "game/screens/settings.hpp"
#include "game/sdk/sdk.hpp"
#include "game/utils/user_default.hpp"
#include "platform/placement.hpp"

namespace {

// Draws each switch from the state kept elsewhere: by the sound manager, the user defaults or the
// player cache. The view holds no copy of its own. A tap reads that state, turns it round, stores
// it and draws the switch from the new value.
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

constexpr int channelWithUserCentre = 535;

// Reading in init and writing in screenLock both go through this key, so that they meet at the
// same entry.
std::string lockKey() { return MyUserDefault::ownKey(user_default_keys::SCREEN_LOCK); }

// A switch with its knob, and what it means in words.
void showSwitch(BaseView& view, std::string_view button, std::string_view label, bool on, const char* state) {
    constexpr float inset = 19;
    auto* control = view.find<Button>(button);
    control->setPictures(on ? "theme:switch-on" : "theme:switch");
    Node* knob = control->find("knob");
    // The knob rests 19 from either end: on a control 100 wide it stands at 81 when on and at 19
    // when off. Its height stays as it is.
    const Point place{on ? control->size().width - inset : inset, knob->position().y};
    // On stage the knob slides over in a tenth of a second; otherwise there is nothing to watch,
    // and it is placed at once.
    if (view.onStage()) knob->run(action::moveTo(0.1F, place));
    else knob->setPosition(place);
    view.find<Label>(label)->setText(uiText(state));
}

// For switches that are simply on or off; showRedBags passes its own pair of words instead.
void showSwitch(BaseView& view, std::string_view button, std::string_view label, bool on) {
    showSwitch(view, button, label, on, on ? "HSUI_DESC13" : "HSUI_DESC14");
}

void showRedBags(BaseView& view, bool shown) {
    showSwitch(view, "Button_lock_2", "Text_6", shown, shown ? "HSUI_DESC15" : "HSUI_DESC16");
}

void backToLogin() {
    mgr::NetMgr().closeNoView();
    mgr::sdk().logout();
}

// It stays when the page changes.
void toggleConsole() {
    // Whether the view is there decides the direction, so entering the same code again closes it.
    if (mgr::ViewMgr().get(view::DEBUG)) mgr::ViewMgr().closeView(view::DEBUG);
    else mgr::ViewMgr().showView(view::DEBUG, {}, {.layer = ViewOptions::topmost});
}

}  // namespace

VIEW(SETTINGS, SettingsView)

void SettingsView::init() {
    showtype = view_show_type::UI;
    addSelfView();
    wireButtons();
    hideWhatMayNotShow();
    showSwitch(*this, "Button_music", "Text_2", mgr::Sound().isOpenMusic());
    showSwitch(*this, "Button_sound", "Text_2_0", mgr::Sound().isOpenSound());
    showSwitch(*this, "Button_lock", "Text_4", MyUserDefault::isOn(lockKey()));
    showRedBags(*this, cache::Player().getShowRedbag());
    find<Label>("text_acount")->setText(cache::Player().getName());
}

void SettingsView::wireButtons() {
    find("Button_music")->onTap([this] { changMusicState(); });
    find("Button_sound")->onTap([this] { changSoundState(); });
    find("Button_lock")->onTap([this] { screenLock(); });
    find("Button_lock_2")->onTap([this] { changeRedbag(); });
    find("Button_switch")->onTap([] { mgr::sdk().onSwitchAccount(); });
    find("Button_confirm")->onTap([this] { redeem(); });
    find("Button_confirm_2")->onTap([] { mgr::sdk().userCenter(); });
    find("Button_confirm_2_0")->onTap(backToLogin);
}

// The three panels follow separate conditions: the first needs both checks to pass, the second
// just the one for review, and the third depends on the channel alone.
void SettingsView::hideWhatMayNotShow() {
    find("Panel_3")->setVisible(!inReview() && !vars().banshu);
    find("Panel_32")->setVisible(!inReview());
    find("Panel_3_0")->setVisible(vars().channel_id == channelWithUserCentre);
    // Comes after the panel's visibility is set, so that the arrangement starts from the final
    // state.
    rearrangeAround(*find("Panel_3_0"));
}

// Leaving the settings leads to the role view, which is opened after this one has closed.
void SettingsView::onCloseSelfView() {
    closeSelfView();
    mgr::ViewMgr().showView(view::ROLE);
}

// --- the switches ---

void SettingsView::changMusicState() {
    const bool on = !mgr::Sound().isOpenMusic();
    mgr::Sound().openMusic(on);
    showSwitch(*this, "Button_music", "Text_2", on);
}

void SettingsView::changSoundState() {
    const bool on = !mgr::Sound().isOpenSound();
    mgr::Sound().openSound(on);
    showSwitch(*this, "Button_sound", "Text_2_0", on);
}

void SettingsView::screenLock() {
    const bool on = !MyUserDefault::isOn(lockKey());
    // The choice is stored for the next time the view opens; the call below applies it to the
    // device now.
    MyUserDefault::setOn(lockKey(), on);
    mgr::sdk().setWakeLock(on);
    showSwitch(*this, "Button_lock", "Text_4", on);
}

void SettingsView::changeRedbag() {
    const bool shown = !cache::Player().getShowRedbag();
    // The proxy asks whether to hide and the switch says whether to show, hence the negation:
    // switching to shown passes false. The switch is then drawn from the new value without asking
    // the cache again.
    RedBagProxy::hideForToday(!shown);
    showRedBags(*this, shown);
}

// --- gift codes, and two codes of our own ---

void SettingsView::redeem() {
    const std::string code = trimmed(find<TextField>("textField")->text());
    // Input that is blank after trimming ends here, before any comparison or request.
    if (code.empty()) return;
    // The skip code counts only for a player whose auth is above 0. For others it falls through to
    // the next comparison and, if that fails too, goes out as a gift code.
    if (code == vars().skip_code && cache::Player().getAuth() > 0) vars().fight_skip_bt = 1;
    else if (code == vars().debug_code) toggleConsole();
    else proxy::GiftPackCode().reqGetGift(code);
}
