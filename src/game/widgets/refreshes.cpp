/*
 * Reckons the refreshes left from the rules and the counts used, with free and paid ones apart.
 * `showFree` writes the free count and, while a wait is on, lets a countdown add the time.
 */
#include "game/widgets/refreshes.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/widgets/countdown.hpp"
#include "message/steps.hpp"

std::int64_t Refreshes::freeLeft() const { return leftOf(rules.free, freeUsed); }
std::int64_t Refreshes::paidLeft() const { return leftOf(rules.paidAt(cache::Player().getVip()), paidUsed); }

bool Refreshes::anyLeft() const {
    if (freeLeft() > 0 || paidLeft() > 0) return true;
    G_TipsOfstr(uiText("RES_TEAM_141"));
    return false;
}

void Refreshes::showFree(Label& label, const std::string& caption, std::int64_t untilNext,
                         std::function<void()> ask) const {
    const std::string left = text(caption, freeLeft(), "/", rules.free);
    // An earlier countdown would go on writing over the new text.
    stopCountDown(label);
    label.setText(left);
    if (untilNext > 0)
        countDown(label, {.seconds = untilNext, .over = std::move(ask), .write = [left](std::int64_t seconds) {
                              return text(left, "(", formatNumberToTimeString(seconds), ")");
                          }});
}
