#pragma once
// Up to ten sweeps of a stage, one card for each as it comes in.
#include "game/manager/view.hpp"
#include "message/campaign.hpp"

class CopyWipeView : public BaseView {
public:
    void init() override;
    void closeSelfView() override;
    void onCloseHandler() override;

private:
    void rWipeInfo(const SweepReply& sweep);
    void slideIn(const std::vector<Node*>& parts);
    void goOn();

    std::int32_t stage_{};
    int sweeps_{};
};
