/*
 * Refines a piece of gear by using up one spare piece and gold. show() draws the levels, the price
 * and the chosen spare; press() checks and sends the request; the reply starts play(), which fills
 * the bar and then has the screen draw the piece anew. While playing_ is set, further presses are
 * ignored.
 */
#include "game/views/gear/refine_page.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/proxy/gear_proxy.hpp"

using namespace item_property;

RefinePage::RefinePage(StrengthenView& screen) : GrowthPage(screen) {
    // Replies are not addressed to a page, so this one checks that the reply is for the piece on
    // show, that it is not spirit gear and that the cost panel is visible.
    result_ = hear<RefineReply>([this](const RefineReply& reply) {
        const auto piece = screen_.piece();
        if (piece && piece->index == reply.index && !isSpiritGear(*piece) && at("Panel_cost").visible()) play();
    });
}

void RefinePage::show(const PackItem& piece) {
    const std::int64_t level = piece.property(REFINE), top = conf::Item().getMaxJhLv(piece.mId);
    const RefineRow* row = refinement(piece);
    std::vector<GrowthLine> lines{levelLine("EQUIPMENT_DEC6", level, top)};
    // A fully refined piece is compared with itself, so no level beyond the top is valued.
    addWorth(lines, piece, grown(piece, REFINE, isRefined(piece) ? level : level + 1));
    showLines(lines);
    showRefinement(piece);
    if (isRefined(piece)) return showPerfect(row ? row->att : PropertyMap());
    // Has to follow showRefinement, which writes gathered and needed experience into the same
    // label.
    screen_.find<Label>("Text_exp")->setText(uiText("GEAR_ONE_FILLS"));  // it gathers no experience

    // Before the count is taken, so a spare that has left the bag is not offered as held.
    spares_.forgetGone();
    const PackItems& chosen = spares_.chosen();
    showCosts(row ? row->money_jb : 0, "EQUIPMENT_DEC9", [this] { press(); });
    showMaterial(at("Panel_spare"), {.mId = chosen.empty() ? 0 : chosen.front()->mId,
                                     .quality = conf::Item().getItemQuality(piece.mId),
                                     .held = std::ssize(chosen),
                                     .needed = 1,
                                     .tap = [this, piece] { spares_.choose(piece, 1); }});
}

void RefinePage::press() {
    const auto piece = screen_.piece();
    if (!piece || playing_) return;
    const RefineRow* row = refinement(*piece);
    if (row && cache::Fortune().getMoneyByType(money::gold) < row->money_jb)
        return G_TipsMoveUpStr(uiText("GEAR_NO_GOLD"));
    if (spares_.chosen().empty()) return G_TipsOfstr(uiText("PROMOTE_NOCARD"));
    // A request still under way must not be followed by a second one for the same spares.
    if (mgr::NetMgr().isAsked<RefineAsk>()) return;
    mgr::Sound().playQianghua();
    screen_.forge().strike();
    proxy::Equipment().reqJhEquipment({1, piece->index, RefineAsk::spare, spares_.indexes()});
}

// The level fills up before the next one begins.
void RefinePage::play() {
    playing_ = true;
    // The spares have been spent by now and must not be sent again.
    spares_.clear();
    screen_.find<ProgressBar>("Bar_exp")->run(action::progressTo(0.3F, 100));
    screen_.forge().shows().run(action::sequence(action::delay(0.3F), action::call([this] { flashRefinement(); }),
                                                 action::delay(0.5F), action::call([this] {
                                                     // Cleared before the redraw, so that plays() no
                                                     // longer reports a running result when the piece is
                                                     // shown.
                                                     playing_ = false;
                                                     screen_.updateUi();
                                                 })));
}

void RefinePage::leave() {
    playing_ = false;
    spares_.clear();
}
