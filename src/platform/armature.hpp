#pragma once
// Animated figures and effects made of moving pictures, with named frame events.
#include <map>
#include <memory>
#include <optional>
#include <string>

#include "platform/callback.hpp"
#include "platform/node.hpp"
#include "platform/value.hpp"

struct ArmatureData;

class Armature : public Node {
public:
    explicit Armature(std::shared_ptr<const ArmatureData> data);
    Armature(const Armature& other);

    // From its beginning, also when it is the one that plays. One that the file lacks is unseen, and ends all the same.
    void play(std::size_t animation, bool loop);
    void play(const std::string& animation, bool loop);
    void playAsMade(std::size_t animation);  // loops where the file says so
    void playInTurn(const std::string& once, const std::string& forever);
    void onEvent(std::function<void(const std::string& event)> callback) { onEvent_ = std::move(callback); }
    // At the end of an animation that does not loop; it stays on its last frame.
    void onComplete(std::function<void()> callback) { onComplete_ = std::move(callback); }
    // Its time stands still while it is off the stage. Not where somebody depends on its events: then they and the end
    // come on time even if it is removed before.
    void setReportsUnseen();
    std::size_t animations() const;
    float seconds(std::size_t animation) const;
    bool playing() const { return playing_; }
    void setMirrored(bool across, bool down);

    void draw(Renderer& renderer) const override;
    void entered() override;
    void left() override;

protected:
    std::shared_ptr<Node> copy() const override { return std::make_shared<Armature>(*this); }
    void cloned() override;

private:
    std::size_t find(const std::string& animation) const;
    double time() const;  // since the animation began
    double nextReport() const;
    void wait();
    void report();

    std::shared_ptr<const ArmatureData> data_;
    std::size_t animation_{}, nextEvent_{};
    std::optional<std::size_t> following_;
    double began_{}, rested_{};
    int round_{}, played_{};
    bool playing_{}, loop_{}, reportsUnseen_{}, mirroredX_{}, mirroredY_{};
    Timer waiting_;
    Callback<const std::string&> onEvent_;
    Callback<> onComplete_;
};

// Instances own their data: unloading takes nothing from a figure that is drawn.
class Armatures {
public:
    bool load(const std::string& name);  // res/effect/<name>.json; false and a console line when it is missing
    void unloadAll();
    // Also for a name without a file: an unseen figure that reports its end on time.
    std::shared_ptr<Armature> create(const std::string& name);

private:
    const std::shared_ptr<const ArmatureData>& find(const std::string& name);

    std::optional<Value> parts_;  // layers that many effects share
    std::map<std::string, std::shared_ptr<const ArmatureData>> loaded_;
};
