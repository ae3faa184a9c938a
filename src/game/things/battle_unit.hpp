#pragma once
// A fighter on the battlefield: its numbers, which follow the report, and its figure.
#include <functional>
#include <vector>

#include "message/fight.hpp"
#include "platform/node.hpp"

class BattleUnit;

// Body actions that the program names. All others are named by effect rows.
namespace player_action {
enum : std::int32_t {
    idle = 1001,
    strike = 1002,
    atk_fall = 1005,
    back_fall = 1008,
    atk_scale = 1009,
    plunge = 1012,  // this one and the next two have no script
    whirl = 1016,
    charge = 1017,
    entrance = 1018,
};
}

// One hit of a skill that is shown: the slot, and the figure that stood there.
struct BattleTarget {
    std::int32_t tar{};
    Ref<BattleUnit> player;
};
using BattleTargets = std::vector<BattleTarget>;

struct ActionCalls {
    std::function<void()> triggerCall{};  // at each trigger point
    std::function<void()> endCall{};
    BattleTargets tars{};
};

class BattleUnit : public Node {
public:
    // --- numbers ---
    void setInfo(const ArmyEntry& entry);
    struct Life {
        std::int64_t cur{}, total{};
    };
    Life hurt(std::int64_t amount);  // below 0 heals. What is left can be below 0, too
    Life kill() { return hurt(life_.cur); }
    const Life& life() const { return life_; }
    std::int32_t updateAnger(std::int32_t change);  // stays within 0 and 9; gives what it is now
    std::int32_t anger() const { return anger_; }
    std::int32_t getPlayPos() const { return slot_; }  // its slot

    // --- place and draw order ---
    void setPos(Point place);
    void gotoBottom();  // at rest: who stands lower covers those above
    void gotoCenter();
    void gotoUpBlack();  // out of the darkness
    void gotoTop();

    // --- the figure ---
    virtual std::int32_t getCardId() const = 0;  // the model that it was made from
    virtual void thingScale() {}                 // bosses of a stage stand in a size of their own
    virtual void playAction(std::int32_t id, ActionCalls calls = {}) = 0;  // 2000 and above: of its skeleton
    virtual void fold() = 0;                                               // to no width, for its entrance
    virtual void showFilter(std::int32_t preset, float seconds = 0.1F) = 0;
    virtual void setNameState(bool visible) = 0;
    virtual void vanish() { remove(); }           // it has fallen
    virtual float getCenterH() const = 0;         // its middle, above its feet
    virtual Node* getTopLayer() { return this; }  // for effects in front of it, and behind it
    virtual Node* getBottomLayer() { return this; }

protected:
    virtual void angerChanged() {}

private:
    Life life_;
    std::int32_t anger_{}, slot_{};
};
