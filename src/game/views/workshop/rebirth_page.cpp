// The workshop's page for growth that is taken back: of whatever the player picks.
#include "game/cache/gear_cache.hpp"
#include "game/cache/gems_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/rules_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/gems.hpp"
#include "game/screens/workshop.hpp"
#include "game/views/workshop/rebirth_view.hpp"
#include "game/views/workshop/workshop.hpp"
#include "game/widgets/parts.hpp"
#include "message/property_index.hpp"
#include "message/rules/rebirth.hpp"
#include "message/rules/workshop.hpp"
#include "message/worn.hpp"
#include "platform/tones.hpp"

namespace {

// Turns TuiView into a page where the player picks the thing, and which may therefore stand empty.
// The base keeps the flow of loading, asking and settling; this class steps in through its virtual
// methods: setWish also handles the empty page, showStates draws a table of properties, mayGoBack
// holds a request up, and rules picks the text by craft. pick offers the grown things and feeds
// the answer back into setWish.
class FenjieTuihui : public TuiView {
public:
    void init() override;

private:
    void setWish(const Rebirth& wish) override;
    void showStates(const PropertyMap& worth, const std::optional<PackItem>& after, const PropertyMap& then) override;
    bool mayGoBack() override;
    std::int32_t rules() const override;

    void clear();
    void pick();
    bool wearsGems() const;
};

using namespace item_property;
using property_index::ATK, property_index::DEF, property_index::LV, property_index::MAX_HP;

// Who fights, or is worn, comes first.
PackItems grownThings(craft::Kind kind) {
    PackItems found;
    const auto add = [&](const PackSlots& store) {
        for (const auto& [index, thing] : store)
            if (craftOf(*thing) == kind && stepBack(*thing)) found.push_back(thing);
    };
    // Cards lie in one store, while gear is split between the bag and what is worn, so the worn
    // pieces are added separately.
    add(cache::Pack().getTypePackInfo(kind == craft::cards ? pack_type::SPRITE : pack_type::EQUIPMENT));
    if (kind != craft::cards) add(cache::Equipment().getEquitpmentDataInfo());
    std::ranges::stable_sort(found, {}, [](const auto& thing) {
        const bool inUse = isWorn(thing->index) || thing->property(TEAM_SLOT) > 0;
        // Tuples compare from the left and false sorts before true, so a worn piece of quality 4
        // precedes an unworn one of quality 6. The minus puts higher qualities first within each
        // group.
        return std::tuple(!inUse, -conf::Item().getItemQuality(thing->mId), thing->mId);
    });
    return found;
}

}  // namespace

VIEW(FENJIE_TUIHUA, FenjieTuihui)

void FenjieTuihui::init() {
    // The base registers its setWish by member pointer; as that method is virtual, the call ends
    // in the override below.
    TuiView::init();
    find("place")->onTap([this] { pick(); });
}

void FenjieTuihui::setWish(const Rebirth& wish) {
    // Must come first: rules() depends on kind_ and the lines below on thing_, and the base sets
    // both.
    TuiView::setWish(wish);
    std::string about;
    for (const std::string& line : conf::Guize().getTextById(rules())) about += line + "\n";
    find<Label>("about")->setText(about);
    find("nothing")->setVisible(!thing_);
    find("states")->setVisible(thing_ != nullptr);
    // When the slot holds nothing, the base returns before showAll, so the traces of the former
    // thing have to be wiped here.
    if (!thing_) clear();
}

void FenjieTuihui::clear() {
    find<Image>("landscape")->setPicture("background:card-4?size=640x560");
    find("Panel_item")->removeChildren();
    find<Label>("caption")->setText("");
    find<Label>("all_price")->setText("0");
    find("about")->setVisible(true);
    find("rewards_title")->setVisible(false);
    for (const char* row : {"rewards", "stars"})
        for (const auto& place : find(row)->children()) place->setVisible(false);
    // showAll hides this block when the price is 0, so it has to be brought back for the empty
    // page.
    showIf(true, *find("whole"));
}

// Kind 1 reads text 27, kind 2 text 28 and so on.
std::int32_t FenjieTuihui::rules() const { return 26 + kind_; }

void FenjieTuihui::pick() {
    Chosen chosen;
    // The present thing is passed as place 1, so the picker knows what is already chosen.
    if (thing_) chosen[1] = thing_;
    const auto kind = static_cast<craft::Kind>(kind_);
    mgr::ViewMgr().showView(view::FENJIE_CHOOSE, ThingsWanted{.kind = kind,
                                                              .things = grownThings(kind),
                                                              .chosen = chosen,
                                                              .forRebirth = true,
                                                              .done = whileOpen([this](const Chosen& picked) {
                                                                  // An empty answer leaves the page as it was.
                                                                  if (!picked.empty())
                                                                      setWish({kind_, picked.begin()->second->index});
                                                              })});
}

void FenjieTuihui::showStates(const PropertyMap& worth, const std::optional<PackItem>& after, const PropertyMap& then) {
    find("about")->setVisible(!after);  // where nothing comes back
    const bool spirit = kind_ == Rebirth::spiritGear;
    // The order fills state_1 to state_6. The 0 marks a line without a property: for gear state_5
    // is hidden.
    const std::vector<std::int32_t> rows = isCard()
                                               ? std::vector<std::int32_t>{LV, ATK, STAGE, MAX_HP, EVOLUTION, DEF}
                                               : std::vector<std::int32_t>{STRENGTHEN, ATK, REFINE, MAX_HP, 0, DEF};
    // Values come from three sources: the level is worked out from the thing, attack, health and
    // defence come from the computed map, and the rest are the thing's own properties.
    const auto valueOf = [&](const PackItem& thing, const PropertyMap& values, std::int32_t row) {
        if (row == LV) return levelOf(thing);
        return row == ATK || row == MAX_HP || row == DEF ? valueIn(values, row) : thing.property(row);
    };
    for (std::size_t place = 0; place < rows.size(); ++place) {
        Node& line = *find(text("state_", place + 1));
        const std::int32_t row = rows[place];
        line.setVisible(row != 0);
        if (!row) continue;
        // Without a step back both columns show the same number. With one, 1200 falling to 900 is
        // drawn in the bad tone.
        const std::int64_t now = valueOf(*thing_, worth, row), next = after ? valueOf(*after, then, row) : now;
        line.find<Label>("label")->setText(
            uiTexts("DEC_NEW_03")[spirit && row == STRENGTHEN ? "303_1" : toText(row)].text());
        line.find<Label>("now")->setText(toText(now));
        line.find<Label>("then")->setText(toText(next));
        line.find<Label>("then")->setColor(next < now ? tone::bad : tone::plain);
    }
}

// --- gems stay with the place where the piece is worn: they are taken off first ---

bool FenjieTuihui::wearsGems() const {
    // Reads thing_ unchecked, so mayGoBack has to rule out an empty page first.
    if (kind_ != Rebirth::gear || !isWorn(thing_->index)) return false;
    const WornPlace place = WornPlace::at(thing_->index);
    // Slot and part must both match, or gems in another piece of the same slot would count too.
    return std::ranges::any_of(cache::stoneSystem().getStoneUseInfo(), [&](const auto& gem) {
        const GemPlace socket = GemPlace::at(gem.first);
        return socket.slot == place.slot && socket.part == place.part;
    });
}

// Called at the start of goBack, so returning false stops it before the price is checked or a
// request is sent. With gems in place the tip leads to their page, and the player has to tap again
// afterwards.
bool FenjieTuihui::mayGoBack() {
    if (!thing_) {
        G_TipsOfstr(uiTexts("CARD_89")[static_cast<std::size_t>(kind_ - 1)].text());
        return false;
    }
    if (!wearsGems()) return true;
    showTips({.richtext = uiText("CARD_92"),
              .sure = whileOpen([this] { goTo(view::STONE_SYSTEM, WornPlace::at(thing_->index)); }),
              .cancels = true});
    return false;
}
