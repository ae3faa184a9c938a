/*
 * Draws a knockout tree in two halves that grow from their outer edges towards the middle.
 * Bracket::show clears both halves and rebuilds them from the state: first the seats, then round
 * by round the lines and the buttons of the matches. A round is named by how many players are left
 * in it, and roundOf turns that into the index for widths and distances. A finalist's win shrinks
 * as he goes on, so win < left means that he has won the round of that many. Distances run from
 * the outer edge, and Half::at mirrors them for the upper half.
 */
#include "game/views/championship/bracket.hpp"

#include "game/common/markup.hpp"
#include "game/widgets/portrait.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"
#include "platform/widgets.hpp"

namespace {

using namespace championship;

constexpr int seatsOfHalf = seats / 2;
// There are five distances for four rounds, because drawWay leads round r from joins[r] to joins[r
// + 1].
constexpr float seatWidth = 80,
                joins[] = {168, 184, 208, 232, 246};  // from the outer edge: where the ways of a round meet
constexpr Color dim{150, 130, 220};

// Whatever is not 16, 8 or 4 counts as the last round.
int roundOf(std::int32_t left) { return left == 16 ? 0 : left == 8 ? 1 : left == 4 ? 2 : 3; }
// A block of a round spans 2^round seats. Block 1 of round 1 is 160 wide and has its middle at 160
// * 1.5 = 240, between the third and fourth seat.
float middleOf(int block, int round) {  // of so many seats, side by side
    const auto wide = seatWidth * static_cast<float>(1 << round);
    return wide * (static_cast<float>(block) + 0.5F);
}

// In lines of up to three signs, none much shorter than the others.
std::string inLines(const std::string& name) {
    constexpr std::ptrdiff_t most = 3;
    std::string split = G_SplitStr(name, "\n");
    // The split name has a break between every two signs, hence the + 1. The number of lines is
    // signs / 3, rounded up.
    const std::ptrdiff_t signs = std::ranges::count(split, '\n') + 1, lines = (signs + most - 1) / most;
    std::ptrdiff_t sign = 0;
    // Counts the breaks and keeps those where a new line is due. With 5 signs and 2 lines the
    // remainders are 2, 4, 1, 3, so the third break alone stays and the lines hold 3 and 2 signs.
    std::erase_if(split, [&](char one) { return one == '\n' && ++sign * lines % signs >= lines; });
    return split;
}

void drawLine(Node& in, Point from, Point to, bool isLit) {
    const float wide = isLit ? 5 : 3;
    auto* line = in.add<ColorLayer>(isLit ? tone::gold : dim, isLit ? 255.0F : 210.0F);
    line->setAnchor({0, 0});
    // The rectangle reaches half a width past both ends, so that lines meeting at a corner leave
    // no notch.
    line->setPosition({std::min(from.x, to.x) - wide / 2, std::min(from.y, to.y) - wide / 2});
    line->setSize({std::abs(from.x - to.x) + wide, std::abs(from.y - to.y) + wide});
    // Lit lines lie above dim ones where they overlap.
    line->setDepth(isLit ? 1 : 0);
}

// One bets on it, waits for its end, or watches it.
std::shared_ptr<Button> buttonFor(const ChampionshipReply& state, bool isOver) {
    const std::string look = isOver ? "theme:button-violet" : "theme:button";
    auto button = std::make_shared<Button>(look);
    button->setPictures(look, look + "-pressed");
    button->setSize({48, 40});
    button->setTitleStyle({.size = 22, .color = tone::bright, .outline = 1, .bold = true});
    button->setTitle(uiTexts("STAR_MATCH")[isOver ? 2 : state.state == bets ? 0 : 1].text());
    return button;
}

}  // namespace

std::string roundName(std::int32_t left) {
    return uiTexts("STAR_ROUNDS")[static_cast<std::size_t>(roundOf(left))].text();
}

std::vector<Finalist> playersOf(const ChampionshipReply& state, std::int32_t left, std::int32_t match) {
    std::vector<Finalist> players;
    for (const Finalist& one : state.rankUkings)
        if (one.win <= left && matchOf(one.index, left) == match) players.push_back(one);
    return players;
}

Point Bracket::Half::at(float x, float fromTheEdge) const {
    // For a half 250 high, 168 from the edge is y 168 in the lower half and y 82 in the upper.
    return {x, isLower ? fromTheEdge : node->size().height - fromTheEdge};
}

void Bracket::show(const ChampionshipReply& state,
                   const std::function<void(const FinalistPair&, std::int32_t left)>& chosen) {
    for (int which = 0; which < 2; ++which) {
        const Half half{halves_[which], which == 1};
        half.node->removeChildren();
        for (int place = 0; place < seatsOfHalf; ++place) {
            // Seats count from 1 across both halves: 1 to 8 above, 9 to 16 below. A seat nobody
            // holds yet is drawn with a question mark.
            const auto who = std::ranges::find(state.rankUkings, which * seatsOfHalf + place + 1, &Finalist::index);
            showSeat(half, place, who == state.rankUkings.end() ? nullptr : &*who);
        }
        for (std::int32_t left = seats; left >= 2; left /= 2) {
            const int blocks = left / 2, first = which * blocks;
            for (int block = 0; block < blocks; ++block) {
                const auto isHere = [&](const Finalist& one) {
                    // Finds the block a seat falls into. Seat 11 with 8 left gives 10 * 8 / 16 =
                    // 5, which is block 1 of the lower half, where first is 4. The way is lit once
                    // someone from that block has won this round.
                    return one.win < left && (std::int64_t{one.index} - 1) * left / seats == first + block;
                };
                drawWay(half, block, left, std::ranges::any_of(state.rankUkings, isHere));
            }
            // The last two come from different halves, so their match has no button in either.
            if (left == 2) break;
            for (int match = 0; match < blocks / 2; ++match) {
                // Matches are numbered across both halves. With 8 left, the lower half has first =
                // 4 and so holds matches 3 and 4.
                const std::vector<Finalist> players = playersOf(state, left, first / 2 + match + 1);
                if (players.size() < 2) continue;
                const bool isOver = players[0].win < left || players[1].win < left;
                const auto button = buttonFor(state, isOver);
                button->setName(text("match_", left, "_", first / 2 + match + 1));
                button->setPosition(half.at(middleOf(match, roundOf(left) + 1), joins[roundOf(left) + 1]));
                button->setDepth(2);
                // The pair and the callback are copied into the tap handler, as players ends with
                // this pass of the loop.
                button->onTap([chosen, left, pair = FinalistPair{players[0], players[1]}] { chosen(pair, left); });
                half.node->addChild(button);
            }
        }
    }
}

void Bracket::showSeat(const Half& half, int place, const Finalist* who) const {
    Node* seat = addCopy(*seat_, *half.node, half.at(middleOf(place, 0), seat_->size().height / 2));
    auto* name = seat->find<Label>("name");
    name->setText(who ? inLines(who->roleName) : "");
    name->setColor(who && who->win < seats ? tone::gold : tone::plain);
    Node* head = seat->find("head");
    if (who) showPortrait(*head, who->roleIcon);
    else head->add<Image>("word:？?look=gold&size=44")->setPosition({head->size().width / 2, head->size().height / 2});
    if (!half.isLower) return;
    // The other way round: everybody looks at the middle.
    const float high = seat->size().height;
    // Mirrors the place of each part within the seat, but not its picture. The anchor term keeps
    // the box right: in a seat 160 high, a part 40 high with anchor 1 at y 160 moves to y 40 and
    // fills 0 to 40.
    for (Node* part : {head, static_cast<Node*>(name)})
        part->setPosition(
            {part->position().x, high - part->position().y + (2 * part->anchor().y - 1) * part->size().height});
}

// From where the winner of a block stands to where he meets the next one.
void Bracket::drawWay(const Half& half, int block, std::int32_t left, bool isLit) const {
    const int round = roundOf(left);
    // Two neighbouring blocks share one in the next round. Block 3 of 16 left starts at 280 and
    // turns to 240, the middle of block 1. In the last round the way runs straight on.
    const float from = middleOf(block, round), to = left > 2 ? middleOf(block / 2, round + 1) : from;
    drawLine(*half.node, half.at(from, joins[round]), half.at(from, joins[round + 1]), isLit);
    if (from != to) drawLine(*half.node, half.at(from, joins[round + 1]), half.at(to, joins[round + 1]), isLit);
}
