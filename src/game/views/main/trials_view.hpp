#pragma once
// The trial hub: all other ways to fight, each with its level and its mark. The modes register what they do.
#include "game/common/trials.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/manager/view.hpp"

struct GuidePlace;
struct NextStep;

class FubenView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;

private:
    void addEntry(const FubenRow& row);
    void enter(const FubenRow& row);
    void nextStep(const NextStep& step);
    void setGuide(const GuidePlace& asked);
    void comeBack(const TrialLeft& left);
    void lookAt(const Node& card);

    std::vector<std::pair<const FubenRow*, Node*>> entries_;  // as they are listed
};
