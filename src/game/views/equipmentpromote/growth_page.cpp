/*
 * Holds what the pages for growing equipment have in common: lines with a value now and after the
 * next step, the refinement bar, the costs, and the choice of spare pieces. levelLine and addWorth
 * make the lines, grown supplies the piece to compare with, and showLines draws them. The order of
 * calls matters, since showLines hides the panel that showRefinement shows, and showCosts hides
 * the slots that showMaterial brings back. SparePieces shares its list with the picker.
 */
#include "game/views/equipmentpromote/growth_page.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/attributes.hpp"
#include "game/common/format.hpp"
#include "game/common/name_color.hpp"
#include "game/common/show_effect.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"

namespace {

constexpr Color plain{255, 255, 255}, missing{255, 90, 70};
// These three and one level line fill the four rows that showLines has.
constexpr std::int32_t shown[] = {property_index::MAX_HP, property_index::ATK, property_index::DEF};

void write(Node& in, std::string_view label, const std::string& text, Color color) {
    in.find<Label>(label)->setText(text);
    in.find<Label>(label)->setColor(color);
}

}  // namespace

// --- what the next step makes of it ---

GrowthPage::Line GrowthPage::levelLine(const char* name, std::int64_t level, std::int64_t most) {
    const auto written = [most](std::int64_t at) { return text(at, "/", most); };
    // An empty next means that there is no further step: level 9 of 10 gives 9/10 and 10/10, level
    // 10 of 10 gives 10/10 and nothing.
    return {"sign:upgrade?size=22", uiText(name), written(level), level < most ? written(level + 1) : ""};
}

PackItem GrowthPage::grown(const PackItem& piece, std::int64_t trained, std::int64_t refined) {
    // Works on a copy, so the piece itself keeps its levels and can be compared with the result.
    PackItem other = piece;
    other.propertys[item_property::STRENGTHEN] = trained;
    other.propertys[item_property::REFINE] = refined;
    return other;
}

void GrowthPage::addWorth(std::vector<Line>& lines, const PackItem& now, const PackItem& next) {
    // Milestones are left out on both sides, so the difference comes from the levels alone.
    const PropertyMap before = worthOf(now, Milestones::leftOut), after = worthOf(next, Milestones::leftOut);
    for (const std::int32_t property : shown) {
        // An attribute that is still 0 after the step gets no line. One that doesn't rise gets a
        // line without a next value.
        if (valueIn(after, property) <= 0) continue;
        const AttributeLine written = attributeLine(property, valueIn(before, property));
        lines.push_back({text("sign:", written.icon, "?list=attributes&size=22"), written.name, written.value,
                         valueIn(after, property) > valueIn(before, property) ? text(valueIn(after, property)) : ""});
    }
}

void GrowthPage::showLines(const std::vector<Line>& lines, const std::string& notice) const {
    // Hidden at each call, so showRefinement has to come after this.
    at("Panel_exp").setVisible(false);
    const bool goesOn = std::ranges::any_of(lines, [](const Line& line) { return !line.next.empty(); });
    // A fifth line would not be drawn, and rows without a line are hidden.
    for (std::size_t place = 0; place < 4; ++place) {
        Node& row = at(text("line_", place + 1));
        row.setVisible(place < lines.size());
        if (!row.visible()) continue;
        const Line& line = lines[place];
        row.find<Image>("icon")->setPicture(line.icon);
        row.find<Label>("name")->setText(line.name);
        row.find<Label>("now")->setText(line.now);
        row.find<Label>("next")->setText(line.next);
        // A line without a next value keeps its arrow in the row, only transparent, as long as
        // another line goes on. When none does, the loop below hides arrows and next values
        // altogether.
        row.find("arrow")->setOpacity(line.next.empty() ? 0 : 255);
        for (const char* part : {"arrow", "next"}) row.find(part)->setVisible(goesOn);
        placeChildren(row);
    }
    showText(screen_, "Text_notice", notice);
    placeChildren(at("lines"));
}

void GrowthPage::showRefinement(const PackItem& piece) const {
    const RefineRow* row = refinement(piece);
    const std::int64_t gathered = piece.property(item_property::REFINE_EXP), needed = row ? row->exp : 0;
    // A missing row or a need of 0 counts as full too, which keeps the percentage below from
    // dividing by 0.
    const bool full = isRefined(piece) || needed <= 0;
    at("Panel_exp").setVisible(true);
    placeChildren(at("lines"));
    screen_.find<Label>("Text_rank")->setText(uiText("GEAR_RANK", {piece.property(item_property::REFINE)}));
    screen_.find<Label>("Text_exp")->setText(full ? uiText("EQUITMENT_STR_15") : text(gathered, "/", needed));
    // Rounds up so that the smallest progress shows: 1 of 300 gives (100 + 299) / 300 = 1, while 0
    // of 300 gives 299 / 300 = 0.
    const float percent = full ? 100 : static_cast<float>((100 * gathered + needed - 1) / needed);
    screen_.find<ProgressBar>("Bar_exp")->run(action::progressTo(0.2F, percent));
}

void GrowthPage::flashRefinement() const {
    constexpr std::size_t passing = 2;
    // The effect removes itself after a second, so repeated flashes don't pile up under the bar's
    // parent.
    showEffect(*at("Bar_exp").parent(), "404809", passing)
        ->run(action::sequence(action::delay(1), action::removeSelf()));
}

// --- what it takes ---

void GrowthPage::showPanel(std::string_view name) const {
    // A name that is none of these four hides them all.
    for (const char* panel : {"Panel_strengthen", "Panel_cost", "Panel_feed", "Panel_perfect"})
        at(panel).setVisible(panel == name);
}

void GrowthPage::showCosts(std::int64_t gold, const char* caption, std::function<void()> press) const {
    showPanel("Panel_cost");
    showPrice("Panel_cost", gold);
    screen_.find<Button>("Button_grow")->setTitle(uiText(caption));
    at("Button_grow").onTap(std::move(press));
    // Both slots start hidden, so a step that costs gold alone needs no more; showMaterial must be
    // called afterwards for each material.
    for (const char* slot : {"Panel_stone", "Panel_spare"}) at(slot).setVisible(false);
}

void GrowthPage::showMaterial(std::string_view place, const Material& material) const {
    Node& slot = at(place);
    // An mId of 0 is a slot still to be filled: it shows a placeholder in the wanted quality and a
    // caption for the name. The tap is passed on either way, so a choice can be made or changed.
    const bool chosen = material.mId != 0;
    const ItemConf& items = conf::Item();
    slot.setVisible(true);
    rearrangeAround(slot);
    if (chosen) showItem(*slot.find("Button_frame"), items.look(material.mId), material.tap);
    else
        showItem(*slot.find("Button_frame"), {.id = -1, .quality = material.quality, .icon = "health-normal"},
                 material.tap);
    write(slot, "Text_name", chosen ? items.getName(material.mId) : uiText("EQUIPMENT_DEC36"),
          nameColor(chosen ? items.getItemQuality(material.mId) : material.quality));
    // Having exactly enough is no shortage: 5 of 5 is written in plain, 4 of 5 in missing.
    write(slot, "Text_count", text(G_transFormMoney_w(material.held), "/", material.needed),
          material.held < material.needed ? missing : plain);
}

void GrowthPage::showPrice(std::string_view panel, std::int64_t gold) const {
    const bool enough = cache::Fortune().getMoneyByType(money::gold) >= gold;
    write(at(panel), "Text_price", G_transFormMoney_w(gold), enough ? plain : missing);
    // Comes after the price is written, since the room it takes depends on its text.
    rearrangeAround(*at(panel).find("Text_price"));
}

void GrowthPage::showPerfect(const PropertyMap& gifts) const {
    showPanel("Panel_perfect");
    showAttributes(at("Panel_gifts"), attributeLines(gifts, 3), true);
    placeChildren(*at("Panel_gifts").parent());
}

// --- spare pieces ---

void SparePieces::choose(const PackItem& piece, std::int64_t count) {
    // The picker gets the shared list itself, so its ticks appear in chosen_ without an answer.
    // clear puts a new list in its place, and a picker opened before that goes on with the old
    // one. count must not be negative, as it would turn into a huge unsigned limit.
    mgr::ViewMgr().showView(view::SELECT_EQUIPMENT, SparesWanted{piece, chosen_, static_cast<std::size_t>(count)});
}

std::vector<std::int32_t> SparePieces::indexes() const {
    // Keeps the order in which the pieces were ticked.
    std::vector<std::int32_t> all;
    for (const auto& spare : *chosen_) all.push_back(spare->index);
    return all;
}

void SparePieces::forgetGone() {
    // Erases within the shared list instead of replacing it, so an open picker works on the same
    // shortened list.
    std::erase_if(*chosen_, [](const auto& spare) { return !cache::Pack().getItemByIndex(spare->index); });
}
