#pragma once
// How a round went, and what it brought.
#include "game/manager/view.hpp"
#include "game/screens/islands.hpp"

class Dig_HelpOver : public BaseView {
public:
    void init() override;
    void onCloseHandler() override;

private:
    void setData(const PartnerResult& result);
    void showRescue(const RescueResult& result);
};
