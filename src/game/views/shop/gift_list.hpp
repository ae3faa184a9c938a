#pragma once
// Which gifts for VIP levels the shop lists, and in what order.
#include "game/conf/recharge_conf.hpp"

struct ListedGift {
    enum State { waits, locked, taken };
    const VipGiftRow* row{};
    State state{};
    bool next{};  // of the level that follows, to look forward to
};
using ListedGifts = std::vector<ListedGift>;

// For diamonds: up to three levels ahead. What can be bought, what will be, what was.
ListedGifts paidGifts(const Table<VipGiftRow>& gifts, std::int32_t vip, const std::vector<std::int32_t>& bought);
// The same list in the same order, for who looks at it.
void update(ListedGifts& list, std::int32_t vip, const std::vector<std::int32_t>& bought);
// Those that the server names, by what it says of them: 1 is claimed. And the next one.
ListedGifts dailyGifts(const Table<VipGiftRow>& gifts, const std::map<std::int32_t, std::int32_t>& claimed);
