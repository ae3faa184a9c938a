#include "game/views/gear/spare_gear_view.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "game/screens/gear.hpp"
#include "message/rules/gear.hpp"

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
    std::ranges::sort(spares, {},
                      [](const auto& piece) { return std::pair(conf::Item().getPower(*piece), piece->mId); });
    setData(SparesToGive{spares, wanted.chosen, wanted.most, true});
}
