/*
 * Runs a turn from the press to the prize. `showIn` fills the fields and binds the buttons;
 * `press` asks through `desk_.turn`, and the owner answers with `stopAt`, which turns the wheel
 * and hands over the prize when it rests. `showTokens` sets `canTurn_`, on which `press` relies,
 * so it has to be called whenever the tokens change.
 */
#include "game/widgets/token_wheel.hpp"

#include <cmath>

#include "game/cache/pack_cache.hpp"
#include "game/common/activities.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/utils/user_default.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rules/token_wheel.hpp"

void TokenWheel::showIn(BaseView& screen, Desk desk) {
    screen_ = &screen;
    desk_ = std::move(desk);
    // The fields are named by their angle: `field_0`, `field_60` and so on.
    int degrees = 0;
    for (const WheelField& field : wheelFields(desk_.event)) {
        showItem(*screen.find(text("field_", degrees))->find("item"),
                 conf::Item().look(field.item.mId, field.item.amount));
        degrees += 60;
    }
    screen.find<CheckBox>("many")->onChange([this](bool many) { warn(many); });
    screen.find("turn")->onTap([this] { press(); });
    showTokens();
}

void TokenWheel::showTokens() {
    canTurn_ = true;
    int place = 0;
    for (const ItemId token : wheelTokens()) {
        const std::int64_t held = cache::Pack().getItemAmountByMid(pack_type::PRO, token);
        ItemLook look = conf::Item().look(token);
        look.badge = toText(held);
        look.grey = held == 0;
        showItem(*screen_->find(text("token_", ++place)), look);
        // One missing token is enough to forbid the turn, and then the box for many is cleared
        // too.
        canTurn_ = canTurn_ && held > 0;
    }
    auto* many = screen_->find<CheckBox>("many");
    many->setEnabled(canTurn_);
    if (!canTurn_) many->setChecked(false);
}

void TokenWheel::warn(bool many) const {
    if (!many || MyUserDefault::isToday(desk_.notAgain)) return;
    // The answer keeps only the key, not the wheel, so the dialog does not depend on how long the
    // wheel lives.
    showTips({.richtext = uiText("DOUBLE_DEC23", {turnsAtOnce}),
              .sure =
                  [key = desk_.notAgain](bool ticked) {
                      if (ticked) MyUserDefault::rememberToday(key);
                  },
              .cancels = true,
              .checktext = uiText("NOT_AGAIN_TODAY")});
}

void TokenWheel::press() {
    if (!canTurn_) return G_TipsOfstr(uiText("DOUBLE_DEC13"));
    // `stopAt` turns by amounts, not to an angle, so each turn has to begin at 0.
    screen_->find("wheel")->setRotation(0);
    desk_.turn(screen_->find<CheckBox>("many")->checked());
}

// Five times round, and on to the field; slower and slower.
void TokenWheel::stopAt(std::int32_t field, const ItemEntries& won) {
    constexpr float fast = 2, slow = 1.4F;
    const float total = 1800 + 360 - 60 * static_cast<float>(field);
    // For field 2 the total is 2160 - 120 = 2040: 1530 and 446 degrees in 2 seconds each, then 64
    // in 1.4. The last part takes what rounding left.
    const float first = std::floor(0.75F * total), second = std::floor(0.875F * (total - first));
    showTokens();
    screen_->find("wheel")->run(action::sequence(action::rotateBy(fast, first), action::rotateBy(fast, second),
                                                 action::rotateBy(slow, total - first - second)));
    // After 5.5 seconds, 0.1 more than the turning takes. Setting the total puts the wheel exactly
    // on the field; `won` is copied, as it is needed long after this call.
    screen_->watch(2 * fast + slow + 0.1F, [this, total, won] {
        screen_->find("wheel")->stopActions();
        screen_->find("wheel")->setRotation(total);
        received(won);
    });
}
