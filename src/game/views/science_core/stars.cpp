/*
 * Names and draws a star, tells why it is locked and gathers its cards for the screens that show
 * stars. Stars are numbered from 1, while the lists behind them start at 0.
 */
#include "game/views/science_core/stars.hpp"

#include "game/base/ui_text.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/science_core_cache.hpp"
#include "platform/widgets.hpp"

std::string starName(std::int32_t star) { return uiTexts("KJHX_DEC_2")[star - 1].text(); }

// The star has to be between 1 and 4, as it picks from the arrays unchecked.
void showStar(Node& place, std::int32_t star, int size, bool dim) {
    constexpr const char* signs[] = {"polar-star", "star-swirl", "star-satellites", "sun-radiations"};
    constexpr const char* lights[] = {"9ae86f", "8fe0ff", "c79bff", "ffd24a"};
    const char* light = dim ? "6d6484" : lights[star - 1];
    // The halo is added before the sign, so that it lies behind: size 54 gets one of 108.
    if (!dim) place.add<Image>(text("theme:halo?size=", size * 2, "&color=", light));
    place.add<Image>(text("sign:", signs[star - 1], "?size=", size, "&color=", light));
}

std::string whyLocked(std::int32_t star) {
    const std::int64_t level = cache::Player().getLevel();
    const StarRow* row = coreTables().stars.find(star);
    // A star that isn't in the tables gives no reason either, like one that is usable.
    if (!row || isUsable(cache::Science().getData(), star, level)) return "";
    // A level that is too low is named first; otherwise the text points to the star before, so
    // this needs a star above 1.
    return level < row->lv ? uiText("RES_GG_81", {row->lv}) : uiText("SCIENCE_LOCKED", {starName(star - 1)});
}

std::vector<const CoreRow*> coresOf(std::int32_t star) {
    std::vector<const CoreRow*> cores;
    // The pointers lead to the rows themselves, so callers can compare addresses.
    for (const CoreRow& core : coreTables().cores)
        if (starOf(core) == star) cores.push_back(&core);
    return cores;
}
