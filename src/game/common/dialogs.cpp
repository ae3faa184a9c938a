#include "game/common/dialogs.hpp"

#include "game/manager/view_mgr.hpp"

void showNoEnough(NoEnough question) { mgr::ViewMgr().showTipsView(view::NOENOUGHTVIEW, question); }

void showRules(std::int32_t rule) { mgr::ViewMgr().showView(view::GUIZE, Rules{rule}); }

void G_PowerChange(PowerChange change) { mgr::ViewMgr().showTipsView(view::POWER_CHANGE, change); }
