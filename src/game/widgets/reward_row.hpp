#pragma once
// What an activity gives or sells: what for, what it is, and whether it can be had. In a <RewardRow>.
#include <functional>

#include "message/item.hpp"
#include "platform/scrolling.hpp"

struct RewardRow {
    enum State { ready, waits, taken };  // in the order of a list
    std::string caption{}, note{};
    ItemEntries items{};
    State state{};
    std::int64_t price{}, before{};  // diamonds; 0: none
    std::string button{};            // "": take it, or taken
    bool leads{};                    // the button leads to where it can be earned
    std::function<void()> take{};
};
void showRewardRow(Node& row, const RewardRow& reward);

// A table of them.
class RewardRows {
public:
    enum Order { readyFirst, asGiven };  // and what was taken last; within that, as given
    void showIn(TableView& table);
    void show(std::vector<RewardRow> rows, Order order = readyFirst);

private:
    Ref<TableView> table_;
    std::vector<RewardRow> rows_;
};
