// Where more cards come from.
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"
#include "game/widgets/way_rows.hpp"

namespace {

// Filled once, in init(), with two ways: composing first, then the tavern.
class PetTips6 : public BaseView {
public:
    void init() override;

private:
    WayRows ways_;
};

}  // namespace

VIEW(COLOR_GOVIEW, PetTips6)

void PetTips6::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    const Value compose = Value::List{"FENJIE_MAIN", 4}, tavern = Value::List{"LUCKYDRAW", 1};
    // The rows get a callback that closes this view; ways_ is a member, so it lasts beyond init().
    ways_.show(*find<ListView>("ways"), {screenWay(compose), screenWay(tavern)}, [this] { closeSelfView(); });
}
