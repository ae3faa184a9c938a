// How long a frame takes with the software renderer, next to a bare loop that copies the same textures to the same
// places.
#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <numbers>
#include <random>

#include "platform/engine.hpp"
#include "platform/renderer.hpp"

namespace {

constexpr Size screen = Engine::design;

// --- what is drawn ---

enum class Shape { full, panel, disc, letters, diamond };

bool covers(Shape shape, float x, float y) {  // both -1 to 1
    switch (shape) {
        case Shape::full: return true;
        case Shape::panel: return std::pow(std::abs(x), 8) + std::pow(std::abs(y), 8) < 1;
        case Shape::disc: return x * x + y * y < 1;
        case Shape::letters: return std::sin(x * 40) * std::cos(y * 4) > 0.2F;
        case Shape::diamond: return std::abs(x) + std::abs(y) < 1;
    }
    return false;
}

PictureRef paint(Shape shape, int width, int height, Color color, Slices margins = {}) {
    Bitmap bitmap(width, height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const float across = (static_cast<float>(x) + 0.5F) / static_cast<float>(width) * 2 - 1;
            const float down = (static_cast<float>(y) + 0.5F) / static_cast<float>(height) * 2 - 1;
            const auto light = static_cast<std::uint32_t>(200 + 50 * down);
            const std::uint32_t opacity = !covers(shape, across, down)                  ? 0
                                          : covers(shape, across * 1.05F, down * 1.05F) ? 255
                                                                                        : 120;
            bitmap.pixels[static_cast<std::size_t>(y * width + x)] =
                color.r * light / 255 | color.g * light / 255 << 8 | color.b * light / 255 << 16 | opacity << 24;
        }
    return std::make_shared<Picture>("", std::move(bitmap), margins);
}

struct Sprite : Node {
    Sprite(PictureRef shown, Point at) : Sprite(shown, at, shown->size) {}
    Sprite(PictureRef shown, Point at, Size size) : picture(std::move(shown)) {
        setAnchor({0.5F, 0.5F});
        setPosition(at);
        setSize(size);
    }
    void draw(Renderer& renderer) const override { renderer.slices(*picture, {0, 0, size().width, size().height}); }
    PictureRef picture;
};

// --- the scenes ---

struct Art {
    PictureRef backdrop = paint(Shape::full, 640, 960, {60, 50, 110});
    PictureRef skin = paint(Shape::panel, 48, 48, {90, 60, 130}, {16, 16, 16, 16});
    PictureRef icon = paint(Shape::disc, 64, 64, {250, 220, 160});
    PictureRef building = paint(Shape::panel, 140, 130, {200, 180, 250});
    PictureRef title = paint(Shape::letters, 120, 26, {250, 240, 220});
    PictureRef line = paint(Shape::letters, 220, 20, {200, 190, 220});
    PictureRef badge = paint(Shape::disc, 26, 26, {230, 40, 40});
    PictureRef bar = paint(Shape::panel, 92, 10, {60, 220, 90});
    PictureRef pip = paint(Shape::panel, 20, 6, {250, 180, 60});
    PictureRef glow = paint(Shape::disc, 96, 96, {250, 160, 60});
    PictureRef spark = paint(Shape::diamond, 32, 32, {255, 250, 200});
    PictureRef tile = paint(Shape::diamond, 128, 64, {90, 140, 80});
};

// A turning glow, a pulse and three sparks that rise and fade.
void addEffect(Node& on, const Art& art, Point at) {
    using namespace action;
    Node* effect = on.add<Node>();
    effect->setPosition(at);
    effect->add<Sprite>(art.glow, Point{})->run(forever(rotateBy(2, 360)));
    effect->add<Sprite>(art.icon, Point{})->run(forever(sequence(scaleTo(0.4F, 1.3F), scaleTo(0.4F, 0.8F))));
    for (const float x : {-30.0F, 0.0F, 30.0F})
        effect->add<Sprite>(art.spark, Point{x, 0})
            ->run(forever(sequence(spawn(moveTo(0.7F, {x, 60}), fadeOut(0.7F)), spawn(moveTo(0, {x, 0}), fadeIn(0)))));
}

void list(Node& scene, const Art& art) {
    scene.add<Sprite>(art.skin, Point{320, 900}, Size{620, 90});
    Node* view = scene.add<Node>();
    view->setPosition({20, 60});
    view->setSize({600, 780});
    view->setClips(true);
    Node* rows = view->add<Node>();
    for (int i = 0; i < 200; ++i) {
        Node* row = rows->add<Node>();
        row->setPosition({0, static_cast<float>(-100 * i)});
        row->add<Sprite>(art.skin, Point{300, 50}, Size{600, 94});
        row->add<Sprite>(art.skin, Point{54, 50}, Size{80, 80});
        row->add<Sprite>(art.icon, Point{54, 50});
        row->add<Sprite>(art.title, Point{170, 68});
        row->add<Sprite>(art.line, Point{220, 32});
        row->add<Sprite>(art.skin, Point{530, 50}, Size{110, 48});
        row->add<Sprite>(art.title, Point{530, 50}, Size{120, 26});
    }
    rows->run(action::moveBy(60, {0, 18000}));
}

void hub(Node& scene, const Art& art) {
    scene.add<Sprite>(art.skin, Point{320, 905}, Size{624, 90});
    scene.add<Sprite>(art.skin, Point{320, 165}, Size{612, 110});
    for (int i = 0; i < 18; ++i) {
        const int row = i / 6, column = i % 6;
        const Point at = row == 0 ? Point{120.0F + 200 * static_cast<float>(column % 3), column < 3 ? 720.0F : 460.0F}
                                  : Point{58.0F + 105 * static_cast<float>(column), row == 1 ? 295.0F : 50.0F};
        Node* entry = scene.add<Node>();
        entry->setPosition(at);
        if (row == 0) entry->add<Sprite>(art.building, Point{0, 10});
        if (row != 0) entry->add<Sprite>(art.skin, Point{}, Size{98, 86});
        entry->add<Sprite>(art.icon, Point{0, 10});
        entry->add<Sprite>(art.skin, Point{0, -60}, Size{108, 36});
        entry->add<Sprite>(art.title, Point{0, -60});
        entry->add<Sprite>(art.badge, Point{48, -42});
    }
    for (int i = 0; i < 12; ++i)
        addEffect(scene, art, {90.0F + 92 * static_cast<float>(i % 6), i < 6 ? 760.0F : 500.0F});
}

void battle(Node& scene, const Art& art) {
    for (int i = 0; i < 12; ++i) {
        Node* figure = scene.add<Node>();
        figure->setPosition({120.0F + 200 * static_cast<float>(i % 3), 210.0F + 170 * static_cast<float>(i / 3)});
        figure->add<Sprite>(art.skin, Point{}, Size{92, 116});
        figure->add<Sprite>(art.icon, Point{0, 10});
        figure->add<Sprite>(art.title, Point{0, -44}, Size{120, 26});
        figure->add<Sprite>(art.skin, Point{0, -70}, Size{104, 40});
        figure->add<Sprite>(art.bar, Point{0, -66});
        for (int pip = 0; pip < 4; ++pip)
            figure->add<Sprite>(art.pip, Point{-34.0F + 23 * static_cast<float>(pip), -78});
        Sprite* number = figure->add<Sprite>(art.title, Point{0, 0});
        using namespace action;
        number->run(forever(sequence(delay(0.1F * static_cast<float>(i)), show(),
                                     spawn(moveTo(0.6F, {0, 80}), sequence(delay(0.3F), fadeOut(0.3F))), hide(),
                                     spawn(moveTo(0, {}), fadeIn(0)))));
    }
    for (int i = 0; i < 6; ++i)
        addEffect(scene, art, {120.0F + 200 * static_cast<float>(i % 3), i < 3 ? 300.0F : 640.0F});
}

void field(Node& scene, const Art& art) {
    Node* ground = scene.add<Node>();
    for (int i = 0; i < 800; ++i) {
        const int row = i / 16, column = i % 16;
        ground->add<Sprite>(
            art.tile, Point{static_cast<float>(128 * column + row % 2 * 64 - 800), static_cast<float>(32 * row - 300)});
    }
    using namespace action;
    ground->run(forever(sequence(moveBy(1.5F, {500, 200}), moveBy(1.5F, {-500, -200}))));
}

// --- the bare loop ---

struct Copy {
    SDL_Texture* texture;
    SDL_Rect to;
    double angle;
    std::uint8_t opacity;
};

class Bare {
public:
    explicit Bare(SDL_Renderer* target) : target_(target) {}

    // Where the scene's pictures are now.
    void record(const Node& node, float opacity, Rect clip) {
        if (!node.visible()) return;
        opacity *= node.opacity() / 255;
        if (const auto* sprite = dynamic_cast<const Sprite*>(&node)) add(*sprite, opacity, clip);
        if (node.clips()) clip = clip.common(node.worldBox());
        for (const auto& child : node.children()) record(*child, opacity, clip);
    }

    void draw() const {
        SDL_RenderClear(target_);
        for (const Copy& copy : copies_) {
            SDL_SetTextureAlphaMod(copy.texture, copy.opacity);
            if (copy.angle == 0) SDL_RenderCopy(target_, copy.texture, nullptr, &copy.to);
            else SDL_RenderCopyEx(target_, copy.texture, nullptr, &copy.to, copy.angle, nullptr, SDL_FLIP_NONE);
        }
    }
    void clear() { copies_.clear(); }
    std::size_t count() const { return copies_.size(); }

private:
    void add(const Sprite& sprite, float opacity, const Rect& clip) {
        if (opacity * 255 < 0.5F || !clip.meets(sprite.worldBox())) return;
        const Transform& world = sprite.toWorld();
        const Point centre = sprite.worldBox().centre();
        const float width = sprite.size().width * std::hypot(world.a, world.b);
        const float height = sprite.size().height * std::hypot(world.c, world.d);
        copies_.push_back({textureOf(sprite),
                           {static_cast<int>(std::lround(centre.x - width / 2)),
                            static_cast<int>(std::lround(screen.height - centre.y - height / 2)),
                            static_cast<int>(width), static_cast<int>(height)},
                           std::atan2(-world.b, world.a) * 180 / std::numbers::pi,
                           static_cast<std::uint8_t>(opacity * 255)});
    }

    // Panels are textures of their full size here.
    SDL_Texture* textureOf(const Sprite& sprite) {
        const int width = static_cast<int>(sprite.size().width), height = static_cast<int>(sprite.size().height);
        SDL_Texture*& texture = textures_[{sprite.picture.get(), width, height}];
        if (texture) return texture;
        const Bitmap& from = sprite.picture->bitmap();
        Bitmap whole(width, height);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                whole.pixels[static_cast<std::size_t>(y * width + x)] = from.pixels[static_cast<std::size_t>(
                    y * from.height / height * from.width + x * from.width / width)];
        texture = SDL_CreateTexture(target_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, width, height);
        for (std::uint32_t& pixel : whole.pixels)  // red and blue change places
            pixel = (pixel & 0xFF00FF00) | (pixel & 255) << 16 | (pixel >> 16 & 255);
        SDL_UpdateTexture(texture, nullptr, whole.pixels.data(), width * 4);
        const bool opaque = std::ranges::all_of(whole.pixels, [](std::uint32_t pixel) { return pixel >> 24 == 255; });
        SDL_SetTextureBlendMode(texture, opaque ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
        return texture;
    }

    SDL_Renderer* target_;
    std::vector<Copy> copies_;
    std::map<std::tuple<const Picture*, int, int>, SDL_Texture*> textures_;
};

// --- measuring ---

double milliseconds(const std::function<void()>& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

double median(std::vector<double> values) {
    std::ranges::nth_element(values, values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2));
    return values[values.size() / 2];
}

void measure(const char* name, void (*build)(Node&, const Art&)) {
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 640, 960, 32, SDL_PIXELFORMAT_RGB888);
    SDL_Renderer* target = SDL_CreateSoftwareRenderer(surface);
    {
        const Art art;
        Engine engine;
        Renderer renderer(target, screen);
        Bare bare(target);
        const auto scene = std::make_shared<Node>();
        scene->add<Sprite>(art.backdrop, Point{320, 480});
        build(*scene, art);
        engine.replaceScene(scene);

        std::vector<double> steps, draws, bares;
        for (int frame = 0; frame < 240; ++frame) {
            steps.push_back(milliseconds([&] { engine.step(); }));
            draws.push_back(milliseconds([&] {
                renderer.drawScene(*scene);
                SDL_RenderFlush(target);
            }));
            bare.clear();
            bare.record(*scene, 1, {0, 0, screen.width, screen.height});
            bares.push_back(milliseconds([&] {
                bare.draw();
                SDL_RenderFlush(target);
            }));
        }
        const double step = median(steps), draw = median(draws), plain = median(bares);
        std::printf("%-34s %5zu %8.2f %8.2f %8.2f %8.2f %8.2f\n", name, bare.count(), step, draw, step + draw, plain,
                    (step + draw) / plain);
    }
    SDL_DestroyRenderer(target);
    SDL_FreeSurface(surface);
}

}  // namespace

int main() {
    std::printf("%-34s %5s %8s %8s %8s %8s %8s\n", "milliseconds", "seen", "step", "draw", "frame", "bare", "ratio");
    measure("a scrolling list of 200 rows", list);
    measure("a hub with 12 looping effects", hub);
    measure("a battle of 12 with 6 effects", battle);
    measure("a field of 800 tiles, dragged", field);
}
