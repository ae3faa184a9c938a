#pragma once
// The ring of the tournament. Who is left stands on it by his match, and it turns: the two in front are those that one
// can bet on.
#include <functional>
#include <vector>

#include "message/tournament.hpp"
#include "platform/node.hpp"

// Two and two, as they meet: the first and the last, the second and the last but one. Where somebody is missing stands
// a contestant without an id.
std::vector<Contestant> seated(std::vector<Contestant> users, std::int32_t seats);

class Ring : public Node {
public:
    struct Fighter {
        std::int32_t seat{}, place{};  // place: 1 and 2 in front, then on along the right, the back and the left
        Contestant who;
        Node* node{};

        std::int32_t number(std::int32_t seats) const { return seat % 2 ? (seat + 1) / 2 : seats - seat / 2 + 1; }
    };
    std::function<void()> onTurned;                   // others stand in front
    std::function<void(const Contestant&)> onChosen;  // touched

    void fill(const std::vector<Contestant>& users, std::int32_t seats);
    void clear() { fill({}, 0); }
    void turn(int way);  // by a match: 1 is on, -1 back
    std::int32_t seats() const { return static_cast<std::int32_t>(fighters_.size()); }
    const Fighter* at(std::int32_t place) const;

private:
    void face(Node& node, std::int32_t place) const;
    Action walk(Node& node, std::int32_t place) const;

    std::vector<Fighter> fighters_;
};
