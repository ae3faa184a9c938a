#pragma once
// The large picture of an item: the fighter of a card, or the thing itself.
#include "message/item.hpp"
#include "platform/widgets.hpp"

class PetUi : public Node {
public:
    explicit PetUi(ItemId mId, const PropertyMap& propertys = {});  // a card at its stage
    static std::shared_ptr<PetUi> ofModel(std::int32_t model);

    Image* node() const { return node_; }  // to be scaled, tinted or faded
    bool isColl(Point world) const;        // on the fighter, not only on its corners

private:
    explicit PetUi(const std::string& picture);

    Image* node_;
};
