/*
 * Tidies typed text and judges it against two word lists. `readable` cleans a line, while `flawIn`
 * measures a text, counts its faces and searches the forbidden words last, returning the first
 * flaw it meets. The spam score of `checkChatWords` stands apart, as `flawIn` doesn't ask for it.
 */
#include "message/rules/words.hpp"

#include <cmath>

#include "message/tables.hpp"
#include "platform/characters.hpp"
#include "platform/engine.hpp"
#include "platform/font.hpp"

namespace {

struct SpamRow {
    std::int32_t filter{};
    std::string pattern;  // a number stands for its digits
    double weight{};
    FIELDS(SpamRow, filter, pattern, weight);
};
struct ForbiddenRow {
    std::vector<std::string> filter;
    FIELDS(ForbiddenRow, filter);
};
struct Tables {
    Table<ForbiddenRow> forbidden{"filter_text"};
    Table<SpamRow> spam{"SensitiveWorlds"};
};
const Tables& tables() { return engine().files().kept<Tables>(); }

bool isBlank(char32_t sign) {
    return sign <= ' ' || sign == 0xA0 || sign == 0x1680 || (sign >= 0x2000 && sign <= 0x200A) || sign == 0x2028 ||
           sign == 0x2029 || sign == 0x202F || sign == 0x205F || sign == 0x2800 || sign == 0x3000;
}

// ".-" stands for anything between its two sides.
bool occurs(std::string_view pattern, std::string_view text) {
    constexpr std::string_view anything = ".-";
    const std::size_t gap = pattern.find(anything);
    // Without a gap, `gap` is npos and this takes the whole pattern.
    const std::string_view first = pattern.substr(0, gap);
    const std::size_t at = text.find(first);
    if (at == text.npos || gap == pattern.npos) return at != text.npos;
    // The right side has to begin behind the end of the left one: "ab.-bc" occurs in "abbc" but
    // not in "abc".
    return text.find(pattern.substr(gap + anything.size()), at + first.size()) != text.npos;
}

}  // namespace

std::string readable(std::string_view written) {
    // `blanks` holds back what may turn out to be the end of the line; it is added only once a
    // visible sign follows.
    std::string all, blanks;
    while (!written.empty()) {
        const std::string_view before = written;
        const char32_t sign = takeCharacter(written);
        if (isBlank(sign)) {
            // Control characters such as line breaks become a space each, other blanks keep their
            // own bytes.
            if (!all.empty()) blanks += sign < ' ' ? " " : before.substr(0, before.size() - written.size());
        } else if (!isUnseen(sign)) {
            all += std::exchange(blanks, {});
            all += before.substr(0, before.size() - written.size());
        }
    }
    return all;
}

bool isContentSpecialChar(std::string_view text) {
    // Words of one byte or none are skipped, since an empty one would be found in every text.
    for (const ForbiddenRow& row : tables().forbidden)
        for (const std::string& word : row.filter)
            if (word.size() > 1 && text.find(word) != text.npos) return true;
    return false;
}

bool checkChatWords(std::string_view text) {
    // Whole tenths keep the sum exact: weights of 0.3, 0.3 and 0.4 make 10, which is spam.
    int tenths = 0;
    for (const SpamRow& row : tables().spam)
        if (occurs(row.pattern, text)) tenths += static_cast<int>(std::lround(row.weight * 10));
    return tenths >= 10;
}

std::size_t facesIn(std::string_view text) {
    const auto isDigit = [](char sign) { return sign >= '0' && sign <= '9'; };
    std::size_t faces = 0;
    for (std::size_t at = text.find('['); at != text.npos; at = text.find('[', at + 1)) {
        if (at + 3 < text.size() && isDigit(text[at + 1]) && isDigit(text[at + 2]) && text[at + 3] == ']') ++faces;
    }
    return faces;
}

Flaw flawIn(std::string_view text, const chat::Limits& limits) {
    constexpr std::size_t written = 4;  // "[05]"
    const std::size_t faces = facesIn(text);
    // Where faces don't count, each takes its four signs off the length: 20 characters with 2
    // faces count as 12.
    const bool tooLong = countCharacters(text) - (limits.countsFaces ? 0 : written * faces) > limits.characters;
    if (text.empty()) return limits.mayBeBlank ? Flaw::none : Flaw::blank;
    // The length is reported ahead of the faces only where faces are part of it.
    if (tooLong && limits.countsFaces) return Flaw::tooLong;
    if (faces > limits.faces) return Flaw::tooManyFaces;
    if (tooLong) return Flaw::tooLong;
    return isContentSpecialChar(text) ? Flaw::forbidden : Flaw::none;
}
