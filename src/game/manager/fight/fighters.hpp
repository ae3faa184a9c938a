#pragma once
// Who stands on the battlefield, and what hits and buffs do to them. The amounts are the report's.
#include "game/things/battle_stage.hpp"

struct BuffRow;

enum class hit_result { none, damage, dodge, critical, healed, blocked };

class Fighters : public Node {
public:
    explicit Fighters(BattleStage& stage) : stage_(stage) {}

    // --- who is there ---
    static std::int32_t modelOf(std::int32_t card);
    // Takes the slot's place.
    BattleUnit& enter(const ArmyEntry& entry, std::int32_t model, std::function<void()> entered);
    static Point home(std::int32_t slot);
    BattleUnit* get(std::int32_t slot) const;
    std::int32_t acting(std::int32_t atk) const;  // the slot; 1 and 2 stand for the first of a side
    bool announced(std::int32_t slot) const;      // its anger skills fill the screen
    void each(const std::function<void(BattleUnit&)>& visit) const;
    void gotoBottom() const;
    void clear();
    void setQuiet() { quiet_ = true; }  // the battle is being skipped: nothing rises any more

    // --- hits ---
    struct Hit {
        hit_result result{};
        std::int64_t damage{};
    };
    Hit hurt(const TargetEntry& entry);
    void kill(std::int32_t slot);
    void updateAnger(std::int32_t slot, std::int32_t change);
    // Those without life go. Then on, when the first of them has vanished; at once when there is none.
    void checkDeath(const std::function<void()>& then);

    // --- beside the skill ---
    // The keys of `buffHurt` below 1000, a few with each landing; those that were applied are taken out. Gives the
    // damage.
    std::int64_t hurtOtherTar(std::map<std::int32_t, std::int64_t>& beside);

    // --- buffs ---
    // Of the one who acts. Step 1 is before its action, 2 after it.
    void addFightBuff(std::int32_t slot, const std::map<std::int32_t, std::int32_t>& buffs, std::int32_t step);
    void addBuff(const TargetEntry& entry);
    bool hurtBuff(std::int32_t slot, const std::map<std::int32_t, std::int64_t>& buffHurt);  // whether there was any
    // What lasts gets shorter. Step 1: its turn has passed; 2: a buff has hurt it.
    void updateBuff(std::int32_t slot, std::int32_t step);

private:
    struct LastingBuff {
        std::int32_t curBout{};
        Ref<Armature> effect;
    };
    struct Fighter {
        Ref<BattleUnit> unit;
        bool announced{}, dying{};
        int floats{};  // texts on their way
        std::map<std::int32_t, LastingBuff> buffs;
    };
    Fighter* find(std::int32_t slot);

    void changeLife(Fighter& fighter, std::int64_t loss);
    void dropAnger(const Fighter& whose, std::int32_t amount);
    void floatText(Fighter& fighter, FloatText text);
    void floatBuff(const Fighter& fighter, std::int32_t showId);
    static Point above(const BattleUnit& unit);

    void addSingleBuff(std::int32_t slot, std::int32_t id);
    void removeBuffByServer(std::int32_t slot, const BuffRow& remover);
    static void endBuff(Fighter& fighter, std::int32_t id);
    static void endBuffs(Fighter& fighter);

    BattleStage& stage_;
    std::map<std::int32_t, Fighter> bySlot_;
    bool quiet_{};
};
