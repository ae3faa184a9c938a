// Who fights in which group of the championship, the strongest first.
#include "game/base/pages.hpp"
#include "game/cache/championship_cache.hpp"
#include "game/common/abroad.hpp"
#include "game/common/compare.hpp"
#include "game/common/format.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/championship.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/rank_row.hpp"

namespace {

using Member = ChampionshipGroupReply::Member;

// The rows are read straight from the cache and not copied. isOwn_ and pages_ say which list is
// wanted and how far it has come, and setData checks a reply against isOwn_ before it is used.
class Cross2GroupView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        addSelfView();
        tabs_.addTabs(*this, uiTexts("STAR_GROUP_TABS"));
        tabs_.setBtnCallBack([this](int tab, bool) {
            isOwn_ = tab == 1;
            // The paging must start over before the next request, or the other tab would go on
            // from the page reached in this one.
            pages_.restart();
            askForMore();
            return true;
        });
        find<TableView>("members")->setSource(
            {.count = [] { return members().size(); }, .fill = [this](Node& row, std::size_t at) { fill(row, at); }});
        hear<ChampionshipGroupReply>([this](const auto&) { setData(); });
        hear<Refused<ChampionshipGroupReply>>([this](const auto&) { pages_.refused(); });
        ask([this] { tabs_.initClick(isOwn_ ? 1 : 2); });
    }

private:
    void askForMore() {
        // pages_ may give no page, and then nothing is sent. That lets fill call this freely.
        if (const auto page = pages_.ask()) request(ChampionshipGroupAsk{isOwn_, *page});
    }
    void setData() {
        const auto& [groups, asked] = cache::Championship().groups;
        // Leaving here also keeps the page numbers of the other list out of pages_.
        if (asked.isSelf != isOwn_) return;  // he looks at the others by now
        pages_.arrived(asked.page, groups.maxPage);
        // A group id of 0 means that the player is in no group.
        find<Label>("own")->setText(groups.groupId ? uiText("STAR_OWN_RANK", {groups.groupId, groups.selfRank})
                                                   : uiText("STAR_NO_GROUP"));
        // The flag tells a later page, which adds to a list already being read, from a first one.
        find<TableView>("members")->reload(asked.page > 1);
    }
    static const std::vector<Member>& members() { return cache::Championship().groups.all.vqntArrays; }
    void fill(Node& row, std::size_t at) {
        const Member& one = members()[at];
        const auto isOfHisGroup = [&](const Member& other) { return other.arrayId == one.arrayId; };
        // The place within the group is the distance from the group's first member, so members of
        // a group must stand together and in order. If the group begins at 8, the row at 10 has
        // place 10 - 8 + 1 = 3.
        const auto first = std::ranges::find_if(members(), isOfHisGroup) - members().begin();
        const NameAbroad name = partsOf(one.preRoleName);
        showRankRow(row, {.place = static_cast<std::int64_t>(at) - first + 1,
                          .head = one.roleIcon,
                          .name = name.name,
                          .below = text(name.town, "  ", uiText("STAR_GROUP", {one.arrayId})),
                          .value = G_FormatPower(one.power)});
        // The id is copied into the handler, so it does not hang on the cached list, which later
        // replies change.
        row.find("look")->onTap([who = one.roleId] { compareAcross(who); });
        // Filling the last row means that the end of the list has come into reach, so the next
        // page is asked for.
        if (at + 1 == members().size()) askForMore();
    }

    // The view opens on the player's own group if he has one, otherwise on the other tab.
    bool isOwn_{cache::Championship().state.arrId > 0};
    Pages pages_;
    PageButton tabs_;
};

VIEW(CROSS_2_GROUP, Cross2GroupView)

}  // namespace
