#pragma once
// What rises over a figure for a moment: numbers, words, the names of buffs. Each removes itself.
#include "game/things/battle_stage.hpp"

class FloatNum : public Node {
public:
    explicit FloatNum(const FloatText& text);

private:
    void addWord(const FloatText& text);
    void addBuffDamage(const FloatText& text);
};

class BuffFloat : public Node {
public:
    explicit BuffFloat(std::int32_t showId);
};
