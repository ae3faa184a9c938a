// What damage is worth in a daily dungeon.
#include "game/conf/dungeons_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/dungeons.hpp"
#include "game/widgets/item_cell.hpp"

// Lists the damage bands of one dungeon and what each of them pays. setData gathers the matching
// bands and gives them to the table, which calls fill for a row.
class DayFubenAwardPreview : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        find("sure")->onTap([this] { onCloseSelfView(); });
        takes(&DayFubenAwardPreview::setData);
    }

private:
    void setData(const DungeonChosen& chosen) {
        // The dungeon is the band's id without its last three digits: 6001002 / 1000 gives 6001.
        // Only pointers are kept, so the configuration's rows must outlive the view.
        for (const HurtAwardRow& band : conf::DayFuben().getAllPreview())
            if (band.id / 1000 == chosen.dungeon) bands_.push_back(&band);
        find<TableView>("bands")->setList(bands_, [this](Node& row, const auto& one) { fill(row, *one); });
        find<TableView>("bands")->reload();
    }
    static void fill(Node& row, const HurtAwardRow& band) {
        row.find<Label>("hurt")->setText(toText(band.hurt_range.front()));
        showRewards(*row.find("items"), band.ext_awards);
    }

    std::vector<const HurtAwardRow*> bands_;
};

VIEW(PREVIEW, DayFubenAwardPreview)
