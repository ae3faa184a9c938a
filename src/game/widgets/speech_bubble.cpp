/*
 * Fits the picture around its words and lets it pop up from the tip. Both forms of `sayInTurn` end
 * in one timer that hands the next line to `say`. A new list replaces the timer; a plain `say`
 * leaves it running.
 */
#include "game/widgets/speech_bubble.hpp"
#include "platform/tones.hpp"

namespace {
constexpr float tipLength = 12, tipBelowTop = 20, edge = 16, leastHeight = 56;
}

SpeechBubble::SpeechBubble(float widest, bool mirrored) : Image("theme:bubble"), mirrored_(mirrored) {
    setMirrored(mirrored);
    // What is left once the tip and both edges are taken: 240 - 12 - 32 = 196.
    words_ = add<Label>("", TextStyle{.size = 19, .color = tone::bright, .wrapWidth = widest - tipLength - 2 * edge});
    setVisible(false);
}

void SpeechBubble::say(const std::string& words) {
    words_->setText(words);
    const Size room = words_->size();
    fit({room.width + tipLength + 2 * edge, std::max(leastHeight, room.height + 1.5F * edge)});
    words_->setPosition({size().width / 2 + (mirrored_ ? -tipLength : tipLength) / 2, size().height / 2});
    // The anchor is a share of the height, so it is reckoned anew for each text: 1 - 20 / 80 =
    // 0.75.
    setAnchor({mirrored_ ? 1.0F : 0.0F, 1 - tipBelowTop / size().height});
    setVisible(!words.empty());
    stopActions();
    setScale(0.1F);
    run(action::scaleTo(0.4F, 1, action::elasticOut));
}

void SpeechBubble::sayInTurn(const Value& lines, double seconds) {
    std::vector<std::string> all;
    for (const Value& line : lines.list()) all.push_back(line.text());
    sayInTurn(std::move(all), seconds);
}

void SpeechBubble::sayInTurn(std::vector<std::string> lines, double seconds) {
    next_.stop();
    if (lines.empty()) return say("");
    say(lines.front());
    next_ = every(seconds, [this, lines = std::move(lines), line = std::size_t{}]() mutable {
        say(lines[line = (line + 1) % lines.size()]);
    });
}
