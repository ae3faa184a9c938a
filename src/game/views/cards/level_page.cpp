/*
 * Raises a card's level in two ways: by up to five chosen stones or cards, or by naming a target
 * level. The choice lives in chosen_, and whoever changes it calls the screen's updateUi, which
 * comes back to show and redraws slots, bars and growth lines. What the card would become is
 * worked out on a copy, without touching the pack. Both ways send their request through ask, which
 * notes the present level; the reply starts play, which compares it with the new one. When the
 * screen's show ends, it has this page drop the choice.
 */
#include "game/views/cards/level_page.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/item_details.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/screens/cards.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/property_index.hpp"
#include "message/rules/experience.hpp"
#include "message/rules/growth.hpp"

namespace {

using namespace action;

constexpr std::size_t slots = 5;
constexpr ItemId offered = EXP_STONE_ID[1];  // to who has none

// No card is older than its player.
std::int64_t topOf(const PackItem& card) {
    // The lower of two limits counts: a card that could reach 80 stops at 35 while its player is
    // at level 35.
    return std::min<std::int64_t>(conf::Item().getCardMaxlv(card.mId), cache::Player().getLevel());
}

std::int64_t held(ItemId stone) { return cache::Pack().getItemAmountByMid(pack_type::PRO, stone); }

// All that its level asks for.
std::int64_t spanOf(const PackItem& card) {
    // What is still missing plus what is already gathered: 300 missing and 200 gathered make a
    // span of 500. The callers treat 0 or less as a card that cannot rise further.
    return experienceFor(card, levelOf(card) + 1) + card.property(property_index::EXP);
}

PackItem foodOf(std::int32_t chosen) {
    // A chosen number is either a stone's id or a card's index in the pack, and stone ids are
    // tested first. A card that has gone meanwhile gives an empty item.
    if (checkMid(chosen, EXP_STONE_ID)) return {.mId = chosen};
    const auto card = cache::Pack().isKey(pack_type::SPRITE, chosen);
    return card ? *card : PackItem();
}

const ItemLook vacant{.id = -1, .quality = 6, .icon = "health-normal"};

std::string slotAt(std::size_t place) { return text("slot_", place + 1); }

}  // namespace

LevelPage::LevelPage(SpirteLvUpView& screen) : CardPage(screen) {
    at("fighter").onTap([this] { choose(); });
    at("Button_auto").onTap([this] { fill(); });
    at("Button_up").onTap([this] { feed(); });
    at("Button_onekey").onTap([this] { chooseLevel(); });
}

std::int64_t LevelPage::chosenExperience() const {
    std::int64_t sum = 0;
    for (const std::int32_t one : chosen_) sum += experienceIn(foodOf(one));
    return sum;
}

void LevelPage::show(const PackItem& card) {
    placeFighter(at("fighter"), card);
    showItemName(*screen_.find<Label>("Text_name"), card);
    const std::int64_t added = chosenExperience();
    // Counts as full only if something has been chosen and that alone leads to the top level; a
    // card already at its top with nothing chosen does not.
    showStones(!chosen_.empty() && levelOf(fed(card, added, topOf(card))) >= topOf(card));
    preview(card, added);
    for (const char* button : {"Button_auto", "Button_up"}) screen_.find<Button>(button)->setEnabled(spanOf(card) > 0);
}

// With as much as it can use, what has been chosen stays. The card itself still leads to the choice.
void LevelPage::showStones(bool full) {
    for (std::size_t place = 0; place < slots; ++place) {
        Node& slot = at(slotAt(place));
        const bool filled = place < chosen_.size();
        ItemLook look = filled ? conf::Item().look(foodOf(chosen_[place])) : vacant;
        look.still = full;
        showItem(slot, look, [this] { choose(); });
        // show runs at each redraw, so the glow is made once per slot, found again by its name and
        // then only shown or hidden. Otherwise the effects would pile up.
        Node* glow = slot.child("glow");
        if (!glow) {
            glow = slot.add<Node>();
            glow->setName("glow");
            glow->setPosition({slot.size().width / 2, slot.size().height / 2});
            showEffect(*glow, "404808");
        }
        glow->setVisible(!filled && !full);
    }
    // Just one of the two buttons is to be seen: filling while nothing is chosen, feeding
    // afterwards.
    showIf(chosen_.empty(), at("Button_auto"));
    showIf(!chosen_.empty(), at("Button_up"));
}

void LevelPage::preview(const PackItem& card, std::int64_t added) const {
    const std::int64_t gathered = card.property(property_index::EXP), span = spanOf(card);
    // With 200 gathered of a span of 500 the bar stands at 40, and 150 more promise 70. Without a
    // span it is full, which also avoids dividing by zero.
    const auto percent = [span](std::int64_t amount) {
        return span > 0 ? 100 * static_cast<float>(amount) / static_cast<float>(span) : 100;
    };
    screen_.find<ProgressBar>("Bar_exp")->setPercent(percent(gathered));
    auto* promised = screen_.find<ProgressBar>("Bar_promised");
    promised->setPercent(percent(gathered + added));
    // An earlier pulse may still be running half faded, so it is stopped and the bar made opaque
    // before a new one starts.
    promised->stopActions();
    promised->setOpacity(255);
    if (added > 0) promised->run(forever(sequence(fadeTo(0.5F, 90), fadeTo(0.5F, 255))));
    screen_.find<Label>("Text_exp")->setText(span > 0 ? text(gathered, "/", span) : uiText("PROMOTE_FULL"));
    screen_.find<Label>("Text_added")->setText(text("+", added));

    const std::int64_t top = topOf(card);
    const PackItem next = fed(card, added, top);
    std::vector<GrowthLine> lines{levelLine("DEC_ARCINFO_1", levelOf(card), levelOf(next), top)};
    addWorth(lines, card, next);
    showGrowth(at("lines_level"), lines);
}

bool LevelPage::isAtLimit() const {
    const auto card = screen_.card();
    // A missing card counts as being at its limit, so callers may use the card after a false
    // answer.
    if (!card) return true;
    const std::int64_t level = levelOf(*card);
    // The card's own limit is tested first, so its tip wins when the player's level is reached as
    // well.
    const char* why = level >= conf::Item().getCardMaxlv(card->mId) ? "SPRITELV_UP_DEC3"
                      : level >= cache::Player().getLevel()         ? "SPRITELV_UP_DEC1"
                                                                    : nullptr;
    if (why) showTips({.richtext = uiText(why)});
    return why != nullptr;
}

// --- stones ---

// The smallest first, as long as they lead on. Somebody who has heard enough already grows with the first of them.
void LevelPage::fill() {
    chosen_.clear();
    // Drawn before the check, so the slots are empty even if the method ends there.
    screen_.updateUi();
    if (isAtLimit()) return;
    const PackItem card = *screen_.card();
    // The first stone is taken in any case; further ones need a free slot and a card that would
    // still be below its top.
    const auto wantsMore = [&] {
        return chosen_.empty() ||
               (chosen_.size() < slots && levelOf(fed(card, chosenExperience(), topOf(card))) < topOf(card));
    };
    // With 3 of the first kind and 4 of the second, and the top still far off, it takes three of
    // the first, two of the second and stops at five.
    for (const ItemId stone : EXP_STONE_ID)
        for (std::int64_t left = held(stone); left > 0 && wantsMore(); --left) chosen_.push_back(stone);
    if (chosen_.empty()) G_openItem(offered);
    screen_.updateUi();
    mgr::Guide().continueGuide__("spirtelvupview");
}

void LevelPage::choose() {
    if (isAtLimit()) return;
    const auto done = whileOpen([this](const std::vector<std::int32_t>& chosen) {
        // The answer is the whole choice and replaces the old one, which went along as the
        // starting point.
        chosen_ = chosen;
        screen_.updateUi();
    });
    mgr::ViewMgr().showView(view::DEVOUR_MATERIAL,
                            FoodWanted{.card = *screen_.card(), .chosen = chosen_, .most = slots, .done = done});
}

void LevelPage::feed() {
    const auto card = screen_.card();
    if (!card || chosen_.empty()) return G_TipsOfstr(uiText("PROMOTE_NOCARD"));
    if (levelOf(*card) >= conf::Item().getCardMaxlv(card->mId)) return G_TipsOfstr(uiText("PROMOTE_NOCARD_DEC1"));
    // The choice is sent but not cleared, because play still needs to know which slots were
    // filled.
    ask({card->index, LevelUpAsk::feed, chosen_});
}

// --- as many as it takes ---

void LevelPage::chooseLevel() {
    chosen_.clear();
    screen_.updateUi();
    if (isAtLimit()) return;
    const PackItem card = *screen_.card();
    std::int64_t experience = 0;
    // Adds up all stones in the pack: 10 worth 100 each and 2 worth 500 each give 2000. The level
    // this leads to is capped by topOf.
    for (const ItemId stone : EXP_STONE_ID) experience += held(stone) * experienceIn({.mId = stone});
    const std::int64_t level = levelOf(card), most = levelOf(fed(card, experience, topOf(card)));
    // Without any stones the offered one is opened in addition to the tip; with too few for a
    // level only the tip appears.
    if (experience == 0 && most <= level) G_openItem(offered);
    if (most <= level) return G_TipsOfstr(uiText("PET_DEC_37"));
    // Looking asks for nothing: the wanted level is turned into the experience of the stones it
    // would take, and only the preview changes.
    const auto look =
        whileOpen([this, card](std::int64_t wanted) { preview(card, stonesFor(card, wanted, held).experience); });
    const auto take = whileOpen([this, card](std::int64_t wanted) {
        // Here the list holds a single number, the level to reach, not a stone. chosen_ stays
        // empty on this way.
        ask({card.index, LevelUpAsk::toLevel, {static_cast<std::int32_t>(wanted)}});
    });
    mgr::ViewMgr().showView(view::ONEKEYLVUP, LevelsWanted{.now = level, .most = most, .look = look, .take = take});
}

// --- the answer ---

void LevelPage::ask(const LevelUpAsk& wish) {
    // Must be noted before the request, since the pack holds the new level by the time play runs:
    // 12 before and 15 after give 3 gained.
    before_ = levelOf(*screen_.card());
    proxy::card().reqLvUp(wish);
}

void LevelPage::play() {
    const auto card = screen_.card();
    if (!card) return;
    for (std::size_t place = 0; place < chosen_.size(); ++place) {
        // Spreads the paths to alternating sides: places 0 to 4 get 0, -5, 10, -15 and 20.
        const float aside = static_cast<float>(place * 5) * (place % 2 ? -1.0F : 1.0F);
        passStrength(at("shows"), at(slotAt(place)), at("fighter"), aside);
        showItem(at(slotAt(place)), vacant);
    }
    const std::int64_t gained = levelOf(*card) - before_;
    // After a request for a level no slot sends anything, so there is no arrival to wait for.
    at("shows").run(sequence(delay(chosen_.empty() ? 0 : arrival), call([this, gained] {
                                 takeStrength(at("shows"), at("fighter"));
                                 if (gained > 0) sayLevels(gained);
                             })));
    // The screen redraws the page before this callback, so the change of power is told last, and
    // only if a level was gained.
    screen_.play(growthTime, [this, gained] {
        if (gained > 0) screen_.tellPower();
    });
}

void LevelPage::sayLevels(std::int64_t gained) const {
    auto* word = at("shows").add<Image>(text("word:", uiText("DEC_ARCINFO_1"), "+", gained, "?look=gold&size=46"));
    word->setPosition(at("shows").toOwn(at("fighter").worldBox().centre()) + Point{0, 40});
    word->setScale(0.4F);
    // Grows, rises and fades within 1.3 seconds, then removes itself, so the words do not gather
    // in the node.
    word->run(sequence(scaleTo(0.3F, 1.15F, backOut), moveBy(0.8F, {0, 65}, sineOut), fadeOut(0.2F), removeSelf()));
}
