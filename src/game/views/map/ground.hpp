#pragma once
// The ground of the world map: blocks that fit together. Where regions meet, a block is mixed from theirs when it is
// first seen.
#include <array>
#include <map>

#include "platform/node.hpp"
#include "platform/picture.hpp"

class MapGround : public Node {
public:
    MapGround();
    void draw(Renderer& renderer) const override;

private:
    using Place = std::pair<int, int>;  // counted from the lower left
    PictureRef blockAt(Place place) const;
    PictureRef mixed(Place place, const std::array<int, 4>& corners) const;
    const Bitmap& soilOf(int region) const;

    std::array<std::vector<PictureRef>, 8> blocks_;  // by region; the first lie beyond the map
    mutable std::map<int, Bitmap> soils_;
    mutable std::map<Place, PictureRef> mixed_;
};
