// What a refused request tells the player.
#include "game/base/events.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "game/common/spending.hpp"
#include "game/common/status_codes.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/screens/line_up.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/constants.hpp"

namespace {

// The card that was used last runs already: diamonds come in its place.
void showCompensation() {
    // One row for each card that can run already: its id, the name of the constant holding the
    // diamonds paid, and the key of the line shown with them.
    struct Card {
        ItemId id;
        const char *value, *text;
    };
    // The value column is a key for constant(), not an amount, so a new card needs both a row here
    // and a constant of that name.
    constexpr Card cards[] = {{item_id::LIFELONG_CARD, "extreme_card_compensate", "RES_RES_02_0"},
                              {item_id::MONTH_CARD, "month_card_compensate", "RES_RES_02_0"},
                              {item_id::INVESTMENT_CARD, "investment_card_compensate", "RES_RES_02_1"}};
    // The row is picked by packItemID, so that must still hold the used card's id when the refusal
    // arrives.
    ItemEntry entry{.mId = item_id::DIAMONDS};
    for (const Card& card : cards)
        if (card.id == cache::Player().packItemID) {
            entry.amount = constant(card.value).integer();
            entry.desc = uiText(card.text);
        }
    showGotItems({.items = {entry}});
}

// Runs once the player confirms the dialog of "backToLogin": the connection is closed first, then
// the logout is announced.
void leadToLogin() {
    mgr::NetMgr().close_NotTips();
    announce(LogoutWanted{});
}

void leadToLineUp() {
    G_mainView();
    goTo(view::FORMATION);
}

// Lives only while one reaction runs. `code` is a reference, so whatever a dialog does later must
// not hold on to it; the reactions here pass on copied text or plain functions.
struct Refusal {
    int status;
    const StatusCode& code;
    std::string text;
};
struct Consequence {
    std::string_view action;
    void (*react)(const Refusal& refusal);
};
// Searched from the top by the action's name, and the first match wins. The empty action is the
// plain toast.
constexpr Consequence consequences[] = {
    {"", [](const Refusal& refusal) { G_TipsOfstr(refusal.text); }},
    {"silent", [](const Refusal&) {}},
    {"dialog", [](const Refusal& refusal) { showTips({.richtext = refusal.text}); }},
    {"shortage", [](const Refusal& refusal) { G_TipsForNoEnough(refusal.code.value); }},
    {"levelGate", [](const Refusal& refusal) { G_TipsOfstr(uiText(refusal.code.text, {gate(refusal.code.gate)})); }},
    {"cardCompensation", [](const Refusal&) { showCompensation(); }},
    {"connection", [](const Refusal& refusal) { mgr::NetMgr().errorMsg(refusal.status); }},
    {"backToLogin", [](const Refusal& refusal) { showTips({.richtext = refusal.text, .sure = leadToLogin}); }},
    {"goToLineUp",
     [](const Refusal& refusal) { showTips({.richtext = refusal.text, .sure = leadToLineUp, .cancels = true}); }},
    {"recharge",
     [](const Refusal& refusal) {
         // During store review this refusal stays silent.
         if (!inReview()) askRecharge(refusal.text);
     }},
};

// The end of the line is told in any case.
bool endsLine(const StatusCode& code) { return code.action == "connection" || code.action == "backToLogin"; }

}  // namespace

// The announcement comes before any filter, so features hear even of an unknown status or an
// unasked request. For an unasked one "shortage" then shows nothing, while "connection" is still
// told.
void G_TipsError(int status) {
    announce(RequestRefused{status});
    const auto code = statusCode(status);
    if (!code || (mgr::NetMgr().isUnasked() && !endsLine(*code))) return;
    for (const auto& [action, react] : consequences)
        if (action == code->action)
            return react({status, *code, code->text.empty() ? "" : uiText(code->text, {code->value})});
    // Reached only when no row matched, since a match returns from the loop.
    print("status_codes.json: nobody knows how to \"", code->action, "\"");
}
