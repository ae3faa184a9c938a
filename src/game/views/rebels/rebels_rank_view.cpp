// Who has caught most today, and what that is worth at midnight.
#include "game/cache/player_cache.hpp"
#include "game/common/compare.hpp"
#include "game/common/format.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/rebels.hpp"
#include "game/widgets/rank_row.hpp"
#include "message/rebels.hpp"
#include "message/rules/rebels.hpp"

namespace {

// The table is bound to ranking_ from the start and has nothing to draw until the reply to
// RebelRankAsk fills it. The player's own row takes place and score from the same reply, but head
// and name from the player cache.
class XiangFuRank : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        find<TableView>("ranks")->setList(ranking_, [this](Node& row, const auto& hunter) { fill(row, hunter); });
        hear(&XiangFuRank::setData);
        ask(RebelRankAsk{});
    }

private:
    static ItemEntries prizeAt(std::int32_t rank) {
        // Rank 0 stands for a player without a place: no lookup is made and the prize is empty.
        const RebelRankRow* row = rank > 0 ? rebelPrizeAt(rank) : nullptr;
        return row ? row->score_awards : ItemEntries();
    }
    void setData(const RebelRankReply& reply) {
        ranking_ = reply.ranking;
        find<TableView>("ranks")->reload(true);
        const PlayerCache& player = cache::Player();
        showRankRow(*find("own"), {.place = reply.rank,
                                   .head = player.getHead(),
                                   .name = player.getName(),
                                   .below = reply.rank ? uiText("XF_SCORE_OF", {G_transFormMoney_w(reply.score)})
                                                       : uiText("XF_NO_SCORE"),
                                   .items = prizeAt(reply.rank)});
    }
    void fill(Node& row, const RebelRankReply::Hunter& hunter) {
        // The place follows from the address: the third hunter lies 2 past data(), and 2 + 1 is 3.
        // This holds only while hunter is the element inside ranking_ itself and not a copy of it.
        const auto place = static_cast<std::int32_t>(&hunter - ranking_.data()) + 1;
        showRankRow(row, {.place = place,
                          .head = hunter.vipIcon,
                          .name = hunter.roleName,
                          .below = uiText("XF_SCORE_OF", {G_transFormMoney_w(hunter.score)}),
                          .items = prizeAt(place)});
        // Just the id is captured, since a later reply replaces ranking_ and with it the hunter
        // that is referred to here.
        row.find("look")->onTap([who = hunter.roleId] { compareWith(who); });
    }

    std::vector<RebelRankReply::Hunter> ranking_;
};

}  // namespace

VIEW(XF_RANK, XiangFuRank)
