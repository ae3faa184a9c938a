/*
 * Turns UTF-8 text into pictures and measures it by the same rules. Text is decoded into
 * characters, cut into lines by the advances of a font, and drawn glyph by glyph into two masks,
 * one for the bodies and one for the rims, which are then painted over each other. Fonts, their
 * glyphs and the finished pictures stay in static objects without locks, so calls have to come
 * from one thread at a time. Lines only look into the decoded characters, which must outlive them.
 */
#include "platform/font.hpp"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H

#include <filesystem>

#include "platform/canvas.hpp"
#include "platform/characters.hpp"
#include "platform/console.hpp"
#include "platform/engine.hpp"

namespace {

// A line is this much higher and deeper than its base line, in font sizes: Chinese characters stand in the middle.
constexpr float ascent = 1.03F, lineHeight = 1.3F;
// A pen at 10.6 gives the whole pixel 10 and quarter 2, so the glyph is drawn as if at 10.5.
constexpr int quarters = 4;  // glyphs are drawn at quarters of a pixel, so that Latin letters keep their distance

// --- characters ---

constexpr char32_t placeholder = 0xFFFD;

std::u32string decoded(std::string_view text) {
    std::u32string characters;
    characters.reserve(text.size());
    while (!text.empty()) characters += takeCharacter(text);
    return characters;
}

bool oneOf(char32_t character, std::u32string_view set) { return set.find(character) != set.npos; }
bool isWide(char32_t character) { return character >= 0x2E80; }
// Spaces stay at the end of the line before. Closing marks begin no line after a visible
// character, and opening ones end none. Otherwise one wide neighbour is enough: a break may fall
// between "字" and "a", but not between "a" and "b".
bool mayBreakBetween(char32_t before, char32_t after) {
    if (before == ' ') return after != ' ';
    if (oneOf(after, U"，。、！？：；）》」』】”’…—·,.!?:;)%") || oneOf(before, U"（《「『【“‘(")) return false;
    return isWide(before) || isWide(after);
}

// --- fonts ---

struct Glyph {
    // The rim stays empty without an outline. Otherwise it begins outline + 1 pixels further left
    // and higher than the body.
    Mask body, rim;
    int left{}, top{};  // of the body, from the pen; top counts upwards
};

// Rows in the bitmap lie `pitch` bytes apart, which can be more than the width, so each is copied
// by itself.
Mask toMask(const FT_Bitmap& bitmap) {
    Mask mask(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows));
    for (int y = 0; y < mask.height; ++y) std::copy_n(bitmap.buffer + y * bitmap.pitch, mask.width, mask.row(y));
    return mask;
}

// One face with its own caches. Advances are kept without a size, glyphs for each size, outline
// and quarter. What the face lacks is asked of the spare font, if there is one.
class Font {
public:
    // The file of a font that has few characters. The other font helps out with those that it lacks.
    Font(FT_Library library, const std::string& file, Font& spare) : spare_(&spare) {
        // The face stays null then, and `lacks` sends every character to the spare font.
        if (FT_New_Face(library, file.c_str(), 0, &face_) != 0) print("the font ", file, " is missing");
    }
    // "Sans", "Regular"
    Font(FT_Library library, const std::string& kind, const std::string& weight) {
        const std::string path = locate("Noto" + kind + "CJK-" + weight + ".ttc");
        // One file holds a face for each region, whose characters differ; ours usually stands third.
        for (FT_Long tried = 0, count = 5; tried < count; ++tried) {
            if (FT_New_Face(library, path.c_str(), (tried + 2) % count, &face_) != 0) break;
            if (face_->family_name == "Noto " + kind + " CJK SC") return;
            count = face_->num_faces;
            // Set to null as well, so that after a search without success the other methods see
            // that there is no face.
            FT_Done_Face(std::exchange(face_, nullptr));
        }
        print("the font Noto ", kind, " CJK SC ", weight, " is missing: texts stay unseen");
    }
    ~Font() { FT_Done_Face(face_); }
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;

    // In font sizes.
    float advance(char32_t character) {
        // Asked first, so that an unseen character has no width whichever font would serve it.
        if (isUnseen(character)) return 0;
        if (lacks(character)) return spare_->advance(character);
        // Without a font file texts still get a plausible width, and layouts hold.
        if (!face_) return isWide(character) ? 1 : 0.5F;
        const auto [found, isNew] = advances_.try_emplace(character);
        if (isNew) {
            FT_Fixed units{};
            // Unscaled units do not depend on the size that `draw` set last: 500 units of 1000 are
            // an advance of 0.5, or 10 pixels at size 20.
            FT_Get_Advance(face_, FT_Get_Char_Index(face_, character), FT_LOAD_NO_SCALE, &units);
            found->second = static_cast<float>(units) / static_cast<float>(face_->units_per_EM);
        }
        return found->second;
    }

    // The reference lasts only until the cache is emptied, which a later call may do, so use it
    // before asking for the next glyph. Without a face the glyph is empty.
    const Glyph& glyph(char32_t character, float size, int outline, int quarter) {
        if (lacks(character)) return spare_->glyph(character, size, outline, quarter);
        constexpr std::size_t mostKept = 8000;
        // Emptied before the lookup, never after it, or the returned reference would point at
        // nothing.
        if (glyphs_.size() > mostKept) glyphs_.clear();
        // In 64ths of a pixel, as FreeType counts: size 20.5 becomes 1312. Sizes that agree in
        // this share their glyphs.
        const auto height = static_cast<std::uint64_t>(size * 64);
        // The character fills the lowest 21 bits, the height the next 21, the outline 8 from bit
        // 42, and the quarter follows from bit 50. A height of 2^21 or an outline of 256 would run
        // into its neighbour.
        const std::uint64_t key = character | height << 21 | static_cast<std::uint64_t>(outline) << 42 |
                                  static_cast<std::uint64_t>(quarter) << 50;
        const auto [found, isNew] = glyphs_.try_emplace(key);
        if (isNew && face_) found->second = draw(character, static_cast<FT_F26Dot6>(height), outline, quarter);
        return found->second;
    }

private:
    // A font without a spare never lacks anything, which ends the passing on; it draws its own
    // sign for a missing character.
    bool lacks(char32_t character) const { return spare_ && (!face_ || FT_Get_Char_Index(face_, character) == 0); }

    static std::string locate(const std::string& file) {
        const std::string usual = "/usr/share/fonts/opentype/noto/" + file;
        if (std::filesystem::exists(usual)) return usual;
        std::error_code ignored;
        for (const auto& entry : std::filesystem::recursive_directory_iterator("/usr/share/fonts", ignored))
            if (entry.path().filename() == file) return entry.path();
        // Found nowhere: opening this path fails, and the constructor reports it.
        return usual;
    }

    Glyph draw(char32_t character, FT_F26Dot6 height, int outline, int quarter) {
        // At 72 dots per inch a point is a pixel, so the height counts in pixels.
        FT_Set_Char_Size(face_, 0, height, 72, 72);
        // Quarter 3 shifts by 48 of 64 parts, which is 0.75 pixels.
        FT_Vector shift{quarter * 64 / quarters, 0};
        FT_Set_Transform(face_, nullptr, &shift);
        if (FT_Load_Char(face_, character, FT_LOAD_RENDER | FT_LOAD_TARGET_LIGHT) != 0) return {};
        Glyph result{toMask(face_->glyph->bitmap), {}, face_->glyph->bitmap_left, face_->glyph->bitmap_top};
        // Padding comes first, since the rim needs room to grow beyond the edges of the body.
        if (outline > 0) result.rim = grown(padded(result.body, outline + 1), static_cast<float>(outline));
        return result;
    }

    FT_Face face_{};
    Font* spare_{};
    std::unordered_map<char32_t, float> advances_;
    std::unordered_map<std::uint64_t, Glyph> glyphs_;
};

class Library {
public:
    Library() { FT_Init_FreeType(&library_); }
    ~Library() { FT_Done_FreeType(library_); }
    Library(const Library&) = delete;
    Library& operator=(const Library&) = delete;
    operator FT_Library() const { return library_; }

private:
    FT_Library library_{};
};

Font& fontOf(const TextStyle& style) {
    // Made before the fonts and therefore destroyed after them: a face must be closed while its
    // library still lives.
    static const Library library;
    if (style.serif || style.brush) {
        static Font serif(library, "Serif", "Bold");
        if (!style.brush) return serif;
        // Brush wins over serif, and serif over bold. The serif font is made first because the
        // brush font keeps a reference to it.
        static Font brush(library, engine().files().find("font/brush.ttf").value_or("font/brush.ttf"), serif);
        return brush;
    }
    if (style.bold) {
        static Font bold(library, "Sans", "Bold");
        return bold;
    }
    static Font regular(library, "Sans", "Regular");
    return regular;
}

// --- lines ---

struct Line {
    // A view into the decoded text, not a copy.
    std::u32string_view characters;
    float width{};
};

// Spaces at the end do not count, or they would push centred and right-aligned lines to the left.
Line measured(std::u32string_view characters, Font& font, float size) {
    while (!characters.empty() && characters.back() == ' ') characters.remove_suffix(1);
    float width = 0;
    for (const char32_t character : characters) width += font.advance(character) * size;
    return {characters, width};
}

// The end of the first line: at the last place that allows a break, else in the middle of a word. On a line that has
// `begun` there may be room for nothing.
std::size_t lineEnd(std::u32string_view paragraph, Font& font, float size, float room, bool begun = false) {
    float width = 0;
    std::size_t lastBreak = 0;
    for (std::size_t i = 0; i < paragraph.size(); ++i) {
        // Noted before the width is checked, so a character that does not fit can itself begin the
        // next line.
        if (i > 0 && mayBreakBetween(paragraph[i - 1], paragraph[i])) lastBreak = i;
        width += font.advance(paragraph[i]) * size;
        // With room for 35 and 10 for each character, "ab cd" overflows at "c" and is cut at 3,
        // after the space. A space itself never overflows. Unless the line has begun, the first
        // character is taken even if it is too wide, so the caller always gets on.
        if (width > room && (i > 0 || begun) && paragraph[i] != ' ') return lastBreak > 0 || begun ? lastBreak : i;
    }
    return paragraph.size();
}

std::vector<Line> cutIntoLines(std::u32string_view text, const TextStyle& style, float room) {
    std::vector<Line> lines;
    Font& font = fontOf(style);
    while (true) {
        const std::u32string_view paragraph = text.substr(0, text.find(U'\n'));
        const std::size_t end = lineEnd(paragraph, font, style.size, room);
        lines.push_back(measured(paragraph.substr(0, end), font, style.size));
        // Reached only in the last paragraph. A text that ends in a line feed gets an empty last
        // line, and an empty text has one line.
        if (end == text.size()) return lines;
        // The line feed is skipped only when its paragraph is used up; after a cut inside it the
        // rest comes next.
        text.remove_prefix(end == paragraph.size() ? end + 1 : end);
    }
}

std::vector<Line> cutIntoLines(std::u32string_view text, const TextStyle& style) {
    // The outline takes its share of the width on both sides. Without a wrap width only line feeds
    // cut.
    const float room = style.wrapWidth > 0 ? style.wrapWidth - 2 * static_cast<float>(style.outline) : 1e9F;
    std::vector<Line> lines = cutIntoLines(text, style, room);
    if (style.align != Align::centre || !(style.wrapWidth > 0) || lines.size() == 1) return lines;
    // Centred lines are evened out as long as their number stays the same: 18 characters of 20
    // pixels in a room of 320 become 9 and 9 instead of 16 and 2.
    const float balanced =
        narrowest(room, [&](float width) { return cutIntoLines(text, style, width).size() == lines.size(); });
    return cutIntoLines(text, style, balanced);
}

// Two lines at size 20 with an outline of 2 are 52 + 4 = 56 pixels high.
Size sizeOf(const std::vector<Line>& lines, const TextStyle& style) {
    float width = 0;
    for (const Line& line : lines) width = std::max(width, line.width);
    const auto rims = 2 * static_cast<float>(style.outline);
    return {std::ceil(width) + rims, std::ceil(static_cast<float>(lines.size()) * style.size * lineHeight) + rims};
}

// --- drawing ---

void add(Mask& to, const Mask& glyph, int x, int y) {
    // Clipped to both masks: with y = -3 the first three rows of the glyph are left out.
    for (int row = std::max(0, -y); row < std::min(glyph.height, to.height - y); ++row)
        for (int column = std::max(0, -x); column < std::min(glyph.width, to.width - x); ++column) {
            // The stronger cover wins. A sum would thicken edges where glyphs overlap, and could
            // overflow the byte.
            std::uint8_t& cover = to.row(y + row)[x + column];
            cover = std::max(cover, glyph.row(row)[column]);
        }
}

Bitmap draw(const std::vector<Line>& lines, const TextStyle& style) {
    const Size size = sizeOf(lines, style);
    // Separate layers keep the rim of one letter from covering the body of its neighbour.
    Mask bodies(static_cast<int>(size.width), static_cast<int>(size.height)), rims = bodies;
    Font& font = fontOf(style);
    const auto outline = static_cast<float>(style.outline);
    float base = outline + ascent * style.size;
    for (const Line& line : lines) {
        const float room = size.width - 2 * outline - line.width;
        float pen = outline + (style.align == Align::left ? 0 : style.align == Align::right ? room : room / 2);
        // Only the drawn position is rounded, since quarters exist sideways only; `base` keeps its
        // fraction, so errors do not add up from line to line.
        const int y = static_cast<int>(std::lround(base));
        for (const char32_t character : line.characters) {
            if (!isUnseen(character)) {
                const int whole = static_cast<int>(std::floor(pen));
                const int quarter = static_cast<int>((pen - static_cast<float>(whole)) * quarters);
                const Glyph& glyph = font.glyph(character, style.size, style.outline, quarter);
                // A stroke that reaches over the edge of the text would be cut.
                const int x = std::clamp(whole + glyph.left, 0, std::max(0, bodies.width - glyph.body.width));
                add(bodies, glyph.body, x, y - glyph.top);
                add(rims, glyph.rim, x - style.outline - 1, y - glyph.top - style.outline - 1);
            }
            // Moves by the same unrounded advance that `measured` adds up, so the line ends where
            // its width says.
            pen += font.advance(character) * style.size;
        }
        base += lineHeight * style.size;
    }
    Bitmap bitmap(bodies.width, bodies.height);
    if (style.outline > 0) {
        paint(bitmap, rims, {style.outlineColor, 0.5F}, 0, 1);  // a little depth
        paint(bitmap, rims, style.outlineColor);
    }
    // Last, so that the letters lie on top of their rims.
    paint(bitmap, bodies, style.color);
    return bitmap;
}

// --- texts that somebody shows ---

struct Shown {
    std::string text;
    TextStyle style;
    bool operator==(const Shown&) const = default;
};

// Only a part of the style goes in. Texts that differ elsewhere, as in their alignment, share a
// hash, and the comparison of all fields tells them apart.
struct HashShown {
    std::size_t operator()(const Shown& shown) const {
        const TextStyle& style = shown.style;
        std::size_t hash = std::hash<std::string>()(shown.text);
        for (const auto part :
             {static_cast<int>(style.size * 64), style.color.r << 16 | style.color.g << 8 | style.color.b,
              style.outline, static_cast<int>(style.wrapWidth)})
            hash = hash * 31 + static_cast<std::size_t>(part);
        return hash;
    }
};

// Whoever asks for an equal text in an equal style gets the same picture, as long as it is kept.
class Texts {
public:
    PictureRef get(std::string_view text, const TextStyle& style) {
        if (texts_.size() > limit_) {
            // Drops the pictures that only this cache still holds. If 300 of 501 remain, the next
            // sweep waits for more than 600, so a screen full of texts in use does not cause one
            // on each call.
            std::erase_if(texts_, [](const auto& entry) { return entry.second.use_count() == 1; });
            limit_ = std::max(least, texts_.size() * 2);
        }
        PictureRef& picture = texts_[{std::string(text), style}];
        if (!picture) {
            // Has to live until `draw` is done, because the lines look into it.
            const std::u32string characters = decoded(text);
            picture = std::make_shared<Picture>(validUtf8(text), draw(cutIntoLines(characters, style), style));
        }
        return picture;
    }

private:
    static constexpr std::size_t least = 500;
    std::size_t limit_ = least;
    std::unordered_map<Shown, PictureRef, HashShown> texts_;
};

}  // namespace

// Cuts as `drawText` does, so the size is that of the picture. An empty text still measures one
// line, though `drawText` gives no picture for it.
Size measureText(std::string_view text, const TextStyle& style) {
    const std::u32string characters = decoded(text);
    return sizeOf(cutIntoLines(characters, style), style);
}

PictureRef drawText(std::string_view text, const TextStyle& style) {
    static Texts texts;
    // Written this way round, the test also turns away a size that is not a number.
    if (text.empty() || !(style.size > 0)) return {};
    return texts.get(text, style);
}

// Counts characters, not bytes, and takes no heed of breaks: at 20 pixels each and without an
// outline, 2 fit into 50.
std::size_t charactersThatFit(std::string_view text, const TextStyle& style, float width) {
    Font& font = fontOf(style);
    float used = 2 * static_cast<float>(style.outline);
    std::size_t count = 0;
    for (; !text.empty(); ++count) {
        used += font.advance(takeCharacter(text)) * style.size;
        if (used > width) break;
    }
    return count;
}

std::size_t charactersOnLine(std::string_view text, const TextStyle& style, float room, bool begun) {
    const std::u32string characters = decoded(text);
    // Marks that may not begin a line stay on the begun one even without room: for "，好" and no
    // room the answer is 1. The character in the test stands for any wide one before them.
    std::size_t marks = 0;
    while (begun && marks < characters.size() && !mayBreakBetween(U'字', characters[marks])) ++marks;
    const float free = room - 2 * static_cast<float>(style.outline);
    return std::max(marks, lineEnd(characters, fontOf(style), style.size, free, begun));
}

// Halves the gap between a width that suffices and one taken as too narrow, and never goes below
// half the room. From 320, where 180 is enough, it accepts 240, 200 and 180, refuses 170 and 175,
// and returns 180. `suffices` must hold for the given room, which is not tested, and for all
// widths above one that it accepts.
float narrowest(float room, const std::function<bool(float width)>& suffices) {
    constexpr float closeEnough = 8;
    float tooNarrow = room / 2;
    while (room - tooNarrow > closeEnough) {
        const float middle = (room + tooNarrow) / 2;
        (suffices(middle) ? room : tooNarrow) = middle;
    }
    return room;
}

// A byte that starts no valid one is taken alone, as a placeholder.
char32_t takeCharacter(std::string_view& text) {
    const auto byte = [&](std::size_t i) { return static_cast<unsigned char>(text[i]); };
    // The text must not be empty.
    const unsigned char first = byte(0);
    const std::size_t length = first < 0x80                    ? 1
                               : first >= 0xC2 && first < 0xE0 ? 2
                               : first >= 0xE0 && first < 0xF0 ? 3
                               : first >= 0xF0 && first < 0xF5 ? 4
                                                               : 0;
    // Keeps the payload of the first byte. E5 AD 97 begins with 5, grows to 0x16D and ends as
    // 0x5B57, "字".
    char32_t character = length == 1 ? first : first & (0x7FU >> length);
    bool valid = length > 0 && length <= text.size();
    for (std::size_t i = 1; valid && i < length; ++i) {
        valid = (byte(i) & 0xC0) == 0x80;
        character = character << 6 | (byte(i) & 0x3FU);
    }
    // The smallest character that needs each length. Longer spellings of smaller ones are refused,
    // as are surrogates and what lies beyond 0x10FFFF.
    constexpr char32_t least[] = {0, 0, 0x80, 0x800, 0x10000};
    valid = valid && character >= least[length] && character <= 0x10FFFF && (character < 0xD800 || character > 0xDFFF);
    // At least one byte goes each time, so the loops over a text come to an end.
    text.remove_prefix(valid ? length : 1);
    return valid ? character : placeholder;
}

// Both ends of a range belong to it. Line feeds are in here, but the placeholder lies just outside
// and is drawn.
bool isUnseen(char32_t character) {
    constexpr std::pair<char32_t, char32_t> all[] = {
        {0, 0x1F},        {0x7F, 0x9F},     {0xAD, 0xAD},     {0x34F, 0x34F},   {0x61C, 0x61C},    {0x115F, 0x1160},
        {0x17B4, 0x17B5}, {0x180B, 0x180F}, {0x200B, 0x200F}, {0x2028, 0x202E}, {0x2060, 0x206F},  {0x3164, 0x3164},
        {0xFE00, 0xFE0F}, {0xFEFF, 0xFEFF}, {0xFFA0, 0xFFA0}, {0xFFF0, 0xFFFB}, {0xE0000, 0xE0FFF}};
    return std::ranges::any_of(all,
                               [=](const auto& some) { return character >= some.first && character <= some.second; });
}

// Unseen characters count too, and each invalid byte counts as one.
std::size_t countCharacters(std::string_view text) {
    std::size_t count = 0;
    for (; !text.empty(); ++count) takeCharacter(text);
    return count;
}

// Never cuts through a character: two of "a字b" are its first 4 bytes. A count beyond the end gives
// the whole text.
std::string firstCharacters(std::string_view text, std::size_t count) {
    std::string_view rest = text;
    while (count-- > 0 && !rest.empty()) takeCharacter(rest);
    return std::string(text.substr(0, text.size() - rest.size()));
}

std::string validUtf8(std::string_view text) {
    std::string valid;
    while (!text.empty()) {
        const std::string_view before = text;
        // A genuine U+FFFD in the text comes this way too and is written back as the same bytes.
        if (takeCharacter(text) == placeholder) valid += "\uFFFD";
        else valid += before.substr(0, before.size() - text.size());
    }
    return valid;
}
