/*
 * Opens the window, draws scenes into a frame of the screen's own size and stretches that frame
 * into the window, centred. The constructor settles on one of two ways: a renderer on the graphics
 * card, or an Offscreen whose pixels are copied into the frame. Everything later goes by whether
 * `memory_` is set. Events take the opposite path: window places are turned back into scene places
 * before the engine or the focused text field gets them. Window events also clear `shown_`, so
 * that the next draw presents even an unchanged picture.
 */
#include "platform/window.hpp"

#include <SDL.h>

#include <cmath>

#include "platform/engine.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr const char* title = "Card battle";

// The largest place with the screen's proportions, in the middle.
Rect fitted(Size screen, int width, int height) {
    const auto w = static_cast<float>(width), h = static_cast<float>(height);
    // The tighter ratio wins. A 640 by 960 screen in a 1280 by 960 window gets min(2, 1) = 1 and
    // stands at x = 320, with bars left and right.
    const float scale = std::min(w / screen.width, h / screen.height);
    const Size size{screen.width * scale, screen.height * scale};
    return {(w - size.width) / 2, (h - size.height) / 2, size.width, size.height};
}

SDL_Rect rounded(const Rect& rect) {
    return {static_cast<int>(std::lround(rect.x)), static_cast<int>(std::lround(rect.y)),
            static_cast<int>(std::lround(rect.width)), static_cast<int>(std::lround(rect.height))};
}

// On a small desktop the window starts smaller, title bar and all.
float startingScale(Size screen) {
    SDL_Rect usable;
    if (SDL_GetDisplayUsableBounds(0, &usable) != 0) return 1;
    constexpr float titleBar = 40;
    const auto width = static_cast<float>(usable.w), height = static_cast<float>(usable.h) - titleBar;
    // Never enlarges. With 760 usable points, 720 remain below the title bar, and a screen 960
    // high starts at 0.75.
    return std::min({1.0F, width / screen.width, height / screen.height});
}

// Without a graphics card the system may pretend to have one, at thrice the cost of our own drawing.
bool isEmulated() {
    constexpr unsigned rendererName = 0x1F01;
    using GetString = const unsigned char* (*)(unsigned);
    // Needs the OpenGL context of a renderer that already exists. If the function or its answer is
    // missing, the name stays empty, matches nothing, and the card counts as real.
    const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    const auto* told = getString ? reinterpret_cast<const char*>(getString(rendererName)) : nullptr;
    const std::string_view driver = told ? told : "";
    constexpr std::string_view emulated[] = {"llvmpipe", "softpipe", "swrast", "SwiftShader", "Software Rasterizer"};
    return std::ranges::any_of(emulated, [&](std::string_view name) { return driver.find(name) != driver.npos; });
}

// Only the editing keys; characters arrive separately as text input events.
void pressKey(TextField& field, SDL_Keycode key) {
    if (key == SDLK_BACKSPACE) field.erase();
    if (key == SDLK_LEFT) field.moveCaret(-1);
    if (key == SDLK_RIGHT) field.moveCaret(1);
    if (key == SDLK_RETURN || key == SDLK_KP_ENTER) field.enterKey();
}

}  // namespace

Size seenOn(Size device) {
    const Size design = Engine::design;
    // If the design were 640 by 960, a device of 1170 by 2532 would give 1385 in height, while one
    // of 1536 by 2048 would give 853 and so keep 960.
    return {design.width, std::max(design.height, std::round(device.height * design.width / device.width))};
}

// --- the window ---

Window::Window(Size screen) : screen_(screen) {
    // Otherwise SDL repeats each finger as a mouse, and a touch would be handled twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");  // or our own drawing reaches the window by way of such a card
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("no window: ", SDL_GetError());
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    // SDL_GetHint also sees the environment variable, so offscreen is accepted when it was asked
    // for by name.
    const bool unseen = driver == "offscreen" && !SDL_GetHint(SDL_HINT_VIDEODRIVER);  // SDL's last resort
    if (unseen) fail("no display can be reached");
    SDL_DisableScreenSaver();
    // SDL may begin with text input switched on; here it waits for startTyping.
    SDL_StopTextInput();

    const float scale = startingScale(screen);
    const auto place = SDL_WINDOWPOS_CENTERED;
    window_ =
        SDL_CreateWindow(title, place, place, static_cast<int>(screen.width * scale),
                         static_cast<int>(screen.height * scale), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window_) fail("no window: ", SDL_GetError());
    target_ = SDL_CreateRenderer(window_, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
    if (target_ && isEmulated()) {
        SDL_DestroyRenderer(target_);
        target_ = nullptr;
    }
    // Reached when no accelerated renderer came up, and also when it was dropped as emulated.
    if (!target_) target_ = SDL_CreateRenderer(window_, -1, SDL_RENDERER_SOFTWARE);
    if (!target_) fail("nothing can be drawn: ", SDL_GetError());
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(target_, &info);
    if (info.flags & SDL_RENDERER_SOFTWARE) memory_ = std::make_unique<Offscreen>(screen, Renderer::Use::frames);
    else renderer_ = std::make_unique<Renderer>(target_, screen);
    // Streaming lets finished pixels be copied in, target lets the card draw into it. The format
    // is that of the Offscreen surface, so rows are copied as they are.
    frame_ = SDL_CreateTexture(target_, SDL_PIXELFORMAT_RGB888,
                               memory_ ? SDL_TEXTUREACCESS_STREAMING : SDL_TEXTUREACCESS_TARGET,
                               static_cast<int>(screen.width), static_cast<int>(screen.height));
    SDL_SetTextureScaleMode(frame_, SDL_ScaleModeLinear);
}

// Users go before what they use. The texture goes before its renderer, which would otherwise free
// it first.
Window::~Window() {
    renderer_.reset();
    memory_.reset();
    SDL_DestroyTexture(frame_);
    SDL_DestroyRenderer(target_);
    SDL_DestroyWindow(window_);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::draw(const Node& scene) {
    if (memory_) {
        const bool changed = memory_->draw(scene);
        // The scene is drawn before this test, and `shown_` is set either way. Frames skipped here
        // are not counted in the statistics either.
        if (std::exchange(shown_, true) && !changed) return;
        const SDL_Surface& drawn = memory_->surface();
        SDL_UpdateTexture(frame_, nullptr, drawn.pixels, drawn.pitch);
    } else {
        SDL_SetRenderTarget(target_, frame_);
        renderer_->drawScene(scene);
        SDL_SetRenderTarget(target_, nullptr);
    }
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(target_, &width, &height);
    const SDL_Rect place = rounded(fitted(screen_, width, height));
    // Clearing paints the bars, which the copy below doesn't cover.
    SDL_SetRenderDrawColor(target_, 0, 0, 0, 255);
    SDL_RenderClear(target_);
    SDL_RenderCopy(target_, frame_, nullptr, &place);
    SDL_RenderPresent(target_);
    if (statistics_) count();
}

void Window::stir(std::uint64_t milliseconds) {
    // A short stir can't cut a longer one: if frames are wanted until 5000, stir(100) at 4000
    // leaves 5000.
    livelyUntil_ = std::max(livelyUntil_, SDL_GetTicks64() + milliseconds);
}

// The turn advances only when the first two tests fail, so idle calls answer no, no, yes.
bool Window::wantsFrame() { return !memory_ || SDL_GetTicks64() < livelyUntil_ || ++turn_ % 3 == 0; }

void Window::showStatistics(bool on) {
    statistics_ = on;
    if (!on) SDL_SetWindowTitle(window_, title);
}

void Window::count() {
    ++frames_;
    const std::uint64_t now = SDL_GetTicks64();
    if (now < countedAt_ + 1000) return;
    // Divides by the time that really passed: 45 frames in 1500 milliseconds make 30.
    const auto perSecond = std::lround(frames_ * 1000.0 / static_cast<double>(now - countedAt_));
    SDL_SetWindowTitle(window_, text(title, " - ", perSecond, " frames per second").c_str());
    frames_ = 0;
    countedAt_ = now;
}

// --- what the player does ---

void Window::listen(Engine& engine) {
    SDL_Event event;
    while (SDL_PollEvent(&event)) guarded("the window", [&] { handle(engine, event); });
}

Point Window::onScreen(float x, float y) const {
    int width = 0, height = 0;
    SDL_GetWindowSize(window_, &width, &height);
    const Rect place = fitted(screen_, width, height);
    // Window y runs down, scene y runs up. With the 640 by 960 screen in a 1280 by 960 window, a
    // click at (640, 240) becomes (320, 720). Places on the bars fall outside the screen.
    return {(x - place.x) / place.width * screen_.width, (1 - (y - place.y) / place.height) * screen_.height};
}

void Window::handle(Engine& engine, const SDL_Event& event) {
    const auto mouse = [&](TouchPhase phase, int x, int y) {
        engine.touch(phase, onScreen(static_cast<float>(x), static_cast<float>(y)));
    };
    // SDL gives finger places as fractions of the window, hence the multiplication. Finger 2003
    // gets the number 2003 % 1000 + 1 = 4.
    const auto finger = [&](TouchPhase phase) {
        int width = 0, height = 0;
        SDL_GetWindowSize(window_, &width, &height);
        engine.touch(
            phase, onScreen(event.tfinger.x * static_cast<float>(width), event.tfinger.y * static_cast<float>(height)),
            static_cast<int>(event.tfinger.fingerId % 1000) + 1);
    };
    // Calling an empty std::function would throw.
    const auto call = [](const std::function<void()>& callback) {
        if (callback) callback();
    };
    // Asked anew for each event, as an earlier one may have moved the focus. Null while nobody
    // types.
    TextField* field = engine.typingInto();

    switch (event.type) {
        case SDL_QUIT: return engine.quit();
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT) mouse(TouchPhase::began, event.button.x, event.button.y);
            return;
        case SDL_MOUSEMOTION:
            // Motion counts only while the left button is held.
            if (event.motion.state & SDL_BUTTON_LMASK) mouse(TouchPhase::moved, event.motion.x, event.motion.y);
            return;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT) mouse(TouchPhase::ended, event.button.x, event.button.y);
            return;
        case SDL_FINGERDOWN: return finger(TouchPhase::began);
        case SDL_FINGERMOTION: return finger(TouchPhase::moved);
        case SDL_FINGERUP: return finger(TouchPhase::ended);
        case SDL_TEXTINPUT:
            if (field) field->type(event.text.text);
            return;
        case SDL_TEXTEDITING:
            if (field) field->compose(event.edit.text);
            return;
        case SDL_TEXTEDITING_EXT:
            if (field) field->compose(event.editExt.text);
            // SDL leaves this text to the receiver, so it is freed even when no field took it.
            SDL_free(event.editExt.text);
            return;
        case SDL_KEYDOWN:
            if (field) pressKey(*field, event.key.keysym.sym);
            return;
        case SDL_KEYUP:
            // Acts on release, because a held key repeats its key-down event.
            if (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK) call(engine.onBack);
            return;
        case SDL_WINDOWEVENT:
            shown_ = false;  // it may have another size, or have been covered
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) call(engine.onForeground);
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) call(engine.onBackground);
            return;
        default: return;
    }
}

void Window::startTyping(const Rect& field) {
    int width = 0, height = 0;
    SDL_GetWindowSize(window_, &width, &height);
    const Rect place = fitted(screen_, width, height);
    const float scale = place.width / screen_.width;
    // The input method places its own window by this rectangle. It is measured from the top: at
    // scale 1 on a screen 960 high, a field at y = 100 with height 50 has its upper edge at 810.
    const SDL_Rect where =
        rounded({place.x + field.x * scale, place.y + (screen_.height - field.y - field.height) * scale,
                 field.width * scale, field.height * scale});
    SDL_StartTextInput();
    SDL_SetTextInputRect(&where);
}

void Window::stopTyping() { SDL_StopTextInput(); }

// --- a picture in memory ---

Offscreen::Offscreen(Size screen, Renderer::Use use)
    : surface_(SDL_CreateRGBSurfaceWithFormat(0, static_cast<int>(screen.width), static_cast<int>(screen.height), 32,
                                              SDL_PIXELFORMAT_RGB888)),
      target_(SDL_CreateSoftwareRenderer(surface_)) {
    // This also catches a failed surface, since SDL makes no renderer for a null one.
    if (!target_) fail("nothing can be drawn: ", SDL_GetError());
    renderer_ = std::make_unique<Renderer>(target_, screen, use, surface_);
}

// The software renderer draws into the surface, so the surface goes last.
Offscreen::~Offscreen() {
    renderer_.reset();
    SDL_DestroyRenderer(target_);
    SDL_FreeSurface(surface_);
}

bool Offscreen::draw(const Node& scene) {
    const bool changed = renderer_->drawScene(scene);
    // SDL may hold back drawing commands; without the flush, surface() could show pixels that
    // aren't finished.
    SDL_RenderFlush(target_);
    return changed;
}

Bitmap Offscreen::capture(const Node& scene) {
    draw(scene);
    Bitmap result(surface_->w, surface_->h);
    // Reads whether or not the scene changed, and converts to four bytes per pixel, so a row takes
    // the width times 4.
    SDL_RenderReadPixels(target_, nullptr, SDL_PIXELFORMAT_RGBA32, result.pixels.data(), surface_->w * 4);
    return result;
}
