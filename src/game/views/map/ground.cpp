/*
 * Paints the map's ground in square blocks, and only those that the screen shows. For each,
 * MapGround::blockAt reads the region at its four corners: if they agree, it picks one of that
 * region's ready pictures, otherwise mixed blends the soils along a ragged edge. Mixed pictures
 * and soils are made on demand and kept in mutable maps, because drawing is const.
 */
#include "game/views/map/ground.hpp"

#include "message/rules/map.hpp"
#include "platform/engine.hpp"
#include "platform/renderer.hpp"

namespace {

constexpr int block = 320, variants = 4;
constexpr std::size_t mostMixed = 160;

// A region without a row gets the ground from beyond the map.
std::string nameOf(int region) {
    const MapRegionRow* row = mapTables().regions.find(region);
    return row ? row->ground : "beyond";
}

// Mixes two numbers into one that looks random but is the same for the same input, so a block
// keeps its picture from frame to frame. Unsigned overflow wraps and is wanted here.
std::uint32_t scattered(std::uint32_t x, std::uint32_t y) {
    std::uint32_t mix = x * 0x9E3779B1U ^ y * 0x85EBCA77U;
    mix = (mix ^ mix >> 15U) * 0x2C1B3C6DU;
    return mix ^ mix >> 13U;
}

// How ragged the edge of a region is, between -1 and 1: the same at opposite sides, so that blocks fit.
const std::vector<float>& raggedness() {
    static const std::vector<float> all = [] {
        std::vector<float> values(static_cast<std::size_t>(block) * block);
        // Three layers of noise are added up, with 5, 10 and 32 cells across the block; the
        // coarsest weighs most.
        for (const auto& [cells, share] : {std::pair{5, 0.6F}, {10, 0.3F}, {32, 0.25F}})
            for (int y = 0; y < block; ++y)
                for (int x = 0; x < block; ++x) {
                    // The pixel's place counted in cells: with 5 cells, x = 100 gives 1.5625, so
                    // it lies between corners 1 and 2, a little past the middle.
                    const float u = static_cast<float>(x * cells) / block, v = static_cast<float>(y * cells) / block;
                    const auto low = static_cast<std::uint32_t>(u), left = static_cast<std::uint32_t>(v);
                    const auto count = static_cast<std::uint32_t>(cells);
                    const auto at = [&](std::uint32_t i, std::uint32_t j) {
                        // The remainder makes the last corner equal the first, which is what lets
                        // opposite sides fit. Adding count gives each layer numbers of its own,
                        // and the rest brings them to between -1 and just under 1.
                        return static_cast<float>(scattered(i % count + count, j % count) % 1000) / 500 - 1;
                    };
                    const float across = u - static_cast<float>(low), up = v - static_cast<float>(left);
                    const float below = std::lerp(at(low, left), at(low + 1, left), across);
                    const float above = std::lerp(at(low, left + 1), at(low + 1, left + 1), across);
                    values[static_cast<std::size_t>(y * block + x)] += share * std::lerp(below, above, up);
                }
        return values;
    }();
    return all;
}

std::uint32_t blend(std::uint32_t below, std::uint32_t above, std::uint32_t share) {  // share: of 256
    // The mask leaves eight free bits above each channel, so two can be multiplied at once without
    // spilling over. A share of 64 between 100 and 200 gives (100 * 192 + 200 * 64) / 256 = 125.
    constexpr std::uint32_t even = 0x00FF00FF;
    const std::uint32_t rest = 256 - share;
    const std::uint32_t redAndBlue = ((below & even) * rest + (above & even) * share) >> 8U & even;
    const std::uint32_t green = ((below >> 8U & even) * rest + (above >> 8U & even) * share) & ~even;
    return redAndBlue | green;
}

}  // namespace

MapGround::MapGround() {
    for (std::size_t region = 0; region < blocks_.size(); ++region)
        for (int number = 0; number < variants; ++number)
            blocks_[region].push_back(
                engine().pictures().get(text("map/", nameOf(static_cast<int>(region)), "-", number, ".png")));
}

void MapGround::draw(Renderer& renderer) const {
    const Rect all{-block, -block, size().width + 2 * block, size().height + 2 * block};
    // The screen is brought into the map's own coordinates and cut to the map with one block
    // around it, so nothing further out is drawn.
    const Rect seen =
        toWorld().inverse().apply(Rect{0, 0, engine().screen().width, engine().screen().height}).common(all);
    // Rounded down, not towards zero: -10 belongs to block -1, where a plain cast would give 0.
    const auto number = [](float at) { return static_cast<int>(std::floor(at / block)); };
    for (int y = number(seen.y); y <= number(seen.y + seen.height); ++y)
        for (int x = number(seen.x); x <= number(seen.x + seen.width); ++x)
            if (const PictureRef picture = blockAt({x, y}))
                renderer.picture(*picture,
                                 {static_cast<float>(x * block), static_cast<float>(y * block), block, block});
}

PictureRef MapGround::blockAt(Place place) const {
    std::array<int, 4> corners;  // from the lower left, row by row
    for (int i = 0; i < 4; ++i) {
        const Point corner{static_cast<float>((place.first + i % 2) * block),
                           static_cast<float>((place.second + i / 2) * block)};
        corners[static_cast<std::size_t>(i)] = worldGrid().regionAt(worldGrid().tileAt(corner));
    }
    // Four equal corners need no mixing.
    if (std::ranges::count(corners, corners[0]) < 4) return mixed(place, corners);
    const std::uint32_t number =
        scattered(static_cast<std::uint32_t>(place.first), static_cast<std::uint32_t>(place.second));
    return blocks_.at(static_cast<std::size_t>(corners[0]))[number % variants];
}

// The pixels of the region's first picture, fetched once; mixed blocks use no other variant.
const Bitmap& MapGround::soilOf(int region) const {
    Bitmap& soil = soils_[region];
    if (!soil) soil = blocks_.at(static_cast<std::size_t>(region)).front()->bitmap();
    return soil;
}

// Each region lies over those before it as far as its corners reach, and a little further here and there.
PictureRef MapGround::mixed(Place place, const std::array<int, 4>& corners) const {
    PictureRef& made = mixed_[place];
    if (made) return made;
    // The entry just added brought the number over the limit, so all are dropped. The reference
    // made dies with them, hence the fresh call.
    if (mixed_.size() > mostMixed) {
        mixed_.clear();
        return mixed(place, corners);
    }
    std::vector<int> regions(corners.begin(), corners.end());
    std::ranges::sort(regions);
    regions.erase(std::ranges::unique(regions).begin(), regions.end());
    Bitmap ground = soilOf(regions.front());
    for (std::size_t i = 1; i < regions.size(); ++i) {
        const Bitmap& soil = soilOf(regions[i]);
        std::array<float, 4> reach;
        // A region also covers the corners of those after it. With corners 1, 1, 2, 3, region 2
        // reaches both of the last two, and 3 is then laid over its own; otherwise 1 would show
        // through between them.
        for (std::size_t k = 0; k < 4; ++k) reach[k] = corners[k] >= regions[i] ? 1.0F : 0.0F;
        for (int y = 0; y < block; ++y) {
            // Rows of a bitmap run downwards, while the corners are counted from below.
            const float up = 1 - (static_cast<float>(y) + 0.5F) / block;
            const float left = std::lerp(reach[0], reach[2], up), right = std::lerp(reach[1], reach[3], up);
            for (int x = 0; x < block; ++x) {
                const float near = std::lerp(left, right, (static_cast<float>(x) + 0.5F) / block);
                // The product is 0 where the reach is 0 or 1 and greatest halfway, so only the
                // edge is ragged.
                const float ragged = raggedness()[static_cast<std::size_t>(y * block + x)] * near * (1 - near);
                // Steep, to keep the seam narrow: without raggedness a reach of 0.43 gives a share
                // of 0.01, and 0.57 gives 0.99.
                const float share = std::clamp(0.5F + 7 * (near + 1.4F * ragged - 0.5F), 0.0F, 1.0F);
                std::uint32_t& pixel = ground.at(x, y);
                // A full share becomes 256 and replaces the pixel entirely. Alpha is set
                // afterwards, to keep the ground opaque.
                pixel = blend(pixel, soil.at(x, y), static_cast<std::uint32_t>(share * 256)) | 0xFF000000;
            }
        }
    }
    return made = std::make_shared<Picture>("ground", std::move(ground));
}
