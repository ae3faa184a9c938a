#pragma once
// The connection dialog. Only the network manager opens, fills and closes it.
#include "game/common/dialogs.hpp"
#include "game/widgets/base_tips_view.hpp"
#include "platform/armature.hpp"

class NetRestTipsView : public BaseTipsView {
public:
    void init() override;
    bool isReConnet() const { return waiting_; }  // the player has pressed the button, and nothing is known yet

protected:
    void onCallBack() override;
    void oncancelCallBack() override;

private:
    void setData(const NetTips& tips);
    void wait(bool waiting);

    NetTips tips_;
    bool waiting_{};
    Ref<Armature> ring_;
};
