#pragma once
// The titles of the player, to be worn by the card at one place of the line-up.
#include "game/conf/title_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/line_up.hpp"
#include "platform/scrolling.hpp"

class HonorView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void setPlace(const TitlePlace& place);
    void keepNewHonor(const TitleWon& won);
    void arrange();
    void showWorn();
    void passTime();
    void fill(Node& row, const TitleRow& title);
    void showState(Node& row, const TitleRow& title);
    void lightUp(Node& row, std::int32_t title);

    TableView* table_{};
    std::vector<const TitleRow*> rows_;
    std::optional<std::int32_t> pos_;  // the place; none until somebody has said it
    std::int32_t newTitle_{};          // won just now, and not seen yet
    bool openedByPush_{};
};
