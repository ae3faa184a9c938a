/*
 * Declares a popup that keeps one batch of got items, pops them in as table cells, and passes
 * control on after a button has closed it.
 */
#pragma once
// The got-items popup.
#include "game/common/got_items.hpp"
#include "game/manager/view.hpp"

class GetItemView : public BaseView {
public:
    void init() override;
    void setData(const GotItems& got);

private:
    void arrange();
    void appear();
    void fill(Node& cell, std::size_t index);
    void popIn(Node& cell, std::size_t index);
    void confirm();
    void takeSecond();

    TableView* table_{};
    GotItems got_;
    std::size_t popped_{};  // so many cells have come in
    float scale_{1};
    bool opened_{};
};
