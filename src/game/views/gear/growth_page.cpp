/*
 * Supplies what the growth pages share: the lines for the next level, the experience bar, the
 * panels at the foot and the choice of spare pieces. The pages write into the same named nodes of
 * one screen, so a page has to set again whatever another may have changed. showLines hides the
 * experience panel and showRefinement brings it back, so a page that wants both calls them in that
 * order.
 */
#include "game/views/gear/growth_page.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/common/attributes.hpp"
#include "game/common/show_effect.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/gear.hpp"
#include "game/widgets/parts.hpp"
#include "message/item_kinds.hpp"

// --- what the next step makes of it ---

GrowthLine GrowthPage::levelLine(const char* name, std::int64_t level, std::int64_t most) {
    // The next level stops at the top: 9 of 10 leads to 10, and 10 of 10 stays 10. The leading
    // colons reach the free function that this member's name hides.
    return ::levelLine(name, level, std::min(level + 1, most), most);
}

// Works on a copy, so a level not yet reached can be valued while the real piece keeps its own.
PackItem GrowthPage::grown(const PackItem& piece, std::int32_t property, std::int64_t level) {
    PackItem other = piece;
    other.propertys[property] = level;
    return other;
}

void GrowthPage::showLines(const std::vector<GrowthLine>& lines, const std::string& notice) const {
    at("Panel_exp").setVisible(false);
    showText(screen_, "Text_notice", notice);
    showGrowth(at("lines"), lines);
}

void GrowthPage::showRefinement(const PackItem& piece) const {
    const RefineRow* row = refinement(piece);
    const std::int64_t gathered = piece.property(item_property::REFINE_EXP), needed = row ? row->exp : 0;
    // Without a row needed is 0, which counts as full and keeps the division below away from zero.
    const bool full = isRefined(piece) || needed <= 0;
    at("Panel_exp").setVisible(true);
    placeChildren(at("lines"));
    screen_.find<Label>("Text_rank")->setText(uiText("GEAR_RANK", {piece.property(item_property::REFINE)}));
    screen_.find<Label>("Text_exp")->setText(full ? uiText("EQUITMENT_STR_15") : text(gathered, "/", needed));
    // Rounds up, so the first bit of progress is visible: 1 of 300 gives 1 percent, not 0.
    const float percent = full ? 100 : std::ceil(100 * static_cast<float>(gathered) / static_cast<float>(needed));
    screen_.find<ProgressBar>("Bar_exp")->run(action::progressTo(0.2F, percent));
}

void GrowthPage::flashRefinement() const {
    constexpr std::size_t passing = 2;
    showEffect(*at("Bar_exp").parent(), "404809", passing)
        ->run(action::sequence(action::delay(1), action::removeSelf()));
}

// --- what it takes ---

void GrowthPage::showPanel(std::string_view name) const {
    // A name that is not in this list hides all four.
    for (const char* panel : {"Panel_strengthen", "Panel_cost", "Panel_feed", "Panel_perfect"})
        at(panel).setVisible(panel == name);
}

void GrowthPage::showCosts(std::int64_t gold, const char* caption, std::function<void()> press) const {
    showPanel("Panel_cost");
    showPrice(at("Panel_cost"), gold);
    screen_.find<Button>("Button_grow")->setTitle(uiText(caption));
    at("Button_grow").onTap(std::move(press));
    // Hidden by default. A page that needs a slot fills it after this call, as RefinePage does
    // with Panel_spare.
    for (const char* slot : {"Panel_stone", "Panel_spare"}) at(slot).setVisible(false);
}

void GrowthPage::showPerfect(const PropertyMap& gifts) const {
    showPanel("Panel_perfect");
    showAttributes(at("Panel_gifts"), attributeLines(gifts, 3), true);
    placeChildren(*at("Panel_gifts").parent());
}

// --- spare pieces ---

void SparePieces::choose(const PackItem& piece, std::int64_t count) {
    // Hands over the shared list itself, so the picker's choice arrives without a reply. clear()
    // puts a new list in its place, and a picker opened earlier then no longer writes into ours.
    mgr::ViewMgr().showView(view::SELECT_EQUIPMENT, SparesWanted{piece, chosen_, static_cast<std::size_t>(count)});
}

std::vector<std::int32_t> SparePieces::indexes() const {
    std::vector<std::int32_t> all;
    for (const auto& spare : *chosen_) all.push_back(spare->index);
    return all;
}

void SparePieces::forgetGone() {
    std::erase_if(*chosen_, [](const auto& spare) { return !cache::Pack().getItemByIndex(spare->index); });
}
