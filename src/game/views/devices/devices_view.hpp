#pragma once
// The player's devices: each has wheels to turn, level by level.
#include "game/manager/view.hpp"
#include "message/rules/devices.hpp"

class InheritingView : public BaseView {
public:
    void init() override;
    void updateUi() override;  // what can be paid

private:
    void addHeads();
    void choose(std::int32_t device);
    void leaf(int way);
    void setData(const DeviceReply& reply);
    void updateMsg(const WheelReply& reply);
    void showWheel(Node& row, std::int32_t property, std::int32_t level);
    void showPrice(Node& row, const Cost& price);

    DeviceReply device_;
    std::map<std::int32_t, Ref<Node>> rows_;  // by what the wheel raises
};
