/*
 * Picks a price column by its name, through the row's Value: 6 yuan reads price60.
 */
#include "game/conf/waresid_conf.hpp"

#include "platform/text.hpp"

FEATURE(conf, Waresid, WaresidConf)

std::string WaresidConf::getWaresid(std::int32_t channel, std::int32_t yuan) const {
    const WaresidRow* row = waresids_.find(channel);
    return row ? toValue(*row)[text("price", yuan * 10)].text() : "1";
}
