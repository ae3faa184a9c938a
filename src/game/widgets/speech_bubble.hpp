#pragma once
// What somebody says. Its place is its tip, which points at him: to the left, or mirrored to the right.
#include <vector>

#include "platform/value.hpp"
#include "platform/widgets.hpp"

class SpeechBubble : public Image {
public:
    explicit SpeechBubble(float widest = 240, bool mirrored = false);

    void say(const std::string& words);  // grows out of its tip
    // One after the other, and from the first again.
    void sayInTurn(std::vector<std::string> lines, double seconds = 3);
    void sayInTurn(const Value& lines, double seconds = 3);

private:
    Label* words_;
    bool mirrored_;
    Timer next_;
};
