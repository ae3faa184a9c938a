#pragma once
// The activity hubs: a strip of tabs, and below it the page of the one that is chosen.
#include "game/common/activities.hpp"
#include "game/manager/view.hpp"
#include "game/screens/activities.hpp"

class HubView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;
    std::int32_t group() const { return group_; }

private:
    struct Tab {
        const ActivityRow* row;
        const Activity* page;
        Ref<Node> node;
    };

    void setSwitch(const HubOpened& opened);
    void nextStep(std::int32_t activity);
    static void tellNotNow(std::int32_t activity);
    void choose(const Tab& tab);
    void showTime(const ActivityLasts& page);
    bool lists(const ActivityRow& row, const Activity& page) const;

    std::int32_t group_{};
    std::vector<Tab> tabs_;
    Ref<BaseView> page_;
};
