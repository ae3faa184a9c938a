#pragma once
// Achievements on two pages: those on the way, the nearest first, and those reached.
#include <array>

#include "game/manager/view.hpp"
#include "game/widgets/page_button.hpp"
#include "message/tasks.hpp"

class AchievementView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void setData();
    void initAllPanle(int page);
    void tips(const TaskClaimReply& reply);
    void fill(Node& row, const TaskEntry& entry);
    const std::vector<TaskEntry>& shown() const { return pages_[static_cast<std::size_t>(page_ - 1)]; }

    std::array<std::vector<TaskEntry>, 2> pages_;
    int page_{1};
    TableView* list_{};
    PageButton tabs_;
    Ref<Node> banner_;
};
