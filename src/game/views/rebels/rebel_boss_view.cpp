// One rebel boss, and two ways to hit it.
#include "game/cache/player_cache.hpp"
#include "game/cache/rebels_cache.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/rebels_proxy.hpp"
#include "game/screens/rebels.hpp"
#include "game/views/rebels/rebel_poster.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/rebels.hpp"

// The chosen boss is kept as a copy in boss_, and each RebelsChanged looks it up again by its id,
// so the picture follows the cache until the boss is gone and the view closes.
class XiangFuTips : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        takes(&XiangFuTips::setData);
        hear<RebelsChanged>([this](const auto&) { refresh(); });
        // boss_ is read at the tap, so the fight is asked for with the boss as the last refresh
        // left it, not as it was when the view opened.
        find("Button_plain")->onTap([this] { proxy::XiangFu().fight(boss_, RebelFightAsk::plain); });
        find("Button_mighty")->onTap([this] { proxy::XiangFu().fight(boss_, RebelFightAsk::mighty); });
    }

private:
    void setData(const RebelBoss& boss) {
        boss_ = boss;
        const RebelRow* row = findRebel(boss.bossColor);
        showRebel(*find("boss"), boss);
        find<Label>("speak")->setText(row ? row->speak : "");
        find<Label>("attacks")->setText(text(cache::XiangFu().getData().xlfNum, "/", rebelRules().attacks));
        showIf(paysDouble(cache::Player().getSeverTime()), *find("double"));
    }
    void refresh() {
        const RebelBoss* boss = cache::XiangFu().getBoss(boss_.bossId);
        // Being in the cache isn't enough: a boss that is no longer there at the server's time
        // closes the view too.
        if (boss && boss->isThere(cache::Player().getSeverTime())) setData(RebelBoss(*boss));
        else closeSelfView();
    }

    RebelBoss boss_;
};

VIEW(XF_TIPS, XiangFuTips)
