#include "game/conf/open_conf.hpp"

FEATURE(conf, Open, OpenConf)

std::int32_t OpenConf::getLockLv(std::int32_t slot) const {
    const auto* row = get(slots_, slot);
    return row ? row->lock_lv : 5000;
}
