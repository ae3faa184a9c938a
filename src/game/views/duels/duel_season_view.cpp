// How long the season of the stairs still lasts, and the way to what others fight meanwhile.
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/championship.hpp"
#include "game/screens/duels.hpp"
#include "game/widgets/countdown.hpp"
#include "message/duel_ladder.hpp"

namespace {

class CrossWinWarView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        find("videos")->onTap([this] {
            closeSelfView();
            mgr::ViewMgr().showView(view::CROSS_2_VIEDO);
        });
        hear(&CrossWinWarView::setData);
        ask(DuelLadderAsk{});
    }

private:
    void setData(const DuelLadderReply& ladder) {
        countDown(*find<Label>("time"), {.seconds = ladder.nextTime, .write = G_getLeftTimeStr});
    }
};

VIEW(CROSS_WIN_WAR, CrossWinWarView)

}  // namespace
