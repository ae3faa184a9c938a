#pragma once
// The second list of titles: those of one player, by their state.
#include "game/conf/title_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/line_up.hpp"

class TitleView : public BaseView {
public:
    void init() override;

private:
    void setData(const TitleStates& titles);
    void fill(Node& row, const TitleRow& title);
    std::int32_t stateOf(const TitleRow& title) const;

    std::map<std::int32_t, std::int32_t> states_;
    std::vector<const TitleRow*> rows_;
};
