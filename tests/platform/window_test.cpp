// What the system tells the window reaches the scene.
#include <SDL2/SDL.h>
#include <gmock/gmock.h>

#include "platform/widgets.hpp"
#include "support/stage.hpp"

namespace {

// Feeds SDL events to an engine that has a window of its own and looks at what arrives in the
// scene. Each test queues its events through happen, which runs the engine until they are used up.
class WindowTest : public ::testing::Test {
protected:
    WindowTest() {
        // Has to come before the engine opens its window; the dummy driver needs no display.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        engine.emplace(EngineOptions{.window = true});
        // SDL counts window ids from 1, but the first one still alive may have a higher number.
        for (Uint32 id = 1; !window; ++id) window = SDL_GetWindowFromID(id);
        engine->replaceScene(std::make_shared<Node>());
        // The new scene is asked for only after a step has been made.
        engine->step(0);
        engine->scene()->setSize(engine->screen());
    }

    void happen(std::vector<SDL_Event> events) {
        // Queued last, so that run returns once the events before it have been handled.
        events.push_back({.type = SDL_QUIT});
        for (SDL_Event& event : events) SDL_PushEvent(&event);
        engine->run();
    }
    // At parts of the window.
    void click(float across, float down) {
        // Asked anew for each click, because a test may have resized the window. The fractions
        // count from the top left, as SDL does.
        int width = 0, height = 0;
        SDL_GetWindowSize(window, &width, &height);
        SDL_Event press{.button = {.type = SDL_MOUSEBUTTONDOWN,
                                   .button = SDL_BUTTON_LEFT,
                                   .x = static_cast<int>(across * static_cast<float>(width)),
                                   .y = static_cast<int>(down * static_cast<float>(height))}};
        SDL_Event release = press;
        release.type = SDL_MOUSEBUTTONUP;
        happen({press, release});
    }
    static SDL_Event key(SDL_Keycode code, Uint32 type = SDL_KEYDOWN) {
        return {.key = {.type = type, .keysym = {.sym = code}}};
    }
    static SDL_Event typed(const char* text) {
        SDL_Event event{.type = SDL_TEXTINPUT};
        // The event holds a fixed array; longer text would be cut off, but still ends in a zero.
        SDL_strlcpy(event.text.text, text, sizeof event.text.text);
        return event;
    }
    static SDL_Event composed(const char* text) {
        SDL_Event event{.type = SDL_TEXTEDITING};
        SDL_strlcpy(event.edit.text, text, sizeof event.edit.text);
        return event;
    }

    // Optional, so that it can be built after the video driver has been chosen.
    std::optional<Engine> engine;
    SDL_Window* window{};
};

TEST_F(WindowTest, ClicksMeetWhatIsSeenThereAtAnySize) {
    std::vector<Point> touched;
    engine->scene()->onTouch([&](TouchPhase phase, const Touch& touch) {
        if (phase == TouchPhase::began) touched.push_back(touch.position);
    });
    const auto near = [](Point place) {
        // Leaves room for the rounding to whole pixels in click.
        return ::testing::Truly([place](Point at) { return distance(at, place) < 3; });
    };
    // On a screen of 640 by 960 with y growing upwards, a quarter across is 160 and a quarter down
    // is 720.
    click(0.25F, 0.25F);
    // The height halves the scale, 480 / 960, so the screen is 320 wide and covers 320 to 640 of
    // the window. A click a third across and at the bottom is thus its corner {0, 0}.
    SDL_SetWindowSize(window, 960, 480);  // the screen stands in the middle third
    click(0.5F, 0.5F);
    click(1.0F / 3, 1);
    EXPECT_THAT(touched, ::testing::ElementsAre(near({160, 720}), near({320, 480}), near({0, 0})));
}

TEST_F(WindowTest, TheInputMethodWritesIntoTheFieldThatIsTouched) {
    auto* field = engine->scene()->add<TextField>();
    field->setPosition({320, 480});
    field->setSize({200, 40});
    std::vector<TextField::Event> heard;
    field->onEvent([&](TextField::Event event) { heard.push_back(event); });
    // No field has been touched yet, so this text goes nowhere.
    happen({typed("x")});
    EXPECT_EQ(field->text(), "");

    click(0.5F, 0.5F);
    happen({composed("ni h")});
    EXPECT_EQ(field->text(), "");
    // 你好吗 loses its last character, the caret steps back behind 你, and 们 goes in there.
    happen({typed("你好"), typed("吗"), key(SDLK_BACKSPACE), key(SDLK_LEFT), typed("们")});
    EXPECT_EQ(field->text(), "你们好");
    happen({key(SDLK_RETURN)});
    EXPECT_FALSE(field->focused());
    EXPECT_EQ(heard.front(), TextField::Event::began);
    EXPECT_EQ(heard.back(), TextField::Event::returned);
}

TEST_F(WindowTest, TheBackKeyAndTheForegroundAreReported) {
    std::string told;
    engine->onBack = [&] { told += "back "; };
    engine->onForeground = [&] { told += "front "; };
    engine->onBackground = [&] { told += "behind "; };
    const auto about = [](Uint8 what) { return SDL_Event{.window = {.type = SDL_WINDOWEVENT, .event = what}}; };
    // Pressing and releasing the key together make one report.
    happen({key(SDLK_ESCAPE), key(SDLK_ESCAPE, SDL_KEYUP), about(SDL_WINDOWEVENT_FOCUS_LOST),
            about(SDL_WINDOWEVENT_FOCUS_GAINED)});
    EXPECT_EQ(told, "back behind front ");
}

}  // namespace
