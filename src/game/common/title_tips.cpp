/*
 * Decides which titles get a window of their own and holds them until they can be shown. Titles
 * from login wait in `honorData`, one from a battle in `roleTitleFlag`, both in the player cache.
 * Each is filled by one function and emptied by another as it is shown, so a second call shows
 * nothing.
 */
#include "game/common/title_tips.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/in_town.hpp"
#include "game/conf/title_conf.hpp"
#include "game/screens/line_up.hpp"
#include "game/utils/user_default.hpp"

namespace {

// The titles of the last login, as they are stored.
struct KnownTitles {
    std::vector<Title> titles;
    FIELDS(KnownTitles, titles);
};

std::vector<Title> knownTitles() {
    const std::string stored = MyUserDefault::getStringForKey(user_default_keys::LOGIN_HONORTIPS);
    if (stored.empty()) return {};
    return fromValue<KnownTitles>(parseJson(stored, "known titles").value_or(Value())).titles;
}

// A title without a row in the table gets no window.
bool isTippedAt(const Title& title, TitleRow::TipWindow moment) {
    const TitleRow* row = conf::Title().getDataById(title.titleId);
    return row && row->tip_window == moment;
}

}  // namespace

void G_is_Tips(const std::vector<Title>& titles) {
    const std::vector<Title> known = knownTitles();
    std::vector<Title>& waiting = cache::Player().honorData;
    waiting.clear();
    std::ranges::copy_if(titles, std::back_inserter(waiting), [&](const Title& title) {
        return isTippedAt(title, TitleRow::atLogin) && !std::ranges::count(known, title.titleId, &Title::titleId);
    });
    // Written after the comparison, and in full: with 1 and 2 known and 1, 2, 3 given, only 3 can
    // wait, and next time all three are known.
    MyUserDefault::setStringForKey(user_default_keys::LOGIN_HONORTIPS, writeJson(toValue(KnownTitles{titles})));
}

// One is enough for one login: the others wait in the list of titles.
void G_setHonorTipView() {
    const auto waiting = std::exchange(cache::Player().honorData, {});
    if (!waiting.empty()) whenInTown(view::HONORVIEWTIP, waiting.front());
}

void keepTitleOfFight(const Title& title) {
    if (isTippedAt(title, TitleRow::afterFight)) cache::Player().roleTitleFlag = title;
}

void showTitleOfFight() {
    if (const auto won = std::exchange(cache::Player().roleTitleFlag, {})) whenInTown(view::HONORVIEWTIP, *won);
}
