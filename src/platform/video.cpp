/*
 * Tells the film's name, then reports it completed shortly after.
 */
#include "platform/video.hpp"

void VideoPlayer::play(const std::string& file) {
    print("No film here: ", file);
    after(0.3, [this] { report(Event::completed); });
}
