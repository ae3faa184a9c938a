#pragma once
// Where scenes are drawn: the client's window, or a picture in memory. Part of the engine.
#include <memory>

#include "platform/geometry.hpp"
#include "platform/picture.hpp"
#include "platform/renderer.hpp"

class Engine;
class Offscreen;
struct SDL_Surface;
struct SDL_Window;
union SDL_Event;

// What players see on a device: as wide as the design, at least as high. Phones are filled, tablets keep empty sides.
Size seenOn(Size device);

// Shows the whole screen at any window size, with black bars where the proportions differ.
class Window {
public:
    explicit Window(Size screen);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    void listen(Engine& engine);   // hands on what happened since the last frame
    void draw(const Node& scene);  // where something has changed
    // Without a graphics card frames are dear. When the player does nothing, and nothing has just begun to move, a
    // third of them will do.
    void stir(std::uint64_t milliseconds);
    bool wantsFrame();
    void startTyping(const Rect& field);
    void stopTyping();
    void showStatistics(bool on);

private:
    void handle(Engine& engine, const SDL_Event& event);
    void count();
    Point onScreen(float x, float y) const;

    Size screen_;
    SDL_Window* window_{};
    SDL_Renderer* target_{};
    SDL_Texture* frame_{};
    std::unique_ptr<Renderer> renderer_;
    std::unique_ptr<Offscreen> memory_;  // in place of the renderer where there is no graphics card
    bool statistics_{}, shown_{};
    std::uint32_t frames_{};
    std::uint64_t countedAt_{}, livelyUntil_{};
    unsigned turn_{};
};

class Offscreen {
public:
    Offscreen(Size screen, Renderer::Use use);
    ~Offscreen();
    Offscreen(const Offscreen&) = delete;
    Offscreen& operator=(const Offscreen&) = delete;

    bool draw(const Node& scene);  // false: it is the same as before
    const SDL_Surface& surface() const { return *surface_; }
    Bitmap capture(const Node& scene);

private:
    SDL_Surface* surface_;
    SDL_Renderer* target_;
    std::unique_ptr<Renderer> renderer_;
};
