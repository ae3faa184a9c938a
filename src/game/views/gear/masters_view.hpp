#pragma once
// How far everything that one card wears has come: a page for each track on which it can become a master, and one for
// its gems.
#include "game/manager/view.hpp"
#include "game/screens/gear.hpp"
#include "game/widgets/page_button.hpp"
#include "message/rules/masters.hpp"
#include "message/rules/means.hpp"

class EquitmentLvUpView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    void updateUi() override;

private:
    using Worn = std::map<std::int32_t, std::shared_ptr<PackItem>>;  // by part

    void setData(const MasterPage& wanted);
    bool openPage(int number);
    void showPage();
    void showLevel(std::string_view panel, const MasterRow* row, bool reached);
    void showCells(std::int64_t target);
    void showCell(Node& cell, std::int32_t part, std::int64_t target);
    void showBadges();
    void grow(const std::shared_ptr<PackItem>& piece) const;

    PageButton tabs_;
    int page_{1};
    std::int32_t slot_{1};
    Worn worn_;
};
