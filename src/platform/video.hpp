#pragma once
// Films that fill the screen. Only phones play them; here each is a dark moment.
#include <functional>
#include <string>

#include "platform/widgets.hpp"

class VideoPlayer : public ColorLayer {
public:
    enum class Event { playing, paused, stopped, completed };

    void onEvent(std::function<void(Event)> callback) { onEvent_ = std::move(callback); }
    void play(const std::string& file);
    void report(Event event) { onEvent_(event); }  // what the phone's player says

private:
    Callback<Event> onEvent_;
};
