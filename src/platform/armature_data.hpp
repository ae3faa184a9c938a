#pragma once
// What the files of `res/effect` say. Times are seconds; angles turn clockwise, 0 is up.
#include <memory>
#include <string>
#include <vector>

#include "platform/action.hpp"
#include "platform/picture.hpp"
#include "platform/value.hpp"

// A value that changes over a life from 0 to 1.
class Curve {
public:
    struct Key {
        float at{};
        Point value;
        action::Easing easing{action::linear};  // on the way to this key
    };
    Curve(Point constant) : keys_{{.value = constant}} {}
    explicit Curve(std::vector<Key> keys) : keys_(std::move(keys)) {}
    Point at(float part) const;

private:
    std::vector<Key> keys_;
};

// Something different for each of many, between two ends.
struct Range {
    float from{}, to{};
    float pick(float share) const { return from + (to - from) * share; }
    bool any() const { return from != 0 || to != 0; }
};

// One picture that is there from `from` on, as long as it `lasts`; or many, born in that time, with lives of their own.
struct EffectLayer {
    std::vector<PictureRef> frames;
    float framesPerSecond{};  // 0: they are spread over the life
    Color tint, tintAtEnd;
    float from{}, lasts{};
    Curve place{{0, 0}}, scale{{1, 1}}, turn{{0, 0}}, skew{{0, 0}}, opacity{{1, 1}};

    int count{1};
    Range life, toward, speed, radius, size{1, 1}, tilt, spin;
    Point scatter, pull;  // the area of birth; what bends the way, in points a second, each second
    Range sway;           // how far to the sides, and seconds for once there and back
    float drag{};
    bool facesItsWay{};

    std::vector<EffectLayer> layers;  // move with it; their times count from its beginning
};

struct EffectEvent {
    float at{};
    std::string name;
};

struct EffectAnimation {
    std::string name;
    float seconds{};
    bool loops{};
    std::vector<EffectEvent> events;  // in the order of their times
    std::vector<EffectLayer> layers;
};

struct ArmatureData {
    std::string name;
    std::vector<EffectAnimation> animations;
    const EffectAnimation& animation(std::size_t index) const;  // or one that is unseen, but reports
};

std::shared_ptr<const ArmatureData> readArmature(const std::string& name, const Value& file, const Value& parts);
