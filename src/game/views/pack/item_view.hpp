#pragma once
// What there is to know about an item, and where to find it.
#include "game/manager/view.hpp"
#include "game/screens/pack.hpp"
#include "game/widgets/way_rows.hpp"

struct ItemRow;

class ProMessageView : public BaseView {
public:
    void init() override;
    void setData(const ItemTips& tips);

private:
    void clear();
    void showDoubleCard();
    void showItemOf(const ItemRow& row, const ItemTips& tips);
    void showHeld(const ItemRow& row);
    void showStock();
    void showProgress(const ItemRow& row);
    void showAttributes(const ItemRow& row);
    void showWhole(ItemId id);
    void findWays(ItemId id);

    WayRows ways_;
    ItemId material_{};  // that is shown
};
