/*
 * Opens the popup of received items and prepares the lists it shows.
 */
#include "game/common/got_items.hpp"

#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/pack.hpp"

Ref<Node> showGotItems(GotItems got) {
    // The open popup wins: the new list is dropped and the caller gets an empty reference.
    if (got.onlyOne && mgr::ViewMgr().get(view::PACKGETITEM)) return {};
    return mgr::ViewMgr().showView(view::PACKGETITEM, std::move(got));
}

ItemEntries bestFirst(ItemEntries items, std::size_t most) {
    // Quality is negated so that the highest comes first; equal quality goes by the smaller id.
    std::ranges::stable_sort(
        items, {}, [](const ItemEntry& one) { return std::pair(-conf::Item().getItemQuality(one.mId), one.mId); });
    if (items.size() > most) items.resize(most);
    return items;
}

ItemEntries doubled(ItemEntries items) {
    for (ItemEntry& item : items) {
        // The amount is both helpings together: 10 becomes 5, marked as double.
        item.amount /= 2;
        item.isDoubleFlag = 1;
    }
    return items;
}

ItemEntries entriesOf(const PackItems& items) {
    ItemEntries entries;
    for (const auto& item : items) entries.push_back({item->mId, item->amount, item->propertys});
    return entries;
}
