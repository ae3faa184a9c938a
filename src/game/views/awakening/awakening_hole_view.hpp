#pragma once
// One hole: the material that fills it, what it gives, and the next thing to do about it.
#include "game/manager/view.hpp"
#include "game/screens/awakening.hpp"

class JuXinCaiLiaoItem : public BaseView {
public:
    void init() override;

private:
    void setData(const HoleToFill& hole);
    void showButtons();
    void fill();
    void compose();
    void search();

    HoleToFill hole_;
    ItemId material_{};
};
