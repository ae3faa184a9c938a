/*
 * Shows what the next breakthrough of a spirit piece brings and costs, and carries it out. A press
 * checks the costs, swings the hammer and sends the request; the reply handler set up in the
 * constructor then empties the chosen spares, redraws the screen and lets the gains rise. The
 * chosen spares are shared by the display, the check and the request.
 */
#include "game/views/gear/breakthrough_page.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/attributes.hpp"
#include "game/common/item_details.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/proxy/gear_proxy.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"
#include "platform/tones.hpp"

using namespace item_property;

namespace {

std::int64_t held(const ItemEntry& stone) { return cache::Pack().getItemAmountByMid(pack_type::PRO, stone.mId); }

// Looks one level ahead: a piece at level 4 brings a gift if its milestones include level 5.
bool bringsGift(const PackItem& piece) {
    return std::ranges::count(breakthroughMilestones(piece.mId), piece.property(STRENGTHEN) + 1, &Milestone::level) > 0;
}

}  // namespace

BreakthroughPage::BreakthroughPage(StrengthenView& screen) : GrowthPage(screen) {
    result_ = hear<BreakThroughReply>([this](const BreakThroughReply& reply) {
        const auto piece = screen_.piece();
        // By the time the reply comes, the player may have leafed to another piece or the place
        // may be empty; the result is then not shown.
        if (!piece || piece->index != reply.index) return;
        // Emptied before the redraw, because show() counts the chosen spares.
        spares_.clear();
        screen_.updateUi();
        celebrate(*piece);
    });
}

void BreakthroughPage::show(const PackItem& piece) {
    const std::int64_t level = piece.property(STRENGTHEN), top = conf::Item().getMaxQhLv(piece.mId);
    const BreakthroughRow* row = breakthrough(piece);
    const bool done = isBrokenThrough(piece);
    std::vector<GrowthLine> lines{levelLine("EQUITMENT_STR_29", level, top)};
    // A finished piece is compared with itself at the same level, so no further level is promised.
    addWorth(lines, piece, grown(piece, STRENGTHEN, done ? level : level + 1));
    showLines(lines, !done && bringsGift(piece) ? uiText("EQUIPMENT_DEC30") : "");
    showRefinement(piece);
    if (!row) return showPanel("");
    if (done) return showPerfect(row->att);

    spares_.forgetGone();
    showCosts(row->money_jb, "EQUITMENT_STR_30", [this] { press(); });
    if (!row->cost_stone.empty()) {
        const ItemEntry& stone = row->cost_stone.front();
        showMaterial(at("Panel_stone"), {.mId = stone.mId, .held = held(stone), .needed = stone.amount});
    }
    if (row->cost_spirit_id > 0) {
        // The count held is that of the spares chosen, not of those owned: one picked out of three
        // needed shows 1 against 3. The tap keeps its own copy of the piece, as the reference ends
        // with this call, but only a pointer to the row, which must outlive the panel.
        const PackItems& chosen = spares_.chosen();
        showMaterial(at("Panel_spare"), {.mId = chosen.empty() ? 0 : chosen.front()->mId,
                                         .quality = conf::Item().getItemQuality(piece.mId),
                                         .held = std::ssize(chosen),
                                         .needed = row->cost_spirit_id,
                                         .tap = [this, piece, row] { spares_.choose(piece, row->cost_spirit_id); }});
    }
}

// What is missing is answered here; for a stone, with the ways to it.
void BreakthroughPage::press() {
    // Looked up again, since the piece may have changed or gone since the panel was drawn.
    const auto piece = screen_.piece();
    const BreakthroughRow* row = piece ? breakthrough(*piece) : nullptr;
    if (!row) return;
    if (cache::Fortune().getMoneyByType(money::gold) < row->money_jb) return G_TipsOfstr(uiText("NO_ENOUGH_JB"));
    for (const ItemEntry& stone : row->cost_stone)
        if (held(stone) < stone.amount) return G_openItem(stone.mId);
    if (std::ssize(spares_.chosen()) < row->cost_spirit_id) return G_TipsOfstr(uiText("COMPOSE_DEC1"));
    // Stops a second press from striking and sending again while the first request is still
    // unanswered.
    if (mgr::NetMgr().isAsked<BreakThroughAsk>()) return;
    mgr::Sound().playQianghua();
    screen_.forge().strike();
    std::vector<std::int32_t> spares = spares_.indexes();
    // A breakthrough without spares still sends a list with one entry, 0.
    if (spares.empty()) spares = {0};
    proxy::Equipment().reqSoulQhEquipment({piece->index, std::move(spares)});
}

// What it has gained rises from the anvil.
void BreakthroughPage::celebrate(const PackItem& piece) const {
    const std::int64_t level = piece.property(STRENGTHEN);
    // The piece is taken to have its new level already, so the earlier worth is worked out one
    // level down: at level 5 it is compared with level 4. Only properties that grew get a line,
    // such as 120 to 150 giving "+30".
    const PropertyMap before = worthOf(grown(piece, STRENGTHEN, level - 1)), now = worthOf(piece);
    std::vector<std::string> gains;
    for (const std::int32_t property : {property_index::DEF, property_index::ATK, property_index::MAX_HP})
        if (const std::int64_t gained = valueIn(now, property) - valueIn(before, property); gained > 0)
            gains.push_back(text(attributeLine(property, 0).name, "+", gained));
    gains.push_back(uiText("EQUIPMENT_DEC35") + "+1");
    screen_.forge().rise(gains);
}
