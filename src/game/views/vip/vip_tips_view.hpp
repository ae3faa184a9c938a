#pragma once
// A new VIP level is celebrated.
#include <optional>

#include "game/manager/view.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/vip.hpp"

class VipTipsView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void show(const VipReached& reached);
    void setMonthWin(const MonthCardsWon& won) { cards_ = won; }
    void drop(std::string_view part);
    void showPrivileges(std::int32_t vip);

    std::optional<MonthCardsWon> cards_;  // they are celebrated next
};
