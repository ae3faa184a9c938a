/*
 * Shows a whole number with digits cut from a painted strip, whose look and cell size come from a
 * NumStyle.
 */
#pragma once
// A number in painted digits.
#include "platform/widgets.hpp"

struct NumStyle {
    std::string type{"gold"};  // a look of theme.json
    Size digit{30, 41};
    float spacing{};
};

class BaseNum : public DigitLabel {
public:
    explicit BaseNum(const NumStyle& style = {}, std::int64_t value = 0) {
        setStyle(style);
        setValue(value);
    }
    void setStyle(const NumStyle& style) {
        // The spacing is part of the cell: digits 30 wide with a spacing of 2 give cells of 32 x
        // 41. The picture is requested with the same cell it is cut by, so both must change
        // together.
        const Size cell{style.digit.width + style.spacing, style.digit.height};
        setStrip(::text("digits:", style.type, "?cell=", cell.width, "x", cell.height), cell, '.');
    }
    void setValue(std::int64_t value) { setText(toText(value)); }
};
