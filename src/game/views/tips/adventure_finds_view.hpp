#pragma once
// Up to three things that an adventure brought.
#include "game/manager/view.hpp"
#include "message/item.hpp"

class AdvgetItemview : public BaseView {
public:
    void init() override;

private:
    void setData(const ItemEntries& items);
    void setTextbytable(const std::vector<RichText::Run>& words);
};
