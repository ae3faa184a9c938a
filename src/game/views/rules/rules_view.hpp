#pragma once
// The rules of a feature, line by line.
#include "game/common/dialogs.hpp"
#include "game/manager/view.hpp"

class GuizeView : public BaseView {
public:
    void init() override;

private:
    void showByName(const Rules& rules);
};
