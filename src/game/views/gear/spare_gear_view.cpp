// The spare pieces that a step of growth uses up.
#include "game/cache/pack_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/gear.hpp"
#include "game/widgets/devour_card_view.hpp"
#include "message/rules/gear.hpp"

namespace {

// Collects the equipment in the bag that may be fed to the wanted piece and leaves the choosing to
// the base class.
class EquitmentJhListView : public DevourCardView {
public:
    void init() override;

private:
    void offer(const SparesWanted& wanted);
};

}  // namespace

VIEW(SELECT_EQUIPMENT, EquitmentJhListView)

void EquitmentJhListView::init() {
    DevourCardView::init();
    takes(&EquitmentJhListView::offer);
}

// The weakest first.
void EquitmentJhListView::offer(const SparesWanted& wanted) {
    PackItems spares;
    for (const auto& [index, thing] : cache::Pack().getTypePackInfo(pack_type::EQUIPMENT))
        if (canFeed(*thing, wanted.piece)) spares.push_back(thing);
    // Equal power is settled by the item id: power 100 with id 7 comes before 100 with id 9, and
    // both before 120 with id 3.
    std::ranges::sort(spares, {},
                      [](const auto& piece) { return std::pair(conf::Item().getPower(*piece), piece->mId); });
    // The list of chosen pieces is passed on from the caller, who reads the choice from it.
    setData(SparesToGive{spares, wanted.chosen, wanted.most, true});
}
