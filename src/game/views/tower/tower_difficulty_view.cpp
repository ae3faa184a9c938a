// How hard shall it be? Each floor can be fought for in three ways.
#include "game/cache/tower_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/tower_proxy.hpp"
#include "game/screens/tower.hpp"

namespace {

// 43157 is 4.3w.
std::string powerLabel(std::int64_t power) {
    // Smaller powers are written in full: 9999 stays 9999, while 10000 becomes 1.0w.
    constexpr double tenThousand = 10'000;
    if (power < tenThousand) return toText(power);
    return formatText("%.1fw", {static_cast<double>(power) / tenThousand});
}

// The view is not told which floor it is for. It reads the current one from the cache at each
// drawing, so a change of the tower can move it to another floor.
class ClimbTowerChange : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        redrawOn<TowerChanged>();
        updateUi();
    }
    void updateUi() override {
        const int floor = cache::Tower().currentFloor();
        find<Label>("Text_title")->setText(towerFloorName(floor));
        // A difficulty without a row for this floor is passed over, and its node stays as it was.
        for (std::int32_t difficulty = 1; difficulty <= 3; ++difficulty)
            if (const TowerFloorRow* row = towerFloorRow(TowerFloor{floor, difficulty}.id()))
                offer(*find(text("way_", difficulty)), *row, difficulty);
    }

private:
    static void offer(Node& way, const TowerFloorRow& row, std::int32_t stars) {
        // Counts its own copy down: with 2 stars the first two nodes see 2 and 1 and are shown,
        // the third sees 0 and is hidden.
        for (const auto& star : way.find("stars")->children()) star->setVisible(stars-- > 0);
        way.find<Label>("guts")->setText(text(uiTexts("CLIMB_DLG_STR")[9][0].text(), row.guts));
        way.find<Label>("reward")->setText(toText(row.awards.empty() ? 0 : row.awards[0][1]));
        way.find<Label>("power")->setText(powerLabel(row.power));
        // The lives are counted at the tap, not at the drawing. The whole way and its button share
        // this handler.
        const auto challenge = [floor = row.id] {
            if (cache::Tower().livesLeft() > 0) proxy::Tower().fight(floor);
            else G_TipsOfstr(uiText("CLIMB_TIPS11"));
        };
        way.onTap(challenge);
        way.find("challenge")->onTap(challenge);
    }
};

}  // namespace

VIEW(TOWER_CHANGE, ClimbTowerChange)
