// Five of one kind and quality become one of the next.
#include "game/cache/pack_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/got_items.hpp"
#include "game/common/name_color.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/workshop_proxy.hpp"
#include "game/screens/compose.hpp"
#include "game/views/compose/compose.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/card_growth.hpp"
#include "message/gear.hpp"
#include "message/pack.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/workshop.hpp"

namespace {

// Lets the player lay five things of one kind and quality into the places and fuse them. restart
// reads the pack into piles_, empties the places and sets the badges; it runs at the start and
// after replies that change the pack. The places are filled either one by one through the choice
// list or together by a kind button, and both ways end in put, which keeps the picture and the
// price in step with chosen_. compose sends the five pack indexes, and done plays the effect
// before the new thing is shown.
class ComposeView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    struct Pile {
        std::map<std::int32_t, PackItems> byQuality;  // the least grown first
        std::vector<PackItems> sets;                  // five that nobody will miss, at most one for each quality
        // Counts the sets handed out by the kind button; it starts again at 0 when the piles are
        // rebuilt.
        std::size_t next{};
    };

    void restart();
    void sortPiles();
    void clearPlaces();
    void showPlace(std::size_t place);
    void showResult(const PackItem* thing);
    void showPrice();

    void fillWith(craft::Kind kind);
    void put(const std::shared_ptr<PackItem>& thing, std::size_t place);
    bool holds(const PackItem& thing) const;
    std::size_t count() const;
    const PackItem* first() const;  // of those that were chosen

    void choose(std::size_t place);
    void compose();
    void done(const FuseReply& reply);
    void present(std::int32_t index);

    std::map<craft::Kind, Pile> piles_;
    // May have gaps in the middle, since each place can be filled on its own.
    Five chosen_;
};

using namespace item_property;

struct KindButton {
    craft::Kind kind;
    const char *name, *tooFew, *guide;
};
// The order must follow the numbers of the kinds, because fillWith reads entry kind - 1.
constexpr KindButton buttons[] = {{craft::cards, "cards", "COMPOSE_DEC2", "btn_compose_0"},
                                  {craft::gear, "gear", "COMPOSE_DEC1", "btn_compose_0"},
                                  {craft::spiritGear, "spirit", "COMPOSE_DEC23", "btn_compose_0_1"}};

// Tuples are compared from the left, so a card of a lower stage comes first whatever its level.
// The id at the end settles ties.
auto growthOf(const PackItem& thing) {
    const std::int64_t power = conf::Item().getPower(thing);
    if (craftOf(thing) == craft::cards)
        return std::tuple(thing.property(STAGE), levelOf(thing), thing.property(EVOLUTION), power, thing.mId);
    // The empty number stands where cards have their evolution: both returns must have the same
    // type.
    return std::tuple(thing.property(REFINE), thing.property(STRENGTHEN), std::int64_t{}, power, thing.mId);
}

}  // namespace

VIEW(COMPOSE, ComposeView)
ENTRANCE(COMPOSE, {.isOver = true})

void ComposeView::init() {
    showtype = view_show_type::UI;
    withHead = true;
    addSelfView();
    for (std::size_t place = 0; place < chosen_.size(); ++place)
        find(text("place_", place + 1))->onTap([this, place] { choose(place); });
    for (const KindButton& button : buttons) find(button.name)->onTap([this, &button] { fillWith(button.kind); });
    find("compose")->onTap([this] { compose(); });
    find("rules")->onTap([] { showRules(1); });

    hear(&ComposeView::done);
    // What lies in the places may have left the pack or changed, so a choice made before such a
    // reply is dropped.
    hear<PackReply>([this](const auto&) { restart(); });
    hear<CardRebirthReply>([this](const auto&) { restart(); });
    hear<CopiesBackReply>([this](const auto&) { restart(); });
    hear<GearRebirthReply>([this](const auto&) { restart(); });
    restart();
}

void ComposeView::onCloseSelfView() { G_mainView(); }

void ComposeView::restart() {
    // The piles come first, as the badges below read the sets found there.
    sortPiles();
    clearPlaces();
    for (const KindButton& button : buttons) setBadge(*find(button.name), piles_[button.kind].sets.empty() ? 0 : -1);
}

// --- what there is ---

void ComposeView::sortPiles() {
    piles_.clear();
    for (const std::int32_t store : {pack_type::SPRITE, pack_type::EQUIPMENT})
        for (const auto& [index, thing] : cache::Pack().getTypePackInfo(store))
            if (isForComposing(*thing))
                piles_[craftOf(*thing)].byQuality[conf::Item().getItemQuality(thing->mId)].push_back(thing);
    for (auto& [kind, pile] : piles_)
        for (auto& [quality, things] : pile.byQuality) {
            // With the least grown in front, checking the first five is enough: if one of them has
            // grown, no five ungrown ones can be offered.
            std::ranges::stable_sort(things, {}, [](const auto& thing) { return growthOf(*thing); });
            // Four things make no set, yet they stay in byQuality and can still be picked by hand.
            if (things.size() < chosen_.size()) continue;
            const PackItems five(things.begin(), things.begin() + std::ssize(chosen_));
            if (std::ranges::none_of(five, [](const auto& thing) { return hasGrown(*thing); }))
                pile.sets.push_back(five);
        }
}

bool ComposeView::holds(const PackItem& thing) const {
    return std::ranges::any_of(chosen_, [&](const auto& one) { return one && one->index == thing.index; });
}
std::size_t ComposeView::count() const {
    return static_cast<std::size_t>(std::ranges::count_if(chosen_, [](const auto& one) { return one != nullptr; }));
}
const PackItem* ComposeView::first() const {
    const auto found = std::ranges::find_if(chosen_, [](const auto& one) { return one != nullptr; });
    return found == chosen_.end() ? nullptr : found->get();
}

// --- what is shown ---

void ComposeView::clearPlaces() {
    chosen_ = {};
    for (std::size_t place = 0; place < chosen_.size(); ++place) showPlace(place);
    showResult(nullptr);
    showPrice();
}

void ComposeView::showPlace(std::size_t place) {
    // The nodes are numbered from 1, so place 0 is place_1.
    Node& slot = *find(text("place_", place + 1));
    const auto& thing = chosen_[place];
    ItemLook look = thing ? conf::Item().look(*thing) : ItemLook();
    look.still = true;
    showItem(*slot.find("thing"), look);
    slot.find("plus")->setVisible(!thing);
    slot.find<Label>("name")->setText(thing ? conf::Item().getName(*thing) : "");
    slot.find<Label>("name")->setColor(nameColor(look.quality));
}

void ComposeView::showResult(const PackItem* thing) {
    showItem(*find("result"), thing ? conf::Item().look(*thing) : ItemLook());
    find("result")->setVisible(thing != nullptr);
    find("unknown")->setVisible(!thing);
}

void ComposeView::showPrice() {
    // The first thing found stands for all five, whichever place it lies in. With no thing or no
    // recipe the cost is hidden.
    const PackItem* thing = first();
    const Recipe* recipe = thing ? recipeFor(*thing) : nullptr;
    find("cost")->setVisible(recipe != nullptr);
    if (recipe) find<Label>("price")->setText(toText(recipe->money_jb));
}

// --- choosing ---

void ComposeView::put(const std::shared_ptr<PackItem>& thing, std::size_t place) {
    // A result still on show belongs to the last fusion and has to go once new things are laid in.
    showResult(nullptr);
    chosen_[place] = thing;
    showPlace(place);
    showPrice();
}

// Where some are chosen, others like them join; with all five, the next five follow.
void ComposeView::fillWith(craft::Kind kind) {
    const KindButton& button = buttons[kind - 1];
    // Things of another kind cannot stay beside the new ones. Spirit gear is cleared every time,
    // so a tap there always brings a whole set.
    if (first() && (craftOf(*first()) != kind || kind == craft::spiritGear)) clearPlaces();
    Pile& pile = piles_[kind];
    if (pile.sets.empty()) return G_TipsOfstr(uiText(button.tooFew));
    const auto qualityOf = [](const PackItem& thing) { return conf::Item().getItemQuality(thing.mId); };
    const PackItems* five = nullptr;
    if (first() && count() < chosen_.size()) {
        for (const PackItems& set : pile.sets)
            if (qualityOf(*set.front()) == qualityOf(*first())) five = &set;
    } else {
        clearPlaces();
        // Goes round the sets: with three of them, taps bring 0, 1, 2 and then 0 again. The check
        // for empty sets above keeps the divisor from being 0.
        five = &pile.sets[pile.next++ % pile.sets.size()];
    }
    for (std::size_t at = 0; five && at < five->size(); ++at)
        if (const auto free = std::ranges::find(chosen_, nullptr); free != chosen_.end() && !holds(*(*five)[at]))
            put((*five)[at], static_cast<std::size_t>(free - chosen_.begin()));
    mgr::Guide().completeGuide(button.guide);
}

// With something chosen already, only its like is offered. What lies in the place itself gives way.
void ComposeView::choose(std::size_t place) {
    MaterialWanted wanted{.chosen = chosen_,
                          .done = whileOpen([this, place](const auto& thing) { put(thing, place); })};
    // The thing in the place itself counts too, so replacing a lone thing still offers only its
    // own kind and quality.
    const PackItem* like = first();
    if (like) wanted.only = craftOf(*like);
    for (const auto& [kind, pile] : piles_)
        for (const auto& [quality, things] : pile.byQuality)
            if (!like || quality == conf::Item().getItemQuality(like->mId))
                wanted.things[kind].insert(wanted.things[kind].end(), things.begin(), things.end());
    mgr::ViewMgr().showView(view::COMPOSELIST, wanted);
}

// --- the fire ---

void ComposeView::compose() {
    if (count() < chosen_.size()) return G_TipsOfstr(uiText("COMPOSE_DEC3"));
    std::vector<std::int32_t> slots;
    // The count above guarantees that no place is null here.
    for (const auto& thing : chosen_) slots.push_back(thing->index);
    proxy::Fenjie().compose(slots);
    mgr::Sound().playQianghua();
}

// The five stay where they are until the light has gone out.
void ComposeView::done(const FuseReply& reply) {
    constexpr float longest = 4;
    cover(longest);
    // The index is copied, since the reply may be gone when the effect ends.
    showEffect(*find("heat"), "404805", 1, 1)->onComplete([this, index = reply.index] {
        uncover();
        // This must run before present, because it empties the result that present fills.
        restart();
        present(index);
    });
}

void ComposeView::present(std::int32_t index) {
    const auto thing = cache::Pack().getItemByIndex(index);
    // If the pack holds nothing at that index, the screen simply stays cleared.
    if (!thing) return;
    showResult(thing.get());
    showGotItems({.items = entriesOf({thing})});
}
