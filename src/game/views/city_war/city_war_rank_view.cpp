// Who has won most today, and what the places bring when the gates close.
#include "game/cache/player_cache.hpp"
#include "game/common/abroad.hpp"
#include "game/common/compare.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/city_war.hpp"
#include "game/views/city_war/cities.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/rank_row.hpp"

namespace {

// The name arrives joined with the town and is split, so that the town can stand below next to the
// level.
void fillRank(Node& row, const CityRank& one) {
    const NameAbroad who = partsOf(one.crossRoleName);
    showRankRow(row, {.place = one.rank,
                      .head = one.roleIcon,
                      .name = who.name,
                      .below = text(who.town, "  Lv.", one.lev),
                      .value = toText(one.score)});
    // The id is copied because the next reply replaces the list that the row was filled from.
    row.find("look")->onTap([who = one.crossRoleId] {
        // A tap on the player's own row gives a hint instead of a comparison with himself.
        if (who == cache::Player().getRoleId()) G_TipsOfstr(uiText("CONTEST_DEC27"));
        else compareAcross(who);
    });
}

// The first item alone tells the worth of a band; a band without items is worth 0.
std::int64_t worthOf(const CityRankRow& award) { return award.awards.empty() ? 0 : award.awards.front().amount; }

void fillBand(Node& row, const CityRankRow* award) {
    // The first and last numbers bound the band, so 4 and 10 read as places 4 to 10, and a single
    // place has both alike. The range must not be empty.
    const std::int32_t first = award->rank_range.front(), last = award->rank_range.back();
    row.find<Label>("places")->setText(first == last ? uiText("CITY_PLACE", {first})
                                                     : uiText("CITY_PLACES", {first, last}));
    row.find<Label>("amount")->setText(toText(worthOf(*award)));
}

// Two tables share the screen: the ranking from the server and the bands from the rules. The tabs
// just switch their visibility, and one reply fills the ranking and the player's own lines.
class KingRankView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        // Only pointers are kept, so the rules must stay in place while the view is open.
        for (const CityRankRow& award : cityWarTables().ranks) bands_.push_back(&award);
        find<TableView>("ranks")->setList(ranks_, fillRank);
        find<TableView>("bands")->setList(bands_, fillBand);
        pages_.addTabs(*this, uiTexts("CITY_RANK_PAGES"));
        pages_.setBtnCallBack([this](int page, bool) {
            find("ranks")->setVisible(page == 1);
            find("bands")->setVisible(page == 2);
            return true;
        });
        // Pages count from 1 here. The callback is set beforehand, so that the first click finds
        // it.
        pages_.initClick(1);
        hear(&KingRankView::setScoreData);
        ask(CityRanksAsk{});
    }
    void onCloseHandler() override { refreshCities(); }

private:
    void setScoreData(const CityRanksReply& reply) {
        ranks_ = reply.rankingList;
        // The rows are put in order of place whatever order they arrive in; those with equal
        // places keep the order of the reply.
        std::ranges::stable_sort(ranks_, {}, &CityRank::rank);
        find<TableView>("ranks")->reload(true);
        // The place comes from myRankInfo, not from the list, so it is known even when the
        // player's row is not among those sent.
        const std::int32_t rank = reply.myRankInfo.rank, target = nextRankTarget(rank);
        const CityRankRow* award = cityRankAward(rank);
        find<Label>("own")->setText(rank > 0 ? uiText("CITY_OWN_RANK", {rank}) : uiText("NOT_RANKED"));
        // Searched by id, since the score is taken from the listed row.
        const auto own = std::ranges::find(ranks_, cache::Player().getRoleId(), &CityRank::crossRoleId);
        showIf(own != ranks_.end(), *find("score"));  // further down only the place is told
        if (own != ranks_.end()) find<Label>("score")->setText(uiText("CITY_OWN_SCORE", {own->score}));
        // A place that brings no award hides this part, and worth is then left unwritten.
        showIf(award != nullptr, *find("award"));
        if (award) find<Label>("worth")->setText(toText(worthOf(*award)));
        // Without an award there is a general hint. Otherwise a target is named if it is better
        // than the present place: from 7 towards 3 it says 3, and with nothing better it stays
        // empty.
        find<Label>("target")->setText(!award          ? uiText("CITY_RANK_HINT")
                                       : target < rank ? uiText("CITY_TARGET", {target})
                                                       : "");
    }

    std::vector<CityRank> ranks_;
    std::vector<const CityRankRow*> bands_;
    PageButton pages_;
};

VIEW(KING_RANK, KingRankView)

}  // namespace
