/*
 * Plays a round of scissors, rock and papers whose winner is already settled in game_. setData
 * fills two strips of cards, and run moves them in opposite directions each frame. Touching one of
 * the player's cards stops both and slides a pair to the middle, where the opposing card gets the
 * sign that suits the outcome and turns over. A draw sends the strips running again; otherwise end
 * opens the result and closes this view.
 */
#include "game/views/dig/dig_help_view.hpp"

#include <random>

#include "game/cache/player_cache.hpp"
#include "game/common/name_color.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/parts.hpp"
#include "message/partner.hpp"

VIEW(DIG_HELPVIEW, DigHelpView)

namespace {

// Each beats the one before it, and the first the last.
constexpr const char* signs[] = {"scissors", "rock", "papers"};
constexpr int signCount = 3;
// A multiple of signCount, so the order of signs goes on unbroken where the strip wraps round.
constexpr std::size_t cardsOfStrip = 9;

int percent() {
    static thread_local std::mt19937 dice{std::random_device{}()};
    return std::uniform_int_distribution(1, 100)(dice);
}

}  // namespace

void DigHelpView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&DigHelpView::setData);
    eachFrame([this](float seconds) { run(seconds); });
}

void DigHelpView::setData(const GuessingGame& game) {
    constexpr int width = 170;
    game_ = game;
    find("partner")->add<StandingFigure>(game.partner.mId, game.partner.propertys, width);
    find("player")->addChild(StandingFigure::ofPlayer(cache::Player().getHead(), width));
    find<Label>("Text_partner")->setText(conf::Item().getName(game.partner));
    find<Label>("Text_partner")->setColor(nameColor(conf::Item().getItemQuality(game.partner.mId)));
    find<Label>("Text_player")->setText(cache::Player().getName());
    constexpr float speed = 90;
    fillStrip(theirs_, "theirs", speed, false);
    fillStrip(own_, "own", -speed, true);
}

// --- the cards run past ---

void DigHelpView::fillStrip(Strip& strip, std::string_view panel, float speed, bool faces) {
    // Starting from a fresh Strip also puts the offset back and drops the references to the old
    // cards.
    strip = {.panel = find(panel), .speed = speed};
    const Node* model = find("card");
    for (const auto& card : strip.panel->children()) card->remove();
    for (std::size_t at = 0; at < cardsOfStrip; ++at) {
        Node* card = addCopy(*model, *strip.panel, {});
        card->find("front")->setVisible(faces);
        card->find("back")->setVisible(!faces);
        card->find<Image>("sign")->setPicture(text("sign:", signs[at % signCount], "?size=76&color=ffe9b8"));
        // Only face-up cards can be touched, which leaves the opposing strip to the game.
        if (faces) card->onTap([this, at] { turn(at); });
        strip.cards.emplace_back(card);
    }
    place(strip);
}

// Wraps the cards round a length of nine gaps and starts one gap left of the panel, so they come
// and go outside it. For a width of 300 the gap is 100 and the length 900: at offset -50, card 0
// gets -50, then 850, and is placed at 750. The correction is needed because fmod keeps the sign
// of a negative offset.
void DigHelpView::place(Strip& strip) const {
    const float gap = strip.panel->size().width / signCount, length = gap * cardsOfStrip;
    for (std::size_t at = 0; at < cardsOfStrip; ++at) {
        float x = std::fmod(strip.offset + gap * static_cast<float>(at), length);
        if (x < 0) x += length;
        strip.cards[at]->setPosition({x - gap, strip.panel->size().height / 2});
    }
}

void DigHelpView::run(float seconds) {
    // Frames may come before the data. own_ is filled last, so once it has a panel both strips are
    // ready.
    if (stopped_ || !own_.panel) return;
    for (Strip* strip : {&theirs_, &own_}) {
        strip->offset += strip->speed * seconds;
        place(*strip);
    }
}

// --- and stop: the one that was touched in the middle, and one of theirs above it ---

void DigHelpView::turn(std::size_t card) {
    constexpr float fast = 1000;
    // The first touch wins: later ones return here, and the same flag keeps run from moving the
    // cards during the slide.
    if (std::exchange(stopped_, true)) return;
    const float middle = own_.panel->size().width / 2;
    // Moves the whole strip by what the chosen card lacks to the middle, and returns the seconds
    // it takes: 250 units at 1000 a second is 0.25.
    const auto slide = [&](Strip& strip, std::size_t chosen) {
        const float way = middle - strip.cards[chosen]->position().x;
        for (const auto& one : strip.cards) one->run(action::moveBy(std::abs(way) / fast, {way, 0}));
        return std::abs(way) / fast;
    };
    const auto distance = [&](const Ref<Node>& one) { return std::abs(one->position().x - middle); };
    const auto nearest = std::ranges::min_element(theirs_.cards, {}, distance) - theirs_.cards.begin();
    // Waits for the longer of the two slides, and a little more, before anything is turned over.
    const float time = std::max(slide(own_, card), slide(theirs_, static_cast<std::size_t>(nearest)));
    after(time + 0.05, [this, own = static_cast<int>(card) % signCount, theirs = theirs_.cards[nearest]] {
        constexpr int draws = 20;
        const bool draw = percent() < draws;
        // A sign loses to the next one in the list, so a win needs the one before the player's,
        // and adding 2 modulo 3 steps back. With rock, 1, a win shows (1 + 2) % 3 = 0, scissors,
        // and a loss shows 2, papers.
        const int shown = draw ? own : (own + (game_.won ? signCount - 1 : 1)) % signCount;
        // The sign is changed while the card still lies face down.
        theirs->find<Image>("sign")->setPicture(text("sign:", signs[shown], "?size=76&color=ffe9b8"));
        turnOver(*theirs->find("back"), *theirs->find("front"));
        after(1.5, [this, draw] { draw ? again() : end(); });
    });
}

// Nobody has won yet, though it is known who will.
void DigHelpView::again() {
    G_TipsOfstr(uiText("DIG_DEC42"));
    stopped_ = false;
    // The strips are dealt anew, as their cards have been moved and one turned over; each keeps
    // its speed.
    fillStrip(theirs_, "theirs", theirs_.speed, false);
    fillStrip(own_, "own", own_.speed, true);
}

void DigHelpView::end() {
    mgr::ViewMgr().showView(view::DIG_HELPOVER, PartnerResult{PartnerRoundAsk::guess, game_.won});
    closeSelfView();
}
