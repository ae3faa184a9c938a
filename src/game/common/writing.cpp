/*
 * Checks what players write and lets them put faces into it. A face travels as a two-digit name,
 * which stands in the text in square brackets.
 */
#include "game/common/writing.hpp"

#include "game/base/ui_text.hpp"
#include "game/common/markup.hpp"
#include "game/common/tips.hpp"
#include "message/rules/words.hpp"
#include "platform/placement.hpp"

// Each flaw has its own toast, and only a text without one returns true.
bool isFitToSend(const std::string& words, const chat::Limits& limits, const char* tooLong) {
    switch (flawIn(words, limits)) {
        case Flaw::none: return true;
        case Flaw::blank: G_TipsOfstr(uiText("CHAT_TIPS10")); break;
        case Flaw::tooLong: G_TipsOfstr(uiText(tooLong, {limits.characters})); break;
        case Flaw::tooManyFaces: G_TipsOfstr(uiText("CHAT_TIPS14", {limits.faces})); break;
        case Flaw::forbidden: G_TipsOfstr(uiText("CHAT_TIPS13")); break;
    }
    return false;
}

void addFace(TextField& field, const std::string& face) {
    constexpr std::size_t most = chat::Limits().faces;
    // The limit is checked before adding, so a text already at it stays unchanged.
    if (facesIn(field.text()) >= most) G_TipsOfstr(uiText("CHAT_TIPS14", {most}));
    else field.setText(text(field.text(), "[", face, "]"));
}

void offerFaces(Node& grid, std::function<void(const std::string& face)> chosen) {
    constexpr int faces = 32;
    constexpr float side = 56;
    for (int number = 1; number <= faces; ++number) {
        // Padded to two digits: 7 gives "07", which addFace writes as "[07]".
        const std::string face = text(number < 10 ? "0" : "", number);
        auto* button = grid.add<Button>(facePicture(face));
        button->setSize({side, side});
        // Each button holds its own copy of the callback, as taps come after this function has
        // returned.
        button->onTap([chosen, face] { chosen(face); });
    }
    placeChildren(grid);
}
