#pragma once
// What crystals buy: a part of two pages.
#include "game/widgets/exchange_shop_view.hpp"
#include "message/crystals.hpp"

class CrystalPacks {
public:
    void showIn(TableView& table);
    void show(const CrystalPacksReply& reply);  // what was bought already

private:
    Ref<TableView> table_;
    std::vector<ShopOffer> offers_;
};
