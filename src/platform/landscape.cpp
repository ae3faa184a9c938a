#include "platform/landscape.hpp"

#include "platform/canvas.hpp"

namespace {

// Light as numbers, so that wide soft gradients show no steps.
struct Tone {
    float r{}, g{}, b{};
    Tone() = default;
    Tone(float red, float green, float blue) : r(red), g(green), b(blue) {}
    explicit Tone(const Value& hex) {
        const Color color = toColor(hex.text());
        *this = {static_cast<float>(color.r), static_cast<float>(color.g), static_cast<float>(color.b)};
    }
};
Tone operator+(Tone a, Tone b) { return {a.r + b.r, a.g + b.g, a.b + b.b}; }
Tone operator*(Tone tone, float by) { return {tone.r * by, tone.g * by, tone.b * by}; }
Tone mix(Tone from, Tone to, float share) { return from * (1 - share) + to * share; }

Tone along(const std::vector<Tone>& tones, float share) {
    if (tones.size() < 2) return tones.empty() ? Tone() : tones[0];
    const float place = std::clamp(share, 0.0F, 1.0F) * static_cast<float>(tones.size() - 1);
    const auto from = std::min(static_cast<std::size_t>(place), tones.size() - 2);
    return mix(tones[from], tones[from + 1], place - static_cast<float>(from));
}

std::vector<Tone> tones(const Value& list) {
    std::vector<Tone> result;
    for (const Value& hex : list.list()) result.emplace_back(hex);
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
    hash = (hash ^ hash >> 13) * 1274126177U;
    return static_cast<float>((hash ^ hash >> 16) & 0xffff) / 65535.0F;
}

float noise(float x, float y, std::uint32_t seed) {
    const float left = std::floor(x), top = std::floor(y), across = smooth(x - left), down = smooth(y - top);
    const int column = static_cast<int>(left), row = static_cast<int>(top);
    const auto line = [&](int at) {
        return std::lerp(scatter(column, at, seed), scatter(column + 1, at, seed), across);
    };
    return std::lerp(line(row), line(row + 1), down);
}

// Noise with finer noise on top of it.
float rough(float x, float y, std::uint32_t seed, int octaves) {
    float sum = 0, weight = 1, total = 0;
    for (int i = 0; i < octaves; ++i, weight /= 2, x *= 2, y *= 2) {
        sum += weight * noise(x, y, seed + static_cast<std::uint32_t>(i));
        total += weight;
    }
    return sum / total;
}

class Landscape {
public:
    Landscape(const Value& mood, int width, int height, std::uint32_t seed)
        : mood_(mood),
          width_(width),
          height_(height),
          unit_(static_cast<float>(width) / 640),
          seed_(seed),
          pixels_(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)) {}

    Bitmap paint() {
        paintSky();
        paintClouds();
        paintStars();
        paintLight();
        paintBeams();
        for (const Value& layer : mood_["layers"].list()) paintRidge(layer);
        paintGround();
        paintMotes();
        return packed();
    }

private:
    Tone& at(int x, int y) { return pixels_[static_cast<std::size_t>(y * width_ + x)]; }
    float across(float share) const { return share * static_cast<float>(width_); }
    float down(float share) const { return share * static_cast<float>(height_); }
    float next() { return scatter(++drawn_, 77, seed_); }

    void paintSky() {
        const std::vector<Tone> sky = tones(mood_["sky"]);
        const float horizon = down(static_cast<float>(mood_["horizon"].number(0.6)));
        for (int y = 0; y < height_; ++y) std::fill_n(&at(0, y), width_, along(sky, static_cast<float>(y) / horizon));
    }

    // Soft things are worked out for each fourth pixel of each fourth row, and stretched between.
    template <class Value, class Use>
    void softly(int fromRow, Value value, Use use) {
        constexpr int cell = 4;
        const auto columns = static_cast<std::size_t>(width_ / cell + 2);
        std::vector<float> upper(columns), lower(columns);
        const auto fill = [&](std::vector<float>& row, int y) {
            for (std::size_t i = 0; i < columns; ++i)
                row[i] = value(static_cast<float>(i * cell), static_cast<float>(y));
        };
        fill(lower, fromRow);
        for (int y = fromRow; y < height_; ++y) {
            const int within = (y - fromRow) % cell;
            if (within == 0) {
                std::swap(upper, lower);
                fill(lower, y + cell);
            }
            const float below = static_cast<float>(within) / cell;
            for (int x = 0; x < width_; ++x) {
                const auto column = static_cast<std::size_t>(x / cell);
                const float right = static_cast<float>(x % cell) / cell;
                const float left = upper[column] + (lower[column] - upper[column]) * below;
                use(at(x, y),
                    left + (upper[column + 1] + (lower[column + 1] - upper[column + 1]) * below - left) * right);
            }
        }
    }

    void paintClouds() {
        const auto amount = static_cast<float>(mood_["clouds"].number());
        if (amount <= 0) return;
        const Tone color(mood_["cloud"]);
        const auto cover = [&](float x, float y) {
            x /= 150 * unit_;
            y /= 42 * unit_;
            const float bent = x + 0.6F * noise(x * 2, y, seed_ + 9);
            return 0.55F * smooth((rough(bent, y, seed_, 4) - 0.62F + 0.25F * amount) * 3.2F);
        };
        softly(0, cover, [&](Tone& tone, float share) { tone = mix(tone, color, share); });
    }

    // Beams that fan out from the light.
    void paintBeams() {
        const auto strength = static_cast<float>(mood_["beams"].number());
        if (strength <= 0) return;
        const Value& light = mood_["light"];
        const Tone color(light["color"]);
        const float fromX = across(static_cast<float>(light["x"].number(0.5))),
                    fromY = down(static_cast<float>(light["y"].number(0.4)));
        const auto beam = [&](float x, float y) {
            const float dx = x - fromX, dy = y - fromY, distance = std::sqrt(dx * dx + dy * dy) + 0.01F;
            const float away = distance / static_cast<float>(height_);
            const float bright = smooth(noise(dx / distance * 9 + 20, dy / distance * 9 + 20, seed_ + 12) * 2 - 0.7F);
            return strength * bright * std::max(0.0F, 1 - away * 1.3F) * std::min(1.0F, away * 12);
        };
        softly(0, beam, [&](Tone& tone, float share) { tone = tone + color * share; });
    }

    void paintStars() {
        const auto count = mood_["stars"].integer();
        const float horizon = down(static_cast<float>(mood_["horizon"].number(0.6)));
        for (int i = 0; i < count; ++i) {
            const float height = next() * next();
            glow(across(next()), height * horizon * 0.8F, (0.7F + 2.2F * next() * next() * next()) * unit_,
                 {255, 250, 235}, 0.9F * (1 - height));
        }
    }

    // A soft round light that adds to what is there.
    void glow(float x, float y, float radius, Tone color, float strength) {
        const float reach = radius * 2.2F;
        for (int row = std::max(0, static_cast<int>(y - reach));
             row < std::min(height_, static_cast<int>(y + reach) + 2); ++row)
            for (int column = std::max(0, static_cast<int>(x - reach));
                 column < std::min(width_, static_cast<int>(x + reach) + 2); ++column) {
                const float dx = static_cast<float>(column) - x, dy = static_cast<float>(row) - y;
                const float share = 1 - (dx * dx + dy * dy) / (reach * reach);
                if (share > 0) at(column, row) = at(column, row) + color * (share * share * share * strength);
            }
    }

    // Sun or moon with its glow.
    void paintLight() {
        const Value& light = mood_["light"];
        if (!light) return;
        const Tone color(light["color"]);
        const float x = across(static_cast<float>(light["x"].number(0.5))),
                    y = down(static_cast<float>(light["y"].number(0.4)));
        const float radius = static_cast<float>(light["size"].number()) * unit_,
                    strength = static_cast<float>(light["glow"].number(0.5));
        glow(x, y, across(0.55F), color, strength * 0.5F);
        glow(x, y, across(0.22F), color, strength * 0.5F);
        for (int row = std::max(0, static_cast<int>(y - radius) - 1);
             row < std::min(height_, static_cast<int>(y + radius) + 2); ++row)
            for (int column = std::max(0, static_cast<int>(x - radius) - 1);
                 column < std::min(width_, static_cast<int>(x + radius) + 2); ++column) {
                const float dx = static_cast<float>(column) - x, dy = static_cast<float>(row) - y;
                const float seas =
                    light["moon"].yes()
                        ? 0.25F * smooth(rough(dx / radius * 1.6F, dy / radius * 1.6F, seed_ + 5, 3) * 3 - 1)
                        : 0;
                const float share = std::clamp(radius - std::sqrt(dx * dx + dy * dy) + 0.5F, 0.0F, 1.0F);
                if (share > 0)
                    at(column, row) =
                        mix(at(column, row),
                            mix(color, {255, 255, 255}, 0.5F) * (light["moon"].yes() ? 1 - seas : 1.6F), share);
            }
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
            const float peak = 1 - std::abs(2 * rough(at, 3, seed_ + 41, 2) - 1) * 1.6F;
            ridge[static_cast<std::size_t>(x)] = height * (0.72F * peak + 0.28F * rough(at * 5, 7, seed_ + 43, 4));
        }
        return ridge;
    }

    // Raises the ridge to a silhouette around a place; its height comes from the distance, -1 to 1.
    template <class Outline>
    void raise(Ridge& ridge, const Ridge& ground, float middle, float halfWidth, Outline outline) {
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
        glow(window.x, y, 5 * unit_, {255, 170, 80}, 0.25F);
        glow(window.x, y, 1.6F * unit_, {255, 170, 70}, 0.7F);
    }

    void paintRidge(const Value& layer) {
        const std::string kind = layer["kind"].text();
        const float height = down(static_cast<float>(layer["height"].number(0.1)));
        const float base = down(static_cast<float>(layer["at"].number(0.6)));
        std::vector<Window> windows;
        Ridge ridge = kind == "mountains" ? mountains(height) : hills(kind == "hills" ? height : height * 0.3F, 190, 3);
        if (kind == "pillars") std::fill(ridge.begin(), ridge.end(), 0.0F);
        if (kind == "pines") plantPines(ridge, height);
        if (kind == "trees") plantTrees(ridge, height);
        if (kind == "pillars") setPillars(ridge, height);
        if (kind == "city") windows = build(ridge, height);

        // Mist lies in the valleys, so each ridge stands out against the one before it.
        const Tone color(layer["color"]), mist(layer["mist"]), rim(layer["rim"]);
        const auto snow = static_cast<float>(layer["snow"].number());
        const float highest = *std::max_element(ridge.begin(), ridge.end()), valley = down(0.09F);
        const bool hangs = layer["hangs"].yes(), misty = static_cast<bool>(layer["mist"]),
                   lit = static_cast<bool>(layer["rim"]);
        for (int row = std::max(0, static_cast<int>(base - highest)); row < height_; ++row) {
            const float above = base - static_cast<float>(row);
            const Tone body =
                misty ? mix(color, mist, 0.9F * smooth(1 - (above + valley) / (highest + valley))) : color;
            Tone* const line = &at(0, hangs ? height_ - 1 - row : row);
            for (int x = 0; x < width_; ++x) {
                const float inside = ridge[static_cast<std::size_t>(x)] - above;
                if (inside <= 0) continue;
                Tone tone = body;
                if (snow > 0 && above > highest * 0.45F) {
                    const float from = highest * (0.45F + 0.3F * noise(static_cast<float>(x) / (9 * unit_), 2, seed_));
                    tone = mix(tone, rim, snow * smooth((above - from) / (20 * unit_)));
                }
                if (lit && inside < 3 * unit_) tone = mix(tone, rim, 0.5F * (1 - inside / (3 * unit_)));
                line[x] = inside < 1 ? mix(line[x], tone, inside) : tone;
            }
        }
        for (const Window& window : windows) light(window, base);
    }

    // A plain in perspective: its patches grow towards the viewer.
    void paintGround() {
        const Value& ground = mood_["ground"];
        if (!ground) return;
        const std::vector<Tone> colors = tones(ground["colors"]);
        const float top = down(static_cast<float>(ground["at"].number(0.6))), depth = static_cast<float>(height_) - top;
        const auto grain = static_cast<float>(ground["grain"].number(0.25));
        const auto patches = [&](float x, float y) {
            const float away = (y - top) / depth, scale = 1 / (away * 110 + 8) / unit_;
            const float pool = 1 - std::pow(2 * x / static_cast<float>(width_) - 1, 2.0F);
            return 1 + grain * (rough((x - across(0.5F)) * scale, 16 * std::log(away + 0.12F), seed_ + 3, 3) - 0.5F) +
                   0.22F * (pool - 0.6F);
        };
        const int first = static_cast<int>(top);
        int drawn = 0;
        Tone color;
        softly(first, patches, [&](Tone& tone, float light) {
            if (drawn % width_ == 0) color = along(colors, static_cast<float>(drawn / width_) / depth);
            ++drawn;
            tone = color * light;
        });
        if (ground["paved"]) pave(first, static_cast<float>(ground["paved"].number()));
    }

    // Flagstones in rows, each in a shade of its own, with light on the edge that faces the horizon.
    void pave(int top, float strength) {
        const float depth = static_cast<float>(height_ - top);
        for (int y = top; y < height_; ++y) {
            const float away = static_cast<float>(y - top) / depth, zoom = 1 / (away + 0.14F),
                        clear = smooth(away * 5) * strength;
            const float row = zoom * 5, within = row - std::floor(row), seam = 0.02F * zoom * zoom;
            const int rowNumber = static_cast<int>(row);
            const float step = zoom * 0.0105F / unit_, shift = across(0.5F) * step + (rowNumber % 2 == 0 ? 50.5F : 50);
            for (int x = 0; x < width_; ++x) {
                const float column = static_cast<float>(x) * step - shift + 100, beside = column - std::floor(column);
                const float shade = 0.22F * (scatter(static_cast<int>(column), rowNumber, seed_ + 21) - 0.5F);
                const bool groove = within < seam || beside<1.6F * step, lit = within> 1 - seam;
                Tone& tone = at(x, y);
                tone = tone * (1 + clear * (groove ? -0.45F : lit ? 0.3F : shade));
            }
        }
    }

    // Sparks, snow or fireflies.
    void paintMotes() {
        const Value& motes = mood_["motes"];
        const Tone color(motes["color"]);
        for (int i = 0; i < motes["count"].integer(); ++i) {
            const float size = static_cast<float>(motes["size"].number(2)) * (0.4F + next()) * unit_;
            glow(across(next()), down(0.2F + 0.8F * next()), size * 3, color, 0.2F);
            glow(across(next()), down(0.1F + 0.9F * next()), size, color, 0.9F);
        }
    }

    // Darker towards the corners, and scattered by less than one step of colour.
    Bitmap packed() {
        Bitmap bitmap(width_, height_);
        const auto dark = static_cast<float>(mood_["vignette"].number(0.35));
        for (int y = 0; y < height_; ++y) {
            const float up = 2 * static_cast<float>(y) / static_cast<float>(height_) - 1;
            for (int x = 0; x < width_; ++x) {
                const float side = 2 * static_cast<float>(x) / static_cast<float>(width_) - 1;
                const float light = 1 - dark * 0.5F * (side * side * 0.8F + up * up * up * up);
                const float dither = scatter(x, y, 1);
                const auto level = [&](float value) {
                    constexpr float knee = 190, room = 255 - knee;  // glaring light keeps its colour
                    value *= light;
                    if (value > knee) value = knee + room * (value - knee) / (value - knee + room);
                    return static_cast<std::uint32_t>(value + dither);
                };
                const Tone& tone = at(x, y);
                bitmap.at(x, y) = 0xff000000 | level(tone.b) << 16 | level(tone.g) << 8 | level(tone.r);
            }
        }
        return bitmap;
    }

    const Value& mood_;
    int width_, height_;
    float unit_;  // one design point
    std::uint32_t seed_;
    int drawn_{};
    std::vector<Tone> pixels_;
};

}  // namespace

Bitmap paintLandscape(const Value& mood, int width, int height, std::uint32_t seed) {
    return Landscape(mood, width, height, seed).paint();
}
