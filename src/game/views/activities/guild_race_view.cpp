// Whose flag is the highest: guilds compared by their power.
#include "game/common/format.hpp"
#include "game/screens/guild_race.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/rank_place.hpp"
#include "message/guild_race.hpp"
#include "message/rules/guild.hpp"

namespace {

ACTIVITY(1010, {view::CMPRANK})

class GuildCmpRankView : public ActivityPage {
public:
    void init() override {
        open("GuildCmpRankView");
        tell(uiText("RICH_RANK_DESC25"));
        // The list is bound once to guilds_. Later replies replace the contents of that member and
        // call reload, so it has to stay the same object.
        find<TableView>("guilds")->setList(guilds_, [this](Node& row, const RacingGuild& one) { fill(row, one); });
        hear(&GuildCmpRankView::setGiftInfo);
        ask(GuildRaceAsk{});
    }

private:
    void setGiftInfo(const GuildRaceReply& reply) {
        staysAfter(reply.lastTime);
        guilds_ = reply.actGuildzbList;
        // Lowest rank number first, whatever order the reply came in.
        std::ranges::sort(guilds_, {}, &RacingGuild::rank);
        find<TableView>("guilds")->reload(true);
    }
    void fill(Node& row, const RacingGuild& one) const {
        static constexpr std::int32_t colors[] = {8, 3, 5};
        const bool hasMedal = one.rank <= 3;
        // Ranks 1, 2 and 3 take qualities 8, 3 and 5, and the rest take 6. The max keeps a rank of
        // 0 from reading before the array; it gets the colour of rank 1.
        row.find<Image>("flag")->setPicture(
            text("theme:flag?quality=", hasMedal ? colors[std::max(1, one.rank) - 1] : 6, "&size=84"));
        showRank(row, one.rank);
        row.find<Label>("name")->setText(one.gName);
        row.find<Label>("level")->setText(text("Lv.", one.gLevel));
        row.find<Label>("leader")->setText(one.roleName);
        row.find<Label>("power")->setText(uiText("CMP_RANK_POWER", {G_transFormMoney_w(one.gPower)}));
        row.find<Label>("way")->setText(uiText("CMP_RANK_WAY", {guildProgress(one.fbJindu)}));
        // Prizes are keyed by rank. A rank without a row gives a null pointer, and the cell is
        // then given an empty list.
        const GuildRaceRow* prize = prizes_.find(one.rank);
        showRewards(*row.find("items"), prize ? prize->gifts : ItemEntries{});
    }

    Table<GuildRaceRow> prizes_;
    std::vector<RacingGuild> guilds_;
};

}  // namespace

VIEW(CMPRANK, GuildCmpRankView)
