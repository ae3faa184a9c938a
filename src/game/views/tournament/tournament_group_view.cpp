// Who is in the player's group, the strongest first.
#include "game/base/pages.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/tournament_cache.hpp"
#include "game/common/compare.hpp"
#include "game/common/format.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/tournament.hpp"
#include "game/widgets/rank_place.hpp"
#include "platform/tones.hpp"

namespace {

using Member = TournamentGroupReply::Member;

class ContestGroupView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        addSelfView();
        hear<TournamentGroupReply>([this](const auto&) { setData(); });
        hear<Refused<TournamentGroupReply>>([this](const auto&) { pages_.refused(); });
        // The paging is started anew before the first page is asked for, so each run of this
        // begins at the top of the group.
        ask([this] {
            pages_.restart();
            askForMore();
        });
    }

private:
    void askForMore() {
        if (const auto page = pages_.ask()) request(TournamentGroupAsk{*page});
    }
    // Runs for each page that comes and reads from the cache, not from the message.
    void setData() {
        const ContestCache& contest = cache::Contest();
        const TournamentGroupReply& group = contest.getGroupInfo();
        pages_.arrived(contest.getCurpage(), contest.getMaxPage());
        // A selfRank of zero means that the player is in no group.
        find<Label>("own")->setText(group.selfRank ? text(uiText("CONTEST_DEC2"), group.selfRank)
                                                   : uiText("CONTEST_NOT_IN_GROUP"));
        // The list is replaced, not added to, and a row's rank is its position here, so it must
        // hold the members from the first place on.
        members_ = group.vqntArrays;
        auto* table = find<TableView>("members");
        const auto fill = [this](Node& row, std::size_t at) {
            fillRow(row, members_[at], at);
            // Filling the last row asks for the next page: with 20 members that is the row at 19.
            // If there is no page to ask for, askForMore does nothing.
            if (at + 1 == members_.size()) askForMore();
        };
        const bool isFirst = contest.getCurpage() == 1;
        // The source reads members_ through this view, so after the first page a reload is enough
        // to show the longer list.
        if (isFirst) table->setSource({.count = [this] { return members_.size(); }, .fill = fill});
        else table->reload(true);
    }
    static void fillRow(Node& row, const Member& member, std::size_t at) {
        const bool isOwn = member.roleId == cache::Player().getRoleId();
        showRank(row, static_cast<std::int64_t>(at) + 1);
        auto* name = row.find<Label>("name");
        name->setText(member.roleName);
        name->setColor(isOwn ? tone::gold : tone::white);
        row.find<Label>("power")->setText(text(uiText("ATHLET_DESC8"), G_FormatPower(member.power)));
        // The id is copied into the handler, because member refers into members_, which the next
        // page replaces.
        row.find("compare")->onTap([who = member.roleId] { compareWith(who); });
    }

    std::vector<Member> members_;
    Pages pages_;
};

}  // namespace

VIEW(CONTEST_GROUP, ContestGroupView)
