#include "platform/painters.hpp"

#include <charconv>

#include "platform/canvas.hpp"
#include "platform/console.hpp"
#include "platform/files.hpp"
#include "platform/font.hpp"
#include "platform/landscape.hpp"

namespace {

using Painted = Pictures::Painted;

int toNumber(std::string_view digits, int otherwise) {
    std::from_chars(digits.data(), digits.data() + digits.size(), otherwise);
    return otherwise;
}

// "anvil?quality=4&size=80"
class Wish {
public:
    explicit Wish(std::string_view text) {
        std::string_view rest = text;
        subject = take(rest, '?');
        while (!rest.empty()) {
            std::string_view option = take(rest, '&');
            const std::string_view key = take(option, '=');
            options_.emplace(key, option);
        }
    }
    static std::string_view take(std::string_view& rest, char until) {
        const std::size_t end = rest.find(until);
        const std::string_view taken = rest.substr(0, end);
        rest.remove_prefix(end == rest.npos ? rest.size() : end + 1);
        return taken;
    }

    std::string_view get(std::string_view key) const {
        const auto found = options_.find(key);
        return found == options_.end() ? std::string_view() : found->second;
    }
    int number(std::string_view key, int otherwise) const { return toNumber(get(key), otherwise); }

    std::string_view subject;

private:
    std::map<std::string_view, std::string_view> options_;
};

constexpr int largest = 2048;  // a picture wider than this is a slip

// --- pictograms ---

class Pictograms {
public:
    explicit Pictograms(const Files& files) : files_(files) {}

    bool has(std::string_view name) { return !path(name).empty(); }

    // Drawn at twice the size and halved, which keeps fine lines clear.
    Mask draw(std::string_view name, int size) {
        const std::string_view shape = path(name);
        if (shape.empty() || size < 1 || size > largest) return {};
        const Mask large(drawSvg(text("<svg viewBox='0 0 512 512'><path d='", shape, "'/></svg>"), size * 2, size * 2));
        Mask mask(size, size);
        for (int y = 0; y < size; ++y)
            for (int x = 0; x < size; ++x)
                mask.row(y)[x] = static_cast<std::uint8_t>((large.at(2 * x, 2 * y) + large.at(2 * x + 1, 2 * y) +
                                                            large.at(2 * x, 2 * y + 1) + large.at(2 * x + 1, 2 * y + 1)) / 4);
        return mask;
    }

    // One of a list of names, always the same for the same id.
    std::string choose(std::string_view list, std::string_view id) {
        if (!lists_) lists_ = files_.readJson("theme/pictograms.json").value_or(Value());
        const Value& names = lists_[list];
        if (names.size() == 0) return "";
        std::uint32_t hash = 2166136261;
        for (const char letter : id) hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619;
        return names[(hash >> 8) % names.size()].text();
    }

private:
    // The lines are sorted: a few jumps find one.
    std::string_view path(std::string_view name) {
        if (lines_.empty()) lines_ = files_.read("pictograms.txt").value_or("\n");
        std::size_t low = 0, high = lines_.size();
        while (low < high) {
            const std::size_t middle = low + (high - low) / 2;
            const std::size_t start = middle == 0 ? 0 : lines_.rfind('\n', middle - 1) + 1, end = lines_.find('\n', start);
            std::string_view line = std::string_view(lines_).substr(start, end - start);
            const std::string_view found = Wish::take(line, '\t');
            if (found == name) return line;
            if (found < name) low = end + 1;
            else high = start;
        }
        return {};
    }

    const Files& files_;
    std::string lines_;
    Value lists_;
};

// --- the theme ---

class Theme {
public:
    explicit Theme(const Files& files) : files_(files), pictograms_(files) {}

    Pictograms& pictograms() { return pictograms_; }

    // A part is a drawing, filled with its inks, and perhaps a pictogram in its middle.
    Painted paint(std::string_view name, const Wish& wish) {
        const auto [base, state] = splitState(name);
        const Value part = describe(base);
        if (!part) return {};
        const std::optional<std::string> drawing = files_.read(text("theme/", part["drawing"].text(), ".svg"));
        if (!drawing) return {};

        const Value& quality = data()["qualities"][wish.number("quality", 1) - 1];
        const std::string inks = defineInks(part, quality);
        const auto [back, front] = splitAtFigure(*drawing, inks);
        const int width = std::min(wish.number("size", 0), largest);
        Painted painted{draw(back, width), {}};
        if (!painted.bitmap) return {};
        const float scale = width > 0 ? static_cast<float>(width) / part["width"].number(painted.bitmap.width) : 1;
        paintFigure(painted.bitmap, part, quality, wish, scale);
        if (!front.empty()) place(painted.bitmap, draw(front, width));
        if (part["shadow"]) painted.bitmap = withShadow(painted.bitmap, part["shadow"], scale);
        if (state == "pressed") darken(painted.bitmap, 0.78F);
        if (state == "disabled") {
            painted.bitmap = filtered(painted.bitmap, Filter::grey);
            darken(painted.bitmap, 0.8F);
        }
        const Value& slices = part["slices"];
        const auto margin = [&](int side) { return static_cast<float>(slices[side].number()) * scale; };
        painted.slices = {margin(0), margin(1), margin(2), margin(3)};
        return painted;
    }

private:
    static std::pair<std::string_view, std::string_view> splitState(std::string_view name) {
        for (const std::string_view state : {"pressed", "disabled"})
            if (name.ends_with(state) && name.size() > state.size() + 1)
                return {name.substr(0, name.size() - state.size() - 1), state};
        return {name, {}};
    }

    const Value& data() {
        if (!data_) data_ = files_.readJson("theme/theme.json").value_or(Value(Value::Map()));
        return data_;
    }

    // With all that it takes over from the part it is like.
    Value describe(std::string_view name) {
        Value part = data()["parts"][name];
        if (const Value& like = part["like"]) {
            Value whole = describe(like.text());
            for (const auto& [key, value] : part.map())
                if (key != "like") whole.set(key, value);
            return whole;
        }
        return part;
    }

    const Value& ink(const Value& named) { return named.isList() ? named : data()["inks"][named.text()]; }

    // Drawings fill their shapes with url(#body) and the like.
    std::string defineInks(const Value& part, const Value& quality) {
        std::string defined = "<defs>";
        for (const char* use : {"body", "edge", "line"}) {
            const Value& colors = ink(part[use].text() == "quality" ? quality[use] : part[use]);
            defined += text("<linearGradient id='", use, "' x1='0%' y1='0%' x2='0%' y2='100%'>");
            for (std::size_t i = 0; i < colors.size(); ++i)
                defined += text("<stop offset='", 100.0 * static_cast<double>(i) / std::max(1.0, static_cast<double>(colors.size()) - 1),
                                "%' stop-color='", colors[i].text(), "'/>");
            defined += "</linearGradient>";
        }
        return defined + data()["light"].text() + "</defs>";
    }

    // What stands behind the pictogram and what lies over it, as two drawings.
    static std::pair<std::string, std::string> splitAtFigure(const std::string& drawing, const std::string& inks) {
        constexpr std::string_view mark = "<!-- figure -->";
        const std::size_t start = drawing.find('>', drawing.find("<svg")) + 1, figure = drawing.find(mark);
        const std::string head = drawing.substr(0, start) + inks;
        if (figure == drawing.npos) return {head + drawing.substr(start), ""};
        return {head + drawing.substr(start, figure - start) + "</svg>", head + drawing.substr(figure + mark.size())};
    }

    static Bitmap draw(const std::string& svg, int width) { return drawSvg(svg, width, 0); }

    void paintFigure(Bitmap& on, const Value& part, const Value& quality, const Wish& wish, float scale) {
        const Value& place = part["figure"];
        std::string name(wish.get("figure"));
        if (name.empty()) name = place["name"].text();
        if (!place || name.empty()) return;
        if (!pictograms_.has(name)) name = pictograms_.choose(wish.get("list").empty() ? place["list"].text() : wish.get("list"), name);
        const auto scaled = [&](const char* key) { return static_cast<float>(place[key].number()) * scale; };
        const int size = static_cast<int>(std::lround(scaled("size")));
        const Value& colors = ink(place["ink"] ? place["ink"] : quality["figure"]);
        Ink inks(toColor(colors[0].text()), toColor(colors[colors.size() - 1].text()));
        if (const std::string_view color = wish.get("color"); !color.empty())
            inks = {mix(toColor(color), {}, 0.35F), toColor(color)};
        emboss(on, pictograms_.draw(name, size), inks, static_cast<int>(std::lround(scaled("x"))) - size / 2,
               static_cast<int>(std::lround(scaled("y"))) - size / 2, static_cast<float>(place["glow"].number()));
    }

    // A shape with a body: a glow behind it, a shadow below, light on its upper edges.
    static void emboss(Bitmap& on, const Mask& shape, const Ink& ink, int x, int y, float glow) {
        if (!shape) return;
        const int pad = shape.width / 4;
        Mask padded(shape.width + 2 * pad, shape.height + 2 * pad);
        for (int row = 0; row < shape.height; ++row) std::copy_n(shape.row(row), shape.width, padded.row(row + pad) + pad);
        const float size = static_cast<float>(shape.width);
        const int depth = std::max(1, static_cast<int>(size / 48));
        if (glow > 0) ::paint(on, blurred(padded, size / 6), {ink.bottom, glow}, x - pad, y - pad);
        ::paint(on, blurred(padded, size / 40), {{0, 0, 0}, 0.7F}, x - pad, y - pad + 2 * depth);
        ::paint(on, shape, ink, x, y);
        ::paint(on, litEdge(shape, depth), {{255, 255, 255}, 0.45F}, x, y);
        ::paint(on, darkEdge(shape, depth), {{20, 0, 40}, 0.35F}, x, y);
    }

    static Bitmap withShadow(const Bitmap& shape, const Value& shadow, float scale) {
        Bitmap result(shape.width, shape.height);
        const auto value = [&](int i) { return static_cast<float>(shadow[i].number()); };
        ::paint(result, blurred(Mask(shape), value(1) * scale), {{0, 0, 0}, value(2)}, 0, static_cast<int>(value(0) * scale));
        place(result, shape);
        return result;
    }

    static void darken(Bitmap& bitmap, float share) {
        const auto part = static_cast<std::uint32_t>(share * 256);
        for (std::uint32_t& pixel : bitmap.pixels)
            pixel = (pixel & 0xff000000) | ((pixel & 0xff00ff) * part >> 8 & 0xff00ff) | ((pixel & 0xff00) * part >> 8 & 0xff00);
    }

    const Files& files_;
    Pictograms pictograms_;
    Value data_;
};

// "anvil/32/ffd24a"
Painted paintIcon(Pictograms& pictograms, std::string_view rest) {
    const std::string_view name = Wish::take(rest, '/');
    const std::string_view size = Wish::take(rest, '/');
    const Mask shape = pictograms.draw(name, toNumber(size, 64));
    Bitmap bitmap(shape.width, shape.height);
    paint(bitmap, shape, toColor(rest));
    return {std::move(bitmap), {}};
}

// "hub?seed=2&size=640x300"
Painted paintBackground(const Files& files, std::string_view rest) {
    const Wish wish(rest);
    const std::optional<Value> moods = files.readJson("theme/landscapes.json");
    if (!moods || !(*moods)[wish.subject]) return {};
    std::string_view size = wish.get("size");
    const int width = toNumber(Wish::take(size, 'x'), 640), height = toNumber(size, 960);
    if (width < 1 || height < 1 || width > largest || height > largest) return {};
    return {paintLandscape((*moods)[wish.subject], width, height, static_cast<std::uint32_t>(wish.number("seed", 1))), {}};
}

}  // namespace

void addPainters(Pictures& pictures, const Files& files) {
    addLights(pictures, files);
    const auto theme = std::make_shared<Theme>(files);
    pictures.addPainter("icon", [theme](std::string_view rest) { return paintIcon(theme->pictograms(), rest); });
    pictures.addPainter("theme", [theme](std::string_view rest) {
        const Wish wish(rest);
        return theme->paint(wish.subject, wish);
    });
    pictures.addPainter("background", [&files](std::string_view rest) { return paintBackground(files, rest); });
}
