// The gift for who stays a while. New players find it first; the guide begins when they leave it.
#include "game/base/player_events.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/online_gift.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/welcome.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/rules/welcome.hpp"
#include "message/welcome.hpp"

// Lets the player wait for a gift and take it once the time is up. Each second updateUi turns the
// seconds left into a Pot state, and showPot redraws when that state changes. A tap sends the
// request, but the view closes on the reply. Leaving by onCloseSelfView clears the mark of a fresh
// player and starts the guide, whether the gift was taken or not.
class ActiveFirstChargeView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        constexpr ItemId cook = 231002003;
        find("cook")->add<StandingFigure>(cook, PropertyMap(), 240);
        words_ = find("words")->add<SpeechBubble>(290.0F, true);
        showRewards(*find("items"), onlineGift().awards);
        find("Button_free")->onTap([this] { onClickCallback(); });
        // Must be read here, since closing the view resets this flag.
        if (cache::Player().getCreateLogin()) showWayOut();
        redrawOn<SecondPassed, PropertyChanged>();
        hear<OnlineGiftReply>([this](const auto&) { onCloseSelfView(); });
        updateUi();
    }

    void onCloseSelfView() override {
        cache::Player().setCreateLogin(false);
        closeSelfView();
        // Comes after closing, so that the guide doesn't start while this view is still in front.
        mgr::Guide().startGuide();
    }

private:
    // The order matters: showPot uses the value as an index into its list of texts.
    enum class Pot { none, simmers, ready, empty };

    void updateUi() override {
        const std::optional<std::int64_t> left = secondsToOnlineGift();
        // No value means there is nothing left to take; 90 seconds left simmers, and 0 or less is
        // ready.
        showPot(!left ? Pot::empty : *left > 0 ? Pot::simmers : Pot::ready);
        if (left) find<Label>("Text_time")->setText(formatNumberToTimeString(*left));
    }

    void showPot(Pot pot) {
        // This runs every second, and without the early return the effect and the speech would
        // start over each time. pot_ begins as none, which updateUi never passes, so the first
        // call does draw.
        if (std::exchange(pot_, pot) == pot) return;
        find("Image_time")->setVisible(pot == Pot::simmers);
        auto* button = find<Button>("Button_free");
        // While the pot simmers the button looks dull but still takes taps, so that
        // onClickCallback can tell the player to wait.
        button->setEnabled(pot != Pot::empty);
        button->setBright(pot == Pot::ready);
        button->setTitle(uiText(pot == Pot::empty ? "MAILVIEW_GET_OVER" : "HSUI_DESC1"));
        find("pot")->removeChildren();
        if (pot != Pot::empty) showEffect(*find("pot"), "kitchen", pot == Pot::ready);
        const char* said[] = {"", "ONLINE_GIFT_SOON", "ONLINE_GIFT_READY", "ONLINE_GIFT_TAKEN"};
        words_->sayInTurn(uiTexts(said[static_cast<int>(pot)]), 5);
    }

    // Nothing else can be touched yet.
    void showWayOut() {
        find("Panel_1")->setVisible(true);
        Armature* finger = showEffect(*find("Button_close"), "404816");
        finger->setName("finger");
        finger->setMirrored(true, false);  // the button stands at the edge of the screen
        finger->setScale(0.7F);
    }

    void onClickCallback() {
        if (pot_ != Pot::ready) return G_TipsOfstr(uiText("FIRST_TIME"));
        request(OnlineGiftAsk{});
    }

    Pot pot_{};
    SpeechBubble* words_{};
};

VIEW(ACT_FIRST_CHANGE, ActiveFirstChargeView)
ENTRANCE(ACT_FIRST_CHANGE, {.isOver = true})
