#pragma once
// Texts as pictures. Each different text is drawn once and shared while somebody shows it.
#include <functional>
#include <string>
#include <string_view>

#include "platform/geometry.hpp"
#include "platform/picture.hpp"

enum class Align { left, centre, right };

struct TextStyle {
    float size{24};
    Color color{};
    int outline{};  // pixels around the glyphs
    Color outlineColor{0, 0, 0};
    bool bold{};
    bool serif{};       // the carved look of titles, always bold
    bool brush{};       // written with a brush
    float wrapWidth{};  // 0: only at line breaks
    Align align{Align::left};
    bool operator==(const TextStyle&) const = default;
};

// Several centred lines are of about the same length.
Size measureText(std::string_view text, const TextStyle& style);
PictureRef drawText(std::string_view text, const TextStyle& style);  // none for an empty text
// How many characters of the text fit into the width, on one line.
std::size_t charactersThatFit(std::string_view text, const TextStyle& style, float width);
// How many of them stand on a line, so that it ends where it may. After others, on a line that has `begun`, it can be
// none; but marks like "，" stay there, whatever the room.
std::size_t charactersOnLine(std::string_view text, const TextStyle& style, float room, bool begun);
// The least width from half the room on that still suffices: it makes lines of about the same length.
float narrowest(float room, const std::function<bool(float width)>& suffices);

// UTF-8; broken bytes count as one character each and are drawn as a placeholder.
std::size_t countCharacters(std::string_view text);
std::string firstCharacters(std::string_view text, std::size_t count);
std::string validUtf8(std::string_view text);
