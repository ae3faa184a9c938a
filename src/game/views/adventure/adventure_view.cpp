/*
 * Plays the sealing of sleepers. A tap sends a strike, and the reply is spread over time as single
 * blows, each lowering the life shown. While playing_ is set, updateUi leaves sleeper and life
 * alone, so a fresh cache can't overtake the blows. After the last one, fall brings in the next
 * sleeper, or updateUi takes over the cached life. The exp and gold dropped gather in shares_,
 * which a timer of its own sums up.
 */
#include "game/views/adventure/adventure_view.hpp"

#include "game/base/player_events.hpp"
#include "game/cache/adventure_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/effect_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/adventure.hpp"
#include "game/screens/guide.hpp"
#include "game/things/float_num.hpp"
#include "game/things/standing_figure.hpp"
#include "game/utils/user_default.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/shake.hpp"
#include "game/widgets/snore.hpp"
#include "game/widgets/touch_hole.hpp"
#include "platform/chance.hpp"

VIEW(ADVENTUREVIEW, AdventureView)

namespace {

using namespace property_index;
using user_default_keys::FIRST_ADV;

constexpr int bobbing = 7401;
constexpr double speechTime = 2.8, summaryTime = 5;
constexpr int fastForward = 8;  // with all strips at once

std::int64_t attempts() { return property(ADVENT_COUNT); }
bool isPractised() { return canSealAtOnce(cache::Player().getLevel(), property(VIPLV)); }
std::string noticeDay() { return MyUserDefault::ownKey(user_default_keys::GAME_ADVENTTURE_DAY); }

// Where the strips of paper go on him, one after the other: from his middle, and how they are turned.
struct Place {
    Point at;
    float turn;
};
constexpr std::array<Place, 12> places{{{{-34, 44}, -14},
                                        {{42, -6}, 12},
                                        {{-8, -48}, 5},
                                        {{60, 56}, 24},
                                        {{-66, -22}, -24},
                                        {{6, 84}, -4},
                                        {{28, -86}, -12},
                                        {{-48, -84}, 16},
                                        {{78, 2}, 34},
                                        {{-80, 40}, -36},
                                        {{4, 18}, 8},
                                        {{-20, 112}, -20}}};

// Those with much life wear one for several blows.
std::size_t stripsFor(const SleeperRow& sleeper, std::int64_t life) {
    // One strip per point of life up to 12, then in proportion: with maxHp 30 and life 20 it is 12
    // * 10 / 30 = 4 strips. Life must not exceed maxHp, or the negative result would turn into a
    // huge unsigned number; showLife clamps it beforehand. The maximum with 1 prevents a division
    // by zero.
    const std::int64_t most = std::min<std::int64_t>(sleeper.maxHp, places.size());
    return static_cast<std::size_t>(most * (sleeper.maxHp - life) / std::max<std::int64_t>(1, sleeper.maxHp));
}

// The result indexes the looks and words in hit, so it must stay between 0 and 3. Just 8 and 4
// have ranks of their own; other damage above 1, be it 2 or 16, gives 1.
std::size_t greatness(std::int64_t damage) { return damage == 8 ? 3 : damage == 4 ? 2 : damage > 1 ? 1 : 0; }

}  // namespace

void AdventureView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    find("encounters")->onTap([] { request(EncounterListAsk{.opens = true}); });
    find("boss")->onTap([this] { strike(); });
    find<CheckBox>("all")->onChange([this](bool wanted) { setAllAtOnce(wanted); });
    find("Image_4")->setVisible(!vars().banshu);
    find("atOnce")->setVisible(!inReview());
    asksFirst_ = !MyUserDefault::isToday(noticeDay());
    // Whoever is practised on entering is never asked and finds the box ticked. The question in
    // setAllAtOnce is thus left for players who become practised while the view is open.
    if (isPractised()) {
        asksFirst_ = false;
        MyUserDefault::rememberToday(noticeDay());
    }
    find<CheckBox>("all")->setChecked(!asksFirst_);

    redrawOn<AdventureReply>();
    hear(&AdventureView::play);
    hear<PropertyChanged>([this](const auto&) { showAttempts(); });
    hear<SecondPassed>([this](const auto&) { showAttempts(); });
    ask([] { mgr::NetMgr().send(AdventureAsk{}); });
    // Draws what the cache already holds, without waiting for the reply.
    updateUi();
    every(summaryTime, [this] { sumUp(); });
    every(1.3, [this] { snore(); });
    after(0.3, [this] {
        Node& air = *find("air");
        showEffect(air, "404838");
        air.setOpacity(0);
        air.run(action::fadeIn(2));
    });
    // Comes back at each visit until strike has stored something under FIRST_ADV.
    if (MyUserDefault::getStringForKey(FIRST_ADV).empty() && !inReview()) after(0.2, [this] { pointAtBoss(); });
}

void AdventureView::onCloseSelfView() { G_mainView(); }

Point AdventureView::getQiyuBtnPoint() const { return seek("encounters")->worldBox().centre(); }

// --- who stands there ---

void AdventureView::updateUi() {
    showAttempts();
    const SleeperRow* sleeper = adventureTables().sleepers.find(cache::Adventure().bossId);
    // The sleeper may be unknown, and during the blows the bar follows hit and not the cache.
    if (!sleeper || playing_) return;
    // Rows come from one table, so comparing pointers is enough. A successor of the same kind goes
    // unnoticed here, which is why fall calls meet itself.
    if (sleeper != sleeper_) meet(*sleeper);
    showLife(cache::Adventure().txCount);
}

void AdventureView::meet(const SleeperRow& sleeper) {
    sleeper_ = &sleeper;
    // The old strips hang on the old figure and go with it, so counting starts again.
    strips_ = 0;
    find<Label>("name")->setText(sleeper.boosname);
    Node& place = *find("figure");
    place.removeChildren();
    const auto figure = StandingFigure::ofModel(sleeper.src, 320);
    figure->setPosition({place.size().width / 2, 0});
    place.addChild(figure);
    figure_ = figure;
    bubble_ = place.add<SpeechBubble>(220.0F);
    bubble_->setPosition({place.size().width / 2 + 62, 330});
    bubble_->setDepth(1);
    // Needs sleeper_ and bubble_ to be set already, since it talks through both.
    speak(sleeper.normal);
    figure->run(action::forever(action::sequence(action::moveBy(0.5F, {0, 8}), action::moveBy(0.5F, {0, -8}))),
                bobbing);
}

// Sets bar, number and strips together. Strips are added but never taken off here; if life rises
// again, those already on him stay until meet brings a new figure.
void AdventureView::showLife(std::int64_t life) {
    life_ = std::clamp<std::int64_t>(life, 0, sleeper_->maxHp);
    find<ProgressBar>("life")->setPercent(100 * static_cast<float>(life_) / static_cast<float>(sleeper_->maxHp));
    find<Label>("points")->setText(text(life_, "/", sleeper_->maxHp));
    while (strips_ < stripsFor(*sleeper_, life_)) stick(strips_++);
}

void AdventureView::showAttempts() {
    const std::int64_t most = property(ADVENT_MAXCOUNT), seconds = property(ADVENT_TIMES);
    find<Label>("attempts")->setText(text(attempts(), "/", most));
    // Seconds become minutes and seconds: 75 is shown as 01:15.
    find<Label>("time")->setText(formatText("%02d:%02d", {seconds / 60, seconds % 60}));
    showIf(attempts() < most, *find("next"));
    setBadge(*find("encounters"), property(QIYU_RED) > 0 ? -1 : 0);
}

// At first what the moment asks for, then whatever goes through his head.
void AdventureView::speak(const std::vector<std::string>& first) {
    const auto say = [this](const std::vector<std::string>& lines) {
        if (bubble_ && !lines.empty()) bubble_->say(lines[chance(lines.size())]);
    };
    say(first);
    // The timer reads sleeper_ when it fires, so it speaks the lines of whoever stands there by
    // then. An empty list of lines leaves the bubble as it is.
    speech_ = every(speechTime, [this, say] { say(sleeper_->normal); });
}

void AdventureView::stick(std::size_t number) {
    // There are 12 places, so a number beyond them is ignored rather than read past the array.
    if (!figure_ || number >= places.size()) return;
    const auto [at, turn] = places[number];
    // As a child of the figure the strip bobs along with him. Places count from the figure's
    // middle: strip 0 sits 34 to the left and 44 up, or down if negative.
    Node* strip = addCopy(*find("seal"), *figure_, Point{figure_->size().width / 2, figure_->size().height / 2} + at);
    strip->setRotation(turn);
    strip->setScale(2.2F);
    // Shrinking from 2.2 to 0.8 looks like a strip being slapped on.
    strip->run(action::scaleTo(0.16F, 0.8F, action::sineIn));
}

void AdventureView::snore() {
    // No snoring while he is being hit, nor after fall has hidden him.
    if (playing_ || !figure_ || !figure_->visible()) return;
    Node& place = *find("figure");
    ::snore(place, {place.size().width / 2 - 70, place.size().height * 0.7F});
}

// --- blows ---

void AdventureView::strike() {
    // Done before any other check, so even a tap without attempts left ends the hint for good.
    MyUserDefault::setStringForKey(FIRST_ADV, "false");
    if (hint_) hint_->remove();
    if (attempts() < 1) {
        if (inReview()) return G_TipsOfstr(uiText("NO_ENOUGH_COUT"));
        return G_Buy_byinex(Attempts::adventure);
    }
    if (playing_ || !sleeper_) return;
    // One request at a time: while the answer is awaited, a tap gets a slash and a shake but sends
    // nothing.
    if (mgr::NetMgr().isAsked<AdventureStrikeAsk>()) {  // what he does meanwhile is felt, too
        slash(false);
        return shake(*find("figure"));
    }
    // No more blows than he has life or the player has attempts: life 20 with 6 attempts asks for
    // 6, life 3 with 10 asks for 3.
    const std::int64_t blows = find<CheckBox>("all")->checked() ? std::min(life_, attempts()) : 1;
    // At least one blow is sent, even if the bar stands at 0.
    request(AdventureStrikeAsk{static_cast<std::int32_t>(std::max<std::int64_t>(1, blows))});
}

void AdventureView::play(const AdventureStrikeReply& reply) {
    if (!sleeper_) return updateUi();
    playing_ = true;
    mgr::Sound().playTanxian();
    speak(sleeper_->hurt);
    // All at once, blows follow each other every 1/8 = 0.125 seconds instead of every second.
    const double each = find<CheckBox>("all")->checked() ? 1.0 / fastForward : 1;
    const auto hits = std::max<std::int64_t>(1, std::ssize(reply.isCrits));
    // Splits the total evenly over the blows, rounding halves up: 10 over 4 blows gives 2 with
    // remainder 2, and so 3 each. What is shown may therefore add up to slightly more or less than
    // the reply's total. hits is at least 1, which keeps the division valid.
    const auto ofOne = [hits](std::int64_t sum) { return sum / hits + (sum % hits * 2 >= hits ? 1 : 0); };
    double moment = 0;
    for (const auto& [number, damage] : reply.isCrits) {
        after(moment, [this, damage, exp = ofOne(reply.exp), gold = ofOne(reply.money_jb)] { hit(damage, exp, gold); });
        moment += each;
    }
    constexpr double lastBlow = 0.25;
    // A different id means that the next one already stands there. Items tell the same when the
    // successor happens to have the same id.
    const bool fell = reply.bossId != sleeper_->id || !reply.items.empty();
    // moment has run one step past the last blow, hence the subtraction: 3 blows a second apart
    // fall at 0, 1 and 2, and the end comes at 2.25. Without blows the maximum keeps the delay
    // from going negative. The items are copied because the reply is gone by then.
    after(std::max(0.0, moment - each) + lastBlow, [this, fell, items = reply.items] {
        // Must be cleared first, as updateUi does nothing for the sleeper while it is set.
        playing_ = false;
        if (fell) fall(items);
        else updateUi();
    });
}

void AdventureView::hit(std::int64_t damage, std::int64_t exp, std::int64_t gold) {
    // Counts down from the life shown, not from the cache, which may already hold the state after
    // all blows.
    showLife(life_ - damage);
    Node& blows = *find("blows");
    const Point middle{blows.size().width / 2, blows.size().height * 0.42F};
    blows.add<FloatNum>(FloatText{.type = FloatText::damage, .value = damage})->setPosition(middle + Point{0, 60});
    if (exp > 0) drop("money:exp?size=34", {.exp = exp});
    if (gold > 0) drop("money:1?size=34", {.gold = gold});

    const std::size_t great = greatness(damage);
    slash(great > 0);
    // A great blow shakes the whole view, an ordinary one just the figure.
    shake(great > 0 ? *widget() : *find("figure"));
    if (great > 0) find("land")->run(action::sequence(action::scaleTo(0.08F, 1.03F), action::scaleTo(0.2F, 1)));

    constexpr std::array looks{"green", "gold", "orange", "red"};
    const std::string word = uiTexts("ADVENTURE_BLOWS")[static_cast<int>(great)].text();
    // The word grows with the rank, from size 44 for an ordinary blow to 74 for the greatest.
    auto* label = blows.add<Image>(text("word:", word, "?font=brush&look=", looks[great], "&size=", 44 + 10 * great));
    label->setPosition(middle + Point{-120, 130});
    label->setScale(0.1F);
    label->run(action::sequence(action::scaleTo(0.3F, 1.2F), action::scaleTo(0.1F, 1), action::delay(0.5F),
                                action::fadeOut(0.3F), action::removeSelf()));
}

void AdventureView::slash(bool great) {
    Node& blows = *find("blows");
    // Ordinary slashes are turned at random so that repeated ones differ; the great one has a
    // picture of its own and stays upright.
    mgr::effect().playEffect({.id = 404082,
                              .addTo = &blows,
                              .at = Point{blows.size().width / 2, blows.size().height * 0.42F},
                              .playIndex = great ? std::size_t{1} : 0,
                              .scale = 1.8F,
                              .rotation = great ? 0 : static_cast<float>(chance(360))});
}

void AdventureView::fall(const ItemEntries& left) {
    cover();
    speak(sleeper_->die);
    if (figure_) figure_->setVisible(false);
    // Runs after the effect has ended, so it holds its own copy of the items. It also lifts the
    // cover laid above, and so has to run on every path.
    const auto next = [this, left] {
        uncover();
        // Met even if the row is the same as before, because the hidden figure and its strips must
        // be replaced.
        if (const SleeperRow* following = adventureTables().sleepers.find(cache::Adventure().bossId)) meet(*following);
        updateUi();
        if (!left.empty() && !mgr::ViewMgr().get(view::OPEN_FUNC))
            showGotItems({.items = left, .note = uiText("SPRITELV_UP_DEC4")});
    };
    Node& blows = *find("blows");
    const Ref<Armature> shown =
        mgr::effect().playEffect({.id = 404080,
                                  .addTo = &blows,
                                  .at = Point{blows.size().width / 2, blows.size().height * 0.42F},
                                  .scale = 2.4F,
                                  .endCallFunc = next});
    // Without an effect nobody would call next, and the cover would stay.
    if (!shown) next();
}

// --- what it brings ---

// It jumps out to one side, and lies there.
void AdventureView::drop(const std::string& picture, Share share) {
    Node& blows = *find("blows");
    auto* icon = blows.add<Image>(picture);
    icon->setPosition({blows.size().width / 2, blows.size().height * 0.5F});
    // Sideways it lands up to 200 from the middle in steps of 50, and between 4 and -26 in height,
    // so that the icons don't all lie on one spot.
    const float aside = 50 * (static_cast<float>(chance(9)) - 4), ground = 4 - 10 * static_cast<float>(chance(4));
    const Point place{blows.size().width / 2 + aside, ground};
    // One leap to the place, then two ever lower bounces on it.
    icon->run(action::sequence(action::jumpTo(0.35F, place, 90), action::jumpTo(0.2F, place, 26),
                               action::jumpTo(0.2F, place, 10)));
    // The icon is remembered with its amount, so that sumUp can clear it away when it is counted.
    share.icon = icon;
    shares_.push_back(share);
}

void AdventureView::sumUp() {
    Share all;
    // The exchange empties shares_ at once: nothing is counted twice, and what drops from now on
    // belongs to the next sum.
    for (const Share& share : std::exchange(shares_, {})) {
        all.exp += share.exp;
        all.gold += share.gold;
        if (share.icon) share.icon->run(action::sequence(action::fadeOut(0.3F), action::removeSelf()));
    }
    // With nothing gained since the last round, the banner is left alone.
    if (all.exp == 0 && all.gold == 0) return;
    find<Label>("exp")->setText(text("exp +", all.exp));
    find<Label>("gold")->setText(text(uiText("MONEY_JB"), " +", all.gold));
    Node& banner = *find("gained");
    placeChildren(banner);
    // An earlier run may have left the banner moved or hidden, so its actions, shift and
    // visibility are all reset before it rises again.
    banner.stopActions();
    banner.setShift({});
    banner.setVisible(true);
    banner.run(action::sequence(action::each(1,
                                             [](Node& node, float part) {
                                                 node.setShift({0, 100 * part});
                                             }),
                                action::hide()));
}

// --- all strips at once ---

void AdventureView::setAllAtOnce(bool wanted) {
    if (!isPractised()) {
        // The tap has already ticked the box, so it is taken back before the reason is given.
        find<CheckBox>("all")->setChecked(false);
        if (vars().banshu || inReview()) return G_TipsOfstr(uiText("ADVENTURE_VIP3_IOS"));
        return showTips({.richtext = uiText("ADVENTURE_VIP3"), .sure = [] { G_GoReCharge(); }, .cancels = true});
    }
    if (!wanted || !asksFirst_) return;
    // The box stays ticked while this is asked. Ticking the dialog's own box silences the question
    // for the rest of the day; otherwise it returns the next time.
    showNoEnough({.body = NoEnough::Body::adv,
                  .text = uiText("ADVDEC1"),
                  .sure = whileOpen([this](bool ticked) {
                      if (!ticked) return;
                      asksFirst_ = false;
                      MyUserDefault::rememberToday(noticeDay());
                  }),
                  .cancels = true});
}

// --- the first time ---

void AdventureView::pointAtBoss() {
    auto* hole = add<TouchHole>();
    // Covers the whole view, with the opening over the boss as the place to tap.
    hole->setSize(size());
    Node& boss = *find("boss");
    hole->open(boss.worldBox().centre(), boss.size());
    showEffect(*hole, "404816")->setPosition(hole->toOwn(boss.worldBox().centre()));
    // Kept so that the first strike can remove it.
    hint_ = hole;
}
