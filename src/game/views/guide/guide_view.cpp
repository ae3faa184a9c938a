/*
 * Leads the player through one guide step at a time: first its dialogue lines on a panel, then a
 * finger and a hole over the place to press. enterGuide sets step_ and either starts the lines,
 * which run through showLine, speak and goOn, or goes straight to point. From then on middle_
 * holds the target, and a timer calls watch to show or hide finger and hole as the target comes
 * into reach or leaves it. The callback kept in entry_ may enter another step or remove the
 * overlay, so callers of tellEnd must heed its result before they use step_ again.
 */
#include "game/views/guide/guide_view.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/show_effect.hpp"
#include "game/conf/cards_conf.hpp"
#include "game/manager/effect_mgr.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/screens/guide.hpp"
#include "game/things/fighter_card.hpp"
#include "game/widgets/hero.hpp"
#include "platform/engine.hpp"
#include "platform/tones.hpp"
#include "platform/touches.hpp"

VIEW(GUIDE_VIEW, GuideView)

namespace {

using namespace action;

constexpr std::int32_t unrolling = 404873, light = 404816;
constexpr const char* pointing = "404816";
// Used as the index of an animation within the light effect, so the order counts: finger is 0 and
// flashes is 3.
enum LightAnimation : std::size_t { finger, gathers, bursts, flashes };
constexpr std::int32_t helperArrives = 1904;  // the step in which a helper steps out of the light
constexpr std::int32_t deviceFlash = 98;      // of the column `effect`
constexpr int slideTag = 1;
enum Depth { behind = -1, inFront = 100, lightDepth = 200 };

std::vector<RichText::Run> runsOf(const DialogueRow& line) {
    std::vector<RichText::Run> runs;
    for (const SaidPiece& piece : line.dec) {
        // Parts missing from the colour count as 0, so a list with only 255 gives pure red.
        const auto part = [&](std::size_t place) {
            return static_cast<std::uint8_t>(place < piece.color.size() ? piece.color[place] : 0);
        };
        runs.push_back(
            {.text = piece.text, .color = {part(0), part(1), part(2)}, .size = static_cast<float>(piece.size)});
    }
    return runs;
}

// The button of a page that the player has found by himself.
bool isOpenAlready(const std::string& button) {
    const auto* page = engine().scene()->seek<Button>(button);
    return page && page->highlighted();
}

// As a battle names the two sides; whoever is not in it has the colour of a title.
Color colorOf(std::int32_t card) {
    // Each side has six slots, 11 to 16 and 21 to 26. Empty ones are passed over.
    for (const std::int32_t side : {10, 20})
        for (std::int32_t slot = side + 1; slot <= side + 6; ++slot)
            if (const BattleUnit* unit = mgr::Fight().getPlayer(slot); unit && unit->getCardId() == card)
                return isOpponent(slot) ? tone::foe : tone::ally;
    return tone::title;
}

}  // namespace

// The list holds the way of measuring, x, y and the width and height of the hole. With fewer than
// five numbers the step has no place, and point takes it as finished after its lines.
std::optional<Point> placeOf(const GuideRow& step) {
    enum { fromTop = 1, fromBottom, inParts, fromMiddle };
    const std::vector<std::int32_t>& rect = step.rect;
    if (rect.size() < 5) return {};
    const float x = static_cast<float>(rect[1]), y = static_cast<float>(rect[2]), height = engine().screen().height;
    // On a screen 800 high, a y of 100 becomes 700 from the top and 300 from the middle; from the
    // bottom it stays 100, which is the default case. In parts it is scaled by the real height
    // over that of the design.
    switch (rect[0]) {
        case fromTop: return Point{x, height - y};
        case inParts: return Point{x, y * height / Engine::design.height};
        case fromMiddle: return Point{x, height / 2 - y};
        default: return Point{x, y};
    }
}

void GuideView::init() {
    showtype = view_show_type::GUIDE;
    addSelfView();
    setTouchable(false);  // its panel and its hole say what can be touched
    panel_ = find("panel");
    speaker_ = find("speaker");
    plate_ = find("plate");
    words_ = find<RichText>("words");
    mark_ = find("mark");
    panel_->onTouch([this](TouchPhase phase, const Touch& touch) { onPanel(phase, touch); });
    for (const char* hero : {"hero_1", "hero_2"}) letWindBlow(*find(hero));
    mark_->run(forever(sequence(moveBy(0.6F, {0, -5}, sineOut), moveBy(0.6F, {0, 5}, sineIn))));
    takes(&GuideView::enterGuide);
    takes(&GuideView::hideFinger);
    constexpr double glance = 0.1;
    // watch is told the same interval at which it is called, so that lost_ adds up to seconds.
    every(glance, [this] { watch(glance); });
}

void GuideView::enterGuide(const GuideEntry& entry) {
    const GuideRow* step = conf::guide().getGuideById(entry.id);
    // An unknown id leaves the running step as it was.
    if (!step) return;
    entry_ = entry;
    step_ = step;
    next_ = 0;
    presses_ = 0;
    // Without lines the finger comes at once, at the place handed in if there is one, otherwise at
    // that of the table.
    if (step->dialogues.empty()) return point(entry.pos);
    hideFinger();
    showLine();
    if (entry.id == helperArrives) playNewerEffect();
}

void GuideView::hideFinger(const GuideWaits&) {
    // Without this the next call of watch would bring finger and hole back.
    middle_.reset();
    if (finger_) finger_->setVisible(false);
    if (hole_) hole_->setVisible(false);
}

// --- lines ---

void GuideView::showLine() {
    for (Node* part : {speaker_, plate_, static_cast<Node*>(words_), mark_}) part->setVisible(false);
    // Taps are ignored until speak has put the line up, so none is skipped while the scroll
    // unrolls.
    listens_ = false;
    // The veil fades in only when the panel opens, not again between two lines.
    if (!panel_->visible()) {
        Node* veil = find("veil");
        veil->setOpacity(0);
        veil->run(fadeTo(0.3F, 200));
    }
    panel_->setVisible(true);
    // The scroll is kept after the first line, and later ones replay it instead of making another.
    if (scroll_) return scroll_->playAsMade(0);
    scroll_ = mgr::effect().playEffect(
        {.id = unrolling, .addTo = find("scroll"), .at = Point(), .retain = true, .endCallFunc = [this] { speak(); }});
    if (scroll_) scroll_->setScale(size().width / Engine::design.width, 1);
    else speak();
}

void GuideView::speak() {
    if (!panel_->visible()) return;  // another step points already
    for (Node* part : {speaker_, plate_, static_cast<Node*>(words_), mark_}) part->setVisible(true);
    listens_ = true;
    // The index moves on even if the table lacks the line; the panel is then without words, and a
    // tap leads further.
    const DialogueRow* line = conf::guide().getDialogueById(step_->dialogues[next_++]);
    words_->setRuns(line ? runsOf(*line) : std::vector<RichText::Run>());
    if (line) {
        if (!line->sound.empty()) mgr::Sound().playCoolSound(line->sound, line->yanchi.value_or(1));
        showSpeaker(line->img_id);
    }
    // next_ is already past the line just shown, so equality means that it is the last one.
    if (next_ == step_->dialogues.size() && step_->effect == deviceFlash) playDeviceFlash();
}

// The player comes from the left, all others from the right.
void GuideView::showSpeaker(std::int32_t picture) {
    constexpr float outside = 100, left = 220, right = 480;
    const PlayerCache& player = cache::Player();
    const bool own = picture == DialogueRow::player;
    find("hero_1")->setVisible(own && player.getRoleSex() == 1);
    find("hero_2")->setVisible(own && player.getRoleSex() != 1);
    auto* card = find<Image>("card");
    card->setVisible(!own);
    if (!own) card->setPicture(portraitOf(picture));
    auto* name = find<Label>("name");
    name->setText(own ? player.getName() : conf::Card().getName(picture));
    name->setColor(colorOf(picture));

    const float height = speaker_->position().y, place = own ? left : right;
    plate_->setPosition({place, plate_->position().y});
    // Only the slide is stopped, by its tag, so that a slide from the line before does not pull
    // against the new one. The fade from playNewerEffect goes on.
    speaker_->stopActions(slideTag);
    speaker_->setPosition({own ? -outside : size().width + outside, height});
    speaker_->run(moveTo(0.3F, {place, height}, backOut), slideTag);
}

void GuideView::onPanel(TouchPhase phase, const Touch& touch) {
    // Judged by where the touch began, so that a finger sliding off the button does not count as a
    // tap on the panel when it is lifted.
    const bool passes = button_ && button_->reachable() && button_->worldBox().contains(touch.start);
    if (phase == TouchPhase::began) panel_->setSwallows(!passes);
    if (phase == TouchPhase::ended && !passes && listens_) goOn();
}

void GuideView::goOn() {
    // After the last line the callback comes first, and the finger only if that has led nowhere
    // else.
    if (next_ < step_->dialogues.size()) showLine();
    else if (tellEnd()) point({});
}

// --- their end ---

// Once. False when that has led elsewhere: into the next step, or out of this overlay.
bool GuideView::tellEnd() {
    // Taken out before it is called, so later calls find nothing and return true at once. That
    // matters when goOn has told the end and point asks again.
    const auto then = std::exchange(entry_.endPlotCall, {});
    if (!then) return true;
    // step_ is emptied as a probe: if it is set after the callback, another step has been entered.
    // Otherwise the old one is put back below.
    const GuideRow* told = std::exchange(step_, nullptr);
    // A tap must not reach goOn while step_ is null.
    listens_ = false;
    guarded("the end of a dialogue", then);
    if (step_ || !parent()) return false;
    step_ = told;
    return true;
}

void GuideView::point(std::optional<Point> at) {
    panel_->setVisible(false);
    const std::optional<Point> own = placeOf(*step_);
    // A step without a place ends here: the rest of its callback, then the check whether the guide
    // is over, then closing.
    if (!own) {
        if (!tellEnd()) return;
        mgr::Guide().checkGuideEnd();
        return onCloseSelfView();
    }
    const std::vector<std::int32_t>& rect = step_->rect;
    // A place handed in wins over that of the table, but the size of the hole still comes from the
    // table.
    middle_ = at.value_or(*own);
    if (!hole_) {
        hole_ = add<TouchHole>();
        hole_->setDepth(behind);
        hole_->setSize(size());
        hole_->onTap([this] { pressed(); });
    }
    hole_->open(*middle_, {static_cast<float>(rect[3]), static_cast<float>(rect[4])});
    if (!finger_) {
        finger_ = showEffect(*this, pointing, finger, inFront);
        finger_->setName("finger");
    }
    constexpr float reach = 110;  // it comes from where there is room
    // On a screen 1000 wide, an x of 920 lies beyond 890, so the finger is mirrored; a y below 110
    // turns it upside down.
    finger_->setScale(middle_->x > size().width - reach ? -1 : 1, middle_->y < reach ? -1 : 1);
    finger_->setPosition(*middle_);
    lost_ = 0;
    // Settles at once whether the two are visible, without waiting for the timer and without
    // adding to lost_.
    watch(0);
}

// --- what it points at ---

// In reach of a finger, if this overlay were not.
bool GuideView::isThere(const GuideRow& step, Point middle) const {
    // A step that names no control has nothing to wait for and counts as being there.
    if (step.control.empty()) return true;
    Node* scene = engine().scene();
    // The node that would take the touch may lie inside the named control, so its parents are
    // searched too. Anything foreign lying on top leads to null.
    const Node* taker = scene ? Touches::taker(*scene, middle, *this) : nullptr;
    while (taker && taker->name() != step.control) taker = taker->parent();
    return taker != nullptr;
}

// While it is out of reach, everything else can be touched. Before long the guide looks for the way back there; what a
// screen has triggered only goes, and comes again with that screen.
void GuideView::watch(double seconds) {
    if (!middle_) return;
    const bool there = isThere(*step_, *middle_);
    // The page that the button opens is already open, so there is nothing left to press.
    if (!there && isOpenAlready(step_->control)) return mgr::Guide().skip(step_->id);
    finger_->setVisible(there);
    hole_->setVisible(there && entry_.holds);
    // A single sight of the target starts the count again; only four seconds out of reach without
    // a break lead further.
    lost_ = there ? 0 : lost_ + seconds;
    constexpr double patience = 4;
    if (lost_ < patience) return;
    // Without a start row the overlay closes. A step that is its own start keeps waiting, and any
    // other goes back only if its start can be reached now.
    const GuideRow* start = conf::guide().getGuideById(step_->start);
    if (!start) return closeSelfView();
    if (start == step_) return;
    if (const auto place = placeOf(*start); place && isThere(*start, *place)) mgr::Guide().findBack(step_->id);
}

// Behind it the press still goes its way. One that comes again and again has not led on.
void GuideView::pressed() {
    constexpr int enough = 3;
    // Three presses are let pass and the fourth gives up. enterGuide sets the count back to 0.
    if (++presses_ > enough) mgr::Guide().giveUp(step_->id);
}

// --- sights ---

// Who speaks first steps out of a light.
void GuideView::playNewerEffect() {
    const EffectRequest burst{.id = light,
                              .addTo = this,
                              .at = speaker_->position() + Point{-67, 176},
                              .depth = lightDepth,
                              .playIndex = bursts};
    EffectRequest gathering = burst;
    gathering.playIndex = gathers;
    // The burst is captured as a copy, since this method has long returned when the gathering
    // light triggers it. The speaker is made invisible at that moment and fades in within the
    // burst.
    gathering.triggerFun = [this, burst](const std::string&) {
        mgr::effect().playEffect(burst);
        speaker_->setOpacity(0);
        speaker_->run(fadeIn(0.8F));
    };
    mgr::effect().playEffect(gathering);
}

// The device flies in and shakes, and with its flash the step is over.
void GuideView::playDeviceFlash() {
    auto* device = add<Image>("sign:clockwork?size=180&color=gold");
    device->setDepth(inFront);
    device->setPosition({500, 400});
    // The step is remembered because another may have been entered during the flight. Then only
    // the device is removed, and neither the callback nor the overlay is touched.
    const auto over = [this, device = Ref<Image>(device), step = step_] {
        if (device) device->remove();
        if (step_ == step && tellEnd()) remove();
    };
    const auto flash = [this, device, over] {
        const EffectRequest request{.id = light,
                                    .addTo = this,
                                    .at = device->position(),
                                    .depth = lightDepth,
                                    .playIndex = flashes,
                                    .endCallFunc = over};
        // If the flash cannot be played, nothing would call over, and the step would not end.
        if (!mgr::effect().playEffect(request)) over();
    };
    // The moves add up to 0 in both directions, so the device can shake twice without drifting.
    Action shake = sequence(moveBy(0.1F, {-8, -16}), moveBy(0.1F, {16, 0}), moveBy(0.1F, {-8, 16}));
    device->run(sequence(bezierTo(0.1F, {500, 400}, {500, 500}, {150, 700}), repeat(2, std::move(shake)), call(flash)));
}
