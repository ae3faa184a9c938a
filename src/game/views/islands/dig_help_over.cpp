/*
 * Shows the result of a partner game in a popup: two verdict effects, the gain and bonus that
 * partnerGame gives, and a part kept for wins; closing it triggers a guide step, whether the game
 * was won or lost.
 */
#include "game/views/islands/dig_help_over.hpp"

#include "game/common/show_effect.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/partners.hpp"

VIEW(DIG_HELPOVER, Dig_HelpOver)

void Dig_HelpOver::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&Dig_HelpOver::setData);
}

void Dig_HelpOver::setData(const PartnerResult& result) {
    constexpr const char* verdict = "404840";
    // A win plays animations 0 and 1, a loss 2 and 3.
    const std::size_t first = result.won ? 0 : 2;
    for (const std::size_t animation : {first, first + 1}) showEffect(*find("verdict"), verdict, animation);
    const PartnerGame game = partnerGame(result.game);
    find<Label>("gain")->setText(text(uiText("CARD_12"), "+", game.gain));
    find<Label>("bonus")->setText(text(uiText("CARD_12"), "+", game.bonus));
    showIf(result.won, *find("won"));
}

void Dig_HelpOver::onCloseHandler() { mgr::Guide().triggerGuide("CardFriendfeel2"); }
