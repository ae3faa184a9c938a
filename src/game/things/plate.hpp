#pragma once
// What a fighter stands on, with its life and its anger.
#include <array>

#include "game/things/battle_unit.hpp"
#include "platform/widgets.hpp"

class Plate : public Node {
public:
    explicit Plate(std::int32_t slot);

    void setInfo(const ArmyEntry& entry);
    void updateBlood(BattleUnit::Life life);  // what is lost is seen for a moment
    void updateAnger(std::int32_t count);     // 0 to 9: four measures light up in turn, more is a number
    void shake(std::function<void()> done = {});

private:
    static constexpr std::int32_t measures = 4;

    void showBadge(std::int32_t count);
    void lightNext();

    Node* plateNode_;                               // what shakes
    ProgressBar *lifeBar3_, *lifeBar2_, *lifeBar_;  // the last one follows at once
    std::array<Image*, measures> list_anger_{};
    Ref<Image> nqImg_;
    std::int32_t lit_{}, wanted_{};
    bool lighting_{};
};
