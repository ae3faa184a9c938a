/*
 * Draws how close a partner is, as a level with its bar, and the gifts that come with it. Both
 * functions work from the values handed to them and keep nothing, so a caller draws again after a
 * change.
 */
#include "game/views/partners/feeling_panel.hpp"

#include "game/base/ui_text.hpp"
#include "message/property_index.hpp"
#include "platform/widgets.hpp"

void showFeeling(Node& bar, ItemId card, Feeling feeling) {
    const std::int64_t needed = neededAt(card, feeling.level);
    // Full also covers a need of 0, which must not reach the division. With 30 of 120 the bar
    // stands at 25 percent.
    const bool full = needed <= feeling.exp;
    bar.find<Label>("level")->setText(uiText("CARD_03", {feeling.level}));
    bar.find<ProgressBar>("bar")->setPercent(full ? 100
                                                  : 100 * static_cast<float>(feeling.exp) / static_cast<float>(needed));
    bar.find<Label>("exp")->setText(full ? uiText("EQUITMENT_STR_14") : text(feeling.exp, "/", needed));
}

// Initiative counts for all of them, wherever the partner is.
void showGifts(Node& panel, const PropertyMap& gifts, bool ofUse) {
    using namespace property_index;
    for (const std::int32_t property : {FIRST_STRIKE, MAX_HP, ATK, DEF}) {
        Node* gift = panel.find(text("gift_", property));
        gift->find<Label>("caption")->setText(uiTexts("DEC_NEW_03")[toText(property)].text());
        gift->find<Label>("value")->setText(text("+", valueIn(gifts, property)));
        // Of 255, 110 leaves a gift readable but dimmed.
        gift->setOpacity(ofUse || property == FIRST_STRIKE ? 255 : 110);
    }
}
