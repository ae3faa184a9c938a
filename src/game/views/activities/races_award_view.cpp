// What the places of a race are worth, and where the player stands.
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/races.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/rank_row.hpp"
#include "message/races.hpp"
#include "platform/calendar.hpp"

namespace {

// Opened by RankLevel with its last RaceReply, so this view sends no request of its own and shows
// the ranks as they stood at the tap.
class RankLevelAward : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&RankLevelAward::setIdx);
    }

private:
    void setIdx(const RaceReply& race) {
        const PlayerCache& player = cache::Player();
        // Has no place yet. The loop below sets it if the player's name turns up among the places
        // that have an award.
        RankRow own{.head = player.getHead(),
                    .name = player.getName(),
                    .below = player.getguildName(),
                    .value = G_transFormMoney_w(race.type == RaceAsk::level ? player.getLevel() : player.getPower())};
        // Places are tried from 1 until one has no award row, so a gap in the table ends the list
        // there.
        for (std::int32_t place = 1; const RaceAwardRow* award = awards_.find(RaceAwardRow::idOf(race.type, place));
             ++place) {
            RankRow& row = rows_.emplace_back(RankRow{.place = place, .items = award->awardList});
            // With three racers and ten awards, places 4 to 10 keep just their number and their
            // items.
            if (place > std::ssize(race.rankList)) continue;
            // Places count from 1 and the list from 0: place 3 is element 2.
            const Racer& racer = race.rankList[static_cast<std::size_t>(place) - 1];
            row.name = racer.playerName;
            const std::string& guild = racer.guildName;
            row.below = text(G_transFormMoney_w(racer.value), "  ", guild.empty() ? uiText("HSUI_DESC38") : guild);
            if (racer.playerName == own.name) own.place = place;
        }
        // Must stay ahead of the title code. No rows means that place 1 has no award, and the
        // lookup below follows that pointer unchecked.
        if (rows_.empty()) return closeSelfView();  // no race that we know of
        find<TableView>("ranks")->setList(rows_, showRankRow);
        showRankRow(*find("own"), own);

        const std::int32_t title = awards_.find(RaceAwardRow::idOf(race.type, 1))->titleId;
        find<Image>("title")->setPicture(conf::Title().getIcon(title));
        find<Label>("title_name")->setText(conf::Title().getDataById(title)->name);
        showAttributes(*find("gifts"), attributeLines(conf::Title().getDataById(title)->att), true);
        const ActivityRow* activity = conf::active().getConfItem(race.type == RaceAsk::level ? 1029 : 1030);
        // The noon of its last day, whenever it began for him. What is over names the day by the server's age.
        const std::int64_t standing = (activity->openDay - activity->clearingDay) * aDay;
        // Say openDay is 10 and clearingDay 7: the ranks stand for three days. With five days
        // remaining the race itself has two left, and half a day less lands inside its last day
        // and not on the midnight that ends it. With three or fewer remaining it is over, and the
        // date is six days after the server opened.
        const std::int64_t last = race.remainTime > standing
                                      ? player.getSeverTime() + race.remainTime - standing - aDay / 2
                                      : race.openServerTime + (activity->clearingDay - 1) * aDay;
        // tm_year counts from 1900 and tm_mon from 0, so 125 and 2 become 2025 and 3.
        const std::tm end = calendarTime(last);
        find<Label>("ends")->setText(uiText("ACTIVE_TEXT64", {end.tm_year + 1900, end.tm_mon + 1, end.tm_mday}));
    }

    Table<RaceAwardRow> awards_;
    std::vector<RankRow> rows_;
};

}  // namespace

VIEW(ACTIVE_LEVEL_AWARD, RankLevelAward)
