// Battles of the championship, to be watched again: the player's own, and all.
#include <ranges>

#include "game/base/pages.hpp"
#include "game/cache/championship_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/championship.hpp"
#include "game/views/championship/bracket.hpp"
#include "game/views/championship/video_row.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"

namespace {

// Pages through the battles in the cache. A tab or the last row asks for a page, and setData
// admits the reply if it belongs to the tab now chosen.
class Cross2VideoView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        addSelfView();
        tabs_.addTabs(*this, uiTexts("STAR_VIDEO_TABS"));
        tabs_.setBtnCallBack([this](int tab, bool) {
            // Goes into the cache before anything is asked, because isOwn() reads the tab from
            // there and decides which list is requested.
            cache::Championship().videoTab = tab;
            pages_.restart();
            askForMore();
            return true;
        });
        find<TableView>("matches")->setSource(
            {.count = [] { return videos().size(); }, .fill = [this](Node& row, std::size_t at) { fill(row, at); }});
        hear<ChampionshipVideosReply>([this](const auto&) { setData(); });
        hear<Refused<ChampionshipVideosReply>>([this](const auto&) { pages_.refused(); });
        // Starts with the tab remembered in the cache. The callback must be set by then.
        ask([this] { tabs_.initClick(cache::Championship().videoTab); });
    }

private:
    static bool isOwn() { return cache::Championship().videoTab == 1; }
    void askForMore() {
        // Without a page number from pages_ nothing is sent, so calling this too often does no
        // harm.
        if (const auto page = pages_.ask()) request(ChampionshipVideosAsk{isOwn(), *page});
    }
    void setData() {
        const auto& [list, asked] = cache::Championship().videos;
        // Leaves before pages_.arrived(), so a late reply for the other tab does not count as a
        // page of this one.
        if (asked.isSelf != isOwn()) return;  // he looks at the others by now
        pages_.arrived(asked.page, list.maxPage);
        find("frame")->setVisible(true);
        showIf(videos().empty(), *find("nothing"));
        find<TableView>("matches")->reload(asked.page > 1);
    }
    static const std::vector<ChampionshipVideo>& videos() { return cache::Championship().videos.all.videoArrays; }
    // Of the games of two players in one round; the older ones stand behind it.
    static std::int64_t gameAt(std::size_t at) {
        const auto match = [](const ChampionshipVideo& one) {
            return std::tuple(one.left(), one.preRoleNameA, one.preRoleNameB);
        };
        // Counts from this row to the end of the list, the row itself included. If rows 0, 1 and 2
        // are games of one pair in one round, they get the numbers 3, 2 and 1. The two names must
        // stand in the same order to match.
        return std::ranges::count(videos() | std::views::drop(at), match(videos()[at]), match);
    }
    void fill(Node& row, std::size_t at) {
        const ChampionshipVideo& video = videos()[at];
        // A battle with an arrayId is titled by its group, one without by its round and game
        // number. No pairing belongs to this list, so the cached match is emptied before a replay.
        showVideo(row, video,
                  video.arrayId ? uiText("STAR_GROUP", {video.arrayId})
                                : uiText("STAR_ROUND_GAME", {roundName(video.left()), gameAt(at)}),
                  [] { cache::Championship().match = {}; });
        // Filling the last loaded row is the sign that the player has scrolled to the end.
        if (at + 1 == videos().size()) askForMore();
    }

    Pages pages_;
    PageButton tabs_;
};

VIEW(CROSS_2_VIEDO, Cross2VideoView)

}  // namespace
