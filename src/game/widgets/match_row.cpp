/*
 * Fills both sides of one battle row in a single loop, so that the colour and the mark agree on
 * who has won, and hands the play button its callback.
 */
#include "game/widgets/match_row.hpp"

#include "platform/tones.hpp"
#include "platform/widgets.hpp"

void showMatch(Node& row, const std::string& one, const std::string& other, bool won, std::function<void()> play) {
    for (const auto& [side, name, hasWon] : {std::tuple("one", one, won), std::tuple("other", other, !won)}) {
        Node* place = row.find(side);
        auto* label = place->find<Label>("name");
        label->setText(name);
        label->setColor(hasWon ? tone::title : tone::soft);
        place->find<Image>("mark")->setPicture(hasWon ? "word:胜?look=gold&size=30" : "word:负?look=grey&size=30");
    }
    auto* button = row.find<Button>("play");
    // Must stand before the move below, after which `play` can no longer be tested.
    button->setVisible(play != nullptr);
    button->onTap(std::move(play));
}
