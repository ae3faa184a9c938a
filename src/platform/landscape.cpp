/*
 * Paints a landscape from a description: sky, clouds, stars, sun or moon, ridges, ground and
 * motes. The paint methods do not touch the bitmap; each adds layers, which are closures that
 * paint one row. packed() then goes down the picture, lets the layers work on the shared row_ from
 * back to front, and turns the finished row into pixels. Chance comes from hashes of the seed and
 * a running count, so the order in which things are thought out shapes the picture as much as the
 * seed does.
 */
#include "platform/landscape.hpp"

#include <cstring>
#include <functional>

#include "platform/canvas.hpp"

namespace {

// Light as numbers, so that wide soft gradients show no steps: red, green and blue are reckoned with at once.
using Tone = float __attribute__((vector_size(16)));
using Levels = std::int32_t __attribute__((vector_size(16)));
using Bytes = std::uint8_t __attribute__((vector_size(4)));
// The fourth number of a Tone stays zero here; it only fills the vector, and packed() puts the
// opacity in its place.
Tone toTone(const Value& hex) {
    const Color color = toColor(hex.text());
    return Tone{static_cast<float>(color.r), static_cast<float>(color.g), static_cast<float>(color.b)};
}
Tone mix(Tone from, Tone to, float share) { return from + (to - from) * share; }

Tone along(const std::vector<Tone>& tones, float share) {
    if (tones.size() < 2) return tones.empty() ? Tone() : tones[0];
    // With three tones a share of 0.75 gives place 1.5, halfway between the second and the third.
    // At a share of 1 the start is held at the last but one, so that there is still a tone to mix
    // with.
    const float place = std::clamp(share, 0.0F, 1.0F) * static_cast<float>(tones.size() - 1);
    const auto from = std::min(static_cast<std::size_t>(place), tones.size() - 2);
    return mix(tones[from], tones[from + 1], place - static_cast<float>(from));
}

std::vector<Tone> tones(const Value& list) {
    std::vector<Tone> result;
    for (const Value& hex : list.list()) result.push_back(toTone(hex));
    return result;
}

float smooth(float share) {
    share = std::clamp(share, 0.0F, 1.0F);
    return share * share * (3 - 2 * share);
}

// The same for the same place and seed: 0 to 1.
float scatter(int x, int y, std::uint32_t seed) {
    std::uint32_t hash =
        static_cast<std::uint32_t>(x) * 374761393U + static_cast<std::uint32_t>(y) * 668265263U + seed * 2246822519U;
    // Unsigned numbers may wrap around here, and negative places are turned into unsigned ones
    // first. The lowest 16 bits make the result, with both 0 and 1 possible.
    hash = (hash ^ hash >> 13) * 1274126177U;
    return static_cast<float>((hash ^ hash >> 16) & 0xffff) / 65535.0F;
}

// Noise along a line: neighbours share most of what it is made of.
class Noise {
public:
    Noise() = default;
    Noise(float y, std::uint32_t seed) : row_(floorOf(y)), down_(smooth(y - static_cast<float>(row_))), seed_(seed) {}

    // Keeps the two nodes around the last place. Going right into the next column reuses the right
    // one as the left, so a walk along a row needs one new node for each column; any other jump
    // works out both.
    float at(float x) {
        const int column = floorOf(x);
        if (column != column_) {
            left_ = column == column_ + 1 ? right_ : node(column);
            right_ = node(column + 1);
            column_ = column;
        }
        return left_ + (right_ - left_) * smooth(x - static_cast<float>(column));
    }

private:
    static int floorOf(float value) {
        // The cast rounds towards zero, so -0.5 becomes 0 and needs one less to be the floor.
        const int whole = static_cast<int>(value);
        return whole - (value < static_cast<float>(whole) ? 1 : 0);
    }
    float node(int column) const {
        const float above = scatter(column, row_, seed_);
        return above + (scatter(column, row_ + 1, seed_) - above) * down_;
    }

    int row_{}, column_{std::numeric_limits<int>::min()};
    float down_{}, left_{}, right_{};
    std::uint32_t seed_{};
};
float noise(float x, float y, std::uint32_t seed) { return Noise(y, seed).at(x); }

// Noise with finer noise on top of it.
class RoughNoise {
public:
    // At most four octaves, as noises_ holds no more. Each next one is twice as fine and weighs
    // half as much: with three the weights are 1, 0.5 and 0.25, and dividing by 1.75 brings the
    // sum back to 0 to 1.
    RoughNoise(float y, std::uint32_t seed, std::size_t octaves) : octaves_(octaves) {
        for (std::size_t i = 0; i < octaves; ++i, y *= 2) noises_[i] = {y, seed + static_cast<std::uint32_t>(i)};
    }
    float at(float x) {
        float sum = 0, weight = 1, total = 0;
        for (std::size_t i = 0; i < octaves_; ++i, weight /= 2, x *= 2) {
            sum += weight * noises_[i].at(x);
            total += weight;
        }
        return sum / total;
    }

private:
    std::size_t octaves_;
    std::array<Noise, 4> noises_;
};
float rough(float x, float y, std::uint32_t seed, std::size_t octaves) { return RoughNoise(y, seed, octaves).at(x); }

// First it is thought out, layer upon layer, and then painted row by row: a whole screen of tones is slow to reach.
class Landscape {
public:
    Landscape(const Value& mood, int width, int height, std::uint32_t seed)
        : mood_(mood),
          width_(width),
          height_(height),
          unit_(static_cast<float>(width) / 640),
          seed_(seed),
          row_(static_cast<std::size_t>(width)) {}

    Bitmap paint() {
        // From back to front: each layer paints over or adds to what the earlier ones left in the
        // row. The sky has to be first because it fills the whole row; without it the tones of the
        // row above would shine through.
        paintSky();
        paintClouds();
        paintStars();
        paintLight();
        for (const Value& layer : mood_["layers"].list()) paintRidge(layer);
        paintGround();
        paintMotes();
        return packed();
    }

private:
    struct Layer {
        int first, end;
        std::function<void(int y)> paintRow;
    };
    template <class PaintRow>
    void addLayer(int first, int end, PaintRow paintRow) {
        // Callers may give rows outside the picture; they are cut off here. A layer with nothing
        // left between first and end is never painted.
        layers_.push_back({std::max(0, first), std::min(height_, end), std::move(paintRow)});
    }
    // What comes next leaves nothing to be seen of the layers behind it, from this row down.
    void hideBelow(int row) {
        // This spares work only if the next layer really covers every pixel from that row on. It
        // must be called before that layer is added, or it would cut the new one short too.
        for (Layer& behind : layers_) behind.end = std::min(behind.end, row);
    }
    const Tone* paintRow(int y) {
        for (const Layer& layer : layers_)
            if (y >= layer.first && y < layer.end) layer.paintRow(y);
        return row_.data();
    }

    Tone& at(int x) { return row_[static_cast<std::size_t>(x)]; }
    float across(float share) const { return share * static_cast<float>(width_); }
    float down(float share) const { return share * static_cast<float>(height_); }
    // Each call takes the next number of one sequence for the whole picture. One draw more in an
    // early step shifts everything that is drawn by chance after it.
    float next() { return scatter(++drawn_, 77, seed_); }

    void paintSky() {
        const float horizon = down(static_cast<float>(mood_["horizon"].number(0.6)));
        addLayer(0, height_, [=, this, sky = tones(mood_["sky"])](int y) {
            std::ranges::fill(row_, along(sky, static_cast<float>(y) / horizon));
        });
    }

    // Soft things are worked out for each fourth pixel of each fourth row, and stretched between. `valuesAt` gives what
    // tells the values along a row.
    template <class ValuesAt, class Use>
    void softly(int first, ValuesAt valuesAt, Use use) {
        constexpr int cell = 4;
        // Rounded up, with one more value for the right end of the last cell: a width of 10 has 3
        // columns and values at 0, 4, 8 and 12.
        const auto columns = static_cast<std::size_t>((width_ + cell - 1) / cell);
        const auto valuesOf = [=](int y) {
            std::vector<float> values(columns + 1);
            auto valueAt = valuesAt(static_cast<float>(y));
            for (std::size_t i = 0; i <= columns; ++i) values[i] = valueAt(static_cast<float>(i * cell));
            return values;
        };
        // Keeps the values of the cell rows above and below, and moves them on at each fourth row.
        // This relies on packed() asking for the rows one after another from the top; a skipped
        // row at a cell border would leave old values in use.
        addLayer(first, height_, [=, this, upper = std::vector<float>(), lower = valuesOf(first)](int y) mutable {
            const int within = (y - first) % cell;
            if (within == 0) upper = std::exchange(lower, valuesOf(y + cell));
            const float below = static_cast<float>(within) / cell;
            const auto between = [&](std::size_t i) { return upper[i] + (lower[i] - upper[i]) * below; };
            for (std::size_t i = 0; i < columns; ++i) {
                float value = between(i);
                const float step = (between(i + 1) - value) / cell;
                const int x = static_cast<int>(i) * cell;
                // The last cell may be narrower than four pixels and ends with the row.
                for (Tone *tone = &at(x), *end = tone + std::min(cell, width_ - x); tone < end; value += step)
                    use(*tone++, y, value);
            }
        });
    }

    void paintClouds() {
        const auto amount = static_cast<float>(mood_["clouds"].number());
        if (amount <= 0) return;
        const Tone color = toTone(mood_["cloud"]);
        const auto cover = [=, this](float y) {
            y /= 42 * unit_;
            return [=, this, bend = Noise(y, seed_ + 9), cloud = RoughNoise(y, seed_, 4)](float x) mutable {
                x /= 150 * unit_;
                // The bend shifts the lookup sideways, so that the clouds curl. The amount lowers
                // the threshold: at 1, noise of 0.37 is still clear sky, and from about 0.68 on
                // the cloud has its full share of 0.55.
                return 0.55F * smooth((cloud.at(x + 0.6F * bend.at(x * 2)) - 0.62F + 0.25F * amount) * 3.2F);
            };
        };
        softly(0, cover, [=](Tone& tone, int, float share) { tone = mix(tone, color, share); });
    }

    void paintStars() {
        const auto count = mood_["stars"].integer();
        const float horizon = down(static_cast<float>(mood_["horizon"].number(0.6)));
        for (int i = 0; i < count; ++i) {
            // A product of two numbers is mostly small, which gathers the stars near the top. None
            // stands lower than 0.8 of the way to the horizon, and the lower ones are fainter. The
            // cubed number below keeps most of them small.
            const float height = next() * next();
            glow(across(next()), height * horizon * 0.8F, (0.7F + 2.2F * next() * next() * next()) * unit_,
                 Tone{255, 250, 235}, 0.9F * (1 - height));
        }
    }

    // A soft round light that adds to what is there.
    void glow(float x, float y, float radius, Tone color, float strength) {
        // The light fades to nothing at 2.2 times the radius, so only that box is visited. Halfway
        // out the share is 0.75, and its cube leaves 0.42 of the strength.
        const float reach = radius * 2.2F;
        const int left = std::max(0, static_cast<int>(x - reach)),
                  right = std::min(width_, static_cast<int>(x + reach) + 2);
        addLayer(static_cast<int>(y - reach), static_cast<int>(y + reach) + 2, [=, this](int row) {
            for (int column = left; column < right; ++column) {
                const float dx = static_cast<float>(column) - x, dy = static_cast<float>(row) - y;
                const float share = 1 - (dx * dx + dy * dy) / (reach * reach);
                if (share > 0) at(column) = at(column) + color * (share * share * share * strength);
            }
        });
    }

    // What a light gives to the sky around it: a wide glow, a narrow one, and beams that fan out from it.
    void shine(float fromX, float fromY, Tone color, float strength, float beams) {
        const auto glow = [](float squared, float reach) {
            const float share = std::max(0.0F, 1 - squared / (reach * reach));
            return share * share * share;
        };
        const auto beam = [=, this](float dx, float dy, float squared) {
            const float distance = std::sqrt(squared) + 0.01F, away = distance / static_cast<float>(height_);
            // The noise is asked by direction alone, so a bright place in it becomes a streak that
            // runs outwards. The 0.01 above avoids a division by zero at the light itself. A beam
            // grows in over the first twelfth of the picture's height and is gone after about 0.77
            // of it.
            const float bright = smooth(noise(dx / distance * 9 + 20, dy / distance * 9 + 20, seed_ + 12) * 2 - 0.7F);
            return beams * bright * std::max(0.0F, 1 - away * 1.3F) * std::min(1.0F, away * 12);
        };
        const auto light = [=, this](float y) {
            return [=, this, dy = y - fromY](float x) {
                const float dx = x - fromX, squared = dx * dx + dy * dy;
                return 0.5F * strength * (glow(squared, across(1.21F)) + glow(squared, across(0.484F))) +
                       (beams > 0 ? beam(dx, dy, squared) : 0);
            };
        };
        softly(0, light, [=](Tone& tone, int, float share) { tone += color * share; });
    }

    // Sun or moon with its glow.
    void paintLight() {
        const Value& light = mood_["light"];
        if (!light) return;
        const Tone color = toTone(light["color"]);
        const float x = across(static_cast<float>(light["x"].number(0.5))),
                    y = down(static_cast<float>(light["y"].number(0.4)));
        const float radius = static_cast<float>(light["size"].number()) * unit_,
                    strength = static_cast<float>(light["glow"].number(0.5));
        shine(x, y, color, strength, static_cast<float>(mood_["beams"].number()));
        const int left = std::max(0, static_cast<int>(x - radius) - 1),
                  right = std::min(width_, static_cast<int>(x + radius) + 2);
        const Tone disc = mix(color, Tone{255, 255, 255}, 0.5F);
        addLayer(static_cast<int>(y - radius) - 1, static_cast<int>(y + radius) + 2,
                 [=, this, moon = light["moon"].yes()](int row) {
                     for (int column = left; column < right; ++column) {
                         const float dx = static_cast<float>(column) - x, dy = static_cast<float>(row) - y;
                         // Full inside, nothing outside, and a soft edge one pixel wide: exactly
                         // at the radius the share is 0.5.
                         const float share = std::clamp(radius - std::sqrt(dx * dx + dy * dy) + 0.5F, 0.0F, 1.0F);
                         if (share <= 0) continue;
                         const float seas =
                             moon ? 0.25F * smooth(rough(dx / radius * 1.6F, dy / radius * 1.6F, seed_ + 5, 3) * 3 - 1)
                                  : 0;
                         // The sun goes beyond 255 here on purpose of the numbers: packed() bends
                         // such light back into range with its colour kept. The moon only gets
                         // darker, by a quarter at most.
                         at(column) = mix(at(column), disc * (moon ? 1 - seas : 1.6F), share);
                     }
                 });
    }

    // --- ridges: how high the land or what stands on it reaches, for each column ---

    using Ridge = std::vector<float>;

    Ridge hills(float height, float wave, int octaves) {
        Ridge ridge(static_cast<std::size_t>(width_));
        const float start = next() * 100;
        for (int x = 0; x < width_; ++x)
            ridge[static_cast<std::size_t>(x)] =
                height * rough(start + static_cast<float>(x) / (wave * unit_), 0, seed_ + 31, octaves);
        return ridge;
    }

    Ridge mountains(float height) {
        Ridge ridge(static_cast<std::size_t>(width_));
        const float start = next() * 100;
        for (int x = 0; x < width_; ++x) {
            const float at = start + static_cast<float>(x) / (170 * unit_);
            // Folding the noise at its middle makes sharp crests: 0.5 gives a peak of 1, while 0
            // and 1 give -0.6, which can sink below the base line.
            const float peak = 1 - std::abs(2 * rough(at, 3, seed_ + 41, 2) - 1) * 1.6F;
            ridge[static_cast<std::size_t>(x)] = height * (0.72F * peak + 0.28F * rough(at * 5, 7, seed_ + 43, 4));
        }
        return ridge;
    }

    // Raises the ridge to a silhouette around a place; its height comes from the distance, -1 to 1.
    template <class Outline>
    void raise(Ridge& ridge, const Ridge& ground, float middle, float halfWidth, Outline outline) {
        // The ground is a copy from before anything was planted, so a shape stands on the land and
        // not on its neighbour, and where two overlap the higher one stays. Rounding can put the
        // first column slightly beyond -1, so an outline has to cope with a little more than its
        // range.
        const int first = std::max(0, static_cast<int>(middle - halfWidth)),
                  last = std::min(width_ - 1, static_cast<int>(middle + halfWidth));
        const float foot = ground[static_cast<std::size_t>(std::clamp(static_cast<int>(middle), 0, width_ - 1))];
        for (int x = first; x <= last; ++x) {
            float& height = ridge[static_cast<std::size_t>(x)];
            height = std::max(height, foot + outline((static_cast<float>(x) - middle) / halfWidth));
        }
    }

    void plantPines(Ridge& ridge, float tallest) {
        const Ridge ground = ridge;
        for (float x = 0; x < static_cast<float>(width_); x += tallest * (0.08F + 0.3F * next() * next())) {
            const float height = tallest * (0.45F + 0.55F * next());
            raise(ridge, ground, x, height * 0.19F, [&](float side) {
                // The fraction of seven steps is a sawtooth that cuts tiers into the sides: at a
                // slope of 0.5 it is 0.5 and takes off 0.045, and at each new step the outline
                // jumps out again.
                const float slope = 1 - std::abs(side), branch = slope * 7 - std::floor(slope * 7);
                return height * std::max(0.0F, slope - 0.09F * branch);
            });
        }
    }

    void plantTrees(Ridge& ridge, float tallest) {
        const Ridge ground = ridge;
        for (float x = 0; x < static_cast<float>(width_); x += tallest * (0.2F + 0.5F * next())) {
            const float height = tallest * (0.45F + 0.55F * next()), leaves = next() * 50;
            raise(ridge, ground, x, height * 0.55F, [&](float side) {
                return height * std::sqrt(std::max(0.0F, 1 - side * side)) *
                       (0.7F + 0.3F * rough(leaves + side * 5, 1, seed_, 3));
            });
        }
    }

    void setPillars(Ridge& ridge, float height) {
        // Pillars stand on a flat zero ground. The shaft fills the inner 0.72 of the width and
        // rises to three times the height, and the low rest on either side forms its foot.
        const Ridge ground(ridge.size());
        for (int i = 0; i < 6; ++i)
            raise(ridge, ground, across((static_cast<float>(i) + 0.5F) / 6), 17 * unit_,
                  [&](float side) { return std::abs(side) < 0.72F ? height * 3 : height * 0.16F; });
    }

    struct Window {
        float x, above;
    };

    // Towers with battlements or pointed roofs behind a wall, tallest in the middle.
    std::vector<Window> build(Ridge& ridge, float tallest) {
        // Copied before the wall is added, so that towers and windows are measured from the land
        // and not from the top of the wall.
        const Ridge ground = ridge;
        std::vector<Window> windows;
        for (float& height : ridge) height += tallest * 0.13F;
        for (float x = 0; x < static_cast<float>(width_);) {
            const float nearMiddle = 1 - std::abs(2 * x / static_cast<float>(width_) - 1);
            const float height = tallest * (0.2F + 0.2F * next() + 0.55F * nearMiddle * (0.3F + 0.7F * next()));
            const float half = tallest * (0.04F + 0.035F * next());
            if (next() < 0.6F)
                raise(ridge, ground, x, half,
                      [&](float side) { return height * 0.7F + half * 3.4F * (1 - std::abs(side)); });
            else
                raise(ridge, ground, x, half * 1.3F, [&](float side) {
                    // Cuts the width into nine parts and raises each second one, beginning with
                    // the first, which gives five battlements.
                    return height * 0.8F + (static_cast<int>((side + 1) * 4.5F) % 2 == 0 ? half * 0.3F : 0);
                });
            const float foot = ground[static_cast<std::size_t>(x)];
            for (int i = 0; i < 3; ++i)
                if (next() < 0.6F)
                    windows.push_back({x + half * (next() - 0.5F), foot + height * (0.2F + 0.45F * next())});
            x += half * (1.6F + 3.6F * next());
        }
        return windows;
    }

    void light(const Window& window, float base) {
        const float y = base - window.above;
        glow(window.x, y, 5 * unit_, Tone{255, 170, 80}, 0.25F);
        glow(window.x, y, 1.6F * unit_, Tone{255, 170, 70}, 0.7F);
    }

    void paintRidge(const Value& layer) {
        const std::string kind = layer["kind"].text();
        const float height = down(static_cast<float>(layer["height"].number(0.1)));
        const float base = down(static_cast<float>(layer["at"].number(0.6)));
        std::vector<Window> windows;
        // What is planted or built stands on low hills, 0.3 of the height, so that its feet are
        // not in a straight line.
        Ridge ridge = kind == "mountains" ? mountains(height) : hills(kind == "hills" ? height : height * 0.3F, 190, 3);
        if (kind == "pillars") std::fill(ridge.begin(), ridge.end(), 0.0F);
        if (kind == "pines") plantPines(ridge, height);
        if (kind == "trees") plantTrees(ridge, height);
        if (kind == "pillars") setPillars(ridge, height);
        if (kind == "city") windows = build(ridge, height);

        // Mist lies in the valleys, so each ridge stands out against the one before it.
        const Tone color = toTone(layer["color"]), mist = toTone(layer["mist"]), rim = toTone(layer["rim"]);
        const auto snow = static_cast<float>(layer["snow"].number());
        // Taken after planting and building, and before the ridge is moved into the closure below;
        // mist, snow and the first row depend on it.
        const float highest = *std::max_element(ridge.begin(), ridge.end()), valley = down(0.09F);
        const bool hangs = layer["hangs"].yes(), misty = static_cast<bool>(layer["mist"]),
                   lit = static_cast<bool>(layer["rim"]);
        const int first = std::max(0, static_cast<int>(base - highest));
        // From this row on even the lowest column is more than one pixel deep inside the ridge, so
        // no soft edge lets the layers behind show. A hanging ridge leaves the view below it open
        // and hides nothing.
        if (!hangs) hideBelow(static_cast<int>(base - *std::ranges::min_element(ridge)) + 2);
        const auto paint = [=, this, ridge = std::move(ridge)](int y) {
            // A hanging ridge is the same shape upside down, with its height counted from the
            // mirrored row.
            const float above = base - static_cast<float>(hangs ? height_ - 1 - y : y);
            const Tone body =
                misty ? mix(color, mist, 0.9F * smooth(1 - (above + valley) / (highest + valley))) : color;
            for (int x = 0; x < width_; ++x) {
                const float inside = ridge[static_cast<std::size_t>(x)] - above;
                if (inside <= 0) continue;
                Tone tone = body;
                if (snow > 0 && above > highest * 0.45F) {
                    // The snow line wavers between 0.45 and 0.75 of the highest point, and the
                    // snow thickens over 20 design points above it.
                    const float from = highest * (0.45F + 0.3F * noise(static_cast<float>(x) / (9 * unit_), 2, seed_));
                    tone = mix(tone, rim, snow * smooth((above - from) / (20 * unit_)));
                }
                if (lit && inside < 3 * unit_) tone = mix(tone, rim, 0.5F * (1 - inside / (3 * unit_)));
                // The topmost pixel is mixed by how much of it is covered, which smooths the
                // outline.
                at(x) = inside < 1 ? mix(at(x), tone, inside) : tone;
            }
        };
        if (hangs) addLayer(0, height_ - first, paint);
        else addLayer(first, height_, paint);
        // Added after the ridge, or its body would paint over the lights.
        for (const Window& window : windows) light(window, base);
    }

    // A plain in perspective: its patches grow towards the viewer.
    void paintGround() {
        const Value& ground = mood_["ground"];
        if (!ground) return;
        const std::vector<Tone> colors = tones(ground["colors"]);
        const float top = down(static_cast<float>(ground["at"].number(0.6))), depth = static_cast<float>(height_) - top;
        const auto grain = static_cast<float>(ground["grain"].number(0.25));
        const auto patches = [=, this](float y) {
            // Away is 0 at the horizon and 1 at the lower edge. The divisor grows from 8 to 118,
            // so a patch near the viewer is almost 15 times as wide as one far off. The 0.12 below
            // keeps the logarithm finite at the horizon.
            const float away = (y - top) / depth, scale = 1 / (away * 110 + 8) / unit_;
            return [=, this, soil = RoughNoise(16 * std::log(away + 0.12F), seed_ + 3, 3)](float x) mutable {
                const float side = 2 * x / static_cast<float>(width_) - 1, pool = 1 - side * side;
                return 1 + grain * (soil.at((x - across(0.5F)) * scale) - 0.5F) + 0.22F * (pool - 0.6F);
            };
        };
        const int first = static_cast<int>(top);
        hideBelow(first);
        softly(first, patches, [=, row = -1, color = Tone()](Tone& tone, int y, float light) mutable {
            // This runs for each pixel, but the colour depends only on the row, so it is worked
            // out once when the row changes.
            if (row != y) color = along(colors, static_cast<float>((row = y) - first) / depth);
            tone = color * light;
        });
        if (ground["paved"]) pave(first, static_cast<float>(ground["paved"].number()));
    }

    // Flagstones in rows, each in a shade of its own, with light on the edge that faces the horizon.
    void pave(int top, float strength) {
        const float depth = static_cast<float>(height_ - top);
        addLayer(top, height_, [=, this](int y) {
            // Zoom falls from about 7 at the horizon to 0.88 at the lower edge, so rows far off
            // are narrow. The stones fade in over the first fifth of the depth, where they would
            // be too fine to tell apart.
            const float away = static_cast<float>(y - top) / depth, zoom = 1 / (away + 0.14F),
                        clear = smooth(away * 5) * strength;
            const float row = zoom * 5, within = row - std::floor(row), seam = 0.02F * zoom * zoom;
            const int rowNumber = static_cast<int>(row);
            // Step is the part of a stone that one pixel covers. The shift centres the pattern and
            // moves every second row by half a stone. The 100 in the column keeps it above zero,
            // as at most about 24 stones lie left of the middle, so that the cast rounds down.
            const float step = zoom * 0.0105F / unit_, shift = across(0.5F) * step + (rowNumber % 2 == 0 ? 50.5F : 50);
            for (int x = 0; x < width_; ++x) {
                const float column = static_cast<float>(x) * step - shift + 100, beside = column - std::floor(column);
                const float shade = 0.22F * (scatter(static_cast<int>(column), rowNumber, seed_ + 21) - 0.5F);
                // Row numbers grow towards the horizon, so the end of a row is its far edge and
                // catches the light, while its beginning is the groove.
                const bool groove = within < seam || beside<1.6F * step, lit = within> 1 - seam;
                Tone& tone = at(x);
                tone = tone * (1 + clear * (groove ? -0.45F : lit ? 0.3F : shade));
            }
        });
    }

    // Sparks, snow or fireflies.
    void paintMotes() {
        const Value& motes = mood_["motes"];
        const Tone color = toTone(motes["color"]);
        for (int i = 0; i < motes["count"].integer(); ++i) {
            // Each turn draws two lights at places of their own: a faint one three times as large,
            // and a small bright one.
            const float size = static_cast<float>(motes["size"].number(2)) * (0.4F + next()) * unit_;
            glow(across(next()), down(0.2F + 0.8F * next()), size * 3, color, 0.2F);
            glow(across(next()), down(0.1F + 0.9F * next()), size, color, 0.9F);
        }
    }

    // Darker towards the corners, and scattered by less than one step of colour.
    Bitmap packed() {
        Bitmap bitmap(width_, height_);
        const auto width = static_cast<std::size_t>(width_);
        const auto dark = static_cast<float>(mood_["vignette"].number(0.35)) * 0.5F;
        std::vector<float> sides(width), grain(2 * width);
        for (std::size_t x = 0; x < grain.size(); ++x) grain[x] = scatter(static_cast<int>(x), 0, 1);
        for (std::size_t x = 0; x < width; ++x) {
            const float side = 2 * static_cast<float>(x) / static_cast<float>(width) - 1;
            // With the usual 0.35, dark is 0.175; a corner loses that much through the row and
            // 0.14 more through the side, and keeps about 0.69 of its light.
            sides[x] = dark * side * side * 0.8F;
        }
        for (int y = 0; y < height_; ++y) {
            const float up = 2 * static_cast<float>(y) / static_cast<float>(height_) - 1;
            const float middle = 1 - dark * up * up * up * up;
            // Each row starts at another place of the same grain, so no pattern lines up. Twice
            // the width is enough for a full row even from the furthest start.
            const float* scattered = &grain[static_cast<std::size_t>(scatter(0, y, 2) * static_cast<float>(width))];
            const Tone* tone = paintRow(y);
            for (std::size_t x = 0; x < width; ++x) {
                constexpr float knee = 190, room = 255 - knee;  // glaring light keeps its colour
                // Light above 190 is pressed into the 65 levels that remain, coming ever closer to
                // 255: 255 itself becomes 222.5.
                const Tone light = tone[x] * (middle - sides[x]), over = light > knee ? light - knee : Tone();
                const auto levels =
                    __builtin_convertvector(light - over + room * over / (room + over) + scattered[x], Levels);
                const auto bytes = __builtin_convertvector(levels, Bytes);
                std::uint32_t pixel;
                std::memcpy(&pixel, &bytes, sizeof pixel);
                bitmap.at(static_cast<int>(x), y) = 0xff000000 | pixel;
            }
        }
        return bitmap;
    }

    const Value& mood_;
    int width_, height_;
    float unit_;  // one design point
    std::uint32_t seed_;
    int drawn_{};
    std::vector<Layer> layers_;
    std::vector<Tone> row_;  // the one that is being painted
};

}  // namespace

Bitmap paintLandscape(const Value& mood, int width, int height, std::uint32_t seed) {
    return Landscape(mood, width, height, seed).paint();
}
