#pragma once
// How close the player's partners are to him.
#include "game/base/cache.hpp"
#include "message/cards.hpp"
#include "message/partners.hpp"
#include "message/rules/partners.hpp"

struct Partner {
    ItemId mId{};
    std::int32_t colorlv{};
    Feeling feeling;
    bool isget{};  // he has come since the player began
};
struct PartnersChanged {};

class CardFriendCache : public BaseCache {
public:
    CardFriendCache();
    void init() override { data_.clear(); }

    const std::vector<Partner>& getData() const { return data_; }  // everybody who could be one
    const Partner* getDataByMid(ItemId card) const;
    void updateIsget(ItemId card);
    void updateLv(ItemId card, Feeling feeling);

private:
    void setData(const CardBondsReply& reply);
    Partner* find(ItemId card);

    std::vector<Partner> data_;
};

namespace cache {
CardFriendCache& CardFriend();
}
