/*
 * Fills a poster from a boss and its table row: the figure, the texts, the life bar and the time
 * left. A call replaces the old figure and texts, so the same poster can be refreshed or used for
 * another boss. A boss colour without a table row leaves the poster as it was.
 */
#include "game/views/rebels/rebel_poster.hpp"

#include "game/base/client.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/name_color.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/countdown.hpp"
#include "message/rules/rebels.hpp"

void showRebel(Node& poster, const RebelBoss& boss) {
    const RebelRow* row = findRebel(boss.bossColor);
    if (!row) return;
    Node& place = *poster.find("figure");
    place.removeChildren();
    const auto figure = StandingFigure::ofModel(row->icon, static_cast<int>(place.size().height));
    figure->setPosition({place.size().width / 2, 0});
    place.addChild(figure);

    auto* name = poster.find<Label>("name");
    name->setText(row->boss_name);
    name->setColor(nameColor(row->quality()));
    poster.find<Label>("level")->setText(text("Lv.", boss.level));
    const bool own = boss.bossId == cache::Player().getRoleId();
    poster.find<Label>("finder")->setText(own ? uiText("XF_OWN") : uiText("XF_FOUND_BY", {boss.finder}));
    // The maximum is raised to at least 1, so that a zero can't become the divisor.
    const float percent =
        100 * static_cast<float>(boss.curHp) / static_cast<float>(std::max<std::int64_t>(1, boss.maxHp));
    poster.find<ProgressBar>("life")->setPercent(percent);
    // A life of 3 out of 1000 is 0.3, which rounds to 0 but is written as 1%; the bar keeps the
    // 0.3.
    poster.find<Label>("percent")->setText(text(std::max(1L, std::lround(percent)), "%"));
    countDown(*poster.find<Label>("left"), {.seconds = boss.escapeTime - cache::Player().getSeverTime()});
}
