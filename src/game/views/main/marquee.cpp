/*
 * Turns the server's notice into coloured runs and a link, and lets the words run across a strip
 * without end. Notice::read does the parsing; createMarquee puts the result on the strip and
 * replaces what ran there before. The tap handler captures the Marquee itself, so it must stay at
 * one address, which is why its owner builds it in place.
 */
#include "game/views/main/marquee.hpp"

#include <sstream>

#include "game/base/colors.hpp"
#include "message/item_kinds.hpp"
#include "platform/bridge.hpp"

namespace {

constexpr std::string_view linkStart = "<f>", linkEnd = "</f>";
constexpr float plainSize = 20, pointsPerSecond = 30, rest = 10;

std::vector<std::string> split(std::string_view text, std::string_view at) {
    std::vector<std::string> parts;
    // There is at least one part, so callers may take the first: an empty text gives one empty
    // part, and "a|" gives "a" and an empty one. The separator must not be empty, or the search
    // would not move on.
    for (std::size_t next = 0; next != text.npos; text = text.substr(std::min(next + at.size(), text.size()))) {
        next = text.find(at);
        parts.emplace_back(text.substr(0, next));
        if (next == text.npos) break;
    }
    return parts;
}

RichText::Run runOf(std::string_view segment) {
    const std::vector<std::string> fields = split(segment, "#");
    // A field that is missing or no number counts as 0, which selects the defaults below. So
    // "开服大吉#7#24" gets colour 7 and size 24, and "海面平静" the default colour and size 20.
    const auto number = [&](std::size_t field) { return field < fields.size() ? std::atoi(fields[field].c_str()) : 0; };
    const int color = number(1), size = number(2);
    return {.text = fields[0],
            .color = color >= 1 && color <= 8 ? COLOR(color) : Color{},
            .size = size > 0 ? static_cast<float>(size) : plainSize,
            .outline = 1};
}

std::string without(std::string text, std::string_view mark) {
    for (std::size_t at = text.find(mark); at != text.npos; at = text.find(mark, at)) text.erase(at, mark.size());
    return text;
}

}  // namespace

Notice Notice::read(const std::string& text) {
    Notice notice;
    std::string shown = text;
    const std::size_t start = text.find(linkStart), end = text.find(linkEnd, std::min(start, text.size()));
    if (start != text.npos && end != text.npos) {
        // Contains both marks, so splitting by it cuts out the whole link. If the same link stands
        // twice there are three parts, and the text is shown uncut.
        const std::string link = text.substr(start, end + linkEnd.size() - start);
        notice.url = without(without(link, linkStart), linkEnd);
        if (const auto around = split(text, link); around.size() == 2) shown = around[1];  // what stands before is lost
    }
    // A link with nothing after it gives an address but no runs, and createMarquee then hides the
    // strip.
    if (shown.empty()) return notice;
    for (const std::string& segment : split(shown, "|")) notice.runs.push_back(runOf(segment));
    return notice;
}

Marquee::Marquee(Node* strip) : strip_(strip) {
    strip->onTap([this] {
        if (!url_.empty()) GameHelper::openURL(url_);
    });
}

void Marquee::createMarquee(const std::string& text) {
    Notice notice = Notice::read(text);
    url_ = std::move(notice.url);
    strip_->removeChildren();
    strip_->setVisible(!notice.runs.empty());
    if (notice.runs.empty()) return;

    auto* words = strip_->add<RichText>(std::move(notice.runs));
    // Words are placed by their middle. On a strip 600 wide, words of 200 go from 700 to -100, out
    // of sight at both ends. They take 600 / 30 = 20 seconds for these 800 points.
    const float half = words->size().width / 2, middle = strip_->size().height / 2, across = strip_->size().width;
    const Point start{across + half, middle};
    words->setPosition(start);
    using namespace action;
    // The fade runs on the strip and not on the words, so the sequence goes on at once and does
    // not wait for it.
    const auto fade = [strip = strip_](float to) { return call([=] { strip->run(fadeTo(0.4F, to)); }); };
    // Long ones are faster: everybody has read them after the same time.
    words->run(forever(sequence(fade(255), moveTo(across / pointsPerSecond, {-half, middle}), fade(0), moveTo(0, start),
                                delay(rest))));
}
