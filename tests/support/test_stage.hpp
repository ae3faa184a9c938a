/*
 * Takes the place of the battle's stage and its fighters: most of what it is told to show goes
 * into public lists, and callbacks are put off by fixed times instead of following an animation.
 * The lists grow in the order of the calls, while the plates hold the present state of each slot.
 * A callback does not come within the call that brought it, so a test has to let time pass before
 * it looks at what follows.
 */
#pragma once
// A battlefield without pictures, which remembers what it was told.
#include "game/conf/effect_conf.hpp"
#include "game/things/battle_stage.hpp"

class TestUnit : public BattleUnit {
public:
    explicit TestUnit(std::int32_t model) : model_(model) {}

    std::int32_t getCardId() const override { return model_; }
    void playAction(std::int32_t id, ActionCalls calls) override {
        lastAction = id;
        told_.clear();  // one action takes the place of another
        // Action 1022 triggers at 0.1, 0.2 and 0.3 seconds and ends at 0.5; 1028 triggers five
        // times and ends at 0.7; others trigger once and end at 0.3.
        const int triggers = id == 1022 ? 3 : id == 1028 ? 5 : 1;
        for (int i = 1; i <= triggers; ++i)
            if (calls.triggerCall) told_.emplace_back(after(0.1 * i, calls.triggerCall));
        if (calls.endCall) told_.emplace_back(after(0.1 * triggers + 0.2, calls.endCall));
    }
    void fold() override {}
    void showFilter(std::int32_t, float) override {}
    void setNameState(bool visible) override { named = visible; }
    float getCenterH() const override { return 60; }

    std::int32_t lastAction{};
    bool named{};

private:
    std::int32_t model_;
    std::vector<Timer> told_;
};

class TestStage : public BattleStage {
public:
    struct Plate {
        BattleUnit::Life life;
        std::int32_t anger{};
    };

    std::vector<std::int32_t> bouts;
    std::vector<std::pair<int, std::optional<std::int64_t>>> combos;
    std::vector<std::string> floats;  // "damage 500", "baoji 300+" on the second of its ways
    std::vector<std::int32_t> signs, effects;
    std::vector<std::string> camera;
    std::map<std::int32_t, Plate> plates;
    int results{}, jumps{};

    void fight(bool) override {}
    void fightStart(const FightReport&, std::function<void()> endCallFunc) override { call(1, endCallFunc); }
    void fightJump() override { ++jumps; }
    void updateHuiHe(std::int32_t bout) override { bouts.push_back(bout); }
    void multiHit(int hits, std::optional<std::int64_t> damage) override { combos.emplace_back(hits, damage); }
    void fightResult() override { ++results; }

    BattleUnit* addPlayer(std::int32_t model) override { return add<TestUnit>(model); }

    void addBottomPlate(const std::vector<ArmyEntry>& targetArmy, const std::vector<ArmyEntry>& selfArmy) override {
        plates.clear();
        for (const auto* army : {&targetArmy, &selfArmy})
            for (const ArmyEntry& entry : *army) updatePlate(entry);
    }
    // Makes the plate if there is none. Its anger starts with the entry's maxMp.
    void updatePlate(const ArmyEntry& entry) override {
        plates[entry.index] = {{entry.hp(), entry.maxHp}, entry.maxMp};
    }
    void removeBottomPlate(std::int32_t slot) override { plates.erase(slot); }
    void plateVisible(std::int32_t, bool) override {}
    void plateShake(std::int32_t, std::function<void()> done) override { call(0.15, done); }
    // at() throws for a slot without a plate, so a change that comes after removeBottomPlate() is
    // noticed.
    void plateLife(std::int32_t slot, BattleUnit::Life life) override { plates.at(slot).life = life; }
    void plateAnger(std::int32_t slot, std::int32_t count) override { plates.at(slot).anger = count; }

    Ref<Armature> playEffect(const EffectRequest& request) override {
        const EffectRow* row = conf::Effect().getInfoById(request.id);
        // An effect without a row is not noted, and neither of its callbacks comes.
        if (!row) return {};
        effects.push_back(request.id);
        Armature* shown = add<Armature>(nullptr);
        shown->setName(toText(request.id));
        const std::string event = row->next() ? "next_effect" : "hurt_call";
        // The function is copied, as the request may be gone when its time comes.
        if (request.triggerFun) call(0.2, [heard = request.triggerFun, event] { heard(event); });
        call(0.6, request.endCallFunc);
        // Ids from 404121 to 404129 stay like retained ones. Their end is still called after 0.6
        // seconds, but nothing here removes them.
        const bool lasts = request.retain || (request.id > 404120 && request.id < 404130);  // effects of lasting buffs
        if (!lasts)
            after(0.6, [gone = Ref<Armature>(shown)] {
                if (gone) gone->remove();
            });
        return shown;
    }
    void floatText(const FloatText& rising, Point) override {
        // The type is used as an index unchecked, so it has to be from 0 to 5.
        static constexpr const char* types[] = {"", "damage", "heal", "", "anger", "buff"};
        std::string line = types[rising.type] + rising.name;
        if (rising.type != FloatText::word) line += text(" ", rising.value);
        for (const auto& other : {rising.value2, rising.value3})
            if (other) line += text(" ", *other);
        // The flag counts from 1: 1 adds no plus, 3 adds two. A flag of 0 would turn into an
        // enormous length.
        floats.push_back(line + std::string(static_cast<std::size_t>(rising.floatFlag - 1), '+'));
        call(1.06, rising.completeCall);
    }
    void floatBuff(std::int32_t showId, Point) override { signs.push_back(showId); }
    void shakeScene() override { camera.push_back("shake"); }
    void shakeScene2() override { camera.push_back("shake lightly"); }
    void blackScene() override { camera.push_back("dark"); }
    void delBlackScene() override {}

    // One node serves as all three layers, so a test cannot tell from the parent which layer was
    // meant.
    Node* getBottomLayer() override { return this; }
    Node* getPlayerLayer() override { return this; }
    Node* getTopLayer() override { return this; }

private:
    // Callers may leave a callback empty; nothing is scheduled then.
    void call(double seconds, const std::function<void()>& callback) {
        if (callback) after(seconds, callback);
    }
};
