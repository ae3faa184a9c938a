// How far everything that one card wears has come: a page for each track on which it can become a master, and one for
// its gems.
#include "game/base/colors.hpp"
#include "game/cache/means.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/common/attributes.hpp"
#include "game/common/gates.hpp"
#include "game/common/name_color.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/gear.hpp"
#include "game/screens/gems.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/masters.hpp"
#include "message/rules/means.hpp"

namespace {

// Everything drawn here follows from slot_, page_ and worn_. setData takes the slot, updateUi
// reads the worn pieces anew and then draws the page and the badges, and the tabs change pages
// through openPage. A piece leads on to the strengthen screen, and the closing of that screen or
// of the gem screen brings a redraw.
class EquitmentLvUpView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    void updateUi() override;

private:
    using Worn = std::map<std::int32_t, std::shared_ptr<PackItem>>;  // by part

    void setData(const MasterPage& wanted);
    bool openPage(int number);
    void showPage();
    void showLevel(std::string_view panel, const MasterRow* row, bool reached);
    void showCells(std::int64_t target);
    void showCell(Node& cell, std::int32_t part, std::int64_t target);
    void showBadges();
    void grow(const std::shared_ptr<PackItem>& piece) const;

    PageButton tabs_;
    // Counts from 1 like the tab buttons, and changes only once a page has really opened.
    int page_{1};
    std::int32_t slot_{1};
    // Taken from the cache in updateUi alone. Pages and badges read this copy, so it has to be
    // renewed before they are drawn.
    Worn worn_;
};

using namespace item_property;

// The gem page comes after the tracks and has no row in pages. Loops over the tracks stop before
// it, so it must be one more than the number of rows.
constexpr int gemPage = MasterPage::gems;

// What sets one track apart from the others. canGrow is called as a rule and is also compared as a
// pointer to tell strengthening, refining and breaking through apart.
struct Page {
    const MasterTrack& track;
    const char *title, *level, *needs;  // texts: of the page, of a level, of what it asks for
    const char* start;                  // how to become a master
    const char* empty;                  // a place where nothing is worn
    const char *gate, *closed;          // "": open from the start
    const char* tooLow;
    bool (*isWorth)(const PackItem&);
    int growsOn;  // the page of the strengthen screen
    bool (*canGrow)(const PackItem&, const Means&);
};
// The order is that of the track buttons, with button 1 taking the first row. Two rows refine, but
// the second opens page 2 of the strengthen screen and the third opens page 1, because growsOn
// counts within the kind of gear.
const Page pages[] = {
    {masterTracks[0], "EQUITMENT_STR_13", "EQUITMENT_STR_6", "EQUITMENT_STR_8", "EQUIPMENT_DEC23", "EQUITMENT_STR_27",
     "", "", "EQUIPMENT_LOWER3QH", isWorthStrengthening, 1, canStrengthen},
    {masterTracks[1], "EQUITMENT_STR_4", "EQUITMENT_STR_5", "EQUITMENT_STR_7", "EQUIPMENT_DEC23", "EQUITMENT_STR_27",
     "zbjingli", "LV27OPZBEN_JH", "EQUIPMENT_LOWER3JL", isWorthRefining, 2, canRefine},
    {masterTracks[2], "EQUITMENT_STR_16", "EQUITMENT_STR_20", "EQUITMENT_STR_18", "EQUITMENT_STR_19",
     "EQUITMENT_STR_17", "hunling_level", "LV33OPEN", "EQUIPMENT_LOWER3HLJL", isWorthRefining, 1, canRefine},
    {masterTracks[3], "EQUITMENT_STR_28", "EQUITMENT_STR_31", "EQUITMENT_STR_32", "EQUITMENT_STR_19",
     "EQUITMENT_STR_17", "hunling_tupu", "LV33OPEN_linghun", "EQUIPMENT_LOWER3TP", isWorthRefining, 2, canBreakThrough},
};
// Takes a number from 1 up to the last track. The gem page must not be asked for here.
const Page& pageOf(int number) { return pages[number - 1]; }

bool isOpened(const Page& page) { return !*page.gate || cache::Player().getLevel() >= gate(page.gate).integer(); }

// Its arrow tells what is possible a little before the page opens.
bool invites(const Page& page, const PackItem& piece) {
    constexpr std::int64_t refiningInSight = 20, anyGate = 1000;
    Means held = means();
    // Works on a copy of the means. Refining keeps the real level below 20: a player at 15 is
    // judged at 15, one at 22 as if at 1000. Breaking through is judged at 1000 from the start,
    // and strengthening, which has no gate, at the real level.
    if (*page.gate && (page.canGrow != canRefine || held.level >= refiningInSight)) held.level = anyGate;
    return page.isWorth(piece) && page.canGrow(piece, held);
}

// Each kind of growth has its own end: the cap for the player's level when strengthening,
// otherwise the last refinement or breakthrough.
bool isAtTop(const Page& page, const PackItem& piece) {
    if (page.canGrow == canStrengthen)
        return piece.property(STRENGTHEN) >= strengthenCap(piece, cache::Player().getLevel());
    return page.canGrow == canRefine ? isRefined(piece) : isBrokenThrough(piece);
}

}  // namespace

VIEW(EQUITMENT, EquitmentLvUpView)
ENTRANCE(EQUITMENT, {.admits = [] { return !isClosed("dashi", "LV20_OPEN"); }})

void EquitmentLvUpView::init() {
    showtype = view_show_type::UI;
    withHead = true;
    addSelfView();
    takes(&EquitmentLvUpView::setData);
    for (int number = 1; number <= gemPage; ++number) tabs_.addButton(find<Button>(text("Button_track_", number)));
    tabs_.setKeepsTouch(true);
    tabs_.setBtnCallBack([this](int number, bool) { return openPage(number); });
    // Both screens can change the worn pieces, so the levels, arrows and badges drawn here may be
    // out of date once they close.
    hear<ViewGone>([this](const ViewGone& gone) {
        if (*gone.name == view::EQUIPMENT_QH || *gone.name == view::STONE_SYSTEM) redrawSoon();
    });
    tabs_.initClick(1);
}

void EquitmentLvUpView::setData(const MasterPage& wanted) {
    slot_ = wanted.slot;
    updateUi();
    // updateUi has already drawn page_ for the new slot, so only another page needs the tab.
    if (wanted.page != page_) tabs_.initClick(wanted.page);
}

void EquitmentLvUpView::updateUi() {
    // Comes first, since the page and the badges both read worn_.
    worn_ = wornBy(slot_);
    openPage(page_);
    showBadges();
}

void EquitmentLvUpView::onCloseSelfView() {
    // The gem page is a view of its own and would stay behind if only this one closed.
    mgr::ViewMgr().closeOpen({view::STONE_MOSAIC});
    closeSelfView();
}

// The gems bring a page of their own.
bool EquitmentLvUpView::openPage(int number) {
    // When the gem view refuses, nothing has changed yet: page_ and the body stay as they were,
    // and false tells the tabs that the page did not open.
    if (number == gemPage && !goTo(view::STONE_MOSAIC, MasterPage{slot_, number})) return false;
    page_ = number;
    find("Panel_body")->setVisible(number != gemPage);
    if (number != gemPage) {
        mgr::ViewMgr().closeOpen({view::STONE_MOSAIC});
        showPage();
    }
    return true;
}

// --- the level of the master ---

void EquitmentLvUpView::showPage() {
    const Page& page = pageOf(page_);
    // The lowest of the track's pieces decides, so a single one that lags behind holds the master
    // back.
    const std::int64_t level = masterLevel(page.track, lowestOf(page.track, worn_));
    const MasterRow *now = masterRow(page.track, level), *next = masterRow(page.track, level + 1);
    find<Label>("Text_title")->setText(uiText(page.title));
    find("Panel_start")->setVisible(level == 0);
    find<Label>("Text_start")->setText(uiText(page.start));
    // At level 0 this panel stays hidden even if the track has a row for it, because Panel_start
    // is shown instead.
    showLevel("Panel_now", level > 0 ? now : nullptr, true);
    showLevel("Panel_next", next, false);
    find("Image_arrow")->setVisible(next != nullptr);
    showText(*this, "Text_top", next ? "" : uiText("EQUITMENT_STR_14"));
    rearrangeAround(*find("Panel_now"));
    // The cells measure against the next level, or against the present one at the top. With
    // neither row they are left as they are.
    if (const MasterRow* target = next ? next : now) showCells(neededFor(*target));
}

void EquitmentLvUpView::showLevel(std::string_view panel, const MasterRow* row, bool reached) {
    Node& shown = *find(panel);
    shown.setVisible(row != nullptr);
    // The panel is already hidden, and there is nothing to fill it with.
    if (!row) return;
    const Page& page = pageOf(page_);
    shown.find<Label>("title")->setText(uiText(page.level, {row->lev}));
    shown.find<Label>("needs")->setText(uiText(page.needs, {neededFor(*row)}));
    shown.find<Label>("needs")->setColor(reached ? COLOR(2) : COLOR_TEXT(3));
    showAttributes(*shown.find("gifts"), attributeLines(row->att, 3), true);
}

// --- the pieces ---

void EquitmentLvUpView::showCells(std::int64_t target) {
    const MasterTrack& track = pageOf(page_).track;
    for (std::int32_t place = 1; place <= 4; ++place) {
        Node& cell = *find(text("cell_", place));
        // Four cells serve every track. With parts 5 to 6, cells 1 and 2 show parts 5 and 6, and
        // cells 3 and 4 are hidden.
        const std::int32_t part = track.firstPart + place - 1;
        cell.setVisible(part <= track.lastPart);
        if (cell.visible()) showCell(cell, part, target);
    }
    rearrangeAround(*find("cell_1"));
}

void EquitmentLvUpView::showCell(Node& cell, std::int32_t part, std::int64_t target) {
    const Page& page = pageOf(page_);
    const auto found = worn_.find(part);
    const auto piece = found == worn_.end() ? nullptr : found->second;
    // An empty place counts as level 0.
    const std::int64_t level = piece ? piece->property(page.track.property) : 0;
    ItemLook look = piece ? conf::Item().look(*piece) : ItemLook();
    look.still = true;
    showItem(*cell.find("Button_frame"), look);
    cell.find<Label>("name")->setText(piece ? conf::Item().getName(*piece) : uiText(page.empty));
    cell.find<Label>("name")->setColor(piece ? nameColor(look.quality) : COLOR_TEXT(3));
    cell.find("progress")->setVisible(piece != nullptr);
    placeChildren(cell);
    cell.find<Label>("level")->setText(text(level, "/", target));
    // Level 15 of 20 fills 75 percent. A target of 0 shows a full bar instead of dividing by it.
    cell.find<ProgressBar>("bar")->setPercent(target > 0 ? 100 * static_cast<float>(level) / static_cast<float>(target)
                                                         : 100);
    // The tap holds the piece itself, so it remains valid after worn_ has been replaced.
    cell.onTap([this, piece] { grow(piece); });
    cell.setTouchable(piece != nullptr);
    Node& arrow = *cell.find("arrow");
    // Cells are used again at each redraw. Without this an earlier blinking would run on beside
    // the new one, or on an arrow that should be hidden.
    arrow.stopActions();
    arrow.setVisible(piece && invites(page, *piece));
    if (arrow.visible()) arrow.run(action::forever(action::blink(4, 4)));
}

void EquitmentLvUpView::grow(const std::shared_ptr<PackItem>& piece) const {
    const Page& page = pageOf(page_);
    // The reasons to refuse go from the page to the piece: first a closed gate, then a piece not
    // worth the effort, then one that is already at its end.
    if (!piece || (*page.gate && isClosed(page.gate, page.closed))) return;
    if (!page.isWorth(*piece)) return G_TipsOfstr(uiText(page.tooLow));
    if (isAtTop(page, *piece)) return G_TipsOfstr(uiText("EQUIPMENT_DEC25"));
    mgr::ViewMgr().showView(view::EQUIPMENT_QH, GrowingItem{piece, page.growsOn});
}

void EquitmentLvUpView::showBadges() {
    for (int number = 1; number < gemPage; ++number) {
        const Page& page = pageOf(number);
        const auto counts = [&](const auto& worn) {
            return worn.first >= page.track.firstPart && worn.first <= page.track.lastPart &&
                   invites(page, *worn.second);
        };
        // Counts the pieces of this track whose arrow would show. A closed page gets 0, although
        // its cells may already show arrows.
        tabs_.setNumber(number, isOpened(page) ? std::ranges::count_if(worn_, counts) : 0);
    }
}
