#pragma once
// Animated figures and effects made of moving pictures, with named frame events.
#include <functional>
#include <memory>
#include <string>

#include "platform/node.hpp"

struct ArmatureData;

class Armature : public Node {
public:
    explicit Armature(std::shared_ptr<const ArmatureData> data);

    void play(std::size_t animation, bool loop);
    void play(const std::string& animation, bool loop);
    void playAsMade(std::size_t animation);  // loops where the file says so
    void onEvent(std::function<void(const std::string& event)> callback) { onEvent_ = std::move(callback); }
    // At the end of an animation that does not loop; it stays on its last frame. Always arrives.
    void onComplete(std::function<void()> callback) { onComplete_ = std::move(callback); }
    std::size_t animations() const;
    bool playing() const { return playing_; }
    void setMirrored(bool across, bool down);

    void draw(Renderer& renderer) const override;
    void entered() override;

private:
    void advance(float seconds);

    std::shared_ptr<const ArmatureData> data_;
    std::size_t animation_{};
    float time_{};
    bool playing_{}, loop_{}, mirroredX_{}, mirroredY_{};
    std::function<void(const std::string&)> onEvent_;
    std::function<void()> onComplete_;
};

// Instances own their data: unloading takes nothing from a figure that is drawn.
class Armatures {
public:
    bool load(const std::string& name);  // res/effect/<name>.json; false and a console line when it is missing
    void unloadAll();
    // Also for a name without a file: an unseen figure that reports its end on time.
    std::shared_ptr<Armature> create(const std::string& name);

private:
    std::map<std::string, std::shared_ptr<const ArmatureData>> loaded_;
};
