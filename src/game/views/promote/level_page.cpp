/*
 * Raises the level of the card on the screen in two ways. Stones gathered in chosen_, by fill() or
 * choose(), are previewed and then sent by feed(); chooseLevel() instead offers a target level
 * that the held stones can pay for. Both go through ask(), which notes the old level in before_
 * when it sends a request. The LevelUpReply then starts play(), which compares the card's new
 * level with before_ and shows the gain.
 */
#include "game/views/promote/level_page.hpp"

#include "game/base/colors.hpp"
#include "game/cache/means.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/item_details.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/card_proxy.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/rebirth.hpp"

namespace {

using namespace action;

constexpr std::size_t slots = 5;
constexpr ItemId offered = EXP_STONE_ID[1];  // to who has none

// No card is older than its player.
std::int64_t topOf(const PackItem& card) {
    // The lower limit wins: a card that could reach 60 stops at 42 while its player is at 42.
    return std::min<std::int64_t>(conf::Item().getCardMaxlv(card.mId), cache::Player().getLevel());
}

std::int64_t worthOfStones(const std::vector<ItemId>& stones) {
    std::int64_t sum = 0;
    for (const ItemId stone : stones) sum += conf::Item().getExp(stone);
    return sum;
}

}  // namespace

LevelPage::LevelPage(SpirteLvUpView& screen) : CardPage(screen) {
    at("Button_auto").onTap([this] { fill(); });
    at("Button_up").onTap([this] { feed(); });
    at("Button_onekey").onTap([this] { chooseLevel(); });
    result_ = hear<LevelUpReply>([this](const auto&) { play(); });
}

void LevelPage::show(const PackItem& card) {
    Node& place = at("fighter");
    place.removeChildren();
    place.add<StandingFigure>(card.mId, card.propertys, 230);
    screen_.find<Label>("Text_name")->setText(conf::Item().getName(card));
    screen_.find<Label>("Text_name")->setColor(COLOR(conf::Item().getItemQuality(card.mId)));
    showStones();
    preview(card, fed(card, worthOfStones(chosen_), topOf(card)));
}

void LevelPage::showStones() {
    for (std::size_t i = 0; i < slots; ++i) {
        Node& slot = at(text("slot_", i + 1));
        const bool filled = i < chosen_.size();
        showItem(slot, filled ? conf::Item().look(chosen_[i]) : ItemLook{.id = -1, .icon = "health-normal"},
                 [this] { choose(); });
        if (!filled) showEffect(slot, "404808");
    }
    // Empty slots offer to be filled, and stones in them can be fed; the two buttons never show
    // together.
    at("Button_auto").setVisible(chosen_.empty());
    at("Button_up").setVisible(!chosen_.empty());
}

// The card in next serves only the growth lines, while the bars go by chosen_. When a target level
// is being picked chosen_ is empty, so the bars stay at the present experience.
void LevelPage::preview(const PackItem& card, const PackItem& next) const {
    // The span is what this one level costs. With a span of 120, 30 gathered and 60 added, the
    // bars stand at 25 and 75 percent; a surplus is cut to 100. A span of zero or less gives full
    // bars and the PROMOTE_FULL text.
    const std::int64_t level = levelOf(card), span = experienceAt(card, level + 1) - experienceAt(card, level);
    const std::int64_t gathered = card.property(property_index::EXP), added = worthOfStones(chosen_);
    const auto percent = [span](std::int64_t amount) {
        return span > 0 ? std::min(100.0F, 100 * static_cast<float>(amount) / static_cast<float>(span)) : 100;
    };
    screen_.find<ProgressBar>("Bar_exp")->setPercent(percent(gathered));
    auto* promised = screen_.find<ProgressBar>("Bar_promised");
    promised->setPercent(percent(gathered + added));
    // An earlier pulse must stop before the opacity is reset, or it would go on fading the bar.
    promised->stopActions();
    promised->setOpacity(255);
    if (added > 0) promised->run(forever(sequence(fadeTo(0.5F, 90), fadeTo(0.5F, 255))));
    const std::string more = added > 0 ? text(" +", added) : "";
    screen_.find<Label>("Text_exp")->setText(span > 0 ? text(gathered, more, "/", span) : uiText("PROMOTE_FULL"));
    std::vector<GrowthLine> lines{levelLine("DEC_LEVEL", level, levelOf(next), topOf(card))};
    addWorth(lines, card, next);
    showGrowth(at("lines_level"), lines);
}

bool LevelPage::isAtLimit() const {
    const auto card = screen_.card();
    // No card counts as a limit too, though without a word, so callers can take the card unchecked
    // after a false.
    if (!card) return true;
    const std::int64_t level = levelOf(*card);
    // The card's own maximum is tested first, so its reason wins when both apply.
    const char* why = level >= conf::Item().getCardMaxlv(card->mId) ? "SPRITELV_UP_DEC3"
                      : level >= cache::Player().getLevel()         ? "SPRITELV_UP_DEC1"
                                                                    : nullptr;
    if (why) showTips({.richtext = uiText(why)});
    return why != nullptr;
}

// --- stones ---

// The smallest first, as long as they lead on.
void LevelPage::fill() {
    chosen_.clear();
    if (isAtLimit()) return;
    const PackItem card = *screen_.card();
    const Means held = means();
    // The limit is tested before each stone is added, so the last one may lead past it, but none
    // follows. With 2 of the first kind and 9 of the second held, and the top far off, the five
    // slots get 2 and 3. The break leaves one kind only; the next meets the same test.
    for (const ItemId stone : EXP_STONE_ID)
        for (std::int64_t left = held.held(stone); left > 0 && chosen_.size() < slots; --left)
            if (levelOf(fed(card, worthOfStones(chosen_), topOf(card))) < topOf(card)) chosen_.push_back(stone);
            else break;
    if (chosen_.empty()) G_openItem(offered);
    screen_.updateUi();
    mgr::Guide().continueGuide__("spirtelvupview");
}

void LevelPage::choose() {
    if (isAtLimit()) return;
    const PackItem card = *screen_.card();
    mgr::ViewMgr().showView(view::DEVOUR_MATERIAL, StonesWanted{.card = card,
                                                                .top = topOf(card),
                                                                .chosen = chosen_,
                                                                .most = slots,
                                                                .done = [this](const std::vector<ItemId>& chosen) {
                                                                    chosen_ = chosen;
                                                                    screen_.updateUi();
                                                                }});
}

void LevelPage::feed() {
    const auto card = screen_.card();
    if (!card || chosen_.empty()) return G_TipsOfstr(uiText("PROMOTE_NOCARD"));
    if (levelOf(*card) >= conf::Item().getCardMaxlv(card->mId)) return G_TipsOfstr(uiText("PROMOTE_NOCARD_DEC1"));
    ask({card->index, LevelUpAsk::feed, chosen_});
}

// --- as many as it takes ---

void LevelPage::chooseLevel() {
    // Emptied so that stones chosen earlier neither count in the bar nor fly up in play().
    chosen_.clear();
    screen_.updateUi();
    if (isAtLimit()) return;
    const PackItem card = *screen_.card();
    const Means held = means();
    std::int64_t experience = 0;
    // Everything held is counted: three stones worth 100 and two worth 500 give 1300. The level
    // this would reach, capped by topOf(), is the most that the player may pick.
    for (const ItemId stone : EXP_STONE_ID) experience += held.held(stone) * conf::Item().getExp(stone);
    if (experience == 0) G_openItem(offered);
    const std::int64_t level = levelOf(card), most = levelOf(fed(card, experience, topOf(card)));
    if (most <= level) return G_TipsOfstr(uiText("PET_DEC_37"));
    // Makes a pretended card with only the level changed, enough for preview() to compare. It
    // hides CardPage::at() from here on.
    const auto at = [card](std::int64_t wanted) {
        PackItem next = card;
        next.propertys[property_index::LV] = wanted;
        return next;
    };
    mgr::ViewMgr().showView(view::ONEKEYLVUP,
                            LevelsWanted{.now = level,
                                         .most = most,
                                         .look = [this, card, at](std::int64_t wanted) { preview(card, at(wanted)); },
                                         .take =
                                             [this, card](std::int64_t wanted) {
                                                 // For toLevel the list carries the wanted level,
                                                 // where feed() sends stone ids.
                                                 ask({card.index,
                                                      LevelUpAsk::toLevel,
                                                      {static_cast<std::int32_t>(wanted)}});
                                             }});
}

// --- the answer ---

void LevelPage::ask(const LevelUpAsk& wish) {
    if (!question_.begin()) return;
    // Read before sending, since afterwards the card no longer tells its old level.
    before_ = levelOf(*screen_.card());
    proxy::card().reqLvUp(wish);
}

void LevelPage::play() {
    const auto card = screen_.card();
    if (!card) return;
    Node& shows = at("shows");
    // Centres are taken in world coordinates and turned into those of "shows", where the lights
    // are placed.
    const Point heart = shows.toOwn(at("fighter").worldBox().centre()) + Point{0, 110};
    for (std::size_t i = 0; i < chosen_.size(); ++i) {
        Node& slot = at(text("slot_", i + 1));
        // The lights sway to alternating sides, each wider than the last: 0, -5, 10, -15, 20.
        const float aside = static_cast<float>(i * 5) * (i % 2 ? -1.0F : 1.0F);
        fly(shows.toOwn(slot.worldBox().centre()), heart, aside);
        showItem(slot, {.id = -1, .icon = "health-normal"});
    }
    // From 20 to 23 gives 3. When only experience grew it is 0: the light still bursts, but
    // neither the word nor the power follows.
    const std::int64_t gained = levelOf(*card) - before_;
    shows.run(sequence(delay(arrival), call([this, heart, gained] {
                           burst(heart);
                           if (gained <= 0) return;
                           auto* word = at("shows").add<Image>(
                               text("word:", uiText("EQUIPMENT_DEC1"), "+", gained, "?look=gold&size=44"));
                           word->setPosition(heart + Point{0, 60});
                           word->setScale(0.8F);
                           word->run(sequence(scaleTo(0.3F, 1.2F, backOut), moveBy(0.8F, {0, 65}, sineOut),
                                              fadeOut(0.2F), removeSelf()));
                       })));
    screen_.play(showTime, [this, gained] {
        if (gained > 0) screen_.tellPower();
    });
}
