/*
 * Leads a card through one evolution step, or shows it complete when stepCost names no further
 * one. Gear and cards to be given up are held in gifts_, and the picker screens write the player's
 * choice into them through a shared list. press() checks the requirements, remembers the card in
 * before_ and sends the request; the reply comes back through result_ to play(), and settle()
 * follows once the show is over. gifts_ outlives repeated calls of show() for the same step, so
 * leave() has to clear it when another card or page comes.
 */
#include "game/views/cards/evolution_page.hpp"

#include "game/cache/means.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/entrances.hpp"
#include "game/common/evolution.hpp"
#include "game/common/got_items.hpp"
#include "game/common/item_details.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/card_growth_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/gear.hpp"
#include "game/screens/pack.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/rebirth.hpp"
#include "message/worn.hpp"
#include "platform/layout.hpp"

using namespace item_property;

namespace {

// What it begins to understand with that step.
std::string talentAt(const PackItem& card) {
    // Looks for a talent that opens at exactly this position, so the caller passes the card as it
    // will be after the step. The shorter of the two lists sets the bound, and no match gives an
    // empty text.
    const ItemRow* row = conf::Item().getItemConf(card.mId);
    for (std::size_t i = 0; row && i < std::min(row->open_tf_lv.size(), row->tianfu_ids.size()); ++i)
        if (row->open_tf_lv[i] == evolutionOf(card))
            return uiText("RES_TEAM_43") + conf::CardGift().getDescription(row->tianfu_ids[i]);
    return "";
}

// What a piece must be like: the one exactly, the other at least.
std::string strengthOf(const ItemEntry& piece) {
    // The two texts take their numbers in opposite order: strengthening first for spirit gear,
    // refinement first for the rest.
    const bool isSpirit = conf::Item().getItemPart(piece.mId) >= firstSpiritPart;
    const std::int64_t refined = valueIn(piece.propertys, REFINE), strengthened = valueIn(piece.propertys, STRENGTHEN);
    return isSpirit ? uiText("PROMOTE_NO_SPIRIT", {strengthened, refined})
                    : uiText("PROMOTE_NO_GEAR", {refined, strengthened});
}

// Stages count from 0. With a maximum of 4, stage 2 gives 3 < 4 and has a later one; stage 3 gives
// 4 < 4 and is the last.
bool hasLaterStage(const PackItem& card) { return card.property(STAGE) + 1 < conf::Item().getCardMaxjie(card.mId); }

}  // namespace

EvolutionPage::EvolutionPage(SpirteLvUpView& screen) : CardPage(screen) {
    constexpr std::int32_t rules = 10;
    at("Button_rules").onTap([] { showRules(rules); });
    at("Button_evolve").onTap([this] { press(); });
    // The card is fetched at the tap, since the screen may show another one by then. The screen
    // closes only if goTo succeeds, so a refused jump leaves the player here.
    at("Button_last").onTap([this] {
        const auto card = screen_.card();
        if (card && goTo(view::SPRITE7SCAD, LastForm{*card})) screen_.closeSelfView();
    });
}

void EvolutionPage::show(const PackItem& card) {
    const std::optional<StepCost> cost = stepCost(card);
    showIf(!cost, at("Panel_perfect"));
    showIf(cost.has_value(), at("Panel_step"));
    if (cost) showStep(card, *cost);
    else showPerfect(card);
}

// The card is passed as both before and after, because there is no next step to compare it with.
void EvolutionPage::showPerfect(const PackItem& card) const {
    placeFighter(at("complete"), card);
    showItemName(*screen_.find<Label>("Text_complete"), card);
    std::vector<GrowthLine> lines;
    addWorth(lines, card, card);
    showGrowth(at("lines_complete"), lines);
    showIf(G_isNextCard(card), at("Button_last"));
}

// The right side is only worked out by stepOn; the card itself changes when the server has
// answered.
void EvolutionPage::showStep(const PackItem& card, const StepCost& cost) {
    const PackItem next = stepOn(card);
    placeFighter(at("before"), card);
    placeFighter(at("after"), next);
    showItemName(*screen_.find<Label>("Text_before"), card);
    showItemName(*screen_.find<Label>("Text_after"), next);
    std::vector<GrowthLine> lines;
    addWorth(lines, card, next);
    showGrowth(at("lines_evolution"), lines);
    showText(screen_, "Text_talent", talentAt(next));
    showText(screen_, "Text_later", hasLaterStage(card) ? uiText("RES_TEAM_14") : "");
    const bool tooYoung = levelOf(card) < cost.neededLevel;
    showText(screen_, "Text_needed", tooYoung ? uiText("CARD_83", {cost.neededLevel}) : "");
    const std::int64_t step = evolutionOf(card);
    // exchange stores the new step and returns the old one. A redraw at the same step keeps what
    // the player chose; moving from 4 to 5 drops it, and the gifts are prepared afresh. The step
    // doesn't tell two cards apart: that rests on leave(). Preparing must come before showCosts,
    // which draws from gifts_.
    if (std::exchange(step_, step) != step) gifts_.clear();
    if (gifts_.empty()) prepare(card, cost);
    showCosts(card, cost);
}

// --- what it takes ---

void EvolutionPage::prepare(const PackItem& card, const StepCost& cost) {
    // The order of these entries becomes the order of the request: gear, then spare cards, then
    // copies of the card itself. An id of 0 stands for any card that will do.
    for (const ItemEntry& piece : cost.gear) gifts_.push_back({.wanted = piece, .isGear = true});
    if (cost.spareCards > 0) gifts_.push_back({.wanted = {0, cost.spareCards}});
    if (cost.sameCard.amount <= 0) return;
    // Its own copies come by themselves, as long as nothing was spent on them.
    Gift copies{.wanted = cost.sameCard};
    // For cards other than those of G_is7sCard, ungrown copies are chosen in advance until the
    // amount is reached. With two wanted and three held, one of them grown, the other two are
    // taken.
    if (!G_is7sCard(card.mId))
        for (const auto& copy : candidates(copies))
            if (copies.isShort() && !hasGrown(*copy)) copies.chosen->push_back(copy);
    // Copying the gift shares its list, so what was chosen above stays in it.
    gifts_.push_back(copies);
}

// The ones that are missed least come first: a stand-in is made for that.
PackItems EvolutionPage::candidates(const Gift& gift) const {
    const auto card = screen_.card();
    // Without a card there is no cost and nothing is found. The sort below then has nothing to
    // compare and never reaches into the missing cost.
    const std::optional<StepCost> cost = card ? stepCost(*card) : std::nullopt;
    PackItems found;
    for (const auto& [index, thing] :
         cache::Pack().getTypePackInfo(gift.isGear ? pack_type::EQUIPMENT : pack_type::SPRITE))
        if (cost && (gift.isGear ? fits(gift.wanted, *thing) : feeds(*thing, *cost, *card))) found.push_back(thing);
    std::ranges::sort(found, {}, [&](const auto& thing) {
        return std::tuple(thing->mId != cost->standIn.mId, levelOf(*thing), evolutionOf(*thing),
                          thing->property(STRENGTHEN), thing->property(REFINE), conf::Item().getPower(*thing),
                          thing->mId);
    });
    return found;
}

void EvolutionPage::showCosts(const PackItem& card, const StepCost& cost) {
    auto* list = screen_.find<ListView>("materials");
    // The template is looked up after clear(), so it has to be a node that clear() leaves in
    // place.
    list->clear();
    const Node& model = *list->find("material");
    const Means held = means();
    for (const ItemEntry& item : cost.items)
        showMaterial(*addCopy(model, *list),
                     {.mId = item.mId, .held = held.held(item.mId), .needed = item.amount, .tap = [id = item.mId] {
                          // The id is copied into the tap, since the cost belongs to show() and is
                          // gone when the player taps.
                          G_openItem(id);
                      }});
    // Rows get the index and not the gift, as gifts_ can be cleared and filled again while the
    // list stands.
    for (std::size_t index = 0; index < gifts_.size(); ++index) showGift(*addCopy(model, *list), index);
    const Size room = list->parent()->size();
    // Centres a list narrower than its room. In a room of 600, contents of 400 give a width of 400
    // at x = 100; contents of 900 are held to 600 at x = 0 and scroll.
    const float width = std::min(room.width, list->innerSize().width);
    list->setSize({width, room.height});
    list->setPosition({(room.width - width) / 2, 0});
    showPrice(at("Panel_costs"), cost.gold);
    // From ten on, the steps of this stage are done and the button offers the breakthrough.
    const bool breaksThrough = card.property(EVOLUTION) >= 10;
    screen_.find<Button>("Button_evolve")->setTitle(uiText(breaksThrough ? "PROMOTE_TU" : "RES_TEAM_35"));
}

void EvolutionPage::showGift(Node& place, std::size_t index) {
    const Gift& gift = gifts_[index];
    // Things that have left the pack since they were chosen are dropped first, because the
    // picture, the count and the empty state below are taken from this list.
    std::erase_if(*gift.chosen, [](const auto& thing) { return !cache::Pack().getItemByIndex(thing->index); });
    const bool anyCard = gift.wanted.mId == 0, empty = gift.chosen->empty();
    const std::int32_t quality = conf::Item().getItemQuality(screen_.card()->mId);
    // A gift open to any card borrows the picture of the first one chosen and is never greyed. A
    // gift with a definite id keeps its own picture and is grey while nothing is chosen.
    showMaterial(place,
                 {.mId = anyCard && !empty ? gift.chosen->front()->mId : gift.wanted.mId,
                  .quality = quality,
                  .held = std::ssize(*gift.chosen),
                  .needed = gift.wanted.amount,
                  .tap = [this, index] { choose(index); },
                  .name = anyCard ? uiText("RES_TEAM_9") : conf::Item().getName(gift.wanted.mId, gift.wanted.propertys),
                  .grey = empty && !anyCard});
    if (empty) showEffect(*place.find("Button_frame"), "404808", 1);
}

// The picker shares the chosen list with the gift, so its choice needs no way back. Grown cards
// are offered only for a card of G_is7sCard; gear is offered in either state, with a text that
// says how strong it must be.
void EvolutionPage::choose(std::size_t index) {
    const Gift& gift = gifts_[index];
    mgr::ViewMgr().showView(gift.isGear ? view::SELECT_EQUIPMENT : view::PET_COLOR_SELECT,
                            SparesToGive{.candidates = candidates(gift),
                                         .chosen = gift.chosen,
                                         .most = static_cast<std::size_t>(gift.wanted.amount),
                                         .grownToo = gift.isGear || G_is7sCard(screen_.card()->mId),
                                         .needed = gift.isGear ? strengthOf(gift.wanted) : ""});
}

// --- the next step ---

void EvolutionPage::press() {
    // The first unmet condition decides what the player sees: missing gifts, then the level, then
    // items. For a card of G_is7sCard missing gifts come last and bring a plain tip instead of
    // findMore.
    const auto card = screen_.card();
    const std::optional<StepCost> cost = card ? stepCost(*card) : std::nullopt;
    if (!cost) return;
    const Means held = means();
    const auto missing = std::ranges::find_if(gifts_, &Gift::isShort);
    const auto lacking =
        std::ranges::find_if(cost->items, [&](const ItemEntry& item) { return held.held(item.mId) < item.amount; });
    const bool lastForm = G_is7sCard(card->mId);
    if (missing != gifts_.end() && !lastForm) return findMore(*missing);
    if (levelOf(*card) < cost->neededLevel) return G_TipsOfstr(uiText("CARD_78", {cost->neededLevel}));
    if (lacking != cost->items.end()) return G_openItem(lacking->mId);
    if (missing != gifts_.end()) return G_TipsOfstr(uiText("NO_ENOUGH_ITEM"));

    // Kept as it was before the request, because the reply is compared with it: the id decides
    // whether the show is played here, the stage whether a breakthrough follows.
    before_ = *card;
    // Gifts are laid flat in their order. Gear at pack indices 12 and 15 and a card at 40 are sent
    // as 12, 15, 40.
    std::vector<std::int32_t> given;
    for (const Gift& gift : gifts_)
        for (const auto& thing : *gift.chosen) given.push_back(thing->index);
    proxy::card().reqJINHUA(card->index, given);
}

// If enough candidates are held, the player only has to choose them and a tip is sufficient.
// Otherwise a definite id opens the tips for that item, and an open one the list of ways to more
// cards, except in review, where a tip replaces it.
void EvolutionPage::findMore(const Gift& gift) const {
    if (std::ssize(candidates(gift)) >= gift.wanted.amount) return G_TipsOfstr(uiText("CARD_82"));
    if (gift.wanted.mId != 0)
        mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = gift.wanted.mId, .suipian = true});
    else if (inReview()) G_TipsOfstr(uiText("NO_ENOUGH_ITEM"));
    else mgr::ViewMgr().showView(view::COLOR_GOVIEW);
}

// What he was passes over into what he becomes.
void EvolutionPage::play(const EvolveReply& reply) {
    using namespace action;
    // The old figures fade in 0.3 seconds while strength passes to the new one, which takes it
    // after the delay of arrival. settle() waits for growthTime and asks for the card again, as
    // the screen may have none by then. The returned items are copied, because the reply doesn't
    // last that long.
    passStrength(at("shows"), at("before"), at("after"));
    for (const auto& figure : at("before").children()) figure->run(fadeOut(0.3F));
    at("shows").run(sequence(delay(arrival), call([this] { takeStrength(at("shows"), at("after")); })));
    screen_.play(growthTime, [this, returned = reply.backItemList] {
        if (const auto now = screen_.card()) settle(*now, returned);
    });
}

void EvolutionPage::settle(const PackItem& now, const ItemEntries& returned) const {
    // Runs after shows and windows that can outlast this screen, so it holds a Ref and checks it
    // instead of capturing the page.
    const auto tellPower = [screen = Ref<SpirteLvUpView>(&screen_)] {
        if (screen) screen->tellPower();
    };
    // Returned items are shown first, and the change of power is told only when that window is
    // confirmed.
    const auto tell = [tellPower, returned] {
        if (returned.empty()) tellPower();
        else showGotItems({.items = returned, .note = uiText("SPRITELV_UP_DEC4"), .sure = tellPower});
    };
    // Steps within a stage go straight to the news. A higher stage, such as 2 after 1, plays the
    // breakthrough first; the main music and the news follow when it ends.
    if (now.property(STAGE) <= before_.property(STAGE)) return tell();
    G_playerJingjie(before_, now, *mgr::SceneMgr().getNowShowScene(), [tell] {
        mgr::Sound().playMainMusic();
        tell();
    });
}
