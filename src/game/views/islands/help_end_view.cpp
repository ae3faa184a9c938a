// How a round went, and what it brought.
#include "game/common/show_effect.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/islands.hpp"
#include "game/widgets/parts.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/islands.hpp"
#include "message/rules/partners.hpp"

namespace {

// One popup for two kinds of result: a PartnerResult goes to setData, a RescueResult to
// showRescue, and both write the same gain and bonus labels. Both start with showVerdict, which is
// a free function so that DigHelpTips can use it too.
class Dig_HelpOver : public BaseView {
public:
    void init() override;
    void onCloseHandler() override;

private:
    void setData(const PartnerResult& result);
    void showRescue(const RescueResult& result);
};

}  // namespace

VIEW(DIG_HELPOVER, Dig_HelpOver)

void Dig_HelpOver::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&Dig_HelpOver::setData);
    takes(&Dig_HelpOver::showRescue);
}

static void showVerdict(BaseView& popup, bool won) {
    constexpr const char* verdict = "404840";
    // A win plays animations 0 and 1 of the effect, a loss 2 and 3.
    const std::size_t first = won ? 0 : 2;
    for (const std::size_t animation : {first, first + 1}) showEffect(*popup.find("verdict"), verdict, animation);
}

// For whoever came to help; his friend has something from it, too.
void Dig_HelpOver::showRescue(const RescueResult& result) {
    showVerdict(*this, result.won);
    // Picks from settings that hold the value for a win first and the one for a loss second.
    const std::size_t at = result.won ? 0 : 1;
    const std::int64_t thanks = islandSetting("help_self", at);
    find<Label>("gainFor")->setText(uiText("ISLANDS_RESCUER"));
    // The attempts do not depend on the outcome. The diamonds are added when above 0, so a setting
    // of 0 does not leave a "+0" behind.
    find<Label>("gain")->setText(text(uiText("ISLANDS_ATTEMPTS"), "+", islandSetting("self_help_jl"),
                                      thanks > 0 ? text("  ", uiText("ISLANDS_DIAMONDS"), "+", thanks) : ""));
    find<Label>("bonusFor")->setText(uiText("ISLANDS_OWNER"));
    find<Label>("bonus")->setText(
        text(conf::Item().getName(item_id::FRIENDSHIP_FRUIT), "+", islandSetting("help_other", at)));
}

void Dig_HelpOver::setData(const PartnerResult& result) {
    showVerdict(*this, result.won);
    const PartnerGame game = partnerGame(result.game);
    find<Label>("gain")->setText(text(uiText("CARD_12"), "+", game.gain));
    find<Label>("bonus")->setText(text(uiText("CARD_12"), "+", game.bonus));
    // This part is for wins; gain and bonus are written either way.
    showIf(result.won, *find("won"));
}

// How a round went, in shares. Nothing leads here.
class DigHelpTips : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&DigHelpTips::show);
    }

private:
    void show(const RescueResult& result) {
        showVerdict(*this, result.won);
        // The shares are fixed texts, the same on both lines: 10% for a win, 5% for a loss.
        for (const char* line : {"gain", "bonus"}) find<Label>(line)->setText(result.won ? "10%" : "5%");
    }
};

VIEW(DIG_HELPTIPS, DigHelpTips)
UNOPENED(DIG_HELPTIPS, []() -> std::any { return RescueResult{true}; })

void Dig_HelpOver::onCloseHandler() { mgr::Guide().triggerGuide("CardFriendfeel2"); }
