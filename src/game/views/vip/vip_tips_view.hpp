#pragma once
// A new VIP level is celebrated.
#include "game/manager/view.hpp"
#include "game/screens/vip.hpp"

class VipTipsView : public BaseView {
public:
    void init() override;

private:
    void show(const VipReached& reached);
    void drop(std::string_view part);
    void showPrivileges(std::int32_t vip);
};
