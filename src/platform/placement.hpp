#pragma once
// The rules by which nodes of a layout find their place and size. Screens only need layout.hpp.
#include <optional>

#include "platform/font.hpp"
#include "platform/geometry.hpp"
#include "platform/layout.hpp"

struct Length {
    float part{}, points{};  // a part of the room there is, and points
    float of(float room) const { return part * room + points; }
};

// Along one axis. "low" is the left or the lower edge, "high" the right or the upper one.
struct Axis {
    std::optional<Length> low{}, high{};  // distances from the edges of the room
    std::optional<Length> size{};
    std::optional<Length> at{};    // where the anchor stands
    bool fits{};                   // as long as the children need
    std::optional<Length> most{};  // but no longer
};

struct Arrangement {
    enum class Kind { none, row, column, grid, byCode };
    Kind kind{};
    float gap{};
    Slices padding;
    float pack{};   // where children stand that do not fill their row or column: 0 at its start, 1 at its end
    bool spread{};  // or evenly spread
    int columns{1};
};

struct Placement {
    Axis x, y;
    bool fills{};     // takes the free room where no size is given; others keep their own size
    bool shrinks{};   // a text that is wider than its room: smaller, not wrapped
    bool anchored{};  // the anchor is set; otherwise a text grows away from the edge it stands at
    bool staysPut{};  // only the size is set
    float grow{};     // share of what is left in a row or column
    Arrangement children{};
};

// For a node whose owner places what is in it.
std::shared_ptr<const Placement> childrenPlacedByCode();
// Places a node in a room of its parent. One without a placement is put at the room's upper left.
void placeIn(Node& node, const Rect& room);
