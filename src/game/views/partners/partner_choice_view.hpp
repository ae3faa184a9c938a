/*
 * Declares the view that keeps the partners fit for one side of a hand-over and lists them for
 * picking.
 */
#pragma once
// Who hands over, or to whom.
#include "game/common/partners.hpp"
#include "game/manager/view.hpp"
#include "game/screens/partners.hpp"

class CardFriendChoose : public BaseView {
public:
    void init() override;

private:
    void setData(const PartnerWanted& wanted);
    void fill(Node& row, const PartnerCard& partner);

    std::vector<PartnerCard> partners_;
    bool asTarget_{};
};
