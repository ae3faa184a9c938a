#pragma once
// The rows that say where a thing is got. Stages tell how often they can still be played today.
#include <functional>

#include "game/common/item_ways.hpp"
#include "message/campaign.hpp"
#include "platform/scrolling.hpp"

class WayRows {
public:
    // Fills the list with copies of its template, a `WayRow`. A tap leads there; before, `leave` closes what stands in
    // the way. Gives how many there are.
    std::size_t show(ListView& list, ItemId thing, std::function<void()> leave);
    void show(ListView& list, std::vector<ItemWay> ways, std::function<void()> leave);

private:
    void fill(const std::map<std::int32_t, std::int32_t>* timesLeft);  // none, until the server has answered

    Ref<ListView> list_;
    std::vector<ItemWay> ways_;
    std::function<void()> leave_;
    Hearing times_;
};
