#pragma once
// What the platforms call the things that are sold for money.
#include "game/base/conf.hpp"

struct WaresidRow {
    std::int32_t channel_id{};
    std::string price60, price300, price500, price980, price1000, price1980, price2000, price3280, price5000, price6480,
        price10000;  // by the price in tenths of a yuan
    FIELDS(WaresidRow, channel_id, price60, price300, price500, price980, price1000, price1980, price2000, price3280,
           price5000, price6480, price10000);
};

class WaresidConf : public BaseConf {
public:
    WaresidConf() : BaseConf("WaresidConf") {}
    // "1" for a channel without a list; "": it sells nothing at this price.
    std::string getWaresid(std::int32_t channel, std::int32_t yuan) const;

private:
    Table<WaresidRow> waresids_{"waresid"};
};

namespace conf {
WaresidConf& Waresid();
}
