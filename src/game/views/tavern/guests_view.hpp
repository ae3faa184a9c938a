#pragma once
// Who may come to the tavern, the best first.
#include "game/manager/view.hpp"
#include "game/screens/tavern.hpp"

class LuckyListView : public BaseView {
public:
    void init() override;

private:
    void setData(const GuestList& list);

    std::vector<ItemId> guests_;
};
