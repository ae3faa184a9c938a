// The money tree: it is shaken for diamonds, and gold falls.
#include "game/common/dialogs.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/screens/money_tree.hpp"
#include "game/utils/user_default.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/shake.hpp"
#include "message/money_tree.hpp"
#include "message/rules/extras.hpp"
#include "platform/tones.hpp"

namespace {

// Trades diamonds for gold by shaking a tree, once or several times at a go. MoneyTreeReply sets
// the full state; a ShakeReply updates just the shakes left and brings the gold of each shake,
// which then falls piece by piece. Price, label and button texts are worked out afresh from state_
// and the "many" box in showState, so that must run after either of them changes.
ACTIVITY(1001, {view::ACTIVITYZHAOCAI, countOf<property_index::ZHAOCAI_NEW_RP>})

constexpr const char *tree = "404828", *burst = "404818";
// The values are animation numbers within the tree's effect, from 0, so their order matters.
enum Lights : std::size_t { coins, lucky, buttonLight };  // of the tree

class ActiveZhaocaiView : public ActivityPage {
public:
    void init() override {
        open("ActiveZhaocaiView");
        MyUserDefault::rememberToday(user_default_keys::GAME_ZHAICAI_DAY);
        showIf(!inReview(), *find("hints"));
        showEffect(*find("sky"), tree, coins);
        showEffect(*find("glow"), tree, buttonLight);
        find<CheckBox>("many")->onChange([this](bool) { showState(); });
        find("shake")->onTap([this] { press(); });
        hear(&ActiveZhaocaiView::setData);
        hear(&ActiveZhaocaiView::updateData);
        ask(MoneyTreeAsk{});
    }

private:
    void setData(const MoneyTreeReply& reply) {
        state_ = reply;
        // Enabled even with no shakes left, because press() then explains why instead of doing
        // nothing.
        find<Button>("shake")->setEnabled(true);
        // A level without a row shows 0 gold.
        const ShakeGoldRow* gold = Table<ShakeGoldRow>().find(cache::Player().getLevel());
        find<Label>("gold")->setText(toText(gold ? gold->reward_jb : 0));
        showState();
    }
    void updateData(const ShakeReply& reply) {
        // The reply updates the count left; maxCount stays as the last full state gave it.
        state_.zCount = reply.zCount;
        showState();
        sway();
        mgr::Sound().playViewZhaoCai();
        for (std::size_t i = 0; i < reply.moneyJbCrit.size(); ++i) {
            const Shaken& fallen = reply.moneyJbCrit[i];
            // The falls are staggered so that they don't cover each other: the third shake, i = 2,
            // bursts at 0.2 s and tells its gold at 0.7 s.
            after(0.1 * static_cast<double>(i), [this, isLucky = fallen.type > 1] { fall(isLucky); });
            after(0.35 * static_cast<double>(i), [this, gold = fallen.value] { tell(gold); });
        }
    }

    // --- how often ---

    std::int32_t most() const { return std::min(state_.zCount, shakesAtOnce); }
    std::int32_t times() { return find<CheckBox>("many")->checked() ? most() : 1; }
    std::int64_t price() {
        // Counts which shake of the day comes next: with 20 allowed and 15 left, 5 are used and
        // pricing starts at the 6th.
        return priceOf(Extra::moneyTree, std::int64_t{state_.maxCount} - state_.zCount + 1, times());
    }

    void showState() {
        auto* many = find<CheckBox>("many");
        many->setEnabled(state_.zCount > 0);
        // Unticked before the price is worked out. With no shakes left a ticked box would make
        // times() 0; unticked, it gives 1.
        if (state_.zCount == 0) many->setChecked(false);
        find<Label>("at_once")->setText(uiText("ACTIVE_DEC8", {most()}));
        find<Label>("left")->setText(text(state_.zCount, "/", state_.maxCount));
        find<Label>("price")->setText(toText(price()));
    }
    void press() {
        // Tested before the purchase, so a player without shakes is not asked to pay.
        if (state_.zCount == 0) return tellWhy();
        if (G_BuyAnything(money::diamonds, price())) request(ShakeAsk{times()});
    }
    void tellWhy() const {
        if (inReview() || vars().banshu) return G_TipsOfstr(uiText("NO_ENOUGH_COUT"));
        // If the limit already reaches what mostOf gives, a plain note is shown. Otherwise the
        // dialog offers the way to recharge.
        if (state_.maxCount >= mostOf(Extra::moneyTree, conf::Recharge().getVipcount()))
            return showTips({.richtext = uiText("ACTIVE_DEC1")});
        showNoEnough({.body = NoEnough::Body::vip,
                      .text = uiText("TIPS_ZAOCAIOVER"),
                      .sure = [] { G_GoReCharge(); },
                      .surestr = uiText("RECHARGE"),
                      .cancels = true});
    }

    // --- what falls ---

    void sway() {
        Node* trunk = find("tree");
        // Replies may come faster than the half second the sway takes; stopping the old one keeps
        // two from pulling at the trunk. The last step brings it back upright.
        trunk->stopActions();
        trunk->run(action::sequence(action::rotateTo(0.08F, -3), action::rotateTo(0.12F, 3), action::rotateTo(0.1F, -2),
                                    action::rotateTo(0.1F, 1), action::rotateTo(0.1F, 0)));
    }
    void fall(bool isLucky) {
        Node& crown = *find("crown");
        const auto play = [&](const char* effect, std::size_t animation) {
            Armature* light = showEffect(crown, effect, animation);
            // An effect removes itself once it has played, so repeated shakes leave nothing behind
            // in the crown.
            light->onComplete([light] { light->remove(); });
        };
        play(burst, 0);
        if (!isLucky) return;
        play(tree, lucky);
        shake(*widget(), 1.4F);
    }
    void tell(std::int64_t gold) {
        constexpr float rise = 130;
        auto* label =
            find("crown")->add<Label>(text("+", gold), TextStyle{.size = 38, .color = tone::gold, .outline = 3});
        // Three columns in turn: the first amount has 1 % 3 - 1 = 0 and x 0, the second x 110, the
        // third x -110, then the middle again.
        label->setPosition({110.0F * static_cast<float>(++told_ % 3 - 1), -40});  // beside the one before
        label->run(action::sequence(action::moveBy(0.9F, {0, rise}, action::sineOut), action::fadeOut(0.3F),
                                    action::removeSelf()));
    }

    MoneyTreeReply state_;
    int told_{};  // how much has fallen: so many times
};

}  // namespace

VIEW(ACTIVITYZHAOCAI, ActiveZhaocaiView)
