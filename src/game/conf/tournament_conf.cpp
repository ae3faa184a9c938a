/*
 * Turns a shop's number into its text: shop 1 reads CONTEST_DEC44, shop 3 CONTEST_DEC46.
 */
#include "game/conf/tournament_conf.hpp"

#include "game/base/ui_text.hpp"

FEATURE(conf, Contest, VQNTawardsconf)

std::string ownersOf(std::int32_t shop) {
    constexpr std::int32_t firstText = 44;
    return uiText(text("CONTEST_DEC", firstText + shop - 1));
}
