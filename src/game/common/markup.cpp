/*
 * Reads texts that carry marks for colours, styles and faces, and filters names. Mails go from
 * mailParts through mailRun into a finished RichText; chat goes through G_RenderStrKey, whose
 * parts messageRuns turns into runs. Both readers cut pieces from the front of a string_view until
 * no complete mark is left, then take the rest as plain text. The name functions walk over UTF-8
 * characters.
 */
#include "game/common/markup.hpp"

#include <array>
#include <charconv>

namespace {
constexpr std::array<Color, 8> palette{{{255, 255, 255},
                                        {0, 255, 18},
                                        {45, 236, 253},
                                        {204, 13, 211},
                                        {255, 95, 5},
                                        {255, 0, 0},
                                        {252, 255, 0},
                                        {255, 255, 0}}};

bool isBlank(std::string_view text) { return text.find_first_not_of(" \t\r\n") == text.npos; }

// The texts in and between the spans.
std::vector<std::string_view> mailParts(std::string_view text) {
    constexpr std::string_view open = "<font>", close = "</font>";
    std::vector<std::string_view> parts;
    const auto addPlain = [&](std::string_view part) {
        if (!isBlank(part)) parts.push_back(part);
    };
    while (true) {
        // With no opening tag start is npos, and a search from there gives npos too. A tag that is
        // never closed ends the loop and stays in the text as written.
        const std::size_t start = text.find(open), end = text.find(close, start);
        if (start == text.npos || end == text.npos) break;
        addPlain(text.substr(0, start));
        parts.push_back(text.substr(start + open.size(), end - start - open.size()));
        text.remove_prefix(end + close.size());
    }
    addPlain(text);
    return parts;
}

RichText::Run mailRun(std::string_view part, const MailStyle& style) {
    RichText::Run run{.color = style.color, .size = style.size};
    if (part.size() > 1 && part[1] == ',') {
        // "6,小心" gives '6' - '1' = 5, which is red. '0' gives -1, which wraps to a huge
        // std::size_t and so ends in the first colour, as '9' does.
        const auto place = static_cast<std::size_t>(part[0] - '1');
        run.color = place < palette.size() ? palette[place] : palette[0];
        part.remove_prefix(2);
    }
    run.text = part;
    return run;
}

// "p=1,t=小明:" with the style's number.
struct Span {
    std::size_t style;
    std::string_view text;
};
std::optional<Span> readSpan(std::string_view token) {
    constexpr std::string_view digits = "0123456789";
    if (!token.starts_with("p=")) return {};
    token.remove_prefix(2);
    const std::size_t end = token.find_first_not_of(digits);
    // After the test for npos, end lies inside the token, so substr(end + 1) is in range even when
    // nothing follows.
    if (end == 0 || end == token.npos || !token.substr(end + 1).starts_with("t=")) return {};
    // For "1,t=小明:" end is 1, and the text starts at 4, behind "t=".
    Span span{0, token.substr(end + 3)};
    std::from_chars(token.data(), token.data() + end, span.style);  // stays 0 when it is too large
    return span;
}

// Other numbers in brackets are what somebody wrote.
bool isFace(std::string_view token) {
    // Both sides have two digits, so comparing them as text gives the order of the numbers.
    return token.size() == 2 && token.find_first_not_of("0123456789") == token.npos && token >= "01" && token <= "32";
}

// In UTF-8, bytes of the form 10xxxxxx continue a character.
bool isContinued(char byte) { return (static_cast<unsigned char>(byte) & 0xC0) == 0x80; }

bool staysInNames(char first) {
    const auto lead = static_cast<unsigned char>(first);
    // Digits; '@' to '~', which holds the Latin letters and a few signs; and lead bytes of U+2000
    // to U+9FFF, where the common Chinese characters are.
    return (lead >= '0' && lead <= '9') || (lead >= '@' && lead <= '~') || (lead >= 0xE2 && lead <= 0xE9);
}
}  // namespace

std::shared_ptr<RichText> G_Split_Mail(std::string_view text, const MailStyle& style) {
    std::vector<RichText::Run> runs;
    std::size_t room = style.limit;
    for (const std::string_view part : mailParts(text)) {
        if (room == 0) break;
        RichText::Run run = mailRun(part, style);
        const std::size_t length = countCharacters(run.text);
        // With room for 500, a part of 800 characters keeps its first 500, and "..." follows
        // uncounted. The room is then 0, which ends the loop.
        if (length > room) run.text = firstCharacters(run.text, room) + "...";
        room -= std::min(room, length);
        runs.push_back(std::move(run));
    }
    auto block = std::make_shared<RichText>(std::move(runs), style.width);
    block->setAnchor({0.5F, 0.5F});
    return block;
}

std::vector<StrPart> G_RenderStrKey(std::string_view text, const std::vector<StrStyle>& styles) {
    std::vector<StrPart> parts;
    const auto addPlain = [&](std::string_view part) {
        if (!part.empty()) parts.push_back({.text = std::string(part)});
    };
    while (true) {
        const std::size_t start = text.find('['), end = text.find(']', start);
        if (start == text.npos || end == text.npos) break;
        const std::string_view token = text.substr(start + 1, end - start - 1);
        addPlain(text.substr(0, start));
        // Without styles no token is read as a span, so "[p=1,t=x]" typed by a player stays as it
        // is.
        if (const auto span = styles.empty() ? std::nullopt : readSpan(token)) {
            // Number 0, or one beyond the list, keeps the text but gives it a style with nothing
            // set.
            const bool known = span->style >= 1 && span->style <= styles.size();
            parts.push_back({.text = std::string(span->text), .style = known ? styles[span->style - 1] : StrStyle()});
        } else if (isFace(token)) {
            parts.push_back({.name = std::string(token)});
        } else {
            addPlain(text.substr(start, end - start + 1));
        }
        text.remove_prefix(end + 1);
    }
    addPlain(text);
    return parts;
}

std::vector<RichText::Run> messageRuns(std::string_view text, const RichText::Run& look) {
    // Must match the size that facePicture asks for. With letters of size 22 the scale is 1.4 * 22
    // / 56 = 0.55, so a face is about 31 high.
    constexpr float pictureSize = 56;
    std::vector<RichText::Run> runs;
    for (const StrPart& part : G_RenderStrKey(text)) {
        runs.push_back(look);
        if (part.name.empty()) runs.back().text = part.text;
        else runs.back() = {.picture = facePicture(part.name), .scale = 1.4F * look.size / pictureSize};
    }
    return runs;
}

void fitRuns(RichText& words, const std::vector<RichText::Run>& runs, float widest) {
    // Width 0 lays out one line to be measured; only when that is too wide are the runs set again
    // within `widest`.
    words.setRuns(runs, 0);
    if (words.size().width > widest) words.setRuns(runs, widest);
}

std::string facePicture(std::string_view name) { return text("sign:", name, "?list=faces&size=56"); }

std::string G_SplitStr(std::string_view text, std::string_view separator) {
    std::string result;
    for (std::size_t at = 0; at < text.size();) {
        // Takes at least one byte, so that even a stray continuing byte moves the loop on.
        std::size_t end = at + 1;
        while (end < text.size() && isContinued(text[end])) ++end;
        if (staysInNames(text[at])) {
            // Separators stand only between characters that are kept: "A-小" with "\n" becomes
            // "A\n小".
            if (!result.empty()) result += separator;
            result += text.substr(at, end - at);
        }
        at = end;
    }
    return result;
}

std::string G_filterChar(std::string_view text) { return G_SplitStr(text, ""); }

void G_setLabelOutlineStyle(Node& node) {
    if (auto* label = dynamic_cast<Label*>(&node)) {
        TextStyle style = label->style();
        style.outline = 1;
        style.outlineColor = {0, 0, 0};
        label->setStyle(style);
    }
    // Reaches the labels that are there now; those added later keep their own style.
    for (const auto& child : node.children()) G_setLabelOutlineStyle(*child);
}
