// What each member has done in the guild's dungeon.
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "game/widgets/rank_row.hpp"
#include "message/guild_dungeon.hpp"

namespace {

class GuildZhanjiView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        // The table is given the list while it is still empty, and later just told to reload. The
        // list therefore has to stay the same member, refilled in place.
        find<TableView>("strikers")->setList(strikers_, showStriker);
        hear(&GuildZhanjiView::show);
        ask(GuildStrikersAsk{});
    }

private:
    static void showStriker(Node& row, const GuildStriker& one) {
        // A plain number is shortened for display; anything else is shown just as it came.
        const auto best = parseInteger(one.hitStr);  // the server may have put it into words
        showRankRow(row, {.place = one.rank,
                          .head = one.roleIcon,
                          .name = one.roleName,
                          .below = uiText("GUILD_TEXT2", {one.todayCount}),
                          .value = best ? G_transFormMoney(*best) : one.hitStr});
    }
    void show(const GuildStrikersReply& reply) {
        strikers_ = reply.hitRankList;
        find<TableView>("strikers")->reload();
        // The player's own row is looked up in the same list and filled by the same function, so
        // both show the same figures. If he is not in it the row is hidden and nothing is read
        // from the end.
        const auto own = std::ranges::find(strikers_, cache::Player().getRoleId(), &GuildStriker::roleId);
        find("own")->setVisible(own != strikers_.end());
        if (own != strikers_.end()) showStriker(*find("own"), *own);
    }

    std::vector<GuildStriker> strikers_;
};

VIEW(GUILD_ZHANJI, GuildZhanjiView)

}  // namespace
