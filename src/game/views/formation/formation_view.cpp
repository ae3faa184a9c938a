/*
 * Shows the player's line-up one card at a time, with the card's gear, titles, skills and the
 * marks for what could be improved. cards_ is sorted by team slot and page_ counts from 1 into it;
 * card() and slot() derive from these two, and most methods rest on them. News from the server
 * leads through redrawSoon or straight to one of the show methods, and a full redraw runs
 * updateUi, showPages, turnTo, select and showCard in that order. The details of a card are asked
 * for separately and kept in detail_, so what depends on them is drawn again when they arrive.
 */
#include "game/views/formation/formation_view.hpp"

#include "game/base/colors.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/cache/means.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/title_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/gates.hpp"
#include "game/common/gear_checks.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/card_growth_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/sys_conf.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/card_proxy.hpp"
#include "game/proxy/equipment_promote_proxy.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/proxy/radio_proxy.hpp"
#include "game/proxy/title_proxy.hpp"
#include "game/screens/equipmentpromote.hpp"
#include "game/screens/juexing.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/promote.hpp"
#include "game/views/formation/fighter.hpp"
#include "game/views/formation/gear_frame.hpp"
#include "game/views/formation/slot_head.hpp"
#include "game/views/formation/title_strip.hpp"
#include "game/views/formation/wardrobe.hpp"
#include "game/widgets/badge.hpp"
#include "message/awakening.hpp"
#include "message/pack.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"

VIEW(FORMATION, FormationView)

namespace {

using namespace item_property;

constexpr int places = 6;
constexpr std::int32_t parts = 6;
constexpr const char* platesLight = "404803";
constexpr std::size_t passing = 1;  // its animation

// Sorted by slot, so pages follow the order of the heads but skip the gaps: cards in slots 1, 3
// and 4 become pages 1, 2 and 3.
PackItems lineUp() {
    PackItems cards = cache::Pack().getEquipCards();
    std::ranges::sort(cards, {}, [](const auto& card) { return card->property(TEAM_SLOT); });
    return cards;
}

// When the title ends; 0: never.
std::int64_t endOf(const Title& title) {
    const TitleRow* row = conf::Title().getDataById(title.titleId);
    // A title without a row or without a time counts as endless. One got at 1000 that lasts 3600
    // ends at 4600.
    const std::int64_t lasts = row ? row->time.value_or(0) : 0;
    return lasts > 0 ? title.gotTime + lasts : 0;
}

// Here -1 stands for a mark without a number and 0 for no mark.
void dot(Node& on, bool shown) { setBadge(on, shown ? -1 : 0); }

}  // namespace

void FormationView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    takes(&FormationView::showSlot);
    takes(&FormationView::goOn);

    for (int slot = 1; slot <= places; ++slot)
        find(text("head_", slot))->find("head")->onTap([this, slot] { touchHead(slot); });
    for (std::int32_t part = 1; part <= parts; ++part)
        find(text("frame_", part))->find("part")->onTap([this, part] { touchGear(part); });

    // Taps bound through this do nothing while no card is shown. awaken and learnAll use card()
    // without a check of their own and rely on it.
    const auto opens = [this](const char* button, auto open) {
        find(button)->onTap([this, open] {
            if (card()) open();
        });
    };
    find("Button_grid")->onTap([] { mgr::ViewMgr().showView(view::CHANGE_FORMATION); });
    opens("Button_title", [this] { mgr::ViewMgr().showView(view::HONORVIEW, TitlePlace{slot()}); });
    opens("bonds", [this] { mgr::ViewMgr().showView(view::PET_ADD_VIEW, GrowingItem{card()}); });
    for (const char* button : {"values", "Button_values"})
        opens(button, [this] { mgr::ViewMgr().showView(view::PET_PEO_VALUE, ItemSeen{*card(), true}); });
    opens("Button_awaken", [this] { awaken(); });
    opens("Button_wear", [this] { wearBest(); });
    opens("Button_strengthen", [this] { strengthening_.start(slot()); });
    opens("Button_learn", [this] { learnAll(); });
    find("Button_masters")->onTap([this] { showMasters(!find("masters")->visible()); });
    find("Button_master")->onTap([this] { openMasters(1); });
    find("Button_gems")->onTap([this] { openMasters(MasterPage::gems); });

    // Listening starts before the first drawing, because showCard may already ask for the card's
    // details.
    hearNews();
    updateUi();
    slideIn();
    proxy::Title().reqTitle1();
}

// Odd parts come in from the left and even ones from the right, two to a row, and lower rows take
// longer: part 5 is in row 2 and needs 0.25 + 2 * 0.05 = 0.35 seconds.
void FormationView::slideIn() {
    find("heads")->slideIn({0, 80}, 0.3F, 0.05F);
    find("panel")->slideIn({0, -300}, 0.25F, 0.08F);
    for (std::int32_t part = 1; part <= parts; ++part) {
        const int row = (part - 1) / 2;
        find(text("frame_", part))
            ->slideIn({part % 2 ? -200.0F : 200.0F, 0}, 0.25F + 0.05F * static_cast<float>(row), 0.1F);
    }
}

void FormationView::hearNews() {
    // Several changes may come before one push, so the flag gathers them. Materials don't count as
    // gear.
    hear<StoreChanged>([this](const StoreChanged& change) { gearChanged_ |= change.band != ItemBand::materials; });
    hear<ItemsPushed>([this](const auto&) {
        // The place remembered by the proxy is used once and then cleared. If gear has changed,
        // the push is not taken for a card that was placed, and the page stays. The exchange
        // stands first in the condition so that the flag is reset even when no place is waiting.
        const std::int32_t placed = proxy::card().returnToindx();
        if (!std::exchange(gearChanged_, false) && placed > 0) placed_ = placed;
        proxy::card().setToindx(-1);
        redrawSoon();
    });
    hear<PackReply>([this](const auto&) { redrawSoon(); });  // after a lost line
    hear<MoneyChanged>([this](const auto&) { redrawSoon(); });
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        if (change.id == property_index::LV) redrawSoon();
        if (change.id == property_index::TITLE_RED) showTitles();
    });
    // The details decide which skills can rise, so both the sign beside the card and the dots on
    // the buttons follow them.
    hear<CardDetailReply>([this](const CardDetailReply& reply) {
        if (!card() || reply.itemInfo.index != card()->index) return;  // other screens ask, too
        detail_ = reply.itemInfo;
        showRaise();
        showMarks();
    });
    hear<ActivateBondReply>([this](const auto&) { redrawSoon(); });
    hear<CardBondsReply>([this](const auto&) { redrawSoon(); });
    hear<AwakeningPush>([this](const auto&) { redrawSoon(); });
    hear<FillHoleReply>([this](const auto&) { redrawSoon(); });
    hear<AwakenReply>([this](const auto&) { redrawSoon(); });
    // The stored details still hold the old skills, so they are fetched again.
    hear<RaiseSkillReply>([this](const auto&) {
        if (card()) proxy::pack().reqDetailed(card()->index);
    });
    // Each reply drives the run of strengthening on; a refusal or trouble with the connection ends
    // it, as no reply would come to do so.
    hear<StrengthenReply>([this](const StrengthenReply& reply) { strengthening_.go(reply); });
    hear<Refused<StrengthenReply>>([this](const auto&) { strengthening_.stop(); });
    hear<ConnectionTrouble>([this](const auto&) { strengthening_.stop(); });
    hear(&FormationView::showTalents);
    hear<TitlesChanged>([this](const auto&) { showTitles(); });
    hear<SecondPassed>([this](const SecondPassed& second) { passTime(second.serverTime); });
}

// A card that has just come to its place is shown; what the player changes otherwise leaves the page as it is.
void FormationView::updateUi() {
    cards_ = lineUp();
    // pageOf gives 0 while the card has not arrived, and placed_ then waits for a later redraw.
    if (const int page = pageOf(placed_)) {
        page_ = page;
        placed_ = 0;
    }
    for (int slot = 1; slot <= places; ++slot) {
        const int page = pageOf(slot);
        showHead(*find(text("head_", slot)), slot,
                 page > 0 ? cards_[static_cast<std::size_t>(page - 1)].get() : nullptr);
    }
    showPages();
    // Runs even if the page is unchanged: it redraws the card and brings page_ back into range
    // when cards have left.
    turnTo(page_);
}

// --- as others open it ---

void FormationView::showSlot(const LineUpSlot& wish) {
    if (const int page = pageOf(wish.slot)) turnTo(page);
    if (wish.evolving) goOn({2});
}

void FormationView::goOn(const NextStep& step) {
    // The card is looked up after the delay, not before, since the line-up may have changed in
    // between.
    after(0.13, [this, step] {
        if (!card()) return;
        // A step below 1 leads to the card's details. Higher steps open the growth view on page 1
        // or 2, so a step of 5 also lands on 2.
        if (step.page < 1) mgr::ViewMgr().showView(view::PETDETAIL, CardsToRead{cards_, page_});
        else if (isOpenYet(view::PROMOTE_LV))
            mgr::ViewMgr().showView(view::PROMOTE_LV, GrowingItem{card(), std::min(step.page, 2)});
    });
}

// --- who is shown ---

std::shared_ptr<PackItem> FormationView::card() const {
    // A page of 0 wraps round to a huge index, so the one comparison catches it together with an
    // empty line-up and a page past the end.
    const auto at = static_cast<std::size_t>(page_ - 1);
    return at < cards_.size() ? cards_[at] : nullptr;
}

std::int32_t FormationView::slot() const { return card() ? static_cast<std::int32_t>(card()->property(TEAM_SLOT)) : 0; }

// Counts from 1, so that 0 is free to say that nobody stands in this slot and the result can serve
// as a condition.
int FormationView::pageOf(std::int32_t slot) const {
    const auto found = std::ranges::find(cards_, slot, [](const auto& card) { return card->property(TEAM_SLOT); });
    return found == cards_.end() ? 0 : static_cast<int>(found - cards_.begin()) + 1;
}

void FormationView::turnTo(int page) {
    // With no cards the upper bound would be 0, below the lower one, which std::clamp does not
    // allow; the inner max keeps it at 1.
    select(std::clamp(page, 1, std::max(1, static_cast<int>(cards_.size()))));
    auto* pages = find<PageView>("pages");
    // page_ is already set by select, so the scroll listener finds its own page and does not
    // select it a second time. The widget counts from 0, hence the shifts by one.
    if (static_cast<int>(pages->page()) + 1 != page_) pages->showPage(static_cast<std::size_t>(page_ - 1));
}

void FormationView::select(int page) {
    const bool turned = std::exchange(page_, page) != page;
    // With nobody shown slot() is 0 and no head is chosen.
    for (int slot = 1; slot <= places; ++slot) setChosen(*find(text("head_", slot)), slot == this->slot());
    // Lights up when the page really turns, and not while the light before is still there; it
    // clears itself away at its end.
    if (turned && !find("plate_light")->children().size()) {
        Node* plate = find("plate_light");
        showEffect(*plate, platesLight, passing)->onComplete([plate] { plate->removeChildren(); });
    }
    showCard();
}

// A filled head turns to its card, an empty one in an open slot offers the cards to put there, and
// a slot that is still closed does nothing.
void FormationView::touchHead(int slot) {
    if (const int page = pageOf(slot)) {
        turnTo(page);
        if (const ItemRow* row = conf::Item().getItemConf(card()->mId); row && row->sound) G_PlaySoundByid(row->sound);
    } else if (isOpenSlot(slot)) {
        mgr::ViewMgr().showView(view::BATTLE_LIST, CardWanted{PlaceCardAsk::enterSlot, slot});
        mgr::Guide().continueGuide__("battlehead");
    }
}

// --- what is shown of him ---

// Made anew only when others stand there, so that a page turns on smoothly while things change.
void FormationView::showPages() {
    std::vector<std::pair<ItemId, std::int64_t>> figures;
    for (const auto& card : cards_) figures.emplace_back(card->mId, card->property(STAGE));
    // The exchange stores the new figures and compares the old ones with them in one go. The stage
    // is part of the key, so a card that evolves is drawn anew although its id is the same.
    if (std::exchange(figures_, figures) == figures) return;
    auto* pages = find<PageView>("pages");
    // Silent while the pages are rebuilt, since a page reported in between would be taken for the
    // player's own turning.
    pages->onScroll({});
    pages->clearPages();
    for (const auto& card : cards_)
        addFighter(*pages, card->mId, card->propertys)->onTap([this] {
            // Reads cards_ and page_ at the time of the tap, so it stays right when the list has
            // been replaced without new pages.
            mgr::ViewMgr().showView(view::PETDETAIL, CardsToRead{cards_, page_});
            mgr::Guide().continueGuide__("formationview2");
        });
    pages->showPage(static_cast<std::size_t>(page_ - 1), 0);
    // Turning by hand has already moved the widget, so this goes to select and not to turnTo.
    pages->onScroll([this, pages] {  // as soon as the finger lets go
        if (const int page = static_cast<int>(pages->page()) + 1; page != page_) select(page);
    });
}

void FormationView::showCard() {
    const bool somebody = card() != nullptr;
    find("nobody")->setVisible(!somebody);
    for (const char* part : {"plate_name", "Button_awaken", "titles"}) find(part)->setVisible(somebody);
    showPlace(*find("ground"), somebody ? conf::Item().getItemQuality(card()->mId) : 1);
    // Comes before the early return, because the frames must be emptied when nobody is left. It
    // also counts toMaster_, which showMarks needs below.
    showGear();
    if (!somebody) return find("raise")->setVisible(false);

    // Another index or another id means the stored details belong to someone else. The blank entry
    // put in their place carries the new index and id, so redraws before the reply do not ask
    // again.
    if (detail_.index != card()->index || detail_.mId != card()->mId) {
        detail_ = {.index = card()->index, .mId = card()->mId};  // asked for once
        proxy::pack().reqDetailed(card()->index);
    } else if (!detail_.propertys.empty()) {
        // The level may have risen since the details came; it is taken from the card, which spares
        // a new request.
        detail_.propertys[property_index::LV] = levelOf(*card());
    }
    cache::Material().setCard_pos(card());
    showFighter(*this, {card()->mId, card()->propertys, cache::Player().getLevel()},
                [this](std::int32_t bond) { return G_isJiHuo(bond, card()->mId, slot()); });
    showRaise();
    showMarks();
    showTitles();
}

// A mark beside him says what he could become, in turn if there is more than one thing.
void FormationView::showRaise() {
    // The values index both the signs here and the captions in TEAM_RISES, so the three must keep
    // the same order.
    enum Way : std::size_t { evolve, level, learn };
    static constexpr const char* signs[] = {"star-swirl?size=44&color=ffd24a", "upgrade?size=44&color=9ae86f",
                                            "spell-book?size=44&color=8fd8ff"};
    Node* mark = find("raise");
    // The loop that may still run holds the ways of an earlier drawing.
    mark->stopActions();
    const CanUp can = G_isCanUp(*card());
    std::vector<Way> ways;
    if (can.color_is) ways.push_back(evolve);
    if (can.lv_is) ways.push_back(level);
    if (G_isCanSkillUp(detail_)) ways.push_back(learn);
    mark->setVisible(!ways.empty());
    if (ways.empty()) return;

    const auto show = [mark](Way way) {
        mark->find<Image>("sign")->setPicture(text("sign:", signs[way]));
        mark->find<Label>("caption")->setText(uiTexts("TEAM_RISES")[way].text());
    };
    show(ways.front());
    constexpr std::size_t bobsOfEach = 5;
    // One bob out moves the mark from its place to 10 aside and -5 in height, the other brings it
    // back; half way it is at 5 and -2.5.
    const auto bob = [](float seconds, bool out) {
        return action::each(seconds, [out](Node& node, float part) {
            const float way = out ? part : 1 - part;
            node.setShift({10 * way, -5 * way});
        });
    };
    // Out and back take 0.9 seconds, so a sign stays for five bobs, or 4.5 seconds. With two ways
    // the fifth bob gives 5 / 5 % 2 = 1, the second sign, and the tenth gives 0, the first again.
    // The count lives in the closure and starts over with each new drawing.
    mark->run(action::forever(
        action::sequence(bob(0.4F, true), bob(0.5F, false), action::call([show, ways, bobs = std::size_t{0}]() mutable {
                             if (++bobs % bobsOfEach == 0) show(ways[bobs / bobsOfEach % ways.size()]);
                         }))));
}

void FormationView::showGear() {
    const auto worn = wornBy(slot());
    const Means held = means();
    constexpr std::int64_t countedFrom = 10;  // the player's level
    // Starts with what the card itself offers; the loop adds one for each improvement its pieces
    // allow.
    toMaster_ = card() ? G_isCanJL_lt(*card()) : 0;
    for (std::int32_t part = 1; part <= parts; ++part) {
        const auto found = worn.find(part);
        const PackItem* piece = found == worn.end() ? nullptr : found->second.get();
        const bool spirit = part >= firstSpiritPart, open = held.level >= opensAt(part);
        // A level of 0 tells the frame that the place is open.
        WornLook look{.part = part, .piece = piece, .opensAt = open ? 0 : opensAt(part)};
        if (piece) {
            // Spirit parts grow by refining, the others by strengthening, and the frame shows the
            // number that fits.
            look.level = piece->property(spirit ? REFINE : STRENGTHEN);
            look.ofSuit = G_isSuitonWear(piece->mId, slot());
            look.rises = !spirit && canStrengthen(*piece, held);
            if (spirit) toMaster_ += canBreakThrough(*piece, held);
            else if (held.level >= countedFrom) toMaster_ += canStrengthen(*piece, held) + canRefine(*piece, held);
        } else {
            // An empty frame calls for attention only if there is a card to wear something, the
            // place is open and a fitting piece is at hand.
            look.waits = card() && open && !G_autoSearchEquipment(part).empty();
        }
        Node* frame = find(text("frame_", part));
        showGearFrame(*frame, look);
        if (spirit) dot(*frame->find("part"), card() && open && hasBetterSpirit(*card(), part));
    }
}

// Relies on toMaster_ from showGear and on detail_; until the details have come the skill check
// runs on the blank entry.
void FormationView::showMarks() {
    if (!card()) return;
    const PackItem& shown = *card();
    setBadge(*find("bonds"), G_isQiMiCanJiHuo(shown.mId));
    const auto& awakenings = cache::Pack().getJxPoint();
    // A waiting awakening is not enough: the dot also needs the player's level and the card's
    // quality to reach their gates.
    const auto waiting = awakenings.find(slot());
    dot(*find("Button_awaken"),
        waiting != awakenings.end() && waiting->second > 0 &&
            cache::Player().getLevel() >= conf::Sys().getGate("huoban").integer() &&
            conf::Item().getItemQuality(shown.mId) >= conf::Sys().getGate("huoban_color").integer());
    dot(*find("Button_wear"), !betterGear(slot()).empty());
    dot(*find("Button_strengthen"), std::ranges::any_of(wornBy(slot()), [held = means()](const auto& worn) {
        return canStrengthen(*worn.second, held);
    }));
    dot(*find("Button_learn"), G_isCanSkillUp(detail_));
    // A single improvement is shown as a mark without a number, while 3 shows as 3.
    const std::int64_t count = toMaster_ == 1 ? -1 : toMaster_;
    setBadge(*find("Button_master"), count);
    // While the list is open its own button carries the count, so the one that opens it goes
    // without.
    setBadge(*find("Button_masters"), find("masters")->visible() ? 0 : count);
}

// --- titles ---

void FormationView::showTitles() {
    const std::int64_t now = cache::Player().getSeverTime(),
                       unworn = cache::Player().getProperty(property_index::TITLE_RED);
    std::vector<std::int32_t> worn;
    // Titles that nobody wears have a fightSeq of 0, and so does slot() on an empty page. Without
    // the check for a slot above 0 they would all appear as worn.
    for (const auto& [id, title] : cache::Title().getTitles())
        if (slot() > 0 && title.fightSeq == slot() && (endOf(title) == 0 || endOf(title) > now)) worn.push_back(id);
    ::showTitles(*find("strip"), worn);
    setBadge(*find("Button_title"), unworn);

    auto* hint = find<Label>("Text_title");
    // Stops a blinking from an earlier drawing, which would otherwise go on after the last unworn
    // title is gone.
    hint->stopActions();
    hint->setVisible(worn.empty());
    hint->setText(uiText(unworn > 0 ? "TITLE_TEXT19" : "TITLE_TEXT18"));
    hint->setColor(unworn > 0 ? COLOR_TEXT(7) : COLOR(1));
    if (worn.empty() && unworn > 0) hint->run(action::forever(action::blink(3, 4)));
}

// Titles end while the player looks on.
void FormationView::passTime(std::int64_t now) {
    // The first second only sets the mark to measure from, so titles that ended before are not
    // counted off here.
    const std::int64_t before = std::exchange(time_, now);
    if (before == 0) return;
    bool ended = false;
    for (const auto& [id, title] : cache::Title().getTitles()) {
        // Takes the ends after the last tick and up to this one, so a title is met once even if
        // seconds were skipped. From 100 to 103, an end at 103 counts now and not at the next
        // tick. Endless titles, with 0, fall out at the first comparison.
        if (endOf(title) <= before || endOf(title) > now) continue;
        ended = true;
        // TITLE_RED counts titles not worn, so one that ends unworn has to leave that count; a
        // worn one was not in it.
        if (title.fightSeq == 0) cache::Player().addToProperty(property_index::TITLE_RED, -1);
    }
    if (ended) showTitles();
}

// --- what he wears ---

void FormationView::touchGear(std::int32_t part) {
    if (!card()) return;
    const bool spirit = part >= firstSpiritPart;
    const WornPlace place{slot(), part};
    woreSpirit_ = false;
    // Forgets a card placement still remembered, so that the next push of items does not turn the
    // page to it.
    proxy::card().setToindx(-1);
    mgr::Guide().continueGuide__("formationview");
    // Asked before the level gate, so a piece already worn can be opened whatever the level.
    if (wornBy(slot()).contains(part)) {
        woreSpirit_ = spirit;
        mgr::ViewMgr().showView(spirit ? view::LINGTIMSG : view::EQUIPMENT_MESSAGE, place);
        return;
    }
    if (closedUntil(opensAt(part), "COPY_10")) return;
    // Remembered until the reply to the wearing comes, when showTalents decides by it.
    woreSpirit_ = spirit;
    const auto wanted = static_cast<ItemId>(uiTexts("EQUIPMENT_FRAME")[part - 1].integer());
    // With something fitting at hand the player chooses from it. Otherwise he is shown the piece
    // named for this frame: ordinary gear as an item tip, a spirit with the talents it would wake
    // in this card.
    if (!G_autoSearchEquipment(part).empty()) mgr::ViewMgr().showView(view::EQUIPMENT, place);
    else if (!spirit) mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = wanted, .formation = true});
    else mgr::ViewMgr().showView(view::PETSPECIALVIEW, SpiritTalents{*card(), wanted});
}

// Both pieces are there, and something in him wakes.
void FormationView::showTalents(const WearReply&) {
    const auto worn = wornBy(slot());
    if (!woreSpirit_ || !card() || !worn.contains(firstSpiritPart) || !worn.contains(parts) || !G_is_JiHuo(*card()))
        return;
    // Cleared, so that one touch brings the talents up at most once.
    woreSpirit_ = false;
    mgr::ViewMgr().showView(view::PETSPECIALVIEW, SpiritTalents{*card()});
}

void FormationView::wearBest() {
    const PackItems better = betterGear(slot());
    // The list is fixed before the first request, and each piece goes to the part its own
    // configuration names.
    for (const auto& piece : better)
        proxy::Equipment().reqWearEquipment({slot(), conf::Item().getItemPart(piece->mId)}, piece->index);
    if (better.empty()) G_TipsOfstr(uiText("EQ_YJZB_DESC_1"));
}

// --- masters and gems ---

void FormationView::showMasters(bool shown) {
    Node* list = find("masters");
    // A tap while the list is still sliding in is ignored.
    if (list->acting()) return;
    list->setVisible(shown);
    // After the change of visibility, since the count moves between the two buttons with it.
    showMarks();
    if (!shown) return;
    // An empty action that only keeps the list busy. Two buttons of 0.13 seconds, one after the
    // other, take 0.26; a third button would need a longer delay here.
    list->run(action::delay(0.26F));
    Armature* light = showEffect(*list, platesLight, passing);
    light->setPosition(find("Button_master")->position());
    light->setRotation(-90);
    light->onComplete([light] { light->remove(); });
    float from = -86;
    float delay = 0;
    for (const char* button : {"Button_master", "Button_gems"}) {
        find(button)->slideIn({0, from}, 0.13F, delay);
        delay += 0.13F;
    }
}

void FormationView::openMasters(int page) {
    if (!card()) return G_TipsOfstr(uiText("TEAM_NOBODY"));
    if (!isClosed("dashi", "LV20_OPEN")) mgr::ViewMgr().showView(view::EQUITMENT, MasterPage{slot(), page});
}

// --- what he learns ---

void FormationView::learnAll() {
    // Without details there is nothing to reckon with, so this tap only fetches them, and learning
    // takes another one.
    if (detail_.propertys.empty()) return proxy::pack().reqDetailed(card()->index);  // it has not come
    const std::vector<SkillToRaise> skills = G_calculateSkillList(detail_);
    const auto count = [&](SkillToRaise::State state) {
        return std::ranges::count(skills, state, &SkillToRaise::state);
    };
    if (skills.empty()) return G_TipsOfstr(uiText("COPY_68"));
    // Each skill that is ready gets its own request; the others are passed over in silence.
    for (const SkillToRaise& skill : skills)
        if (skill.state == SkillToRaise::ready)
            proxy::card().send_104013({card()->index, RaiseSkillAsk::all, skill.id});
    // A tip appears only if nothing could be sent. Lack of gold is named before the limit set by
    // the card, and the last text covers the rest.
    if (count(SkillToRaise::ready)) return;
    G_TipsOfstr(uiText(count(SkillToRaise::tooLittleGold) ? "NO_ENOUGH_JB"
                       : count(SkillToRaise::atCard)      ? "RES_PPP_21"
                                                          : "PET_DEC_31"));
}

void FormationView::awaken() {
    const std::int64_t quality = conf::Sys().getGate("huoban_color").integer();
    if (isClosed("huoban", "SYS_OPNE_LV")) return;
    if (conf::Item().getItemQuality(card()->mId) < quality) return G_TipsOfstr(uiText("RES_TEAM_68", {quality}));
    if (!isOpenYet(view::JX_MAIN)) return;
    proxy::Radio().reqMaterialInfo(1);
    mgr::ViewMgr().showView(view::JX_MAIN, CardToAwaken{card()});
}
