#pragma once
// A few goods of many, each to be bought once, and others for whoever asks. What was bought comes back when the shop
// forgets it.
#include "message/rules/restocking.hpp"
#include "message/tables.hpp"
#include "server/chance.hpp"
#include "server/player.hpp"

struct Shelf {
    std::vector<std::int32_t> goods, bought;  // by the ids of their rows
    std::int32_t freeUsed{}, paidUsed{};
    std::int64_t waitsSince{};  // for the free one that comes back next
    FIELDS(Shelf, goods, bought, freeUsed, paidUsed, waitsSince);

    void passTime(const Restocking& rules);
    std::int64_t untilFree(const Restocking& rules) const;  // seconds; 0: none is missing
    // Pays for other goods: with a free one, a ticket, or money. Gives a status; 0: it is paid.
    int payForOthers(Player& player, const Restocking& rules);

    template <class Rows, class Row>
    void fill(const Rows& rows, std::size_t count, std::int32_t Row::*weight) {
        goods.clear();
        for (const Row* row : someOf(rows, count + bought.size(), weight))
            if (goods.size() < count && !std::ranges::count(bought, row->id)) goods.push_back(row->id);
        std::ranges::sort(goods);
    }
};
