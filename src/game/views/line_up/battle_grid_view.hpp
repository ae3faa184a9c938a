#pragma once
// The battle grid: fighters are dragged to where they are to stand.
#include "game/manager/view.hpp"
#include "message/item.hpp"

class StandingFigure;

class ChangeFormationView : public BaseView {
public:
    void init() override;
    void updateUi() override;  // from the bag, as the server has it

private:
    struct Figure {
        std::shared_ptr<PackItem> card;
        Ref<StandingFigure> node;
    };

    void showCell(int cell, const PackItem* card);
    void showFigure(const std::shared_ptr<PackItem>& card);
    Point placeIn(int cell);  // for somebody's feet
    void drag(std::int32_t card, TouchPhase phase, const Touch& touch);
    void drop(const Figure& figure);
    int cellBelow(const Figure& figure);  // that he has been dragged to; 0: none
    void settle(const Figure& figure, int cell);

    std::map<std::int32_t, Figure> figures_;  // by the cards' slots in the bag
    std::int32_t dragged_{};                  // one at a time; 0: none
};
