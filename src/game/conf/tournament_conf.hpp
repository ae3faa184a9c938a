#pragma once
// What the tournament hands out and sells.
#include "game/base/conf.hpp"
#include "message/rules/tournament.hpp"

class VQNTawardsconf : public BaseConf {
public:
    VQNTawardsconf() : BaseConf("VQNTawardsconf") {}

    Table<TournamentShopRow> getShoplist() const { return Table<TournamentShopRow>(); }
    const TournamentGoodsRow* getShopItemById(std::int32_t id) const { return Table<TournamentGoodsRow>().find(id); }
    // How praise of the champion is thanked: 1 to 3.
    const ThanksRow* getItemByIndex(std::int32_t kind) const { return get(Table<ThanksRow>(), kind); }
};

std::string ownersOf(std::int32_t shop);  // whose place it is for, as the others are told

namespace conf {
VQNTawardsconf& Contest();
}
