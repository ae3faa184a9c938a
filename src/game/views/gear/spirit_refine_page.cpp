/*
 * Turns taps on the polish slots into experience for one piece of spirit gear. A press on a slot
 * goes through the shared feeding(), which the page also asks for the state of the piece to draw,
 * so that bar and level follow the presses. The button for everything gathers indices from the
 * pack and sends one request instead. Both ways stop at a refined piece and ask before experience
 * is wasted. feeding() is flushed before the large request and when the page is left, so single
 * presses do not stay behind.
 */
#include "game/views/gear/spirit_refine_page.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/format.hpp"
#include "game/common/item_details.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/path_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/proxy/gear_proxy.hpp"
#include "game/widgets/item_cell.hpp"

using namespace item_property;

namespace {

// Places count from 0 and the panels from 1: place 0 is Panel_polish_1.
std::string slotOf(std::size_t place) { return text("Panel_polish_", place + 1); }
Feeding& feeding() { return proxy::Equipment().feeding; }
// While such a request is out, press() does nothing and pressAll() answers with a tip, so the same
// things are not offered twice.
bool isAskedForAll() {
    return mgr::NetMgr().isAsked<RefineAsk>([](const RefineAsk& ask) { return ask.type == RefineAsk::polishes; });
}

// The last level may have little use for it.
void warnOfWaste(std::function<void()> sure) {
    showNoEnough({.body = NoEnough::Body::over, .text = uiText("EQUIPMENT_DEC27"), .sure = sure, .cancels = true});
}

}  // namespace

SpiritRefinePage::SpiritRefinePage(StrengthenView& screen) : GrowthPage(screen) {
    at("Button_all").onTap([this] { pressAll(); });
    for (std::size_t place = 0; place < polishes().size(); ++place)
        at(slotOf(place)).onTouch([this, place](TouchPhase phase, const Touch&) {
            if (phase == TouchPhase::began) press(place);
        });
    // A reply can come after the player has turned to another piece, so it must match the index of
    // the one on the screen.
    result_ = hear<RefineReply>([this](const RefineReply& reply) {
        const auto piece = screen_.piece();
        if (piece && piece->index == reply.index) flashRefinement();
    });
}

void SpiritRefinePage::show(const PackItem& piece) {
    // Level, worth and bar are all taken from this one state, not from the bare piece, so that
    // they agree with each other.
    const PackItem shown = feeding().shown(piece);
    const std::int64_t level = shown.property(REFINE);
    std::vector<GrowthLine> lines{levelLine("EQUIPMENT_DEC6", level, conf::Item().getMaxJhLv(piece.mId))};
    // A refined piece is compared with its own level, so no growth is promised beyond the end.
    addWorth(lines, shown, grown(shown, REFINE, isRefined(shown) ? level : level + 1));
    showLines(lines);
    showRefinement(shown);
    showPanel("Panel_feed");
    const std::vector<Polish> all = polishes();
    for (std::size_t place = 0; place < all.size(); ++place) showPolish(place, all[place]);
}

void SpiritRefinePage::showPolish(std::size_t place, const Polish& polish) const {
    Node& slot = at(slotOf(place));
    const std::int64_t held = feeding().held(polish.mId);
    ItemLook look = conf::Item().look(polish.mId);
    // The badge stops at one full stack: with 1500 held and stacks of 999 it stands for 999.
    look.badge = G_transFormMoney_w(std::min<std::int64_t>(held, conf::Item().getItemoverlap(polish.mId)));
    look.grey = held == 0;
    look.still = true;  // the slot takes the finger as it comes down
    showItem(*slot.find("Button_frame"), look);
    showItemName(*slot.find<Label>("Text_name"), polish.mId);
    slot.find<Label>("Text_count")->setText(text(uiText("EQUITMENT_STR_21"), polish.exp));
}

// --- one by one ---

void SpiritRefinePage::press(std::size_t place) {
    const auto piece = screen_.piece();
    if (!piece || isAskedForAll()) return;
    const PackItem shown = feeding().shown(*piece);
    const Polish polish = polishes()[place];
    if (isRefined(shown)) return G_TipsOfstr(uiText("EQUIPMENT_DEC25"));
    if (feeding().held(polish.mId) == 0) return G_openItem(polish.mId);
    if (!wastes(shown, polish.exp)) return feed(place);
    // The question may be answered after the screen has closed or changed its piece. self must be
    // tested before this is touched, and the index keeps the polish from going into another piece.
    warnOfWaste([self = Ref<StrengthenView>(&screen_), this, place, index = piece->index] {
        if (self && self->piece() && self->piece()->index == index) feed(place);
    });
}

// It flies into the bar, which grows as it arrives.
void SpiritRefinePage::feed(std::size_t place) {
    using namespace action;
    const Polish polish = polishes()[place];
    feeding().press(*screen_.piece(), polish);
    Node& shows = screen_.forge().shows();
    auto* flying = shows.add<Image>(
        PathMgr::getItemImagePath(conf::Item().getIcon(polish.mId), conf::Item().getItemQuality(polish.mId), 80));
    // The slot and the layer of the flight have different parents, so the centre goes through
    // world coordinates into those of the layer.
    flying->setPosition(shows.toOwn(at(slotOf(place)).find("Button_frame")->worldBox().centre()));
    const Point bar = shows.toOwn(at("Bar_exp").worldBox().centre());
    // The screen is redrawn when the picture arrives, so the bar does not run ahead of it. The
    // picture then removes itself.
    flying->run(sequence(spawn(moveTo(0.3F, bar, sineIn), scaleTo(0.3F, 0.3F)), call([this] { screen_.updateUi(); }),
                         removeSelf()));
    // The count on the slot does not wait for the flight: it is drawn again at once.
    showPolish(place, polish);
}

// --- all at once ---

void SpiritRefinePage::pressAll() {
    const auto piece = screen_.piece();
    if (!piece) return;
    const PackItem shown = feeding().shown(*piece);
    if (isRefined(shown)) return G_TipsOfstr(uiText("EQUIPMENT_DEC25"));
    if (isAskedForAll()) return G_TipsOfstr(uiText("EQUIPMENT_DEC28"));
    std::vector<std::int32_t> things;
    for (const Polish& polish : polishes()) {
        const auto thing = cache::Pack().getIteminfoByMid(pack_type::PRO, polish.mId);
        if (!thing || feeding().held(polish.mId) == 0) continue;
        things.push_back(thing->index);
        // The waste is judged by the experience of one such thing. The first kind that would waste
        // is still in the list, but the kinds after it are left out: if the second of three
        // wastes, the question is about the first two.
        if (!wastes(shown, polish.exp)) continue;
        return warnOfWaste([self = Ref<StrengthenView>(&screen_), this, index = piece->index, things] {
            if (self && self->piece() && self->piece()->index == index) askForAll(index, things);
        });
    }
    // Nothing held of any kind: the player is shown the first polish instead of sending an empty
    // request.
    if (things.empty()) return G_openItem(polishes().front().mId);
    askForAll(piece->index, things);
}

void SpiritRefinePage::askForAll(std::int32_t piece, std::vector<std::int32_t> things) {
    // The flush comes first, so that single presses are dealt with ahead of the request for
    // everything.
    feeding().flush();
    proxy::Equipment().reqJhEquipment({0, piece, RefineAsk::polishes, std::move(things)});
}

void SpiritRefinePage::leave() { feeding().flush(); }
