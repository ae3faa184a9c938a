/*
 * Gives the price of a purchase by its number and by what is bought. Each public getter only
 * chooses a column of the one table, and the private price() does the lookup for them all, so the
 * rule for purchases beyond the table stands in one place.
 */
#pragma once
// What another attempt costs, in diamonds. It gets dearer with each purchase of the day, up to the highest price of the
// table.
#include "game/base/conf.hpp"

// A row is one purchase number, a column one thing that can be bought. A new kind needs a field
// here, its name in FIELDS and a getter below.
struct BuyCountPriceRow {
    std::int32_t id{};  // the number of the purchase, from 1
    std::int32_t buy_tl{}, buy_chuling{}, buy_rest_fb{}, buy_pata_rest{}, buy_pata_boss_price{}, buy_guild_fb_count{},
        buy_tx{}, buy_dsj{}, buy_zhaocai{}, buy_cross{}, buy_dayfb{}, buy_jjc{};
    FIELDS(BuyCountPriceRow, id, buy_tl, buy_chuling, buy_rest_fb, buy_pata_rest, buy_pata_boss_price,
           buy_guild_fb_count, buy_tx, buy_dsj, buy_zhaocai, buy_cross, buy_dayfb, buy_jjc);
};

class buypriceConf : public BaseConf {
public:
    buypriceConf() : BaseConf("buypriceConf") {}

    // `purchase` is the number of the purchase about to be made, not of those already made: after
    // two, ask for 3.
    std::int32_t getPrice(std::int64_t purchase) const { return price(purchase, &Row::buy_tl); }
    std::int32_t getPriceBoss(std::int64_t purchase) const { return price(purchase, &Row::buy_chuling); }
    std::int32_t getPriceADV(std::int64_t purchase) const { return price(purchase, &Row::buy_tx); }
    std::int32_t getFubenPrice(std::int64_t purchase) const { return price(purchase, &Row::buy_rest_fb); }
    std::int32_t getPriceDayFuben(std::int64_t purchase) const { return price(purchase, &Row::buy_dayfb); }
    std::int32_t getTowerPrice(std::int64_t purchase) const { return price(purchase, &Row::buy_pata_rest); }
    std::int32_t getTowerElitePrice(std::int64_t purchase) const { return price(purchase, &Row::buy_pata_boss_price); }
    std::int32_t getAthleticsPrice(std::int64_t purchase) const { return price(purchase, &Row::buy_jjc); }
    std::int32_t getPriceCross(std::int64_t purchase) const { return price(purchase, &Row::buy_cross); }
    std::int32_t getGuildFBPrice(std::int64_t purchase) const { return price(purchase, &Row::buy_guild_fb_count); }
    std::int32_t getPriceDsj(std::int64_t purchase) const { return price(purchase, &Row::buy_dsj); }
    std::int32_t getZhaocai(std::int64_t purchase) const { return price(purchase, &Row::buy_zhaocai); }

private:
    using Row = BuyCountPriceRow;
    // `column` is a pointer to a member of the row, which lets one function serve every price. A
    // number without a row gets the column's highest price, or 0 if the table is empty.
    std::int32_t price(std::int64_t purchase, std::int32_t Row::*column) const;

    Table<Row> prices_{"buy_count_price"};
};

namespace conf {
buypriceConf& buyprice();
}
