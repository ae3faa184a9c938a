#pragma once
// The confirm dialog.
#include "game/common/tips.hpp"
#include "game/widgets/base_tips_view.hpp"

class TestTipsView : public BaseTipsView {
public:
    void init() override;

protected:
    void setData(const TipsData& tips);
    void onCallBack() override;
    void oncancelCallBack() override;

private:
    TipsData tips_;
    CheckBox* tick_{};
};

class ConfirmView : public TestTipsView {};  // stays beside an open confirm dialog
