/*
 * Draws layered animations and tells listeners about their events and their end. `play` sets the
 * counters and lets `wait` arm one timer; that calls `report`, which hands out what is due and
 * arms the next. Drawing is separate from this: `draw` turns the time since `began_` into a place
 * within the round and computes layers, particles and children anew from it, so a skipped frame
 * changes nothing later. Off the stage `rested_` holds the time instead, and `entered` and `left`
 * convert between the two.
 */
#include "platform/armature.hpp"

#include <cmath>
#include <numbers>

#include "platform/armature_data.hpp"
#include "platform/canvas.hpp"
#include "platform/engine.hpp"
#include "platform/renderer.hpp"

namespace {

// A timer may fire a hair before the computed time of its report; without this margin `report`
// would find nothing due and wait again for almost nothing.
constexpr double rounding = 1e-6;

// --- drawing: everything follows from the time, so nothing has to be kept between frames ---

// Numbers from 0 to 1 that are always the same for one particle.
class Dice {
public:
    Dice(int particle, int round) : state_(static_cast<std::uint32_t>(particle * 7919 + round * 104729 + 1)) {}
    float operator()() {
        state_ = (state_ ^ 61) ^ (state_ >> 16);
        state_ *= 9;
        state_ = (state_ ^ (state_ >> 4)) * 0x27d4eb2d;
        state_ ^= state_ >> 15;
        // The upper 24 bits fit a float exactly, so the largest result is 16777215 / 16777216 and
        // 1 is not reached.
        return static_cast<float>(state_ >> 8) / 16777216;
    }

private:
    std::uint32_t state_;
};

constexpr float degree = std::numbers::pi_v<float> / 180;
// 0 degrees gives {0, 1}, 90 gives {1, 0}.
Point direction(float degrees) { return {std::sin(degrees * degree), std::cos(degrees * degree)}; }

// The images of the x and y axes, then the offset. `skew.y` turns the x axis alone and `skew.x`
// the y axis alone; with no turn, no skew and scale 1 this is the identity.
Transform posed(Point at, Point scale, float turn, Point skew = {}) {
    const Point across = direction(turn + skew.y + 90), up = direction(turn + skew.x);
    return {scale.x * across.x, scale.x * across.y, scale.y * up.x, scale.y * up.y, at.x, at.y};
}

struct Brush {
    Renderer& renderer;
    float time;     // since the animation, or this round of it, began
    float seconds;  // of a round
    int round;      // -1: there is only one
};

void draw(const Brush& brush, const EffectLayer& layer, const Transform& around, float opacity);

void drawOne(const Brush& brush, const EffectLayer& layer, const Transform& pose, float part, float age,
             float opacity) {
    if (opacity <= 0) return;
    if (!layer.frames.empty()) {
        const auto count = static_cast<float>(layer.frames.size());
        // With 8 frames at 10 a second, an age of 1.2 gives fmod(12, 8) = 4. Spread over the life,
        // part 1 would give 8, one past the last, hence the `min` below.
        const float frame = layer.framesPerSecond > 0 ? std::fmod(age * layer.framesPerSecond, count) : part * count;
        const PictureRef& picture = layer.frames[static_cast<std::size_t>(std::min(frame, count - 1))];
        if (picture) brush.renderer.sprite(*picture, pose, opacity, mix(layer.tint, layer.tintAtEnd, part));
    }
    // The age of the parent is the time of its children. They learn the round only if the parent
    // begins at 0; with -1 their particles have no earlier round to look back to.
    const Brush inside{brush.renderer, age, brush.seconds, layer.from == 0 ? brush.round : -1};
    for (const EffectLayer& child : layer.layers) draw(inside, child, pose, opacity);
}

// Computes one particle from its number, the round and the time. Each `dice()` moves the sequence
// on, so a call added, removed or moved changes the looks of whatever is picked after it.
void drawParticle(const Brush& brush, const EffectLayer& layer, const Transform& around, float opacity, int particle) {
    const auto bornAt = [&](Dice& dice) {
        // Births are spread evenly, each at a random point of its own share: with `count` 4 and
        // `lasts` 2 from 0 on, particle 1 is born between 0.5 and 1.
        return layer.from + layer.lasts * (static_cast<float>(particle) + dice()) / static_cast<float>(layer.count);
    };
    int round = brush.round;
    Dice dice(particle, round);
    float age = brush.time - bornAt(dice);
    // In rounds of 2 seconds, one born at 1.8 has at time 0.1 the age 0.1 + 2 - 1.8 = 0.3. It
    // needs the dice of its own round to keep its looks. Round 0 looks back to a round -1, so a
    // loop begins already filled.
    if (age < 0 && round >= 0) {  // in a loop the last one of the round before may still live
        dice = Dice(particle, round - 1);
        age = brush.time + brush.seconds - bornAt(dice);
    }
    const float life = layer.life.pick(dice()), part = age / life;
    if (age < 0 || part >= 1) return;

    const float toward = layer.toward.pick(dice()), speed = layer.speed.pick(dice());
    // The speed fades as exp(-drag * age), and the distance is its integral: speed 100 with drag 2
    // comes to rest after 50. Without drag that formula would divide by 0.
    const float slowed = std::exp(-layer.drag * age),
                travelled = layer.drag > 0 ? speed * (1 - slowed) / layer.drag : speed * age;
    const Point way = direction(toward),
                scattered{layer.scatter.x * (dice() - 0.5F), layer.scatter.y * (dice() - 0.5F)};
    Point at =
        layer.place.at(part) + scattered + way * (layer.radius.pick(dice()) + travelled) + layer.pull * (age * age / 2);
    // Picked even without a sway, so that giving a layer one leaves its later picks alone.
    const float phase = dice();
    if (layer.sway.any())
        at.x += layer.sway.from * std::sin(2 * std::numbers::pi_v<float> * (age / layer.sway.to + phase));

    float turn = layer.turn.at(part).x + layer.tilt.pick(dice()) + layer.spin.pick(dice()) * age;
    if (layer.facesItsWay) {
        // The arguments are x, then y, because angles count clockwise from up: a velocity of {1,
        // 0} gives 90.
        const Point velocity = way * (speed * slowed) + layer.pull * age;
        turn += std::atan2(velocity.x, velocity.y) / degree;
    }
    const Transform pose = posed(at, layer.scale.at(part) * layer.size.pick(dice()), turn, layer.skew.at(part));
    drawOne(brush, layer, around * pose, part, age, opacity * layer.opacity.at(part).x);
}

void draw(const Brush& brush, const EffectLayer& layer, const Transform& around, float opacity) {
    if (layer.life.any()) {
        for (int i = 0; i < layer.count; ++i) drawParticle(brush, layer, around, opacity, i);
        return;
    }
    const float age = brush.time - layer.from, part = age / layer.lasts;
    // Part 1 still counts as there: `Armature::draw` holds a finished animation at its full time,
    // and layers that last to the end must stay visible then.
    if (part < 0 || part > 1) return;
    const Transform pose =
        posed(layer.place.at(part), layer.scale.at(part), layer.turn.at(part).x, layer.skew.at(part));
    drawOne(brush, layer, around * pose, part, age, opacity * layer.opacity.at(part).x);
}

}  // namespace

Armature::Armature(std::shared_ptr<const ArmatureData> data) : data_(std::move(data)) {}

// Callbacks, the timer, `following_` and `reportsUnseen_` are not taken over; the copy starts
// without them.
Armature::Armature(const Armature& other)
    : Node(other),
      data_(other.data_),
      animation_(other.animation_),
      playing_(other.playing_),
      loop_(other.loop_),
      mirroredX_(other.mirroredX_),
      mirroredY_(other.mirroredY_) {}

void Armature::cloned() {
    // The copied `playing_` has no timer behind it yet, so the animation begins anew here.
    if (playing_) play(animation_, loop_);
}

// --- playing ---

void Armature::play(std::size_t animation, bool loop) {
    animation_ = animation;
    loop_ = loop;
    playing_ = true;
    following_.reset();
    nextEvent_ = 0;
    round_ = 0;
    rested_ = 0;
    began_ = engine().sceneTime().now();
    // Tells a `report` that is still running that its animation has been replaced.
    ++played_;
    wait();
}

void Armature::play(const std::string& animation, bool loop) { play(find(animation), loop); }

void Armature::playAsMade(std::size_t animation) { play(animation, data_->animation(animation).loops); }

void Armature::playInTurn(const std::string& once, const std::string& forever) {
    play(once, false);
    // Has to come after `play`, which clears `following_`.
    following_ = find(forever);
}

// For an unknown name the result is one past the last index, which `ArmatureData::animation`
// answers with the unseen one.
std::size_t Armature::find(const std::string& animation) const {
    const auto found = std::ranges::find(data_->animations, animation, &EffectAnimation::name);
    if (found == data_->animations.end()) print("effect ", data_->name, " has no animation \"", animation, "\"");
    return static_cast<std::size_t>(found - data_->animations.begin());
}

std::size_t Armature::animations() const { return data_->animations.size(); }

float Armature::seconds(std::size_t animation) const { return data_->animation(animation).seconds; }

void Armature::setMirrored(bool across, bool down) {
    mirroredX_ = across;
    mirroredY_ = down;
}

// --- its time: it rests while the figure is off the stage, unless somebody waits for it ---

double Armature::time() const { return onStage() || reportsUnseen_ ? engine().sceneTime().now() - began_ : rested_; }

void Armature::entered() {
    // Time goes on where it stood: with 1.2 seconds rested and a scene time of 50, `began_`
    // becomes 48.8.
    if (!reportsUnseen_) began_ = engine().sceneTime().now() - rested_;
}

void Armature::left() {
    if (!reportsUnseen_) rested_ = engine().sceneTime().now() - began_;
}

void Armature::setReportsUnseen() {
    // `time()` depends on the flag, so it must be read before the flag changes. The new `wait`
    // then swaps the timer for one that suits the flag.
    began_ = engine().sceneTime().now() - time();
    reportsUnseen_ = true;
    if (playing_) wait();
}

// --- reports ---

double Armature::nextReport() const {
    const EffectAnimation& now = data_->animation(animation_);
    // Counted from the first round on: in round 2 of 1.5 seconds, an event at 0.5 is due at 3.5.
    // After the last event it is the end of the round.
    return round_ * static_cast<double>(now.seconds) +
           (nextEvent_ < now.events.size() ? now.events[nextEvent_].at : now.seconds);
}

// A timer for the next report alone: so those of all figures come in the order of their times, in long frames too.
void Armature::wait() {
    // Such a loop has neither events nor an end to tell of.
    if (loop_ && data_->animation(animation_).events.empty()) return waiting_.stop();
    const double rest = nextReport() - time();
    // This timer owns the figure, which so lives until its end is told even if all others let go
    // of it. A loop has no end and would own itself for good.
    if (reportsUnseen_ && !loop_)
        waiting_ = engine().sceneTime().after(
            rest, [self = std::static_pointer_cast<Armature>(shared_from_this())] { self->report(); });
    else waiting_ = after(rest, [this] { report(); });
}

// A callback may remove the figure or let it play something else.
void Armature::report() {
    // Keeps the figure alive when a callback drops the last other owner.
    const auto alive = shared_from_this();
    const int played = played_;
    while (played == played_ && (onStage() || reportsUnseen_) && nextReport() <= time() + rounding) {
        const EffectAnimation& now = data_->animation(animation_);
        if (nextEvent_ < now.events.size()) {
            // The index moves on before the callback: a `play` in there sets it to 0, and that
            // must stand.
            const std::string& event = now.events[nextEvent_++].name;
            guarded(text("effect ", data_->name), [&] { onEvent_(event); });
        } else if (loop_) {
            nextEvent_ = 0;
            ++round_;
        } else if (following_) {
            play(*following_, true);
        } else {
            // Cleared first, so that a `play` inside the callback can set it again.
            playing_ = false;
            return void(guarded(text("effect ", data_->name), [&] { onComplete_(); }));
        }
    }
    // After a `play` the new timer is already armed.
    if (played == played_) wait();
}

void Armature::draw(Renderer& renderer) const {
    const EffectAnimation& now = data_->animation(animation_);
    const double passed = time(), round = loop_ ? std::floor(passed / now.seconds) : 0;
    // In a loop of 1.5 seconds, 3.5 passed gives round 2 and 0.5. Without a loop the clamp holds
    // the last frame.
    const auto at = static_cast<float>(std::clamp<double>(passed - round * now.seconds, 0, now.seconds));
    const Transform mirrored{mirroredX_ ? -1.0F : 1.0F, 0, 0, mirroredY_ ? -1.0F : 1.0F, 0, 0};
    const Brush brush{renderer, at, now.seconds, loop_ ? static_cast<int>(round) : -1};
    for (const EffectLayer& layer : now.layers) ::draw(brush, layer, mirrored, 1);
}

// --- files ---

const std::shared_ptr<const ArmatureData>& Armatures::find(const std::string& name) {
    auto& data = loaded_[name];
    if (data) return data;
    const Files& files = engine().files();
    // Missing parts are kept as an empty value, so the file is not sought again until `unloadAll`.
    if (!parts_) parts_ = files.readJson("effect/parts.json").value_or(Value());
    const std::string path = text("effect/", name, ".json");
    if (!files.exists(path)) print("effect ", name, " is missing");
    // A missing file is stored too, as data without animations, so its console line comes once.
    return data = readArmature(name, files.readJson(path).value_or(Value()), *parts_);
}

// Counts the entries of the file: an animation that could not be read still has its place and
// makes this true.
bool Armatures::load(const std::string& name) { return !find(name)->animations.empty(); }

void Armatures::unloadAll() {
    loaded_.clear();
    parts_.reset();
}

std::shared_ptr<Armature> Armatures::create(const std::string& name) { return std::make_shared<Armature>(find(name)); }
