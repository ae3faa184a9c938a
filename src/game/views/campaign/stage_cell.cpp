/*
 * Draws one stage of the chapter map onto a cell made from a template. showStage takes the state
 * from the entry: none means closed, zero stars means open and next, and more stars mean won. From
 * that it sets the figure, its tint, the marks, the stars and the arrow. popIn is a separate
 * entrance that scales the cell up and leaves its contents alone.
 */
#include "game/views/campaign/stage_cell.hpp"

#include "game/things/standing_figure.hpp"
#include "platform/engine.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr Color unknown{62, 50, 92};  // a shape in the dusk

// Taller than his people.
int widthOf(const StageRow& row) {
    return row.box_type == StageRow::chief ? 128 : row.box_type == StageRow::elite ? 108 : 96;
}

// Empties the place first, so drawing the same cell again leaves one figure in it.
void standFigure(Node& place, const StageRow& row, bool isOpen) {
    place.removeChildren();
    const auto figure = StandingFigure::ofModel(row.model, widthOf(row));
    figure->setName("figure");
    figure->setPosition({place.size().width / 2, 0});
    if (!isOpen) figure->setTint(unknown);
    place.addChild(figure);
}

}  // namespace

void beckon(Node& arrow, bool isNext) {
    arrow.setVisible(isNext);
    // The arrow rises by 25 and falls by 25, ending where it began. Both moves are relative, so a
    // second loop on top would shake it; acting() keeps a redraw from starting one.
    if (isNext && !arrow.acting())
        arrow.run(action::forever(action::sequence(action::moveBy(0.35F, {0, 25}, action::sineOut),
                                                   action::moveBy(0.35F, {0, -25}, action::sineIn))));
}

void showStage(Node& cell, const StageRow& row, const std::shared_ptr<StageEntry>& entry, std::function<void()> tap) {
    const bool isOpen = entry != nullptr, isNext = isOpen && entry->start == 0;
    const int stars = isOpen ? entry->start : 0;
    cell.setVisible(true);
    cell.setPosition({static_cast<float>(row.position.at(0)), static_cast<float>(row.position.at(1))});
    cell.payload = row.id;
    standFigure(*cell.find("figurePlace"), row, isOpen);
    cell.find("glow")->setVisible(isNext);
    cell.find("lit")->setVisible(stars > 0);
    cell.find("elite")->setVisible(isOpen && row.box_type == StageRow::elite);
    cell.find("chief")->setVisible(isOpen && row.box_type == StageRow::chief);
    cell.find("stars")->setVisible(stars > 0);
    for (int star = 1; star <= 3; ++star)
        cell.find<Image>(text("star_", star))
            ->setPicture(star <= stars ? "theme:star?size=24" : "theme:star-off?size=24");
    cell.find<Label>("number")->setText(text(numberOf(chapterOf(row.id)), "-", placeOf(row.id)));
    cell.find("plate")->setVisible(stars == 0);
    beckon(*cell.find("arrow"), isNext);

    Node* button = cell.find("button");
    button->onTap(std::move(tap));
    // Holds the place through a Ref and tests it at each touch, as a plain pointer could outlive
    // the node. Phases other than began bring the scale back to 1.
    button->onTouch([figure = Ref(cell.find("figurePlace"))](TouchPhase phase, const Touch&) {
        if (figure) figure->setScale(phase == TouchPhase::began ? 1.08F : 1);
    });
    button->setTouchable(isOpen);
}

void popIn(Node& cell, int place) {
    cell.stopActions();
    cell.setScale(0.001F);
    // The place sets the delay: cell 0 starts at once, cell 5 after 0.15 seconds.
    cell.run(
        action::sequence(action::delay(0.03F * static_cast<float>(place)), action::scaleTo(0.4F, 1, action::backOut)));
}
