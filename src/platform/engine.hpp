#pragma once
// The engine: one scene, two clocks, touches, pictures and files. The whole of it runs without a window under `step`.
#include <functional>
#include <memory>
#include <string>

#include "platform/files.hpp"
#include "platform/layout.hpp"
#include "platform/node.hpp"
#include "platform/picture.hpp"
#include "platform/timers.hpp"

class Offscreen;
class TextField;
class Touches;
class Window;

struct EngineOptions {
    bool window{};
    Size screen{640, 960};             // the visible size in design points
    std::filesystem::path writable{};  // empty: a folder for this user
    std::filesystem::path shipped{};   // empty: the project's own
};

class Engine {
public:
    explicit Engine(EngineOptions options = {});
    ~Engine();
    Engine(const Engine&) = delete;
    Engine& operator=(const Engine&) = delete;
    static Engine& current();

    static constexpr int framesPerSecond = 30;
    static constexpr Size design{640, 960};
    Size screen() const { return options_.screen; }

    // --- frames ---
    void step(double seconds = 1.0 / framesPerSecond);  // one frame: real time, touches, timers, actions
    void run();                                         // in the window, until `quit`
    void quit() { running_ = false; }
    void draw();                   // the scene, in the window
    Bitmap capture();              // the scene, as a picture
    void showStatistics(bool on);  // in the window's title

    // --- the scene ---
    Node* scene() const { return scene_.get(); }
    void replaceScene(std::shared_ptr<Node> scene);  // with the next frame; the old one is gone when it ends
    void setTimeScale(float scale) { timeScale_ = scale; }
    float timeScale() const { return timeScale_; }

    Timers& sceneTime() { return sceneTime_; }
    Timers& realTime() { return realTime_; }  // sockets, heartbeat, game clock: never scaled
    void later(std::function<void()> callback) { realTime_.after(0, std::move(callback)); }

    // Seconds since 1970. In a window the system's; without one it begins on a certain morning and moves with `step`.
    double wallTime() const;
    void setWallTime(double seconds);

    // --- input ---
    void touch(TouchPhase phase, Point position, int id = 0);
    void tap(Point position);  // down and up
    Point lastTouch() const;
    std::function<void()> onBack, onForeground, onBackground;
    // The keyboard writes into one field at a time. Starting with another, or touching elsewhere, unfocuses it.
    void startTyping(TextField& field);
    void endTyping(const TextField& field);  // does nothing for a field that is not the one
    TextField* typingInto() const { return typingInto_.get(); }

    Pictures& pictures() { return pictures_; }
    Files& files() { return files_; }
    Layouts& layouts() { return layouts_; }

private:
    friend class Node;
    void keepUntilFrameEnds(std::shared_ptr<Node> node) { leaving_.push_back(std::move(node)); }
    void setActing(Node* node);
    void act(float seconds);
    void changeScene();
    void endFrame();

    static Engine* current_;
    Engine* before_;

    EngineOptions options_;
    bool running_{};
    float timeScale_{1};
    double wallTime_{};
    Files files_;
    Pictures pictures_{files_, options_.screen};
    Layouts layouts_;
    Timers sceneTime_, realTime_;
    std::unique_ptr<Touches> touches_;
    std::unique_ptr<Window> window_;
    std::unique_ptr<Offscreen> offscreen_;
    Ref<TextField> typingInto_;
    std::shared_ptr<Node> scene_, nextScene_;
    std::vector<std::shared_ptr<Node>> leaving_;
    std::vector<std::weak_ptr<Node>> acting_;
};

inline Engine& engine() { return Engine::current(); }
