/*
 * Shows a grown thing beside what it would be one step earlier, and asks the server to take back
 * one step or all. setWish loads the thing and setThing draws it and requests details for cards,
 * whose replies draw the page again. Where a card was composed from copies, these are given back
 * before other growth, and copyCount decides between the two modes throughout. goBack checks and
 * asks, ask sends, and settled compares the kept thing with the stored one to show the refund
 * before loading it anew.
 */
#include "game/views/workshop/rebirth_view.hpp"

#include <numeric>

#include "game/cache/gear_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/got_items.hpp"
#include "game/common/name_color.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/item_conf.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/proxy/gear_proxy.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/workshop.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/pack.hpp"
#include "message/property_index.hpp"
#include "message/rules/rebirth.hpp"

VIEW(TUIVIEW, TuiView)

namespace {

using namespace item_property;

// Cards that are offered as food lead there, and nobody offers any.
UNOPENED(TUIVIEW, []() -> std::any {
    const PackItems cards = cache::Pack().getEquipCards();
    return Rebirth{Rebirth::card, cards.empty() ? 0 : cards.front()->index};
})

bool hasForm(ItemId id) {
    // An unknown id gives no row and counts as having no form.
    const ItemRow* row = conf::Item().getItemConf(id);
    return row && row->old_id > 0;
}

}  // namespace

void TuiView::init() {
    showtype = view_show_type::UI;
    withHead = true;
    addSelfView();
    takes(&TuiView::setWish);
    find("rules")->onTap([this] { showRules(rules()); });
    find("one")->onTap([this] { goBack(false); });
    find("all")->onTap([this] { goBack(true); });

    hear<CardDetailReply>([this](const CardDetailReply& reply) {
        // The reply may belong to a card shown before; its skills must not enter the refund of
        // this one.
        if (!thing_ || reply.itemInfo.index != thing_->index) return;
        skills_ = reply.itemInfo.skillInfo;
        showAll();
    });
    hear(&TuiView::on_504011);
    hear<PackReply>([this](const auto&) {  // after a lost line
        // Loads the thing from the store again, which also drops the copies and skills and
        // requests them anew.
        if (thing_) setWish({kind_, thing_->index});
    });
    hear<CardRebirthReply>([this](const CardRebirthReply& reply) { settled(reply.index); });
    hear<GearRebirthReply>([this](const GearRebirthReply& reply) { settled(reply.index, reply.moneyJb); });
    hear<CopiesBackReply>([this](const CopiesBackReply& reply) { settled(reply.index); });
}

std::int32_t TuiView::rules() const {
    constexpr std::int32_t aboutCards = 6, aboutGear = 7;
    return isCard() ? aboutCards : aboutGear;
}

// --- the thing ---

void TuiView::setWish(const Rebirth& wish) {
    // stored() chooses the store by kind_, so this has to be set before the lookup.
    kind_ = wish.kind;
    // Cleared first, because setThing returns early for a missing thing and would otherwise leave
    // the old one in place.
    thing_.reset();
    setThing(stored(wish.index));
}

std::shared_ptr<PackItem> TuiView::stored(std::int32_t index) const {
    if (isCard()) return cache::Pack().isKey(pack_type::SPRITE, index);
    // A worn piece is looked up among the worn gear and not in the bag. In both places a piece
    // that is gone gives null.
    if (!isWorn(index)) return cache::Pack().isKey(pack_type::EQUIPMENT, index);
    const auto& worn = cache::Equipment().getEquitpmentDataInfo();
    const auto piece = worn.find(index);
    return piece == worn.end() ? nullptr : piece->second;
}

void TuiView::setThing(std::shared_ptr<PackItem> thing) {
    if (!thing) return;
    // A copy and not the shared entry: settled needs the state before the step, even after the
    // store has been updated.
    thing_ = std::make_shared<PackItem>(*thing);
    // Both lists belong to the former thing and are filled again by later replies; until then the
    // page is drawn without them.
    copies_.clear();
    skills_.clear();
    if (isCard()) proxy::pack().reqDetailed(thing_->index);
    if (isCard() && G_isHeCompose(thing_->mId, thing_->property(STAGE))) proxy::card().send_104011(thing_->index);
    showAll();
}

// "231005001_3" is three of that card.
void TuiView::on_504011(const CopiesReply& reply) {
    if (!thing_) return;
    copies_.clear();
    for (const std::string& written : reply.mergeEatIds) {
        const std::size_t mark = written.find('_');
        const auto id = parseInteger(written.substr(0, mark));
        const auto count = mark == written.npos ? std::nullopt : parseInteger(written.substr(mark + 1));
        // An entry without a mark, or with something other than numbers around it, is skipped and
        // the others still count.
        if (id && count) copies_.push_back({static_cast<ItemId>(*id), *count});
    }
    showAll();
}

std::int64_t TuiView::copyCount() const {
    // A card that is not composed counts 0 whatever copies_ holds, which switches the page to
    // ordinary steps back.
    if (!thing_ || thing_->property(COMPOSED) <= 0) return 0;
    return std::accumulate(copies_.begin(), copies_.end(), std::int64_t{},
                           [](std::int64_t sum, const ItemEntry& one) { return sum + one.amount; });
}

ItemEntries TuiView::copiesBack(std::int64_t count) const {
    Refund refund;
    ItemEntries left = copies_;
    // Copies are returned from the end of the list: with one A and two B, a count of 2 gives both
    // B. The loop ends early when none are left.
    for (; count > 0 && !left.empty(); --count) {
        ItemEntry& last = left.back();
        refund.add(last.mId, 1);
        // The price depends on how many remain after this one, hence the decrement before the
        // call: 3 copies are priced with 2, 1 and 0 left.
        refund.gold(priceOfCopy(*thing_, last.mId, static_cast<std::int32_t>(--last.amount)));
        if (last.amount == 0) left.pop_back();
    }
    return refund.entries;
}

// --- what is shown ---

std::optional<PackItem> TuiView::stepAfter() const { return copyCount() ? *thing_ : stepBack(*thing_); }
// With copies the price is one diamond for each of them, the same as a single step costs in
// goBack.
std::int64_t TuiView::wholePrice() const { return copyCount() ? copyCount() : rebirthPrice(*thing_); }

const char* TuiView::captionFor(const PackItem& after) const {
    // Must be asked first: with copies, stepAfter returns the thing unchanged, so the comparisons
    // below would find no difference.
    if (copyCount()) return "TUIHUA_DEC2";
    const bool strengthened = after.property(STRENGTHEN) != thing_->property(STRENGTHEN);
    if (kind_ == Rebirth::spiritGear) return strengthened ? "TUIHUA_DEC4" : "TUIHUA_POLISH";
    if (kind_ == Rebirth::gear) return strengthened ? "TUIHUA_DEC1" : "TUIHUA_DEC3";
    if (after.mId != thing_->mId) return "TUIHUA_FORM";
    if (after.property(STAGE) != thing_->property(STAGE)) return "TUIHUA_DEC4";
    return after.property(EVOLUTION) != thing_->property(EVOLUTION) ? "TUIHUA_DEC2" : "TUIHUA_DEC5";
}

const char* TuiView::nothingToTake() const {
    return isCard() ? "TUIHUA_CARD" : kind_ == Rebirth::gear ? "TUIHUA_EQUIP" : "TUIHUA_HUNLING";
}

void TuiView::showAll() {
    showThing();
    const std::int64_t copies = copyCount();
    const std::optional<PackItem> after = stepAfter();
    const auto worth = [&](const PackItem& thing, std::int64_t taken) {
        PropertyMap values = worthOf(thing);
        Copies left;
        for (const ItemEntry& one : copies_) left[one.mId] = static_cast<std::int32_t>(one.amount);
        // Takes off one of the last kind, the same copy that copiesBack(1) lists as the reward.
        if (taken && !copies_.empty()) --left[copies_.back().mId];
        if (copies)
            for (const auto& [id, value] : worthOfCopies(thing, left)) values[id] += value;
        return values;
    };
    showStates(worth(*thing_, 0), after, after ? worth(*after, 1) : PropertyMap());

    // The reward shown is for a single step: one copy if there are any, otherwise the difference
    // between now and after, and nothing where no step is left.
    const ItemEntries back = copies ? copiesBack(1) : after ? refundOf(*thing_, *after, skills_) : ItemEntries();
    showRewards(*find("rewards"), back);
    find("rewards_title")->setVisible(!back.empty());
    find<Label>("caption")->setText(after ? uiText(captionFor(*after)) : uiText(nothingToTake()));
    find<Label>("all_price")->setText(toText(wholePrice()));
    showIf(wholePrice() > 0, *find("whole"));
}

void TuiView::showStates(const PropertyMap& worth, const std::optional<PackItem>& after, const PropertyMap& then) {
    const std::int64_t copies = copyCount();
    showSide("now", *thing_, worth, copies);
    for (const char* part : {"step", "after"}) showIf(after.has_value(), *find(part));
    // With 3 copies now, the other side is drawn with 2.
    if (after) showSide("after", *after, then, copies ? copies - 1 : 0);
}

void TuiView::showSide(std::string_view side, const PackItem& thing, const PropertyMap& worth, std::int64_t copies) {
    Node& place = *find(side);
    const std::int32_t quality = conf::Item().getItemQuality(thing.mId);
    // The second test matters for the last copy: the side after it has 0 copies but should still
    // show a count and not the card's name.
    const std::string name = copies || copyCount() ? text(uiText("RES_PPP_10"), copies) : conf::Item().getName(thing);
    place.find<Label>("name")->setText(name);
    place.find<Label>("name")->setColor(nameColor(quality));
    showIf(hasForm(thing.mId), *place.find("badge"));
    place.find<Label>("level")->setText(isCard() ? uiText("TUIHUA_DENGJI", {levelOf(thing)})
                                                 : uiText("TUIHUA_QIANGHUA", {thing.property(STRENGTHEN)}));
    struct Line {
        const char* text;
        std::int32_t property;
    };
    // Counts the lines in use, so a value of 0 leaves no gap: with health alone it stands in
    // line_1, and line_2 is blanked to remove older text.
    int shown = 0;
    for (const Line& line :
         {Line{"TUIHUA_GONGJI", property_index::ATK}, Line{"TUIHUA_SHENGMING", property_index::MAX_HP}})
        if (const std::int64_t value = valueIn(worth, line.property); value > 0)
            showText(place, text("line_", ++shown), uiText(line.text, {value}));
    while (shown < 2) showText(place, text("line_", ++shown), "");
}

void TuiView::showThing() {
    // Kept within 1 to 8 because the number goes into the picture's name and the row of stars.
    const std::int32_t quality = std::clamp(conf::Item().getItemQuality(thing_->mId), 1, 8);
    find<Image>("landscape")->setPicture(text("background:card-", quality, "?size=640x560"));
    showStars(*find("stars"), quality);
    Node* place = find("Panel_item");
    place->removeChildren();
    if (isCard()) {
        place->add<StandingFigure>(thing_->mId, thing_->propertys, 160)->setPosition({place->size().width / 2, 42});
        return;
    }
    auto* cell = place->add<Node>();
    cell->setSize({130, 130});
    cell->setAnchor({0.5F, 0.5F});
    cell->setPosition({place->size().width / 2, place->size().height / 2 + 10});
    showItem(*cell, conf::Item().look(*thing_));
}

// --- back ---

void TuiView::goBack(bool all) {
    if (!mayGoBack()) return;
    // The checks run from cheapest to last: whether it is allowed, whether a step is left, whether
    // the price can be met. A single step is then sent at once, while taking back everything needs
    // one more yes.
    if (!stepAfter()) return G_TipsOfstr(uiText(nothingToTake()));
    const std::int64_t price = all ? wholePrice() : 1;
    if (!G_BuyAnything(money::diamonds, price)) return;
    if (!all) return ask(false);
    showTips({.pieces = {{uiText("GUILD_DEC24")},
                         {.img = "money:2?size=26"},
                         {toText(price)},
                         {"\n"},
                         {uiText(isCard() ? "TUIHUA_DEC6" : "TUIHUA_DEC7")},
                         {"\n"},
                         {uiText("TUIHUA_DEC8")}},
              .sure = whileOpen([this] { ask(true); }),
              .cancels = true,
              .surestr = uiText("SURE"),
              .title = true});
}

void TuiView::ask(bool all) {
    // Remembered for settled, because the reply for copies is passed on with just the index, not
    // with how many were asked for.
    all_ = all;
    const std::int32_t index = thing_->index;
    // Copies are tested before the kind, in the same order as in stepAfter, so the request matches
    // what the page showed.
    if (copyCount()) proxy::card().send_104010({all ? CopiesBackAsk::all : CopiesBackAsk::oneStep, index});
    else if (isCard()) proxy::card().resTuihua(index, all ? CardRebirthAsk::all : CardRebirthAsk::oneStep);
    else proxy::Equipment().reqTuihua(index, all ? GearRebirthAsk::all : GearRebirthAsk::oneStep);
}

// The thing itself has come before. Of gear the server says how much gold it gave.
void TuiView::settled(std::int32_t index, std::int64_t gold) {
    // The player may have moved on to another thing before the reply came.
    if (!thing_ || index != thing_->index) return;
    const std::shared_ptr<PackItem> now = stored(thing_->index);
    // thing_ and copies_ still hold the state before the step here, so the refund must be worked
    // out before setWish replaces them.
    ItemEntries back = copyCount() ? copiesBack(all_ ? copyCount() : 1)
                       : now       ? refundOf(*thing_, *now, skills_)
                                   : ItemEntries();
    if (kind_ == Rebirth::gear) {
        // The computed gold is removed so that it does not stand beside the server's figure.
        // Spirit gear and cards keep the computed one.
        std::erase_if(back, [](const ItemEntry& one) { return one.mId == item_id::GOLD; });
        if (gold > 0) back.push_back({item_id::GOLD, gold});
    }
    if (!back.empty()) showGotItems({.items = back, .onlyOne = true, .hideCount = true});
    setWish({kind_, index});  // it may be gone
}
