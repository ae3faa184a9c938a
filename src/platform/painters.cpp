/*
 * Turns picture names into pixels: theme parts, words, digit strips, icons, details of larger
 * pictures and backgrounds. `addPainters` registers a function for each kind, which parses the
 * rest of the name and mostly returns just the size and a `later` that paints when the pixels are
 * needed. One `Theme`, shared by these functions, reads the theme's files on first use and keeps
 * parts and recent drawings. Shapes get their body in a fixed order: glow, shadow and rim first,
 * then the ink, then light and dark edges.
 */
#include "platform/painters.hpp"

#include <deque>

#include "platform/canvas.hpp"
#include "platform/console.hpp"
#include "platform/files.hpp"
#include "platform/font.hpp"
#include "platform/landscape.hpp"
#include "platform/pictograms.hpp"
#include "platform/png.hpp"
#include "platform/wish.hpp"

namespace {

using Painted = Pictures::Painted;

// --- shapes with a body ---

struct Relief {
    // Runs from the first colour to `bottom`, which also colours the glow.
    Ink ink;
    Color rim;
    // The rim is measured in pixels and the glow is an opacity; 0 leaves either out.
    float rimWidth{}, glow{};
};

// How thick a shape looks, in pixels: 1 up to a height of 95, and 4 at 200.
int depthOf(const Mask& shape) { return std::max(1, shape.height / 48); }

// A glow, a shadow and a dark rim.
void setOff(Bitmap& on, const Mask& shape, const Relief& relief, int x, int y) {
    const auto size = static_cast<float>(shape.height);
    // Blur and rim reach beyond the shape, so the mask gets a margin. A shape 96 high gets 24 + 2
    // = 26 with a glow, or 8 + 4 + 2 = 14 without one and with a rim of 2.
    const int pad = static_cast<int>(relief.glow > 0 ? size / 4 : size / 12 + relief.rimWidth * 2) + 2;
    Mask around = padded(shape, pad);
    // The mask has grown by `pad` on each side, so it is painted that much further up and left to
    // stay in place.
    if (relief.glow > 0) paint(on, blurred(around, size / 6), {relief.ink.bottom, relief.glow}, x - pad, y - pad);
    if (relief.rimWidth > 0) around = grown(around, relief.rimWidth);
    // Made from the mask with its rim, so the shadow is that of the whole figure; it falls by
    // twice the depth.
    paint(on, blurred(around, size / 40 + 1), {{0, 0, 0}, 0.7F}, x - pad, y - pad + 2 * depthOf(shape));
    if (relief.rimWidth > 0) paint(on, around, relief.rim, x - pad, y - pad);
}

void lightEdges(Bitmap& on, const Mask& shape, int x, int y, Color sun = {255, 255, 255}) {
    // A height of 24 gives 0.2; from 60 on it stays at 0.5.
    const float light = std::min(0.5F, static_cast<float>(shape.height) / 120);  // small shapes stay flat and clear
    paint(on, litEdge(shape, depthOf(shape)), {sun, light}, x, y);
    paint(on, darkEdge(shape, depthOf(shape)), {{20, 0, 40}, light}, x, y);
}

void emboss(Bitmap& on, const Mask& shape, const Relief& relief, int x, int y) {
    // A text or pictogram that couldn't be drawn comes as an empty mask and leaves the picture as
    // it is.
    if (!shape) return;
    setOff(on, shape, relief, x, y);
    paint(on, shape, relief.ink, x, y);
    lightEdges(on, shape, x, y);
}

// Only where there is something already.
void placeInside(Bitmap& on, Bitmap top) {
    // Both bitmaps must have the same size, as pixels are matched by index. The two alphas are
    // multiplied: 200 over 128 gives 200 * 128 / 255 = 100, and over nothing it gives 0. The
    // colour stays.
    for (std::size_t i = 0; i < top.pixels.size(); ++i) {
        const std::uint32_t cover = (top.pixels[i] >> 24) * (on.pixels[i] >> 24) / 255;
        top.pixels[i] = (top.pixels[i] & 0xffffff) | cover << 24;
    }
    place(on, top);
}

void darken(Bitmap& bitmap, float share) {
    // In 256ths: 0.78 becomes 199, which turns a channel of 200 into 155. Red and blue are
    // multiplied together, with the gap of green between them to take the overflow, so `share`
    // must not exceed 1. Alpha is kept.
    const auto part = static_cast<std::uint32_t>(share * 256);
    for (std::uint32_t& pixel : bitmap.pixels)
        pixel = (pixel & 0xff000000) | ((pixel & 0xff00ff) * part >> 8 & 0xff00ff) |
                ((pixel & 0xff00) * part >> 8 & 0xff00);
}

// --- the theme ---

class Theme {
public:
    // `files` is kept by reference and read long after this, so it must outlive the theme.
    explicit Theme(const Files& files) : files_(files), pictograms_(files) {}

    Pictograms& pictograms() { return pictograms_; }

    // A part is a drawing, filled with its inks, and perhaps a pictogram or a word in it.
    Painted paintPart(std::string_view name, std::string_view figure, const Wish& wish) {
        // The state is cut off first, so a pressed and a disabled button share one known part.
        const auto [base, state] = splitState(name);
        const Part& part = partOf(base);
        if (part.drawing.empty()) return {};
        const int width = std::clamp(wish.number("size", 0), 0, largestPicture);
        const Value& slices = part.look["slices"];
        // Without a size the drawing keeps its own. A drawing 200 wide wished at 100 has a scale
        // of 0.5, and a slice of 24 becomes 12.
        const float scale = width > 0 ? static_cast<float>(width) / part.size.width : 1;
        const auto margin = [&](int side) { return static_cast<float>(slices[side].number()) * scale; };
        // Size and slices are known without painting, so layouts needn't wait for it. `later`
        // refers to `part`, which holds because entries of a std::map don't move and `parts_`
        // never loses one.
        return {.slices = {margin(0), margin(1), margin(2), margin(3)},
                .size = sizeOfSvg(part.drawing, width),
                .later = [=, this, &part] { return paintPart(part, state, figure, wish, width, scale); }};
    }

    // "hub?seed=2&size=640x300"; without a size, the whole screen.
    Painted paintBackground(Size screen, const Wish& wish) {
        if (!moods_) moods_ = files_.readJson("theme/landscapes.json").value_or(Value(Value::Map()));
        // `later` refers to this entry, so `moods_` must not be replaced while a picture is still
        // to be painted.
        const Value& mood = moods_[wish.subject];
        std::string_view size = wish.get("size");
        // The width must be taken first: `take` cuts "640" off "640x300", and what remains is read
        // as the height.
        const int width = toNumber(take(size, 'x'), static_cast<int>(screen.width)),
                  height = toNumber(size, static_cast<int>(screen.height));
        if (!mood || width < 1 || height < 1 || width > largestPicture || height > largestPicture) return {};
        const auto seed = static_cast<std::uint32_t>(wish.number("seed", 1));
        return {.size = Size(width, height), .later = [=, &mood] { return paintLandscape(mood, width, height, seed); }};
    }

    // A text as a picture with a body, for titles, shouts and floating words.
    Painted paintWord(std::string_view word, const Wish& wish) {
        const int size = std::clamp(wish.number("size", 40), 8, 400);
        const Relief relief = look(wish.get("look"), size);
        // The text has to be drawn before its width is known, so a word is painted at once and has
        // no `later`.
        const Mask shape = writing(word, static_cast<float>(size), wish.get("font"));
        // Room for the rim at both sides: at size 40 the rim is 2.86 wide, which gives 4 pixels
        // each. The height remains that of the text.
        const int rim = static_cast<int>(relief.rimWidth) + 2;
        Bitmap bitmap(shape.width + 2 * rim, shape.height);
        emboss(bitmap, shape, relief, rim, 0);
        return {std::move(bitmap), {}};
    }

    // A strip of equal cells with . / 0 1 2 3 4 5 6 7 8 9, as digit labels want it.
    Painted paintDigits(std::string_view lookName, const Wish& wish) {
        std::string_view cell = wish.get("cell");
        const int width = std::clamp(toNumber(take(cell, 'x'), 30), 4, 200);
        const int height = std::clamp(toNumber(cell, 41), 4, 200);
        return {.size = Size(width * 12, height), .later = [=, this] {
                    // The largest writing that fits a cell both ways. For the usual 30x41 the
                    // width allows 44.1 and the height 44.6, so it is 44.1.
                    const float size = std::min(static_cast<float>(width) / 0.68F, static_cast<float>(height) / 0.92F);
                    const Relief relief = look(lookName, static_cast<int>(size));
                    Bitmap strip(width * 12, height);
                    int x = 0;
                    for (const char* digit : {".", "/", "0", "1", "2", "3", "4", "5", "6", "7", "8", "9"}) {
                        const Mask shape = writing(digit, size, "plain");
                        // Each sign is centred in its cell: one 20 wide in a cell of 30 starts 5
                        // pixels in.
                        emboss(strip, shape, relief, x + (width - shape.width) / 2, (height - shape.height) / 2);
                        x += width;
                    }
                    return strip;
                }};
    }

private:
    static std::pair<std::string_view, std::string_view> splitState(std::string_view name) {
        // "button-pressed" becomes "button" and "pressed"; the character between them is dropped,
        // whatever it is. A name with nothing before that character stays whole.
        for (const std::string_view state : {"pressed", "disabled"})
            if (name.ends_with(state) && name.size() > state.size() + 1)
                return {name.substr(0, name.size() - state.size() - 1), state};
        return {name, {}};
    }

    // What is known of a part whatever its state, figure or wished size: its description, the text
    // of its drawing and the drawing's own size.
    struct Part {
        Value look;
        std::string drawing;
        Size size;
    };

    struct Around {
        std::string drawing;
        int width;
        Bitmap drawn;
    };

    // A part without a drawing is remembered too, with an empty text, so its file is looked for
    // only once.
    const Part& partOf(std::string_view name) {
        const auto known = parts_.find(name);
        if (known != parts_.end()) return known->second;
        Part part{describe(name)};
        part.drawing = files_.read(text("theme/", part.look["drawing"].text(), ".svg")).value_or("");
        part.size = sizeOfSvg(part.drawing, 0);
        return parts_.emplace(name, std::move(part)).first->second;
    }

    // A light without edges can be drawn small and stretched, which takes a tenth of the time.
    static Bitmap drawSoftly(const std::string& drawing, Size size) {
        // Rounded up, so a width of 1 to 3 still gives a drawing one pixel wide; 10 gives 3.
        const int width = static_cast<int>(size.width);
        return stretched(drawSvg(drawing, (width + 3) / 4, 0), width, static_cast<int>(size.height));
    }

    // What is around a pictogram is the same for many of them: the last few are kept.
    const Bitmap& drawAround(const std::string& drawing, int width) {
        constexpr std::size_t most = 32;
        // The width is compared first, as that spares comparing long texts.
        const auto same = [&](const Around& known) { return known.width == width && known.drawing == drawing; };
        if (const auto known = std::ranges::find_if(around_, same); known != around_.end()) return known->drawn;
        // Drops the one drawn longest ago, even if it was used just now. The reference returned by
        // an earlier call may die here, so callers copy the bitmap or use it at once.
        if (around_.size() == most) around_.pop_front();
        return around_.emplace_back(drawing, width, drawSvg(drawing, width, 0)).drawn;
    }

    Bitmap paintPart(const Part& part, std::string_view state, std::string_view figure, const Wish& wish, int width,
                     float scale) {
        const Value& look = part.look;
        // Qualities count from 1 to 8 in a wish and from 0 in the list; anything outside takes the
        // nearest.
        const Value& quality = data()["qualities"][std::clamp(wish.number("quality", 1), 1, 8) - 1];
        const auto [back, front] = splitAtFigure(part.drawing, defineInks(look, quality));
        // Copied in both cases: the figure is painted into this bitmap and must not get into the
        // kept one.
        Bitmap painted = look["soft"] ? drawSoftly(back, sizeOfSvg(part.drawing, width)) : drawAround(back, width);
        if (look["figure"]) paintFigure(painted, look["figure"], quality, figure, wish, scale);
        if (!front.empty()) place(painted, drawAround(front, width));
        // After the figure and the front, so that the shadow is cast by all of them together.
        if (look["shadow"]) painted = withShadow(painted, look["shadow"], scale);
        // Disabled parts turn grey and are then darkened like pressed ones; pressed ones keep
        // their colours.
        if (state == "disabled") painted = filtered(painted, Filter::grey);
        if (!state.empty()) darken(painted, 0.78F);
        return painted;
    }

    static Mask writing(std::string_view word, float size, std::string_view font) {
        // "plain" is the only font without serifs; "brush" sets both flags, and anything else
        // gives the usual serifs.
        const PictureRef drawn =
            drawText(word, {.size = size, .bold = true, .serif = font != "plain", .brush = font == "brush"});
        return drawn ? Mask(drawn->bitmap()) : Mask();
    }

    const Value& data() {
        if (!data_) data_ = files_.readJson("theme/theme.json").value_or(Value(Value::Map()));
        return data_;
    }

    Value describe(std::string_view name) { return unfolded(data()["parts"][name], data()["parts"]); }

    // A list holds the colours themselves; a text is the name of an entry among the inks.
    const Value& ink(const Value& named) { return named.isList() ? named : data()["inks"][named.text()]; }
    Ink twoTone(const Value& named) {
        // Only the ends of the list count here: of four colours the first and the fourth.
        // `defineInks` uses all of them.
        const Value& colors = ink(named);
        return {toColor(colors[0].text()), toColor(colors[static_cast<int>(colors.size()) - 1].text())};
    }

    Relief look(std::string_view name, int size) {
        const Value& looks = data()["words"];
        // A look that isn't known becomes "gold".
        const Value& chosen = looks[name] ? looks[name] : looks["gold"];
        // A fourteenth of the size, but at least 1.5, which holds up to size 21. The glow is left
        // at 0.
        return {twoTone(chosen["ink"]), toColor(chosen["rim"].text()), std::max(1.5F, static_cast<float>(size) / 14)};
    }

    // Drawings fill their shapes with url(#body) and the like.
    std::string defineInks(const Value& part, const Value& quality) {
        std::string defined = "<defs>";
        for (const char* use : {"body", "edge", "line"}) {
            // A part that names "quality" as its ink takes the colours of the wished quality, so
            // one drawing serves all of them.
            const Value& colors = ink(part[use].text() == "quality" ? quality[use] : part[use]);
            // The stops are spread evenly: three colours stand at 0, 50 and 100 percent. A single
            // colour would divide by 0 without the lower limit.
            const double steps = std::max(1.0, static_cast<double>(colors.size()) - 1);
            defined += text("<linearGradient id='", use, "' x1='0%' y1='0%' x2='0%' y2='100%'>");
            for (std::size_t i = 0; i < colors.size(); ++i)
                defined += text("<stop offset='", 100 * static_cast<double>(i) / steps, "%' stop-color='",
                                colors[i].text(), "'/>");
            defined += "</linearGradient>";
        }
        if (lights_.empty()) lights_ = files_.read("theme/lights.svg").value_or("");
        // A copy, since each part puts its own colour in and `lights_` must keep the placeholders
        // for the next one.
        std::string lights = lights_;
        constexpr std::string_view own = "currentColor";
        for (std::size_t at = lights.find(own); at != lights.npos; at = lights.find(own, at))
            lights.replace(at, own.size(), part["color"].text("#ffd98e"));
        return defined + lights + "</defs>";
    }

    // What stands behind the pictogram and what lies over it, as two drawings.
    static std::pair<std::string, std::string> splitAtFigure(const std::string& drawing, const std::string& inks) {
        constexpr std::string_view mark = "<!-- figure -->";
        // The first '>' is taken for the end of the svg tag, so a drawing must begin with that tag
        // and have no XML declaration or comment before it.
        const std::size_t start = drawing.find('>') + 1, figure = drawing.find(mark);
        // Opening tag and inks go into both halves, so each is a complete drawing of the same size
        // and the two fit over each other.
        const std::string head = drawing.substr(0, start) + inks;
        // Without the mark everything lies behind the figure.
        if (figure == drawing.npos) return {head + drawing.substr(start), ""};
        const std::string rest = drawing.substr(figure + mark.size());
        // If the first slash after the mark is that of the closing svg tag, no shape follows; the
        // front is then empty and needn't be drawn.
        return {head + drawing.substr(start, figure - start) + "</svg>",
                rest.find('/') == rest.find("/svg") ? "" : head + rest};
    }

    void paintFigure(Bitmap& on, const Value& where, const Value& quality, std::string_view wanted, const Wish& wish,
                     float scale) {
        const auto scaled = [&](const char* key) { return static_cast<float>(where[key].number()) * scale; };
        // A figure asked for in the wish goes before the one in the part's description.
        const std::string name = wanted.empty() ? where["name"].text() : std::string(wanted);
        const std::string found =
            isDrawn(name) ? name
                          : pictograms_.find(name, wish.get("list").empty() ? where["list"].text() : wish.get("list"));
        // Checked again after the lookup, because a list may lead from a plain name to a drawing
        // in colours of its own.
        if (isDrawn(found)) return paintDrawn(on, where, quality, found, scale);
        std::string_view color = found;  // "two-coins/ffd24a"
        const std::string_view pictogram = take(color, '/');
        // Three sources, the later ones winning: the inks of part or quality, the colour that came
        // with the pictogram, the colour in the wish.
        if (!wish.get("color").empty()) color = wish.get("color");

        const int size = static_cast<int>(std::lround(scaled("size")));
        // Without any name the description brings the outline itself, as a path.
        const Mask shape = name.empty() ? drawPictogram(where["path"].text(), size) : pictograms_.draw(pictogram, size);
        Ink inks = twoTone(where["ink"] ? where["ink"] : quality["figure"]);
        if (!color.empty()) inks = {mix(toColor(color), {}, 0.45F), toColor(color)};
        const Relief relief{inks, toColor(where["rim"].text("#1a0d22")), scaled("rimWidth"),
                            static_cast<float>(where["glow"].number())};
        // `x` and `y` in the description mean the middle of the figure, so half of the mask is
        // taken off.
        emboss(on, shape, relief, static_cast<int>(std::lround(scaled("x"))) - shape.width / 2,
               static_cast<int>(std::lround(scaled("y"))) - shape.height / 2);
    }

    // "person/minotaur", from head to foot, or "gem/moss-3": in colours of their own.
    static bool isDrawn(std::string_view name) { return name.starts_with("person/") || name.starts_with("gem/"); }

    void paintDrawn(Bitmap& on, const Value& where, const Value& quality, const std::string& name, float scale) {
        const std::optional<std::string> drawing = files_.read(name + ".svg");
        // A missing drawing is reported and left out; the rest of the part is still painted.
        if (!drawing) return print("nobody has drawn ", name);
        // A description may place people and gems differently: "person/minotaur" uses its "person"
        // entry if there is one, else the general values.
        const Value& own = where[std::string_view(name).substr(0, name.find('/'))];
        const Value& place = own ? own : where;
        const auto scaled = [&](const char* key) { return static_cast<float>(place[key].number()) * scale; };
        const Bitmap drawn = drawSvg(*drawing, 0, static_cast<int>(std::lround(scaled("size"))));
        Mask shape(drawn);
        for (std::uint8_t& cover : shape.cover) cover = cover > 127 ? cover : 0;  // what only glows has no edge
        const int x = static_cast<int>(std::lround(scaled("x"))) - drawn.width / 2,
                  y = static_cast<int>(std::lround(scaled("y"))) - drawn.height / 2;

        // Painted on a layer of the part's size, so that `placeInside` can match the pixels and
        // cut figure, rim and shadow together at the part's shape.
        Bitmap layer(on.width, on.height);
        const Relief relief{twoTone(quality["figure"]), toColor("#1a0d22"), scaled("size") / 110};
        setOff(layer, shape, relief, x, y);
        ::place(layer, drawn, x, y);
        lightEdges(layer, shape, x, y, {255, 206, 150});
        if (place["inside"]) placeInside(on, std::move(layer));
        else ::place(on, layer);
    }

    static Bitmap withShadow(const Bitmap& shape, const Value& shadow, float scale) {
        // No larger than the shape, so the drawing itself must leave room for its shadow.
        Bitmap result(shape.width, shape.height);
        // The three numbers are how far the shadow falls, how wide it is blurred and how dark it
        // is; the first two grow with the picture.
        const auto value = [&](int i) { return static_cast<float>(shadow[i].number()); };
        paint(result, blurred(Mask(shape), value(1) * scale), {{0, 0, 0}, value(2)}, 0,
              static_cast<int>(value(0) * scale));
        place(result, shape);
        return result;
    }

    const Files& files_;
    Pictograms pictograms_;
    Value data_, moods_;
    // `std::less<>` lets a string_view be looked up without making a string of it.
    std::map<std::string, Part, std::less<>> parts_;
    std::deque<Around> around_;
    std::string lights_;
};

// "anvil/32/ffd24a"
Painted paintIcon(Pictograms& pictograms, std::string_view rest) {
    // The order of the two cuts matters: name, then size, and what remains is the colour. A size
    // that is missing becomes 64.
    const std::string_view name = take(rest, '/');
    const int size = toNumber(take(rest, '/'), 64);
    if (size < 1 || size > largestPicture || !pictograms.has(name)) return {};
    // The pictograms belong to the theme, so this must not be called after the theme is gone.
    return {.size = Size(size, size), .later = [=, &pictograms] {
                Bitmap bitmap(size, size);
                paint(bitmap, pictograms.draw(name, size), toColor(rest));
                return bitmap;
            }};
}

// "room/stadium.png?at=620&size=580x216": what is seen of a tall picture through a window as broad as it is, whose
// middle lies so many rows below its top.
Painted paintDetail(const Files& files, std::string_view rest) {
    const Wish wish(rest);
    const Painted whole = pictureFile(files, wish.subject);
    std::string_view size = wish.get("size");
    const int width = toNumber(take(size, 'x'), 0), height = toNumber(size, 0);
    // Only the size of the whole picture is needed here; its pixels are read in `later`.
    if (!whole.later || width < 1 || height < 1 || width > largestPicture || height > largestPicture) return {};
    return {.size = Size(width, height), .later = [=, &files, middle = wish.number("at", 0)] {
                // Rows of the whole picture that fit the window at its scale: for 580x216 out of a
                // picture 1160 wide it is 216 * 1160 / 580 = 432.
                const int rows = std::max(1, height * static_cast<int>(whole.size.width) / width);
                // The last row needed, so that the rest of a tall picture can be spared: around
                // 620 with 432 rows it is 837. Near the top it is at least the window's own
                // height.
                const int lowest = std::max(rows, middle + rows / 2 + 1);
                Bitmap all = readMadePng(files.read(wish.subject).value_or(""), lowest);
                // If that way gives nothing, the whole picture is painted instead.
                if (!all) all = whole.later();
                if (!all) return Bitmap();
                // A picture with fewer rows than the window is shown whole and stretched.
                Bitmap seen(all.width, std::min(all.height, rows));
                // Held inside the picture: a middle of 50 with 432 rows would start at -166 and
                // starts at 0 instead. `seen` is never taller than `all`, so the upper limit isn't
                // negative.
                const int top = std::clamp(middle - seen.height / 2, 0, all.height - seen.height);
                // The window is as broad as the picture and rows follow each other without gaps,
                // so one copy takes them all.
                std::copy_n(&all.pixels[static_cast<std::size_t>(top * all.width)], seen.pixels.size(),
                            seen.pixels.begin());
                return stretched(seen, width, height);
            }};
}

}  // namespace

// The painters share the theme and keep it alive, but hold `files` by reference, so `files` must
// outlive `pictures`. `screen` is copied: a later change of its size doesn't reach the
// backgrounds.
void addPainters(Pictures& pictures, const Files& files, Size screen) {
    addLights(pictures, files);
    const auto theme = std::make_shared<Theme>(files);
    pictures.addPainter("theme", [theme](std::string_view rest) {
        const Wish wish(rest);
        return theme->paintPart(wish.subject, wish.get("figure"), wish);
    });
    // Short forms for parts that are there to show a figure: the name itself says the part, and
    // the subject is the figure, which "theme" expects as `figure`.
    for (const char* part : {"item", "card", "head", "building", "sign", "money"})
        pictures.addPainter(part, [theme, part](std::string_view rest) {
            const Wish wish(rest);
            return theme->paintPart(part, wish.subject, wish);
        });
    pictures.addPainter("word", [theme](std::string_view rest) {
        const Wish wish(rest);
        return theme->paintWord(wish.subject, wish);
    });
    pictures.addPainter("digits", [theme](std::string_view rest) {
        const Wish wish(rest);
        return theme->paintDigits(wish.subject, wish);
    });
    pictures.addPainter("detail", [&files](std::string_view rest) { return paintDetail(files, rest); });
    pictures.addPainter("icon", [theme](std::string_view rest) { return paintIcon(theme->pictograms(), rest); });
    pictures.addPainter("background",
                        [theme, screen](std::string_view rest) { return theme->paintBackground(screen, Wish(rest)); });
}
