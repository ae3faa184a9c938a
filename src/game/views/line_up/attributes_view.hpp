#pragma once
// All attributes of one card.
#include "game/manager/view.hpp"
#include "game/screens/shared.hpp"
#include "message/cards.hpp"

class PetProdetailView : public BaseView {
public:
    void init() override;

private:
    void setData(const ItemSeen& seen);
    void updateInfo(const CardDetailReply& reply);
    void show(const PropertyMap& values);

    std::int32_t card_{};  // its slot in the bag
};
