// What the places of the championship bring, and what everybody gets who takes part.
#include "game/manager/view.hpp"
#include "game/screens/championship.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rules/championship.hpp"

namespace {

void fill(Node& row, const ChampionshipAwardRow* award) {
    row.find<Label>("place")->setText(award->name);
    showRewards(*row.find("items"), award->items);
}

class Cross2RewardView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        // Takes the places first and the awards for all after them, so two places and one common
        // award give three rows, the common one last.
        for (const auto* table : {&places_, &forAll_})
            for (const ChampionshipAwardRow& row : *table) rows_.push_back(&row);
        find<TableView>("awards")->setList(rows_, fill);
    }

private:
    // Both tables are const members declared before rows_, so the pointers in rows_ stay valid for
    // the whole life of the view.
    const Table<ChampionshipAwardRow> places_, forAll_{ChampionshipAwardRow::forAll};
    std::vector<const ChampionshipAwardRow*> rows_;
};

VIEW(CROSS_2_REWARD, Cross2RewardView)

}  // namespace
