#pragma once
// What some runes give together, and how runes work.
#include "game/manager/view.hpp"
#include "message/item.hpp"

class RuneProView : public BaseView {
public:
    void init() override;

private:
    void addValues();
    void addRules();
    void setData(const PackItems& runes);
};
