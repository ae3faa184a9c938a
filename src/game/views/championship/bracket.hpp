#pragma once
// Sixteen names, and the lines that lead from them to the middle. Whoever has won goes on in light.
#include <functional>

#include "message/championship.hpp"
#include "platform/node.hpp"

struct FinalistPair {  // who meets whom. CROSS_2_GUESS takes it
    Finalist one, other;
};

class Bracket {
public:
    Bracket(Node& upper, Node& lower, Node& seat) : halves_{&upper, &lower}, seat_(&seat) {}
    void show(const ChampionshipReply& state,
              const std::function<void(const FinalistPair&, std::int32_t left)>& chosen);

private:
    struct Half {
        Node* node;
        bool isLower;
        Point at(float x, float fromTheEdge) const;
    };
    void showSeat(const Half& half, int place, const Finalist* who) const;
    void drawWay(const Half& half, int block, std::int32_t left, bool isLit) const;

    Node* halves_[2];
    Node* seat_;
};

std::string roundName(std::int32_t left);

// Who meets in that match, as far as it is known.
std::vector<Finalist> playersOf(const ChampionshipReply& state, std::int32_t left, std::int32_t match);
