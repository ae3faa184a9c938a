/*
 * Tells the player things in three forms: toasts, a banner for gains, and dialogs with a question.
 * G_TipsOfstr first looks its text up among the reactions, so that some messages become a question
 * or vanish, and sends the rest to showToast. Toasts and banners belong to the current scene and
 * are found there by name, which lets a new one replace the old; without a scene they are dropped.
 * Dialogs go through showTips to the view manager.
 */
#include "game/common/tips.hpp"

#include <algorithm>

#include "game/common/navigation.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/tasks.hpp"
#include "game/screens/tips.hpp"
#include "platform/engine.hpp"
#include "platform/tones.hpp"

namespace {

constexpr const char* toastName = "tips";
constexpr const char* gainName = "G_TipsOfzs";

Point middle() { return {engine().screen().width / 2, engine().screen().height / 2}; }

void ask(const std::string& question, TickAction sure, const std::string& surestr = "") {
    showTips({.richtext = question, .sure = std::move(sure), .cancels = true, .surestr = surestr});
}

// --- toasts ---

constexpr float toastWidth = 560;

// A band in the middle of the screen, above all layers, for as long as the action takes.
void showToast(const std::string& text, Action action, float opacity, Toast how) {
    BaseScene* scene = mgr::SceneMgr().getNowShowScene();
    if (!scene) return;
    // With how.keep the older toast stays, and both run to their own end.
    if (Node* older = scene->child(toastName); older && !how.keep) older->remove();

    auto* box = scene->add<Image>("theme:strip");
    box->setName(toastName);
    // The label comes before the band gets its size, because the wrapped text decides the height:
    // a label 60 high makes a band of 86. Text wraps at 480, which leaves 40 on either side.
    auto* label = box->add<Label>(
        text, TextStyle{.size = 26, .outline = 1, .wrapWidth = toastWidth - 80, .align = Align::centre});
    box->fit({toastWidth, label->size().height + 26});
    label->setPosition({toastWidth / 2, box->size().height / 2});
    box->setPosition(middle());
    // The opacity at the start: 0 for a toast that fades in, 255 for one that fades out.
    box->setOpacity(opacity);
    box->run(action::sequence(std::move(action), action::removeSelf()));
}

// --- texts that are more than a toast ---

void leadToBag(const std::string& text) {
    ask(
        text + "," + uiText("NO_ENOUGH_COMPOSE") + "?",
        [] {
            G_GoToView({"FENJIE_MAIN", 0});
        },
        uiText("ACHIEVEME_GOTO"));
}

void leadToTasks(const std::string& text) {
    ask(
        text,
        [] {
            G_mainView();
            // The voice belongs to the task screen, so it is heard only if that opens.
            if (goTo(view::TASK, TaskHint{})) mgr::Sound().playViewRW();
        },
        uiText("ACHIEVEME_GOTO"));
}

void closeShops(const std::string& text) {
    ask(text, [] { mgr::ViewMgr().closeOpen({view::SHOP_BUY, view::GUILD_FB_REWARD}); });
}

struct Reaction {
    const char* key;
    void (*react)(const std::string& text);
};
// Each row pairs the key of a text with what happens in place of its toast. The empty function
// swallows its message.
constexpr Reaction reactions[] = {
    {"ACT_HATCH_DESC5", closeShops}, {"NO_ENOUGH_PACK", leadToBag}, {"MAIL_NOMOREMESSAGE", [](const std::string&) {}},
    {"NO_ENOUGH_ZS", askRecharge},   {"NO_ENOUGH_HY", leadToTasks},
};

}  // namespace

void G_TipsOfstr(const std::string& text, Toast how) {
    // Callers pass finished text, not keys, so each key is looked up and compared in the current
    // wording. A text with anything added to it no longer matches and becomes a toast. The
    // questions go to showTips and never come back here, so there is no loop.
    for (const auto& [key, react] : reactions)
        if (text == uiText(key)) return react(text);
    const Point end = middle() + Point{0, 100};
    // At time scale 2 the actions are made twice as long, which keeps the toast up for the same
    // 1.5 seconds. Below 1 the factor stays 1.
    const float pace = std::max(1.0F, engine().timeScale());  // a fast battle leaves time to read it, too
    showToast(text,
              action::sequence(action::spawn(action::fadeIn(0.5F * pace), action::moveTo(pace, end, action::sineOut)),
                               action::delay(0.5F * pace)),
              0, how);
}

// Rises to a fixed height of 800 whatever the screen's size, and is gone after one second.
void G_TipsMoveUpStr(const std::string& text) {
    showToast(text, action::spawn(action::moveTo(1, {middle().x, 800}), action::fadeOut(1)), 255, {});
}

// --- the banner of something gained ---

void G_TipsOfzs(const std::string& text, std::int64_t amount, const std::string& icon) {
    BaseScene* scene = mgr::SceneMgr().getNowShowScene();
    if (!scene) return;
    float from = middle().y;
    if (Node* older = scene->child(gainName)) {  // the new one takes its place on the way up
        from = older->position().y;
        older->remove();
    }

    auto* banner = scene->add<Image>("theme:strip");
    banner->setName(gainName);
    banner->fit({600, 51});
    const TextStyle look{.size = 22, .outline = 1};
    // Without an icon of its own, a gain is shown with a money picture.
    auto* row = banner->add<RichText>(std::vector<RichText::Run>{
        {.text = text + " ", .size = look.size, .outline = look.outline},
        {.picture = icon.empty() ? "money:2?size=34" : icon},
        {.text = toText(amount), .color = tone::gold, .size = look.size, .outline = look.outline}});
    row->setPosition({banner->size().width / 2, banner->size().height / 2});
    banner->setPosition({middle().x, from});
    // The rise takes one second from wherever it starts. With the middle at 320 and an older
    // banner at 390, the new one covers only the last 30 up to 420, so quick gains look like one
    // movement.
    banner->run(action::sequence(action::moveTo(1, middle() + Point{0, 100}, action::sineOut), action::delay(0.5F),
                                 action::removeSelf()));
}

// --- questions ---

void showTips(TipsData tips) { mgr::ViewMgr().showTipsView(view::TIPS, tips); }

void askRecharge(const std::string& text) { ask(text, G_GoReCharge); }

void G_TipsForColorEnough(const std::string& text) {
    // An empty text stands for the general message about colour.
    showTips({.richtext = text.empty() ? uiText("COLORTOOLOWER") : text});
}

void G_TipsForColorEquipEnough() { G_TipsForColorEnough(uiText("COLORTOOLOWEREQUIP")); }

void G_GotoPack(const std::string& text) {
    ask(text, [] { goTo(view::PACK, bag_tab::cards); });
}
