/*
 * Breaks a bitmap into at most 16 irregular pieces and throws them outwards while they spin, fall
 * and fade. The constructor does the heavy work once: it scatters centres, gives each pixel an
 * owner and cuts every piece out as a plain and a light picture. After that a frame only adds to
 * age_, from which draw() works out each pose.
 */
#include "game/things/shards.hpp"

#include <cmath>
#include <numbers>
#include <random>

#include "platform/renderer.hpp"

namespace {

constexpr int count = 16;
constexpr float glows = 0.1F, lasts = 0.75F, fall = -900;

struct Piece {
    Point centre;
    int left{}, top{}, right{}, bottom{};
};

}  // namespace

// Each pixel belongs to the nearest of some points.
Shards::Shards(const Bitmap& whole) {
    // Seeded with the number of pixels, so bitmaps of the same width and height break alike.
    std::minstd_rand random(static_cast<unsigned>(whole.pixels.size()));
    const auto any = [&](float from, float to) { return std::uniform_real_distribution(from, to)(random); };
    const auto width = static_cast<float>(whole.width), height = static_cast<float>(whole.height);
    std::vector<Piece> pieces(count);
    // The box starts inside out, with left at the full width and right at 0, so the first pixel
    // sets all its sides.
    for (Piece& piece : pieces)
        piece = {{any(0.1F, 0.9F) * width, any(0.1F, 0.95F) * height}, whole.width, whole.height, 0, 0};

    std::vector<std::size_t> owners(whole.pixels.size());
    for (int y = 0; y < whole.height; ++y)
        for (int x = 0; x < whole.width; ++x) {
            const Point here{static_cast<float>(x), static_cast<float>(y)};
            const auto owner = std::ranges::min_element(pieces, {}, [here](const Piece& piece) {
                const Point way = piece.centre - here;
                return way.x * way.x + way.y * way.y;
            });
            owners[static_cast<std::size_t>(y * whole.width + x)] = static_cast<std::size_t>(owner - pieces.begin());
            owner->left = std::min(owner->left, x);
            owner->top = std::min(owner->top, y);
            // Right and bottom lie one past the last pixel: columns 3 to 7 give 3 and 8, a width
            // of 5.
            owner->right = std::max(owner->right, x + 1);
            owner->bottom = std::max(owner->bottom, y + 1);
        }

    for (std::size_t i = 0; i < pieces.size(); ++i) {
        const Piece& piece = pieces[i];
        // A centre that won no pixel still has its box inside out, which would give a negative
        // size.
        if (piece.right <= piece.left) continue;
        Bitmap part(piece.right - piece.left, piece.bottom - piece.top);
        // Boxes of neighbours overlap, so the owner is asked for each pixel.
        for (int y = piece.top; y < piece.bottom; ++y)
            for (int x = piece.left; x < piece.right; ++x)
                if (owners[static_cast<std::size_t>(y * whole.width + x)] == i)
                    part.at(x - piece.left, y - piece.top) = whole.at(x, y);
        const Point middle{static_cast<float>(piece.left + piece.right) / 2,
                           static_cast<float>(piece.top + piece.bottom) / 2};
        // Rows count downwards, places upwards from the middle. In a bitmap of 200 by 300, a piece
        // around (50, 60) is at (-50, 90).
        const Point at{middle.x - width / 2, height / 2 - middle.y};
        // The light picture takes the bitmap by move, so it has to come second. The speed grows
        // with the distance from the middle, so the outer pieces fly off faster.
        shards_.push_back({std::make_shared<Picture>("shard", part),
                           std::make_shared<Picture>("shard", std::move(part), Slices{}, true), at,
                           at * any(1.5F, 3.5F) + Point{0, any(60, 260)}, any(-260, 260)});
    }
    eachFrame([this](float seconds) {
        age_ += seconds;
        if (age_ > lasts) remove();
    });
}

void Shards::draw(Renderer& renderer) const {
    // For the first 0.1 seconds time stays 0 and the pieces lie together; part then runs from 0 to
    // 1.
    const float time = std::max(0.0F, age_ - glows), part = time / (lasts - glows);
    for (const Shard& shard : shards_) {
        const Point at = shard.at + shard.velocity * time + Point{0, fall * time * time / 2};
        const float angle = shard.spin * time * std::numbers::pi_v<float> / 180;
        const Transform pose{std::cos(angle), -std::sin(angle), std::sin(angle), std::cos(angle), at.x, at.y};
        // Full until part is 0.5, then fading: 0.75 gives 0.5.
        renderer.sprite(*shard.picture, pose, std::min(1.0F, 2 - 2 * part));
        if (part < 0.3F) renderer.sprite(*shard.light, pose, 1 - part / 0.3F);
    }
}
