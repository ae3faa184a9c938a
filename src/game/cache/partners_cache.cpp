/*
 * Lists the possible partners from the item table and tracks which ones the player has. A bonds
 * reply rebuilds the list and fills in the feeling of the cards it names; later bag changes and
 * updateLv patch single entries.
 */
#include "game/cache/partners_cache.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/conf/item_conf.hpp"

FEATURE(cache, CardFriend, CardFriendCache)

namespace {

// A template, so that a const list gives a const pointer. The pointer holds until setData rebuilds
// the list.
template <class Partners>
auto* seek(Partners& all, ItemId card) {
    const auto found = std::ranges::find(all, card, &Partner::mId);
    return found == all.end() ? nullptr : &*found;
}

}  // namespace

CardFriendCache::CardFriendCache() {
    hear(&CardFriendCache::setData);
    hear<BagChanged>([this](const BagChanged& change) {
        // An emptied slot has no `now` and is passed over: a partner once gained stays so.
        if (change.kind == pack_type::SPRITE && change.now) updateIsget(change.now->mId);
    });
}

void CardFriendCache::setData(const CardBondsReply& reply) {
    data_.clear();
    for (const ItemRow& item : conf::Item().getall())
        if (isPartner(item)) data_.push_back({.mId = item.id, .colorlv = item.color});
    for (const CardBonds& card : reply.qmInfos)
        if (Partner* partner = find(card.mid)) {
            partner->feeling = {card.feelLev, card.feelExtExp};
            partner->isget = true;
        }
    announce(PartnersChanged{});
}

const Partner* CardFriendCache::getDataByMid(ItemId card) const { return seek(data_, card); }
Partner* CardFriendCache::find(ItemId card) { return seek(data_, card); }

void CardFriendCache::updateIsget(ItemId card) {
    Partner* partner = find(card);
    // The exchange sets the mark and gives the old one, so a further card of the same id announces
    // nothing.
    if (!partner || std::exchange(partner->isget, true)) return;
    announce(PartnersChanged{});
}

void CardFriendCache::updateLv(ItemId card, Feeling feeling) {
    Partner* partner = find(card);
    if (!partner) return;
    partner->feeling = feeling;
    announce(PartnersChanged{});
}
