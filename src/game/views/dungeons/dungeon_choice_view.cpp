// The five doors of a daily dungeon: the harder it is to get in, the more there is inside.
#include "game/cache/player_cache.hpp"
#include "game/conf/dungeons_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/dungeons_proxy.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/dungeons.hpp"
#include "game/widgets/item_cell.hpp"

// Fills one door for each difficulty of the chosen daily dungeon: a title, the rewards of its
// stage, and either the fight button or the level still needed. A DungeonChosen reaches setData,
// which walks the difficulties and has showStage do one door at a time. A tap on a door's fight
// button sends that stage to the proxy.
class DayFubenChooseView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&DayFubenChooseView::setData);
    }

private:
    void setData(const DungeonChosen& chosen) {
        const DungeonRow* dungeon = conf::DayFuben().getDungeon(chosen.dungeon);
        const Value& titles = uiTexts("DUNGEON_LEVELS");
        // An unknown dungeon gives a null row, so no door is touched. Doors are named from 1:
        // index 0 fills door_1. A difficulty without a matching condition asks for level 0.
        for (std::size_t at = 0; dungeon && at < dungeon->difficulty.size(); ++at) {
            Node* door = find(text("door_", at + 1));
            door->find<Label>("title")->setText(titles[static_cast<int>(at)].text());
            showStage(*door, dungeon->difficulty[at], at < dungeon->condition.size() ? dungeon->condition[at] : 0);
        }
    }

    void showStage(Node& door, std::int32_t stage, std::int32_t level) {
        ItemEntries items;
        if (const DungeonStageRow* row = conf::DayFuben().getRewad(stage))
            for (const StageAward& award : row->awards) items.push_back({award.id, award.amount});
        showRewards(*door.find("items"), items);
        // Reaching the level exactly is enough: level 30 opens a door that asks for 30.
        const bool isOpen = cache::Player().getLevel() >= level;
        door.find("fight")->setVisible(isOpen);
        door.find("fight")->onTap([stage] { proxy::DayFuben().fight(stage); });
        door.find("needs")->setVisible(!isOpen);
        const bool isFirst = dungeonOf(stage) == 6001;
        door.find<Label>("caption")->setText(uiText(isFirst ? "DEC_NEW_29" : "DEC_NEW_29_1") + ":");
        door.find<Label>("level")->setText(toText(level));
    }
};

VIEW(FUBEN_DAY_REWARD, DayFubenChooseView)
