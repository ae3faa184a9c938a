#pragma once
// The gifts for the first purchases: four, each for a larger sum, and each once.
#include "game/manager/view.hpp"
#include "game/widgets/page_button.hpp"
#include "message/recharge.hpp"

class FristRechargeUi : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void show(const FirstGiftsReply& reply);
    void updateInfo(const FirstGiftReply& reply);
    bool onPageButtonCallBack(int page);
    void showButton(const FirstGiftRow& gift);
    void onbtnget();
    bool isTaken(const FirstGiftRow& gift) const { return data_.signMap.contains(gift.id); }

    FirstGiftsReply data_;
    PageButton tabs_;
};
