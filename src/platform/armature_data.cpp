/*
 * Reads the JSON of an effect into the `ArmatureData` that figures share and draw from.
 * `readArmature` goes through the animations, `readAnimation` through events and layers, and
 * `readLayer` calls itself for the layers within. A colour is handed down this way, and each level
 * may replace it for itself and what lies below. Records are read through `Entries`, which must be
 * finished last, since it refuses the names that nobody has asked for by then. `Curve::at` is used
 * later, while drawing.
 */
#include "platform/armature_data.hpp"

#include <cmath>
#include <set>

#include "platform/canvas.hpp"
#include "platform/console.hpp"
#include "platform/engine.hpp"
#include "platform/font.hpp"

namespace {

float number(const Value& value, float otherwise = 0) { return static_cast<float>(value.number(otherwise)); }

// --- values ---

action::Easing easing(const std::string& name) {
    // "jump" keeps the value of the key before until the new key is reached.
    static const std::map<std::string, action::Easing> easings{
        {"in", action::sineIn},          {"out", action::sineOut},
        {"back in", action::backIn},     {"back", action::backOut},
        {"elastic", action::elasticOut}, {"jump", [](float t) { return t < 1 ? 0.0F : 1.0F; }}};
    const auto found = easings.find(name);
    if (found == easings.end()) fail("there is no easing \"", name, "\"");
    return found->second;
}

// 1.5, [1, 2], or keys like [[0, 1], [0.5, 1, 2, "out"]]: when, one number or two, and the way there.
Curve curve(const Value& value, Point otherwise) {
    if (!value) return otherwise;
    if (value.isNumber()) return Point{number(value), number(value)};
    // A list whose first element is no list itself is one constant pair.
    if (!value[0].isList()) return Point{number(value[0]), number(value[1])};
    std::vector<Curve::Key> keys;
    for (const Value& key : value.list()) {
        // [0.5, 1, 2, "out"] is the point {1, 2} at 0.5, reached with `sineOut`. In [0.5, 1,
        // "out"] the third element is no number, so the 1 serves for both. Keys must be listed by
        // rising time, because `Curve::at` relies on that order.
        const Value& last = key[key.size() - 1];
        const Point point{number(key[1]), number(key[2].isNumber() ? key[2] : key[1])};
        keys.push_back({number(key[0]), point, last.isText() ? easing(last.text()) : action::linear});
    }
    return Curve(std::move(keys));
}

Range range(const Value& value, Range otherwise = {}) {
    if (!value) return otherwise;
    // A single number makes both ends equal, so `pick` gives the same for all.
    return value.isList() ? Range{number(value[0]), number(value[1])} : Range{number(value), number(value)};
}

Point point(const Value& value) {
    return value.isList() ? Point{number(value[0]), number(value[1])} : Point{number(value), number(value)};
}

// --- pictures ---

// "burst" is a light in the colour of its effect, "burst/3" one of its frames, "icon:skull" any other picture.
std::vector<PictureRef> pictures(const std::string& name, const std::string& color) {
    if (name.empty()) return {};
    Pictures& pictures = engine().pictures();
    // A colon or a dot marks a full picture name, which goes through without the colour.
    if (name.find_first_of(":.") != name.npos) return {pictures.get(name)};
    std::vector<PictureRef> frames;
    const std::string light = text("light:", color, "/", name);
    // Frames are numbered from 0 without gaps: of 0, 1 and 3 the first two are taken.
    while (engine().files().exists(text("light/", name, "/", frames.size(), ".png")))
        frames.push_back(pictures.get(text(light, "/", frames.size())));
    // No numbered frames: the name stands for a single picture, as "burst/3" does.
    if (frames.empty()) frames.push_back(pictures.get(light));
    return frames;
}

PictureRef lettering(const std::string& words, float size) {
    TextStyle style;
    style.size = size;
    style.bold = true;
    style.outline = 3;
    style.outlineColor = {40, 16, 8};
    return drawText(words, style);
}

// --- layers ---

// Notes what is asked for. What nobody asks for is a slip of the pen.
class Entries {
public:
    // Keeps a reference only; the record must outlive this object.
    explicit Entries(const Value& record) : record_(record) {}
    const Value& operator[](const char* name) {
        asked_.insert(name);
        return record_[name];
    }
    void finish() const {
        // "about" is free for remarks in the file.
        for (const auto& [name, value] : record_.map())
            if (name != "about" && !asked_.contains(name)) fail("nothing is known as \"", name, "\" here");
    }

private:
    const Value& record_;
    std::set<std::string, std::less<>> asked_;
};

// A later entry replaces an earlier one: "figure" wins over "picture", and "text" over both.
// "letters" is asked for only beside "text", so on its own it is refused by `finish`.
void readLook(EffectLayer& layer, Entries& file, const std::string& color) {
    layer.frames = pictures(file["picture"].text(), color);
    if (const Value& figure = file["figure"])
        layer.frames = {engine().pictures().get(text("light:", color, "/icon:", figure.text()))};
    if (const Value& words = file["text"]) layer.frames = {lettering(words.text(), number(file["letters"], 48))};
    layer.framesPerSecond = number(file["fps"]);
    const Value& tint = file["tint"];
    layer.tint = toColor(tint.isList() ? tint[0].text() : tint.text());
    // One colour serves for both ends, so mixing them over the life changes nothing.
    layer.tintAtEnd = tint.isList() ? toColor(tint[1].text()) : layer.tint;
}

void readMany(EffectLayer& layer, Entries& file) {
    layer.count = static_cast<int>(file["count"].integer(1));
    // Decides how the layer is drawn: without a life it is one picture and the other values here
    // have no effect; with one, `count` particles are born.
    layer.life = range(file["life"]);
    layer.toward = range(file["toward"]);
    layer.speed = range(file["speed"]);
    layer.radius = range(file["radius"]);
    layer.size = range(file["size"], {1, 1});
    layer.tilt = range(file["tilt"]);
    layer.spin = range(file["spin"]);
    layer.scatter = point(file["scatter"]);
    layer.pull = point(file["pull"]);
    layer.sway = range(file["sway"]);
    layer.drag = number(file["drag"]);
    layer.facesItsWay = file["faces way"].yes();
    // `drawParticle` divides the age by these seconds.
    if (layer.sway.any() && layer.sway.to <= 0) fail("to sway takes some seconds");
}

EffectLayer readLayer(const Value& given, const Value& parts, std::string color, float seconds) {
    // A local of its own, because `file` refers to it until the end of this function.
    const Value whole = unfolded(given, parts);
    Entries file(whole);
    color = file["color"].text(color);
    EffectLayer layer;
    readLook(layer, file, color);
    layer.from = number(file["from"]);
    // By default a layer stays until its parent ends: from 0.5 within 2 seconds it lasts 1.5. The
    // lower limit keeps `part` from a division by 0.
    layer.lasts = std::max(0.001F, number(file["lasts"], seconds - layer.from));
    layer.place = curve(file["at"], {0, 0});
    layer.scale = curve(file["scale"], {1, 1});
    layer.turn = curve(file["turn"], {0, 0});
    layer.skew = curve(file["skew"], {0, 0});
    layer.opacity = curve(file["opacity"], {1, 1});
    readMany(layer, file);
    for (const Value& child : file["layers"].list())
        layer.layers.push_back(readLayer(child, parts, color, seconds - layer.from));
    file.finish();
    return layer;
}

// Stands in for what a file lacks: a battle that waits for a hit goes on.
const EffectAnimation unseen{"", 0.5F, false, {{0.3F, "hurt_call"}}, {}};

EffectAnimation readAnimation(const Value& given, const Value& parts, const std::string& color) {
    Entries file(given);
    EffectAnimation animation{file["name"].text(), number(file["seconds"]), file["loop"].yes(), {}, {}};
    // Rounds and the place within them are found by dividing by this.
    if (animation.seconds <= 0) fail("an animation needs its seconds");
    // An event past the end is moved to the end: 2.5 in an animation of 2 seconds becomes 2.
    // Otherwise it would be due after its round.
    for (const Value& event : file["events"].list())
        animation.events.push_back({std::min(number(event[0]), animation.seconds), event[1].text()});
    // `Armature` steps through the events by index and needs them in order of time. Those at the
    // same time keep their order in the file.
    std::ranges::stable_sort(animation.events, {}, &EffectEvent::at);
    const std::string own = file["color"].text(color);
    for (const Value& layer : file["layers"].list())
        animation.layers.push_back(readLayer(layer, parts, own, animation.seconds));
    file.finish();
    return animation;
}

}  // namespace

// Finds the first key after `part` and eases from the one before it. Between 1 at 0 and 2 at 0.5,
// part 0.25 is halfway and gives 1.5 if linear. Before the first key and from the last one on, the
// value of that key holds. The divisor is above 0, as `before.at` <= `part` < `next->at`. At least
// one key is needed.
Point Curve::at(float part) const {
    const auto next = std::ranges::upper_bound(keys_, part, {}, &Key::at);
    if (next == keys_.begin()) return next->value;
    const Key& before = *std::prev(next);
    if (next == keys_.end()) return before.value;
    return before.value + (next->value - before.value) * next->easing((part - before.at) / (next->at - before.at));
}

const EffectAnimation& ArmatureData::animation(std::size_t index) const {
    // Also catches the index that `Armature::find` gives for an unknown name.
    return index < animations.size() ? animations[index] : unseen;
}

std::shared_ptr<const ArmatureData> readArmature(const std::string& name, const Value& file, const Value& parts) {
    auto data = std::make_shared<ArmatureData>();
    data->name = name;
    for (const Value& animation : file["animations"].list()) {
        // The unseen animation takes the place first and is replaced only when reading gets to its
        // end. So one that fails still reports, and those after it keep their index.
        EffectAnimation& read = data->animations.emplace_back(unseen);
        guarded(text("effect ", name, ", animation ", data->animations.size() - 1),
                [&] { read = readAnimation(animation, parts, file["color"].text("gold")); });
    }
    return data;
}
