/*
 * Builds the lists of VIP gifts and sorts them by state, in the order of the enum. For paid gifts
 * the state follows from VIP level and purchases, for daily ones from the server's signs. The
 * entries point into the gift tables, which must outlive the lists.
 */
#include "game/views/shop/gift_list.hpp"

void update(ListedGifts& list, std::int32_t vip, const std::vector<std::int32_t>& bought) {
    for (ListedGift& gift : list)
        gift.state = gift.row->vip > vip                        ? ListedGift::locked
                     : std::ranges::count(bought, gift.row->id) ? ListedGift::taken
                                                                : ListedGift::waits;
}

ListedGifts paidGifts(const Table<VipGiftRow>& gifts, std::int32_t vip, const std::vector<std::int32_t>& bought) {
    constexpr std::int32_t ahead = 3;
    ListedGifts list;
    for (const VipGiftRow& row : gifts)
        if (row.vip <= vip + ahead) list.push_back({&row});
    update(list, vip, bought);
    std::ranges::stable_sort(list, {}, &ListedGift::state);
    return list;
}

ListedGifts dailyGifts(const Table<VipGiftRow>& gifts, const std::map<std::int32_t, std::int32_t>& claimed) {
    ListedGifts list;
    for (const auto& [id, sign] : claimed)
        if (const VipGiftRow* row = gifts.find(id))
            list.push_back({row, sign == 0 ? ListedGift::waits : ListedGift::taken});
    // The map is ordered, so its last key is the highest id: after 4 and 5 comes 6, and with
    // nothing named the first is 1. The stable sort leaves this gift behind the others that wait.
    const std::int64_t last = claimed.empty() ? 0 : claimed.rbegin()->first;
    if (const VipGiftRow* row = gifts.find(last + 1)) list.push_back({row, ListedGift::waits, true});
    std::ranges::stable_sort(list, {}, &ListedGift::state);
    return list;
}
