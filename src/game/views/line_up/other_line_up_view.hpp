#pragma once
// The line-up of another player. What each fighter there wears is asked for when his page is turned to.
#include "game/manager/view.hpp"
#include "game/screens/line_up.hpp"
#include "message/compare.hpp"

class FormationOtherView : public BaseView {
public:
    void init() override;

private:
    void setData(const TeamSeen& seen);
    void select(std::size_t page);
    void show(const TeamCard& card);
    void showGear();
    void setServerBack(const FighterReply& reply);

    TeamSeen seen_;
    std::vector<TeamCard> cards_;  // those in the line-up
    std::optional<std::size_t> page_;
    TeamCard shown_;
    std::vector<PackItem> gear_;  // as the last answer told
};
