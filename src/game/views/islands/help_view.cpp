// A guessing game: three signs, each beats one of the others. The cards run past; a touch stops them.
#include "game/cache/player_cache.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/islands.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/islands/riots.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/partners.hpp"
#include "platform/chance.hpp"

namespace {

// Plays one round of a guessing game whose outcome is known before it starts: `won` comes with the
// data, and the cards only act it out. setData fills two strips, roll moves them each frame, and
// turn stops both, bringing the touched card and the nearest of theirs to the middle. showDown
// then picks the sign their card has to show. A draw goes back through again to fresh strips,
// anything else through end to the result. stopped_ is the gate for all this: while it is set,
// neither frames nor touches have an effect.
class DigHelpView : public BaseView {
public:
    void init() override;

private:
    // Cards that run past in a circle.
    struct Strip {
        Ref<Node> panel;
        std::vector<Ref<Node>> cards;
        // The sign of the speed gives the direction. The offset grows without limit; place wraps
        // it into the circle.
        float speed{}, offset{};
    };

    void setData(const GuessingGame& game);
    void fillStrip(Strip& strip, std::string_view panel, float speed, bool faces);
    void place(Strip& strip) const;
    void roll(float seconds);

    static float centre(Strip& strip, std::size_t card);  // how long it takes
    static std::size_t middleOne(const Strip& strip);
    void turn(std::size_t card);
    void showDown(int own, Node& theirs);
    void again();
    void end();

    GuessingGame game_;
    Strip theirs_, own_;
    bool stopped_{};
};

// Each beats the one before it, and the first the last.
constexpr const char* signs[] = {"scissors", "rock", "papers"};
// Also how many gaps between cards fit into the width of a panel, see place.
constexpr int signCount = 3;
// A multiple of signCount, so the order of signs goes on unbroken where the circle closes: card 8
// has sign 2, and card 0 follows with sign 0.
constexpr std::size_t cardsOfStrip = 9;

// The sign is used as an index without a check, so it has to be 0 to 2.
std::string signPicture(int sign) { return text("sign:", signs[sign], "?size=76&color=title"); }

}  // namespace

VIEW(DIG_HELPVIEW, DigHelpView)

void DigHelpView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&DigHelpView::setData);
    eachFrame([this](float seconds) { roll(seconds); });
}

void DigHelpView::setData(const GuessingGame& game) {
    constexpr int width = 170;
    game_ = game;
    // A riot number other than 0 puts a troublemaker in the partner's place. The same test picks
    // the name below and the kind of result in end.
    if (game.riot) showEffect(*find("partner"), riotFigure(game.riot), 1)->setPosition({0, 26});
    else find("partner")->add<StandingFigure>(game.partner.mId, game.partner.propertys, width);
    find("player")->addChild(StandingFigure::ofPlayer(cache::Player().getHead(), width));
    if (game.riot) find<Label>("Text_partner")->setText(text(riotName(game.riot), uiText("DIG_DEC_BOSS15")));
    else showItemName(*find<Label>("Text_partner"), game.partner);
    find<Label>("Text_player")->setText(cache::Player().getName());
    constexpr float speed = 90;
    fillStrip(theirs_, "theirs", speed, false);
    // Opposite speeds let the strips run against each other, so this one's offset falls below
    // zero.
    fillStrip(own_, "own", -speed, true);
}

// --- the cards run past ---

void DigHelpView::fillStrip(Strip& strip, std::string_view panel, float speed, bool faces) {
    // Replacing the whole strip drops the old cards and sets the offset back to 0.
    strip = {.panel = find(panel), .speed = speed};
    const Node* model = find("card");
    for (const auto& card : strip.panel->children()) card->remove();
    for (std::size_t at = 0; at < cardsOfStrip; ++at) {
        Node* card = addCopy(*model, *strip.panel, {});
        card->find("front")->setVisible(faces);
        card->find("back")->setVisible(!faces);
        // On their cards this sign stays behind the back until showDown replaces it.
        card->find<Image>("sign")->setPicture(signPicture(static_cast<int>(at) % signCount));
        if (faces) card->onTap([this, at] { turn(at); });
        strip.cards.emplace_back(card);
    }
    place(strip);
}

void DigHelpView::place(Strip& strip) const {
    // A panel 300 wide gives gaps of 100 and a circle of 900. With an offset of -30, card 1 is at
    // 70 and is drawn at -30, while card 0 wraps to 870 and is drawn at 770.
    const float gap = strip.panel->size().width / signCount, length = gap * cardsOfStrip;
    for (std::size_t at = 0; at < cardsOfStrip; ++at) {
        float x = std::fmod(strip.offset + gap * static_cast<float>(at), length);
        // fmod keeps the sign of its first argument, so a strip with a negative offset needs this
        // to come back into the circle.
        if (x < 0) x += length;
        // Shifted by one gap, so a card changes ends outside the panel and not at its edge.
        strip.cards[at]->setPosition({x - gap, strip.panel->size().height / 2});
    }
}

void DigHelpView::roll(float seconds) {
    // Frames come from init on, but there are no panels before setData.
    if (stopped_ || !own_.panel) return;
    for (Strip* strip : {&theirs_, &own_}) {
        strip->offset += strip->speed * seconds;
        place(*strip);
    }
}

// --- until one is touched: it comes to the middle, and one of theirs above it ---

float DigHelpView::centre(Strip& strip, std::size_t card) {
    constexpr float speed = 1000;
    // Signed: a card at 50 in a panel 300 wide has 100 to go, which takes 0.1 seconds.
    const float way = strip.panel->size().width / 2 - strip.cards[card]->position().x, time = std::abs(way) / speed;
    // All cards move by the same way, so their gaps stay. The offset knows nothing of this move;
    // the strip has to be filled anew before it rolls again.
    for (const auto& one : strip.cards) one->run(action::moveBy(time, {way, 0}));
    return time;
}

std::size_t DigHelpView::middleOne(const Strip& strip) {
    const float middle = strip.panel->size().width / 2;
    const auto distance = [middle](const Ref<Node>& card) { return std::abs(card->position().x - middle); };
    // Of two cards equally near, the first is taken. The strip must have cards, or the index would
    // point at nothing.
    return static_cast<std::size_t>(std::ranges::min_element(strip.cards, {}, distance) - strip.cards.begin());
}

void DigHelpView::turn(std::size_t card) {
    constexpr float pause = 0.05F;
    // Tests and sets in one step: further touches in this round are ignored, and roll stands still
    // from here on.
    if (std::exchange(stopped_, true)) return;
    const std::size_t theirs = middleOne(theirs_);
    // Both calls start their moves at once; the longer one decides when the cards are turned.
    const float time = std::max(centre(own_, card), centre(theirs_, theirs));
    after(time + pause, [this, card, theirs] { showDown(static_cast<int>(card) % signCount, *theirs_.cards[theirs]); });
}

// Now and then both have thought of the same.
void DigHelpView::showDown(int own, Node& theirs) {
    constexpr double seen = 1.5;
    constexpr std::size_t draws = 19, hundred = 100;
    // Drawn anew in each showdown, so several draws may follow one another. It never changes who
    // wins in the end.
    const bool draw = chance(hundred) < draws;
    // For scissors (0) the beaten sign is 2, papers, and the stronger one 1, rock. Adding
    // signCount first keeps the left side from becoming -1.
    const int beaten = (own + signCount - 1) % signCount, stronger = (own + 1) % signCount;
    // Has to be set while the back still covers the card, or the old sign would be seen.
    theirs.find<Image>("sign")->setPicture(signPicture(draw ? own : game_.won ? beaten : stronger));
    turnOver(*theirs.find("back"), *theirs.find("front"));
    after(seen, [this, draw] { draw ? again() : end(); });
}

// Nobody has won yet, though it is known who will.
void DigHelpView::again() {
    G_TipsOfstr(uiText("DIG_DEC42"));
    stopped_ = false;
    // The speed is passed by value, so it outlives the strip it is read from, which fillStrip
    // overwrites.
    fillStrip(theirs_, "theirs", theirs_.speed, false);
    fillStrip(own_, "own", own_.speed, true);
}

// `won` is passed on unchanged; only its wrapping differs between a rescue and a round with a
// partner.
void DigHelpView::end() {
    if (game_.riot) mgr::ViewMgr().showView(view::DIG_HELPOVER, RescueResult{game_.won});
    else mgr::ViewMgr().showView(view::DIG_HELPOVER, PartnerResult{PartnerRoundAsk::guess, game_.won});
    closeSelfView();
}
