#pragma once
// The role level at which each place of the line-up opens.
#include "game/base/conf.hpp"

class OpenConf : public BaseConf {
public:
    OpenConf() : BaseConf("OpenConf") {}
    std::int32_t getLockLv(std::int32_t slot) const;  // an unknown one never opens
};

namespace conf {
OpenConf& Open();
}
