/*
 * Sets contestants on a ring and turns it to bring another pair to the front. fill orders them
 * through seated, builds a node for each and puts it on the spot of its place; turn changes the
 * places and lets the nodes walk there. A fighter's seat stays as filled, while its place moves
 * between 1 and seats(), which is simply the number of fighters.
 */
#include "game/views/tournament/ring.hpp"

#include <span>

#include "game/things/standing_figure.hpp"

namespace {

// On the floor of room/stadium.png.
struct Spot {
    Point at;
    float scale;
    int depth;
};
constexpr Spot two[] = {{{158, 322}, 1, 100}, {{482, 322}, 1, 100}};
constexpr Spot four[] = {{{158, 322}, 1, 100}, {{482, 322}, 1, 100}, {{402, 530}, 0.65F, 80}, {{238, 530}, 0.65F, 80}};
constexpr Spot eight[] = {{{158, 322}, 1, 100},    {{482, 322}, 1, 100},    {{574, 420}, 0.65F, 90},
                          {{512, 520}, 0.45F, 80}, {{384, 552}, 0.35F, 70}, {{256, 552}, 0.35F, 70},
                          {{128, 520}, 0.45F, 80}, {{66, 420}, 0.65F, 90}};

// Places count from 1 and must lie within the table chosen: 3 or 4 seats use the second, more than
// 4 the third.
const Spot& spotOf(std::int32_t place, std::int32_t seats) {
    const std::span<const Spot> spots = seats > 4   ? std::span<const Spot>(eight)
                                        : seats > 2 ? std::span<const Spot>(four)
                                                    : two;
    return spots[static_cast<std::size_t>(place - 1)];
}

// Whoever is not known yet is a shadow with a question.
std::shared_ptr<StandingFigure> figureOf(const Contestant& who, std::int32_t seat) {
    constexpr int width = 158;
    if (who.roleId) return StandingFigure::ofPlayer(who.roleIcon, width);
    auto shadow = StandingFigure::ofNobody(width, seat % 2 ? 1 : 2);
    auto* question = shadow->add<Image>("word:？?look=gold&size=72");
    question->setPosition({shadow->size().width / 2, shadow->size().height * 0.56F});
    return shadow;
}

}  // namespace

std::vector<Contestant> seated(std::vector<Contestant> users, std::int32_t seats) {
    std::ranges::sort(users, {}, &Contestant::index);
    // Cuts what is too many, or adds contestants without an id at the end, behind the sorted ones.
    users.resize(static_cast<std::size_t>(seats));
    std::vector<Contestant> pairs;
    // Of 8, counted from 1, the pairs are 1 and 8, 2 and 7, 3 and 6, 4 and 5.
    for (std::size_t one = 0; one < users.size() / 2; ++one)
        for (const std::size_t place : {one, users.size() - 1 - one}) pairs.push_back(users[place]);
    return pairs;
}

void Ring::fill(const std::vector<Contestant>& users, std::int32_t seats) {
    removeChildren();
    fighters_.clear();
    for (const Contestant& who : seated(users, seats)) {
        const std::int32_t seat = static_cast<std::int32_t>(fighters_.size()) + 1;
        Node* node = add<Node>();
        auto* plinth = node->add<Image>(seat % 2 ? "room/plinth-hot.png" : "room/plinth-cold.png");
        plinth->fit({190, 95});
        // Added after the plinth, because the tap below and face both reach the figure as the last
        // child.
        node->addChild(figureOf(who, seat));
        if (who.roleId)
            node->children().back()->onTap([this, who] {
                if (onChosen) onChosen(who);
            });
        fighters_.push_back({seat, seat, who, node});
    }
    // A loop of its own, because face relies on seats(), which is right only once all fighters are
    // in the list.
    for (const Fighter& fighter : fighters_) {
        const Spot& spot = spotOf(fighter.place, seats);
        fighter.node->setPosition(spot.at);
        fighter.node->setScale(spot.scale);
        face(*fighter.node, fighter.place);
    }
}

const Ring::Fighter* Ring::at(std::int32_t place) const {
    const auto found = std::ranges::find(fighters_, place, &Fighter::place);
    return found == fighters_.end() ? nullptr : &*found;
}

// Everybody looks at the middle.
void Ring::face(Node& node, std::int32_t place) const {
    node.setDepth(spotOf(place, seats()).depth);
    // Only the figure is mirrored, not its plinth. With 8 seats, places 1, 6, 7 and 8 on the left
    // keep their direction, and 2 to 5 are flipped.
    node.children().back()->setScale(place == 1 || place > seats() / 2 + 1 ? 1.0F : -1.0F, 1);
}

Action Ring::walk(Node& node, std::int32_t place) const {
    constexpr float stepTime = 0.3F;
    const Spot& spot = spotOf(place, seats());
    return action::sequence(action::call([this, &node, place] { face(node, place); }),
                            action::spawn(action::moveTo(stepTime, spot.at), action::scaleTo(stepTime, spot.scale)));
}

// Who stands in front is settled at once. They walk there step by step, so that nobody crosses the middle.
void Ring::turn(int way) {
    // Two seats have no other pair to bring forward, and with none the remainder below would
    // divide by zero.
    if (seats() <= 2) return;
    // Wraps round from 1 to seats: of 8, place 8 goes on to 1, and 1 goes back to 8. Adding
    // seats() keeps the remainder from turning negative.
    const auto next = [&](std::int32_t place) { return (place - 1 + way + seats()) % seats() + 1; };
    for (Fighter& fighter : fighters_) {
        const std::int32_t between = next(fighter.place);
        // A match takes two places, so each fighter moves two: 7 passes 8 and ends at 1.
        fighter.place = next(between);
        // A walk still under way is dropped. The new one heads for fixed spots, so it ends
        // correctly from wherever the node stands.
        fighter.node->stopActions();
        fighter.node->run(action::sequence(walk(*fighter.node, between), walk(*fighter.node, fighter.place)));
    }
    if (onTurned) onTurned();
}
