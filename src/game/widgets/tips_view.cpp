/*
 * Puts a question and runs the callback that belongs to the answer. `setData` fills every part
 * anew and keeps the data in `tips_`, where the two answers find their callbacks later.
 */
#include "game/widgets/tips_view.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/navigation.hpp"
#include "game/common/unopened.hpp"
#include "game/screens/tips.hpp"

VIEW(TIPS, TestTipsView)
VIEW(CONFIRM, ConfirmView)

namespace {

UNOPENED(CONFIRM, []() -> std::any { return TipsData{.richtext = uiText("SYS_DEC10"), .cancels = true}; })

constexpr float size = 24;

std::vector<RichText::Run> runsOf(const std::vector<TipsPiece>& pieces) {
    std::vector<RichText::Run> runs;
    for (const TipsPiece& piece : pieces) {
        runs.push_back(
            {.text = piece.text, .color = piece.color, .size = size, .picture = piece.img, .scale = piece.scale});
        // A space of half the size, 12, keeps the picture apart from what follows.
        if (!piece.img.empty()) runs.push_back({.text = " ", .size = size / 2});
    }
    return runs;
}

}  // namespace

void TestTipsView::init() {
    open(view_show_type::TOP);
    tick_ = find<CheckBox>("tick");
    takes(&TestTipsView::setData);
}

void TestTipsView::setData(const TipsData& tips) {
    tips_ = tips;
    mustBeAnswered = tips.mustBeAnswered;
    setVisible(true);
    // A cancel callback is enough to offer cancelling, even without `cancels`. With `cz` the text
    // in `surestr` is not used.
    writeButtons(tips.cz ? uiText("CLIMB_DESC50") : tips.surestr, tips.cancelstr, tips.cancels || tips.cancel);
    if (tips.pieces.empty()) write(tips.richtext);
    else write(runsOf(tips.pieces));
    // Plain text always has the title; pieces have it only on request.
    showTitle(tips.pieces.empty() || tips.title);

    find("diamonds")->setVisible(tips.zs && !tips.pieces.empty());
    find<Label>("held")->setText(G_transFormMoney(cache::Fortune().getMoneyByType(money::diamonds)));
    find("check")->setVisible(!tips.checktext.empty());
    find<Label>("checktext")->setText(tips.checktext);
    // The tick of an earlier question must not count for this one.
    tick_->setChecked(false);
    arrange();
}

void TestTipsView::onCallBack() {
    // Copied before the view closes, as the members may be gone or hold another question
    // afterwards.
    const TickAction sure = tips_.sure;
    const bool ticked = tick_->checked(), leadsToRecharge = tips_.cz;
    closeSelfView();  // before the action, which may open the next dialog
    // `sure` goes first: with both set, `cz` does not lead to the recharge.
    if (sure) sure(ticked);
    else if (leadsToRecharge) G_GoReCharge();
}

void TestTipsView::oncancelCallBack() {
    const auto cancel = tips_.cancel;
    closeSelfView();
    if (cancel) cancel();
}
