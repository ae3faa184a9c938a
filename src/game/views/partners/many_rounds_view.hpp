#pragma once
// Several rounds of a game in a row, and what each of them brought.
#include "game/manager/view.hpp"
#include "game/screens/partners.hpp"
#include "message/partners.hpp"

class CardFriendOneKeyView : public BaseView {
public:
    void init() override;

private:
    void setData(const PartnerRounds& rounds);
    void next();
    void initItem_1(const PartnerRoundReply& reply);

    std::int32_t game_{}, played_{};
};
