/*
 * Writes the gifts and prices of awakening as text, and asks whether a price can be paid. Gift
 * texts are built up from name and value; costRuns only colours by the money held, while canPay
 * puts each cost to G_BuyAnything.
 */
#include "game/views/awakening/gifts.hpp"

#include "game/base/client.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/spending.hpp"
#include "platform/tones.hpp"

std::string propertyName(std::int32_t property) { return uiTexts("DEC_NEW_03")[toText(property)].text(); }

std::string giftValue(const Property& gift) {
    constexpr std::int32_t lastPlain = 200;  // the others are in hundredths of a per cent
    if (gift.type <= lastPlain) return toText(gift.value);
    // Below 10 the part needs a leading zero: 505 becomes "5.05%", 1250 becomes "12.50%".
    const std::int64_t part = gift.value % 100;
    return text(gift.value / 100, part < 10 ? ".0" : ".", part, "%");
}

std::string giftText(const Property& gift) { return text(propertyName(gift.type), "+", giftValue(gift)); }

std::string giftTexts(const std::vector<Property>& gifts, std::string_view between) {
    std::string all;
    for (const Property& gift : gifts) all += text(all.empty() ? "" : between, giftText(gift));
    return all;
}

std::vector<RichText::Run> costRuns(const std::vector<Cost>& costs) {
    std::vector<RichText::Run> runs;
    for (const Cost& cost : costs) {
        const bool held = cache::Fortune().getMoneyByType(cost.type) >= cost.amount;
        runs.push_back({.picture = text("money:", cost.type, "?size=26")});
        runs.push_back(
            {.text = text(" ", cost.amount, " "), .color = held ? tone::good : tone::bad, .size = 21, .outline = 1});
    }
    return runs;
}

bool canPay(const std::vector<Cost>& costs) {
    // Stops at the first cost that cannot be met, so later ones are not asked about. An empty list
    // can be paid.
    return std::ranges::all_of(costs, [](const Cost& cost) { return G_BuyAnything(cost.type, cost.amount); });
}
