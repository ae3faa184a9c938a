#pragma once
// Activities. So far: the modes of the trial hub.
#include "game/base/conf.hpp"

struct FubenRow {
    std::int32_t id{};  // see trials.hpp
    std::string name, src, desc1, desc2;
    std::int32_t lv{}, isopen{}, sort{};
    std::string show_tips;  // why it is closed, in place of the level
    FIELDS(FubenRow, id, name, src, desc1, desc2, lv, isopen, sort, show_tips);
};

class ActiveConf : public BaseConf {
public:
    ActiveConf() : BaseConf("activeConf") {}
    std::vector<const FubenRow*> getallFuben() const;

private:
    Table<FubenRow> trials_{"fuben_active"};
};

namespace conf {
ActiveConf& active();
}
