/*
 * Supplies the texts and choices for the general dialogues: questions, shortage and network
 * notices, extra attempts, rules, loading and guide lines. Wording is fetched by key through
 * uiText inside functions, so the lookup happens when an entry runs and not while the table is
 * built at program start.
 */
#include "game/common/tips.hpp"
#include "game/base/ui_text.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/loading.hpp"
#include "game/common/spending.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/main.hpp"
#include "game/screens/rules.hpp"
#include "game/screens/tips.hpp"
#include "message/item.hpp"
#include "tools/draw/draw.hpp"

namespace {

constexpr ItemId bread = 221011001;
constexpr std::int32_t firstLines = 1901;

// One function serves both TIPS and CONFIRM, so the two pictures differ in nothing but the view
// itself.
TipsData question() { return {.richtext = uiText("SYS_DEC10"), .cancels = true}; }

const Example examples[] = {
    {view::TIPS, question},
    {view::CONFIRM, question},
    {view::NOENOUGHTVIEW,
     [] { return NoEnough{.body = NoEnough::Body::over, .text = uiText("EQUIPMENT_DEC27"), .cancels = true}; }},
    {view::NET_REST_TIPS, [] { return NetTips{.richtext = uiText("NET_MGR_DESC1"), .surestr = uiText("SURE")}; }},
    {view::ADVGETITEM,
     [] {
         return ItemEntries{{bread, 3}, {221015001, 1}};
     }},
    {view::BUY_FUNCK_VIEW, [] { return Attempts::adventure; }},
    {view::ROLE_BUY_TILI, [] { return Attempts::stamina; }},
    {view::GUIZE, [] { return Rules{1}; }},
    {view::LOADING_VIEW, [] { return LoadingStyle{}; }},
    {view::GUIDE_VIEW, [] { return GuideEntry{.id = firstLines}; }},
};

}  // namespace
