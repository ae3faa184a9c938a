/*
 * Declares the screen that takes an item's tips through setData and has separate steps for its
 * contents and for the ways to get it.
 */
#pragma once
// What there is to know about an item, and where to find it.
#include "game/manager/view.hpp"
#include "game/screens/pack.hpp"
#include "game/views/pack/item_ways.hpp"
#include "message/copy.hpp"

// Naming the type is enough here, as it is used by reference alone.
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
    void showProgress(const ItemRow& row);
    void showAttributes(const ItemRow& row);
    void showWhole(ItemId id);

    void findWays(ItemId id);
    // Passes the counts from the reply on to showWays.
    void getFbTimes(const StageTimesReply& reply) { showWays(reply.fbSureCount); }
    void showWays(const std::map<std::int32_t, std::int32_t>& timesLeft);

    std::vector<ItemWay> ways_;
};
