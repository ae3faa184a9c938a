#pragma once
// Presents a title that was just won.
#include "game/manager/view.hpp"
#include "message/title.hpp"

class HonorTipView : public BaseView {
public:
    void init() override;

private:
    void setData(const Title& title);
    void appear();
    void goToLineUp();
};
