/*
 * Holds what the refill dialogs share: choosing an item for a kind of attempts, filling the
 * widget, wording the offer and using one item. A derived view picks the item with heldThing or,
 * if that gives 0, firstThing, and passes it to show. That stores the kind and the item, on which
 * sayUse, sayBuy and use then depend.
 */
#include "game/views/tips/refill_view.hpp"

#include <span>

#include "game/base/colors.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/name_color.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/widgets/item_cell.hpp"
#include "platform/tones.hpp"

namespace {

// The order within a list matters: heldThing takes the first one held, firstThing the very first.
// Kinds without a case of their own share the last list.
std::span<const ItemId> thingsFor(Attempts kind) {
    switch (kind) {
        case Attempts::arena: return PRO_USE_ATHELETICS;
        case Attempts::adventure: return PRO_USE_TM;
        case Attempts::rebels: return PRO_USE_XF;
        case Attempts::worldBoss: return PRO_USE_BOSS;
        default: return PRO_USE_TL;
    }
}

std::int64_t heldOf(ItemId thing) { return cache::Pack().getItemAmountByMid(pack_type::PRO, thing); }

}  // namespace

ItemId RefillView::heldThing(Attempts kind) {
    const auto things = thingsFor(kind);
    const auto found = std::ranges::find_if(things, [](ItemId thing) { return heldOf(thing) > 0; });
    return found == things.end() ? 0 : *found;
}

// The list must not be empty, since front() on an empty span is undefined.
ItemId RefillView::firstThing(Attempts kind) { return thingsFor(kind).front(); }

// Kinds count from 1 and the texts from 0, so kind 1 reads entry 0. Before show has run kind_ is
// 0, which would give index -1.
std::string RefillView::counter() const { return uiTexts("CARD_98")[static_cast<int>(kind_) - 1].text(); }
std::int64_t RefillView::held() const { return heldOf(thing_); }

void RefillView::show(Attempts kind, ItemId thing, std::int64_t purchasesLeft) {
    // Only the first call builds the widget; later ones refresh it in place.
    if (!widget()) {
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView("RefillView");
    }
    kind_ = kind;
    thing_ = thing;
    find<Label>("Text_title")->setText(uiText("REFILL_TITLE", {counter()}));
    find<Label>("gain")->setText(text(counter(), "+", conf::Item().getExp(thing)));
    // Never shows less than zero: a limit of 3 with 5 bought arrives as -2 and reads 0.
    find<Label>("left")->setText(
        text(uiText("CARD_101"), std::max<std::int64_t>(0, purchasesLeft), uiText("CARD_102")));
    find<Label>("held")->setText(text(uiText("CARD_99"), held(), uiText("CARD_100")));
    showItem(*find("item"), conf::Item().look(thing));
    find<Button>("use")->setGrey(held() == 0);
}

// --- what is said ---

RichText::Run RefillView::name() const {
    return {.text = conf::Item().getName(thing_), .color = nameColor(conf::Item().getItemQuality(thing_))};
}

void RefillView::sayUse() { say({{.text = uiText("CARD_107", {counter()})}, name(), {.text = uiText("CARD_59")}}); }

void RefillView::sayBuy(std::int64_t price) {
    say({{.text = uiText("CARD_105", {counter()})},
         {.picture = "money:2?size=30"},
         {.text = text(" ", price), .color = tone::gold},
         {.text = uiText("CARD_106")},
         name(),
         {.text = uiText("CARD_59")}});
}

void RefillView::say(std::vector<RichText::Run> words) {
    find<RichText>("words")->setRuns(std::move(words));
    // Laid out again after the words are set, as their size may have changed.
    for (const char* box : {"buttons", "box", "panel"}) placeChildren(*find(box));
}

void RefillView::use() {
    const PackItems slots = cache::Pack().getItemAllitemByMid(pack_type::PRO, thing_);
    // The bag may have changed since the dialog was filled, and front() needs at least one slot.
    if (slots.empty()) return G_TipsOfstr(uiText("CARD_104", {counter()}));
    proxy::pack().reqGetPack({.index = slots.front()->index, .amount = 1, .mId = thing_});
    mgr::NetMgr().wait(UseItemReply::id);  // it may be the last one
}
