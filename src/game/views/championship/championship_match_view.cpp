// How two of the last sixteen have met: who wins twice goes on.
#include "game/cache/championship_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/championship.hpp"
#include "game/views/championship/video_row.hpp"
#include "game/widgets/parts.hpp"
#include "message/compare.hpp"

namespace {

// Shows the battles of one pairing. The pair arrives through setPlayerData, is sent on as the
// request, and the reply fills the table through setData.
class CrossVideoTrueView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        find<TableView>("matches")->setSource(
            {.count = [this] { return videos_.size(); }, .fill = [this](Node& row, std::size_t at) { fill(row, at); }});
        find("compare")->onTap([this] {
            request(CompareAcrossAsk{CompareAcrossAsk::championship, Id64(pair_.tarA), Id64(pair_.tarB)});
        });
        takes(&CrossVideoTrueView::setPlayerData);
        hear(&CrossVideoTrueView::setData);
    }

private:
    void setPlayerData(const MatchVideosAsk& pair) {
        // Kept as well as sent, because the compare button and each row's replay handler need the
        // two ids later.
        pair_ = pair;
        ask(pair);
    }
    void setData(const MatchVideosReply& reply) {
        // Has to be replaced before the reload, as the table's count and fill read videos_.
        videos_ = reply.videoArrays;
        showIf(videos_.empty(), *find("nothing"));
        find<TableView>("matches")->reload();
    }
    void fill(Node& row, std::size_t at) const {
        // Row 0 is titled as game 1. The handler holds its own copy of the pair and puts it into
        // the cache before the replay starts.
        showVideo(row, videos_[at], uiText("STAR_BEST_OF_THREE", {at + 1}),
                  [pair = pair_] { cache::Championship().match = pair; });
    }

    MatchVideosAsk pair_;
    std::vector<ChampionshipVideo> videos_;
};

VIEW(CROSS_VIDEO_TRUE, CrossVideoTrueView)

}  // namespace
