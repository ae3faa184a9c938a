#include "game/common/dialogs.hpp"

#include "game/manager/view_mgr.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/rules.hpp"
#include "game/screens/tips.hpp"

void showNoEnough(NoEnough question) { mgr::ViewMgr().showTipsView(view::NOENOUGHTVIEW, question); }

void showRules(std::int32_t rule) { mgr::ViewMgr().showView(view::GUIZE, Rules{rule}); }

// Gain upon gain, as when everything is strengthened at once, is told as one.
void G_PowerChange(PowerChange change) {
    static PowerChange told;  // by the banner that is open
    const auto rises = [](const PowerChange& one) { return one.after > one.before; };
    if (mgr::ViewMgr().isOpen(view::POWER_CHANGE) && told.after == change.before && rises(told) == rises(change))
        change.before = told.before;
    told = change;
    mgr::ViewMgr().showTipsView(view::POWER_CHANGE, change);
}
