/*
 * Runs the strengthen screen: a worn place, the kind of its piece and the number of the open tab
 * together select one of four pages. Incoming data sets the place and kind and then clicks a tab,
 * which opens the page and draws the piece. The piece is looked up in the cache each time instead
 * of being kept, so redraws see its present state. Running shows are ended before the page or
 * place changes and when the screen closes.
 */
#include "game/views/gear/gear_growth_view.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/cache/gear_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/common/gates.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/feeding.hpp"
#include "game/screens/gear.hpp"
#include "game/views/gear/breakthrough_page.hpp"
#include "game/views/gear/refine_page.hpp"
#include "game/views/gear/spirit_refine_page.hpp"
#include "game/views/gear/strengthen_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/swipes.hpp"
#include "message/pack.hpp"
#include "message/rules/growth.hpp"

VIEW(EQUIPMENT_QH, StrengthenView)

namespace {

constexpr std::int32_t givesFrom = 5;  // the quality from which levels bring gifts

struct Captions {
    const char *first, *second;
};
constexpr Captions ofGear{"EQUIPMENT_DEC8", "RES_TEAM_63"}, ofSpirit{"RES_TEAM_64", "RES_TEAM_64_1"};

}  // namespace

// Defined here because the header only declares GrowthPage, and destroying the page pointers needs
// the complete type.
StrengthenView::StrengthenView() = default;
StrengthenView::~StrengthenView() = default;

void StrengthenView::init() {
    showtype = view_show_type::UI;
    withHead = true;
    addSelfView();
    takes(&StrengthenView::setData);
    forge_ = Forge(*find("forge"));
    // The order is what page() counts on: two pages for gear, then two for spirit gear.
    pages_ = {std::make_unique<StrengthenPage>(*this), std::make_unique<RefinePage>(*this),
              std::make_unique<SpiritRefinePage>(*this), std::make_unique<BreakthroughPage>(*this)};

    for (const char* tab : {"Button_growth_1", "Button_growth_2"}) tabs_.addButton(find<Button>(tab));
    tabs_.setBtnCallBack([this](int number, bool) { return openPage(number); });
    onLeaf(*this, "forge", 30, [this](int way) { leaf(way); });
    find("Button_back")->onTap([this] { takeBack(); });
    find("Button_soul")->onTap([this] { showGifts(); });

    redrawOn<StoreChanged, BagChanged, MoneyChanged, PackReply, FeedingCaughtUp, Refused<RefineReply>>();
    // Redraws after the selection view closes, so that the materials picked there are counted
    // anew.
    hear<ViewGone>([this](const ViewGone& gone) {
        if (*gone.name == view::SELECT_EQUIPMENT) redrawSoon();
    });
}

void StrengthenView::setData(const GrowingItem& growing) {
    // The item must be a worn piece and not null, as its index is turned into the place.
    place_ = WornPlace::at(growing.item->index);
    isSpirit_ = isSpiritGear(*growing.item);
    const Captions& captions = isSpirit_ ? ofSpirit : ofGear;
    find<Button>("Button_growth_1")->setTitle(uiText(captions.first));
    find<Button>("Button_growth_2")->setTitle(uiText(captions.second));
    if (growing.page == 1) mgr::Sound().playViewQianghua();
    // Comes last, because opening the tab already relies on the place and the kind.
    tabs_.initClick(growing.page);
}

// Gives back what setData() takes, with the current tab, or nothing when the place has become
// empty.
std::any StrengthenView::asSeen() const { return piece() ? std::any(GrowingItem{piece(), page_}) : std::any(); }

std::shared_ptr<PackItem> StrengthenView::piece() const { return cache::Equipment().isKey(place_.index()); }

// Tabs count from 1: the second tab of spirit gear gives 2 + 2 - 1 = 3, the breakthrough page.
GrowthPage& StrengthenView::page() const { return *pages_[static_cast<std::size_t>(2 * isSpirit_ + page_ - 1)]; }

// --- pages ---

bool StrengthenView::isClosed(int number) const {
    if (number == 1) return false;
    // The leading colons reach the shared gate check; without them the member of the same name
    // would be meant.
    return isSpirit_ ? ::isClosed("hunling_tupu", "LV33OPEN_linghun") : ::isClosed("zbjingli", "LV27OPZBEN_JH");
}

bool StrengthenView::openPage(int number) {
    // Done while page_ still names the page being left, so that the right one is told to leave.
    endShows();
    if (isClosed(number)) {
        // Falls back to the first tab unless it is already selected. This cannot go round in
        // circles, since the first page is never closed.
        if (tabs_.getSelectedIndex() != 1) tabs_.initClick(1);
        return false;
    }
    page_ = number;
    if (const auto shown = piece()) {
        if (const char* why = refusal(*shown)) G_TipsOfstr(uiText(why));
        showPiece(*shown);
    }
    return true;
}

void StrengthenView::endShows() {
    page().leave();
    forge_.clear();
}

void StrengthenView::updateUi() {
    const auto shown = piece();
    // Skipped while the page plays its result, so that a redraw does not break into it.
    if (shown && !page().plays()) showPiece(*shown);
}

// Gives a text key, not the text itself. Only the first page of ordinary gear asks about
// strengthening; the other three share the check for refining.
const char* StrengthenView::refusal(const PackItem& piece) const {
    const bool strengthens = !isSpirit_ && page_ == 1;
    if (strengthens ? isWorthStrengthening(piece) : isWorthRefining(piece)) return nullptr;
    if (isSpirit_) return page_ == 1 ? "EQUIPMENT_LOWER3HLJL" : "EQUIPMENT_LOWER3HLJQ";
    return strengthens ? "EQUIPMENT_LOWER3QH" : "EQUIPMENT_LOWER3JL";
}

void StrengthenView::showPiece(const PackItem& piece) {
    forge_.show(piece);
    showItemName(*find<Label>("Text_piece"), piece);
    const auto wearer = cache::Pack().cardAt(place_.slot);
    showText(*this, "Text_wearer", wearer ? uiText("EQUIP_PUT") + conf::Item().getName(*wearer) : "");
    find("Button_back")->setVisible(hasGrown(piece));
    find("Button_soul")->setVisible(page_ == 2);
    find<Button>("Button_soul")->setTitle(uiText(isSpirit_ ? "EQUIPMENT_DEC32" : "EQUIPMENT_DEC31"));
    // A refused piece still shows its name, wearer and buttons, but the lines and the foot give
    // way to the reason and the page is not drawn.
    const char* why = refusal(piece);
    find("lines")->setVisible(!why);
    find("Panel_foot")->setVisible(!why);
    showText(*this, "Text_refusal", why ? uiText(why) : "");
    if (!why) page().show(piece);
}

// --- leafing through what is worn ---

bool StrengthenView::visits(const PackItem& piece) const { return isSpiritGear(piece) == isSpirit_ && !refusal(piece); }

void StrengthenView::leaf(int way) {
    // Stops only at pieces of the same kind that the open page would accept. If there is none, the
    // shows are left running.
    const auto next = nextWorn(place_, way, [this](const PackItem& piece) { return visits(piece); });
    if (!next) return;
    endShows();
    place_ = *next;
    // Not checked for null: the place was found through a piece that is worn there.
    showPiece(*piece());
}

// --- beside the anvil ---

void StrengthenView::takeBack() {
    if (const auto shown = piece(); shown) G_GoTuihua(*shown);
}

void StrengthenView::showGifts() {
    const auto shown = piece();
    if (!shown) return;
    // Quality 4 gets only the hint, 5 and above open the gifts.
    if (conf::Item().getItemQuality(shown->mId) < givesFrom) return G_TipsOfstr(uiText("COLORTOOLOWER5"));
    mgr::ViewMgr().showView(view::SURPASS_SOULV, GiftsWanted{*shown, isSpirit_});
}

// --- the way out ---

void StrengthenView::onCloseHandler() { endShows(); }
