#pragma once
// The rules of a feature, line by line.
#include "game/base/view.hpp"
#include "game/common/dialogs.hpp"

class GuizeView : public BaseView {
public:
    void init() override;

private:
    void showByName(const Rules& rules);
};
