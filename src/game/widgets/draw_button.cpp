/*
 * Writes the price of a draw on its button, or the text for a free one without the diamond, and
 * colours it by whether the player's diamonds cover it.
 */
#include "game/widgets/draw_button.hpp"

#include "game/base/ui_text.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/widgets/parts.hpp"
#include "message/shop.hpp"
#include "platform/tones.hpp"

void showDrawPrice(Node& button, std::int64_t diamonds) {
    const bool isDear = diamonds > cache::Fortune().getMoneyByType(money::diamonds);
    auto* price = button.find<Label>("price");
    price->setText(diamonds > 0 ? toText(diamonds) : uiText("LUCKY_DEC_03"));
    price->setColor(isDear ? tone::bad : tone::bright);
    showIf(diamonds > 0, *button.find("diamond"));
}
