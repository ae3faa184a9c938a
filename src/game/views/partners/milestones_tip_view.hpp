#pragma once
// What partners of a quality give on top, from which level on.
#include "game/manager/view.hpp"
#include "game/screens/partners.hpp"

class CardFriendTips : public BaseView {
public:
    void init() override;

private:
    void setData(const PartnerFeeling& feeling);
};
