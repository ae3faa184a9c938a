// How long a frame takes with the software renderer. What the engine asks of SDL is written down on its way there, and
// then asked again by a bare loop: the difference is what the engine costs.
#include <SDL.h>
#include <dlfcn.h>

#include <cstdio>

#include "clock.hpp"
#include "platform/armature.hpp"
#include "platform/engine.hpp"
#include "platform/renderer.hpp"
#include "platform/scrolling.hpp"
#include "platform/widgets.hpp"

// --- what the engine asks of SDL ---

namespace {

// The calls of one frame in their order. The functions below that bear SDL's names add to it;
// play() empties it before each frame and runs it afterwards.
std::vector<std::function<void()>> asked;

// Finds the next definition of the name after this program's own, which is that of the SDL
// library. Calling SDL by name from the functions below would only lead back into them.
template <class Function>
Function* real(const char* name) {
    return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}

// Copies what the pointer shows, as the caller's rectangle may be gone when the call is repeated.
// Null stays apart from an empty rectangle, because to SDL it means the whole texture or target.
template <class Thing>
std::optional<Thing> kept(const Thing* thing) {
    return thing ? std::optional(*thing) : std::nullopt;
}
// The way back from kept(). The pointer leads into the optional itself, so it holds only as long
// as the closure that owns it.
template <class Thing>
const Thing* given(const std::optional<Thing>& thing) {
    return thing ? &*thing : nullptr;
}

// With the texture's state at this moment.
template <class Copy>
void askAgain(SDL_Texture* texture, Copy copy) {
    // The same texture may be drawn in several tints within a frame. Each recorded copy therefore
    // brings its own colour, alpha and blend mode, and sets them again before it draws.
    SDL_Color mod;
    SDL_BlendMode blend;
    SDL_GetTextureColorMod(texture, &mod.r, &mod.g, &mod.b);
    SDL_GetTextureAlphaMod(texture, &mod.a);
    SDL_GetTextureBlendMode(texture, &blend);
    asked.push_back([=] {
        SDL_SetTextureColorMod(texture, mod.r, mod.g, mod.b);
        SDL_SetTextureAlphaMod(texture, mod.a);
        SDL_SetTextureBlendMode(texture, blend);
        copy();
    });
}

}  // namespace

// Calls by this name from the engine end here instead of in SDL. The real function is looked up
// once, at the first call, then every call is both recorded and carried out.
extern "C" int SDL_RenderCopy(SDL_Renderer* target, SDL_Texture* texture, const SDL_Rect* from, const SDL_Rect* to) {
    static const auto copy = real<decltype(SDL_RenderCopy)>("SDL_RenderCopy");
    // The names from and to in the closure are the kept copies and hide the caller's pointers.
    askAgain(texture, [=, from = kept(from), to = kept(to)] { copy(target, texture, given(from), given(to)); });
    return copy(target, texture, from, to);
}

extern "C" int SDL_RenderCopyEx(SDL_Renderer* target, SDL_Texture* texture, const SDL_Rect* from, const SDL_Rect* to,
                                double angle, const SDL_Point* centre, SDL_RendererFlip flip) {
    static const auto copy = real<decltype(SDL_RenderCopyEx)>("SDL_RenderCopyEx");
    // Repeated with a null centre, which SDL takes as the middle of the destination; the direct
    // call below gets the caller's point.
    askAgain(texture, [=, from = kept(from), to = kept(to)] {
        copy(target, texture, given(from), given(to), angle, nullptr, flip);
    });
    return copy(target, texture, from, to, angle, centre, flip);
}

extern "C" int SDL_RenderCopyExF(SDL_Renderer* target, SDL_Texture* texture, const SDL_Rect* from, const SDL_FRect* to,
                                 double angle, const SDL_FPoint* centre, SDL_RendererFlip flip) {
    static const auto copy = real<decltype(SDL_RenderCopyExF)>("SDL_RenderCopyExF");
    askAgain(texture, [=, from = kept(from), to = kept(to)] {
        copy(target, texture, given(from), given(to), angle, nullptr, flip);
    });
    return copy(target, texture, from, to, angle, centre, flip);
}

// A fill has no texture, its colour and blend mode belong to the renderer. They are read now,
// since later calls in the frame may change them.
extern "C" int SDL_RenderFillRect(SDL_Renderer* target, const SDL_Rect* where) {
    static const auto fill = real<decltype(SDL_RenderFillRect)>("SDL_RenderFillRect");
    SDL_Color color;
    SDL_BlendMode blend;
    SDL_GetRenderDrawColor(target, &color.r, &color.g, &color.b, &color.a);
    SDL_GetRenderDrawBlendMode(target, &blend);
    asked.push_back([=, where = kept(where)] {
        SDL_SetRenderDrawColor(target, color.r, color.g, color.b, color.a);
        SDL_SetRenderDrawBlendMode(target, blend);
        fill(target, given(where));
    });
    return fill(target, where);
}

// The clip is recorded in its place among the draws, or the bare loop would fill more or fewer
// pixels than the engine did. Null, which lifts the clip, is kept too.
extern "C" int SDL_RenderSetClipRect(SDL_Renderer* target, const SDL_Rect* clip) {
    static const auto set = real<decltype(SDL_RenderSetClipRect)>("SDL_RenderSetClipRect");
    asked.push_back([=, clip = kept(clip)] { set(target, given(clip)); });
    return set(target, clip);
}

// --- the scenes ---

namespace {

// Without a size the image keeps the one it has from its picture.
Image* picture(Node* on, const std::string& name, Point at, Size size = {}) {
    auto* image = on->add<Image>(name);
    image->setPosition(at);
    if (size != Size{}) image->fit(size);
    return image;
}

Label* write(Node* on, const std::string& text, Point at, float size = 20, Color color = {250, 240, 220}) {
    auto* label = on->add<Label>(text, TextStyle{.size = size, .color = color, .outline = 1});
    label->setPosition(at);
    return label;
}

void addEffect(Node* on, const char* name, Point at) {
    // Made at the first call and shared by all later turns, so only the first one has to make it.
    static Armatures armatures;
    const auto effect = armatures.create(name);
    effect->setPosition(at);
    effect->play(0, true);
    on->addChild(effect);
}

// Rows of 100 in a view of 800: about eight or nine are in sight at a time, out of two hundred.
void list(Node* scene) {
    picture(scene, "theme:panel", {320, 900}, {620, 90});
    auto* rows = scene->add<ListView>();
    rows->setPosition({20, 40});
    rows->setSize({600, 800});
    for (int i = 0; i < 200; ++i) {
        const auto row = std::make_shared<Node>();
        row->setSize({600, 100});
        picture(row.get(), "theme:row", {300, 50}, {600, 96});
        picture(row.get(), text("theme:item?quality=", i % 6, "&figure=anvil"), {60, 50});
        write(row.get(), text("暮色之刃 ", i), {190, 66}, 24);
        write(row.get(), "锻造于星陨之夜，锋利如初", {230, 32}, 18, {190, 180, 210});
        picture(row.get(), "theme:button", {530, 50}, {110, 50});
        write(row.get(), "强化", {530, 50}, 22);
        rows->append(row);
    }
    // Eleven units in each frame, so the 120 frames of a run pass 1,320 units, some thirteen rows,
    // and new rows keep coming into sight.
    rows->eachFrame([rows](float) { rows->setOffset(rows->offset() + Point{0, 11}); });
}

void hub(Node* scene) {
    picture(scene, "theme:panel", {320, 905}, {624, 92});
    picture(scene, "theme:panel", {320, 165}, {612, 110});
    for (int i = 0; i < 18; ++i) {
        const auto column = static_cast<float>(i % 6);
        Node* entry = scene->add<Node>();
        const bool building = i < 6;
        // The first six are buildings in two rows of three, at 120, 320 and 520 across. The other
        // twelve are round buttons in two rows of six: number 7 is in column 1, so it sits at 163,
        // 295.
        entry->setPosition(building ? Point{120 + 200 * static_cast<float>(i % 3), i < 3 ? 700.0F : 470.0F}
                                    : Point{58 + 105 * column, i < 12 ? 295.0F : 50.0F});
        picture(entry, building ? "icon:anvil/140/ffd9a0" : "theme:round?size=92", {0, 10});
        if (!building) picture(entry, "icon:anvil/48/fff0d0", {0, 14});
        picture(entry, "theme:tab", {0, building ? -70.0F : -36.0F}, {108, 36});
        write(entry, "铸魂工坊", {0, building ? -70.0F : -36.0F});
        picture(entry, "theme:round?size=26", {44, 40});
        write(entry, text(i), {44, 40}, 16);
    }
    for (int i = 0; i < 12; ++i)
        addEffect(scene, i % 2 ? "404007" : "404021", {100 + 88 * static_cast<float>(i % 6), i < 6 ? 740.0F : 500.0F});
}

void battle(Node* scene) {
    for (int i = 0; i < 12; ++i) {
        Node* figure = scene->add<Node>();
        // Three columns and four rows: i / 3 is a whole number before the cast, so figure 7 stands
        // at 320, 560.
        figure->setPosition({120 + 200 * static_cast<float>(i % 3), 200 + 180 * static_cast<float>(i / 3)});
        picture(figure, text("theme:card?size=92&quality=", i % 6, "&figure=orc-head"), {});
        write(figure, "荒骨兽人", {0, -44}, 16);
        picture(figure, "theme:well", {0, -72}, {98, 28});
        auto* health = figure->add<ColorLayer>(Color{220, 60, 50});
        health->setSize({static_cast<float>(20 + 5 * i), 8});
        health->setPosition({-44, -72});
        using namespace action;
        // The number rises by 80 in 0.6 seconds and fades during the second half of that. While
        // hidden it goes back to its place and to full strength, or the next round would start
        // high up and invisible. The delay is part of every round: figure 0 repeats after 0.6
        // seconds, figure 11 after 1.7, so they drift apart.
        write(figure, "-18,427", {}, 30, {255, 220, 90})
            ->run(forever(sequence(delay(0.1F * static_cast<float>(i)), show(),
                                   spawn(moveTo(0.6F, {0, 80}), sequence(delay(0.3F), fadeOut(0.3F))), hide(),
                                   spawn(moveTo(0, {}), fadeIn(0)))));
    }
    for (int i = 0; i < 6; ++i)
        addEffect(scene, i % 2 ? "404007" : "404009", {120 + 200 * static_cast<float>(i % 3), i < 3 ? 290.0F : 650.0F});
}

void field(Node* scene) {
    // A pixel belongs to the diamond when its distances from the middle add up to less than 128:
    // at 63, 31 they are 1 + 2, in the corner 127 + 126. The shade grows by one for every four
    // columns, at most 31, so no colour channel runs over into the next.
    Bitmap diamond(128, 64);
    for (int y = 0; y < 64; ++y)
        for (int x = 0; x < 128; ++x)
            if (std::abs(2 * x - 127) + std::abs(4 * y - 126) < 128)
                diamond.at(x, y) = 0xFF408060 + 0x010101U * (x / 4);
    // All the tiles share this one picture.
    const auto tile = std::make_shared<Picture>("tile", std::move(diamond));
    Node* ground = scene->add<Node>();
    for (int i = 0; i < 800; ++i) {
        auto* image = ground->add<Image>();
        image->setPicture(tile);
        // Fifty rows of sixteen, where every other row is shifted by half a tile and rows are half
        // a tile apart, so the diamonds interlock. Tile 17 is the second of row 1: 128 + 64 - 800
        // = -608 across and 32 - 300 = -268 up.
        image->setPosition(
            {static_cast<float>(128 * (i % 16) + i / 16 % 2 * 64 - 800), static_cast<float>(32 * (i / 16) - 300)});
    }
    using namespace action;
    // Out and back by the same amount, so the field is where it began after three seconds.
    ground->run(forever(sequence(moveBy(1.5F, {500, 200}), moveBy(1.5F, {-500, -200}))));
}

// --- measuring ---

double median(std::vector<double> values) {
    // The values are a copy, since nth_element reorders them. Of an even number it takes the upper
    // of the two in the middle, entry 60 of 120; an empty list has none to take.
    const auto middle = values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2);
    std::ranges::nth_element(values, middle);
    return *middle;
}

// Milliseconds for one frame, each the median of a run.
struct Times {
    double step, draw, bare;
};

// Each run has its own surface, engine and scene, so it starts from the same state as the one
// before.
Times play(const char* backdrop, void (*build)(Node*), bool inMemory) {
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 640, 960, 32, SDL_PIXELFORMAT_RGB888);
    SDL_Renderer* target = SDL_CreateSoftwareRenderer(surface);
    Engine engine;
    const auto scene = std::make_shared<Node>();
    picture(scene.get(), backdrop, {320, 480});
    build(scene.get());
    engine.replaceScene(scene);

    // Given the surface, the renderer can write pixels itself, and those do not show up in the
    // recorded calls. Only without it is the bare loop complete.
    Renderer renderer(target, Engine::design, Renderer::Use::frames, inMemory ? surface : nullptr);
    std::vector<double> steps, draws, bare;
    for (int frame = 0; frame < 120; ++frame) {
        // The bare loop must repeat this frame alone.
        asked.clear();
        steps.push_back(milliseconds([&] { engine.step(); }));
        draws.push_back(milliseconds([&] {
            renderer.drawScene(*scene);
            // SDL may queue what it is asked to draw. The flush makes it do the work while the
            // clock runs, here and in the bare loop.
            SDL_RenderFlush(target);
        }));
        bare.push_back(milliseconds([&] {
            // Clearing is not among the recorded calls, so the bare loop does it by hand.
            SDL_RenderClear(target);
            // The closures call the real functions, not the ones above, so the list does not grow
            // while it is walked through.
            for (const auto& ask : asked) ask();
            SDL_RenderFlush(target);
        }));
    }
    return {median(steps), median(draws), median(bare)};
}

// The bare loop has SDL draw everything; the engine draws the sprites of effects itself. Other work on the machine
// slows both down for seconds on end, so the best of some turns counts.
void measure(const char* name, const char* backdrop, void (*build)(Node*)) {
    double loop = 1e9;
    Times own{1e9, 1e9, 0};
    for (int turn = 0; turn < 4; ++turn) {
        // Both ways of drawing are tried in each turn, so a slow spell of the machine is likely to
        // meet both.
        loop = std::min(loop, play(backdrop, build, false).bare);
        // Picks the whole turn with the quickest drawing, so its step belongs to the same run; the
        // least of each would mix two runs.
        own = std::ranges::min(own, play(backdrop, build, true), {}, &Times::draw);
    }
    std::printf("%-32s %8.2f %8.2f %8.2f %8.2f %8.2f\n", name, own.step, own.draw, own.step + own.draw, loop,
                (own.step + own.draw) / loop);
}

}  // namespace

int main() {
    // The widths are those of the rows that measure() prints.
    std::printf("%-32s %8s %8s %8s %8s %8s\n", "milliseconds", "step", "draw", "frame", "bare", "ratio");
    measure("a scrolling list of 200 rows", "background:hub", list);
    measure("a hub with 12 looping effects", "background:hub", hub);
    measure("a battle of 12 with 6 effects", "background:plains", battle);
    measure("a field of 800 tiles, dragged", "background:plains", field);
}
