#pragma once
// Everybody who is or could be a partner.
#include "game/common/partners.hpp"
#include "game/manager/view.hpp"

class CardFriendMap : public BaseView {
public:
    void init() override;

private:
    void fill(Node& cell, const PartnerCard& partner);
    void choose(const PartnerCard& partner);

    std::vector<PartnerCard> partners_;
};
